import { randomUUID } from 'node:crypto'
import { type Handlers, Refused } from '../call'

export const accounts: Handlers = {
  getCaptcha({ mobile, bizCode }, { world }) {
    const known = world.people.some(person => person.mobile === mobile)
    if (bizCode !== '1' && !known) throw new Refused('该手机号码未注册')
    const code = String(100000 + Math.floor(Math.random() * 900000))
    world.smsCodes.set(`${mobile} ${bizCode}`, code)
    console.log(`验证码 ${mobile}: ${code}`)
  },

  loginUser({ mobile, password, type, code }, { world }) {
    const person = world.people.find(p => p.mobile === mobile)
    if (!person) throw new Refused('该手机号码未注册')
    if (type === '1' && person.password !== password) throw new Refused('账号或密码错误')
    if (type === '2' && (!code || world.smsCodes.get(`${mobile} 4`) !== code)) throw new Refused('验证码错误或已过期')
    world.smsCodes.delete(`${mobile} 4`)
    const token = randomUUID()
    world.logins.set(token, person.userId)
    return { token }
  },

  getInfo(_, { user }) {
    const { password: _secret, ...self } = user
    return self
  },

  logout(_, { world, token }) {
    world.logins.delete(token)
  },
}
