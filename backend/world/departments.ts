import type { Post } from '../../src/records/company/member'
import { companies, type Company } from './people'

/** A department of a company, with its posts. */
export interface Department {
  id: string
  companyId: string
  name: string
  /** The name of the department to which it belongs. */
  under?: string
  posts: Post[]
}

const department = ({ id: companyId }: Company, n: number, name: string, ...posts: string[]): Department => ({
  id: `${companyId}${n}`,
  companyId,
  name,
  posts: posts.map((name, i) => ({
    id: `${companyId}${n}${i + 1}`,
    name,
    isAdmin: name === '管理员' ? 1 : 0,
    isDriver: name === '驾驶员' ? 1 : 0,
  })),
})

const departments = Object.values(companies).flatMap(company => [
  department(company, 1, '业务部', '业务主管', '调度员', '管理员'),
  department(company, 2, '车队', '驾驶员', '押运员', '管理员'),
  { ...department(company, 3, '财务部', '财务主管', '结算员'), under: '综合管理中心' },
  { ...department(company, 4, '安全技术部', '安全员', '设备管理员'), under: '综合管理中心' },
  ...(company.tradeRole ? [department(company, 5, '仓储部', '仓库管理员', '磅房值班员')] : []),
])

/** The ids of a company's post with this name, and of its department. */
export function placeNamed(companyId: string, post: string) {
  const department = departments.find(other => other.companyId === companyId && other.posts.some(p => p.name === post))!
  return { deptId: department.id, postId: department.posts.find(({ name }) => name === post)!.id }
}

export const seedDepartments = () => ({ departments })
