/*
 * Registers people, logs them in and out, changes their passwords, switches their company and
 * closes their accounts. getCaptcha stores an SMS code in `world.smsCodes`, and checkCode uses it
 * up, so a code must be requested before a handler that checks one. Login, registration and a
 * switch of company end in logIn, which files a fresh token in `world.logins`. The handlers share
 * the `world` of the call and change its records directly.
 */
import { randomUUID, scryptSync } from 'node:crypto'
import { assign } from '../../src/utils/fields'
import { found, type Handlers, newId, page, Refused } from '../call'
import { agreements } from '../world/agreements'
import { addressOf, newlyRegistered } from '../world/companyRecords'
import { firms } from '../world/firms'
import { driver, free, staffOf } from '../world/people'
import { roleId, rolesOf } from '../world/roles'
import type { Company, World } from '../world/world'
import { join, memberOf } from './staff'

/** Checks an SMS code. It can be used once, and only for its purpose. */
function checkCode({ smsCodes }: World, mobile: string, purpose: 1 | 2 | 4, code: string) {
  // The key has the form that getCaptcha writes, number and purpose with a space between, so a
  // code requested with `bizCode` 1 isn't found for purpose 4.
  const key = `${mobile} ${purpose}`
  // An empty code is refused before the comparison, because a missing one would equal the
  // `undefined` of a number without a stored code. A wrong code leaves the stored one in place for
  // another try.
  if (!code || smsCodes.get(key) !== code) throw new Refused('验证码错误或已过期')
  smsCodes.delete(key)
}

function logIn(world: World, userId: string) {
  const token = randomUUID()
  world.logins.set(token, userId)
  return { token }
}

export const accounts: Handlers = {
  getAgreement: ({ type }) => ({ content: agreements[type] ?? '' }),

  getCaptcha({ mobile, bizCode }, { world }) {
    const known = world.people.some(person => person.mobile === mobile)
    // Registration, purpose 1, is the one case in which the number may be unknown. Whether it is
    // already taken is checked later, in registryByApp.
    if (bizCode !== '1' && !known) throw new Refused('该手机号码未注册')
    // The random part runs from 0 to 899999, so the code has six digits and no leading zero. A new
    // request for the same number and purpose replaces the earlier code.
    const code = String(100000 + Math.floor(Math.random() * 900000))
    world.smsCodes.set(`${mobile} ${bizCode}`, code)
    console.log(`验证码 ${mobile}: ${code}`)
  },

  loginUser({ mobile, password, type, code }, { world }) {
    const person = found(
      world.people.find(p => p.mobile === mobile),
      '该手机号码未注册',
    )
    if (type === '1' && person.password !== password) throw new Refused('账号或密码错误')
    if (type === '2') checkCode(world, mobile, 4, code)
    return logIn(world, person.userId)
  },

  logout(_, { world, token }) {
    world.logins.delete(token)
  },

  searchTyc({ word, ...query }) {
    const named = firms.filter(({ name }) => name.includes(word))
    return { result: { items: page(named, query).list } }
  },

  registryByApp(form, { world }) {
    const { mobile, companyType: type, unifiedSocialCreditIdentifier: code } = form
    if (world.people.some(person => person.mobile === mobile)) throw new Refused('该手机号码已注册')
    // Drivers, type 3, register without a company, so their form isn't compared with the
    // registered ones.
    if (type !== '3' && world.companyRecords.some(company => company.unifiedSocialCreditIdentifier === code))
      throw new Refused('该公司已注册，请联系公司管理员')
    // The code is used up only after the checks for duplicates, so a form refused by them can be
    // sent again with the same code.
    checkCode(world, mobile, 1, form.captcha)

    const userId = newId()
    const { adminName: name, password, gender, companyName, companySecondType } = form
    const self = { userId, name, mobile, password, gender, certificationState: '0' }
    if (type === '3') {
      const vehicle = { id: newId(), code: form.vehicleCode, companyId: '', driverUserId: userId }
      const state = { certificationState: 0 } as const
      world.vehicles.push({ ...vehicle, ...state, relationType: 1, teamIds: [], papers: {} })
      world.people.push({ ...self, ...driver, ...free, driverId: newId() })
    } else {
      const company: Company = { id: newId(), name: companyName, type, companyAgentCode: code, companySecondType }
      world.companies.push(company)
      world.companyRecords.push(newlyRegistered(company))
      world.people.push({ ...self, ...staffOf(company) })
      join({ userId, companyId: company.id, isAdmin: true, roleIds: [roleId('管理员')] }, world)
    }
    return logIn(world, userId)
  },

  passwordUpd({ mobile, captcha, newPassword }, { world }) {
    const person = found(
      world.people.find(p => p.mobile === mobile),
      '该手机号码未注册',
    )
    checkCode(world, mobile, 2, captcha)
    person.password = newPassword
  },

  setPayPassword({ mobile, code, password }, { world, user }) {
    if (mobile !== user.mobile) throw new Refused('手机号码已变更，请重新登录')
    // The format is checked before the code is used up, so a password like `12345` can be
    // corrected without requesting another code.
    if (!/^\d{6}$/.test(password)) throw new Refused('支付密码应为6位数字')
    checkCode(world, mobile, 4, code)
    // A new salt for each setting gives equal passwords different hashes. Only the salt and the
    // hash are stored, so a check has to run scrypt again with the same salt and length.
    const salt = randomUUID()
    world.payPasswords.set(user.userId, { salt, hash: scryptSync(password, salt, 32).toString('hex') })
  },

  closeUser({ id }, { world, user }) {
    if (id !== user.userId) throw new Refused('暂无权限')
    world.people = world.people.filter(({ userId }) => userId !== id)
    world.members = world.members.filter(({ userId }) => userId !== id)
    world.joinRequests = world.joinRequests.filter(({ userId }) => userId !== id)
  },

  myCompanys: (_, { world, user }) =>
    world.members
      .filter(({ userId }) => userId === user.userId)
      .map(({ companyId, roleIds, relationType }) => ({
        ...addressOf(companyId, world),
        id: companyId,
        name: found(world.companies.find(({ id }) => id === companyId)).name,
        roles: rolesOf(roleIds),
        relationType,
      })),

  cutCompany({ id }, { world, user, token }) {
    const member = memberOf({ userId: user.userId, companyId: id }, world)
    // The optional chaining refuses a user who isn't a member in the same way as a member with an
    // empty list of roles.
    if (!member?.roleIds.length) throw new Refused('您在该公司暂未分配角色')
    const company = found(world.companies.find(company => company.id === id))
    // `user.type` is read before assign runs, so the company's staff fields can't influence
    // whether the driver's fields are added.
    assign(user, staffOf(company), user.type === '3' && driver)
    // The old token ends here, and the client must go on with the one in the reply.
    world.logins.delete(token)
    return logIn(world, user.userId)
  },
}
