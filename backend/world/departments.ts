import { companies, type Company } from './people'

/** A part of a company, with the posts that its people have. */
export interface Department {
  id: string
  companyId: string
  name: string
  posts: { id: string; name: string; isAdmin: 0 | 1 }[]
}

const department = ({ id: companyId }: Company, n: number, name: string, ...posts: string[]): Department => ({
  id: `${companyId}${n}`,
  companyId,
  name,
  posts: posts.map((name, i) => ({ id: `${companyId}${n}${i + 1}`, name, isAdmin: name === '管理员' ? 1 : 0 })),
})

export const seedDepartments = () => ({
  departments: Object.values(companies).flatMap(company => [
    department(company, 1, '业务部', '业务主管', '调度员', '管理员'),
    department(company, 2, '车队', '驾驶员', '押运员', '管理员'),
  ]),
})
