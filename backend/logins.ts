import { seed } from './world/world'

const roles = ['货主', '货主（有发货点）', '物流商', '司机', '平台人员']

/** The logins for each role, as a text for the terminal. */
export function listLogins() {
  const people = seed().people.slice(0, roles.length)
  const rows = people.map((person, i) => `  ${person.mobile}  ${person.password}  ${roles[i]} ${person.name}`)
  return `登录账号（手机号、密码）：\n${rows.join('\n')}\n短信验证码显示在此终端。\n`
}
