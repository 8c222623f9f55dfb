import type { TreeEntry } from '../../src/records/record'

const group = (id: string, name: string, ...roles: string[]): TreeEntry => ({
  id,
  name,
  children: roles.map((name, i) => ({ id: `${id}${i + 1}`, name, paterId: id })),
})

/** The roles that people can have in their company, by subject. */
export const roles: TreeEntry[] = [
  group('71', '综合管理', '管理员', '财务主管', '结算员', '安全员'),
  group('72', '业务运营', '业务主管', '调度员', '物流专员'),
  group('73', '仓储', '仓库管理员', '磅房值班员'),
  group('74', '运输', '驾驶员', '押运员'),
  { id: '75', name: '实习生' },
]

/** A group is a role, too. */
const all = roles.flatMap(role => [role, ...(role.children ?? [])])
export const roleId = (name: string) => all.find(role => role.name === name)!.id
export const rolesOf = (ids: string[]) => all.filter(({ id }) => ids.includes(id)).map(({ id, name }) => ({ id, name }))
