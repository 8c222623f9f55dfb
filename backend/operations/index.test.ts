/*
 * Runs whole requests through the dispatcher against one seeded world, without a server. The tests
 * cover the accepted kinds of body, field names that could reach shared prototypes, logins, and
 * whether the names that the screens call have handlers. The world is shared by all tests, so a
 * test that changes records affects those after it.
 */
import { answerOperation, unansweredNames } from '.'
import { Buffer } from 'node:buffer'
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { formBody } from '../../src/utils/formBody'
import { seed } from '../world/world'

const world = seed()
// The default token of the calls below belongs to the person with id 3.
world.logins.set('token', '3')

function call(path: string, { type = '', body = '', token = 'token' }) {
  const headers = { 'content-type': type, authorization: token }
  const request = { method: 'POST', path, query: new URLSearchParams(), headers, body: Buffer.from(body) }
  // An unknown path gives undefined instead of a reply, which is passed on so that a test can
  // expect it.
  const reply = answerOperation(request, world)
  return reply && JSON.parse(reply.body.toString())
}

const sent = (fields: object) => {
  const { boundary, body } = formBody(fields)
  return { type: `multipart/form-data; boundary=${boundary}`, body }
}

test('an operation reads only the kind of body that the app sends', () => {
  // The code contains a line break and the start of a boundary line. If the value were cut there,
  // the filter would be empty and the list would have two entries, as in the first call; an empty
  // list shows that it arrived whole.
  const asked = { pageNum: 1, pageSize: 2, code: '\r\n--XXX' }
  expect(call('/dispatch/batch/page', sent({ ...asked, code: '' })).content.list).toHaveLength(2)
  expect(call('/dispatch/batch/page', sent(asked)).content.list).toEqual([])
  expect(call('/dispatch/batch/page', { type: 'application/json', body: '{}' })).toMatchObject({ code: '500' })
  expect(call('/dispatch/batch/page', sent({ ...asked, vehicles: '' }))).toMatchObject({ code: '500' })
})

test('no field of a body reaches what all objects share', () => {
  const form = sent({ pageNum: 1, pageSize: 2, code: '' })
  // The field is renamed in the finished body, because an object with such a name might not be
  // sent as written. The second replacement gives the empty last field the value 1, so that there
  // is something to store.
  const bodies = ['__proto__[0].owned', 'constructor[0].owned', 'list[0].__proto__[0].owned'].map(name =>
    form.body.replace('"code"', `"${name}"`).replace(/\r\n\r\n(?=\r\n--XXX--)/, '\r\n\r\n1'),
  )
  for (const body of bodies) expect(call('/dispatch/batch/page', { ...form, body })).toMatchObject({ code: '200' })
  const type = 'application/json'
  // Written as text, since __proto__ in an object literal would set the prototype and not appear
  // in the JSON.
  const body = '{"pageNum":1,"pageSize":2,"__proto__":{"status":1}}'
  expect(call('/security/xxamination/paper/myPage', { type, body })).toMatchObject({ code: '200' })
  // Each name in the forms ends in index 0 of a shared object, so a leaked value would show up at
  // index 0 here.
  expect([{}, Object].map(thing => (thing as unknown[])[0])).toEqual([undefined, undefined])
})

test('a call without a login is refused, and so is one for a missing record', () => {
  expect(call('/system/user/self', { ...sent({}), token: 'old' })).toMatchObject({ code: '401' })
  expect(call('/system/agreement/get', { ...sent({ type: 1 }), token: '' })).toMatchObject({ code: '200' })
  expect(call('/no/such/path', sent({}))).toBeUndefined()
})

test('every operation that a screen calls has a handler', () => {
  // The path is relative, so the tests must run from the folder that contains src.
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(file => /\.(vue|ts)$/.test(file))
  const code = files.map(file => readFileSync(join('src', file), 'utf8')).join('\n')
  const called = new Set(Array.from(code.matchAll(/\bapi\.(\w+)/g), ([, name]) => name))
  // Without this lower limit, a pattern that finds no calls would let the next line pass with
  // nothing compared.
  expect(called.size).toBeGreaterThan(400)
  expect(unansweredNames.filter(name => called.has(name))).toEqual([])
})
