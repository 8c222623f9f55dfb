// @vitest-environment happy-dom
import { readFileSync } from 'node:fs'
import { expect, test, vi } from 'vitest'
import { works } from '@/phone/feedback'
import { recognition } from '../../backend/services/recognition'
import { seed } from '../../backend/world/world'
import { baiduDiscern, type DocumentKind, readIdNumber } from './recognition'

const sample = (name: string) => readFileSync(`tests/samples/${name}.jpg`)

/** The requests as the phone sends them. The local recognition services answer them. */
const sent: { type: string | null; authorization: string | null; fields: object }[] = []
// Stands in for the network from the moment the module loads. Later tests put their own `fetch` in
// its place and nothing here restores this one, so the tests that need the local services come
// first.
vi.stubGlobal('fetch', async (path: string, { method = '', headers, body }: RequestInit) => {
  const head = new Headers(headers)
  const type = head.get('content-type')!
  // The body is either JSON text or `URLSearchParams`; `String` gives the text that would be sent
  // in both cases, and the content type decides how it is parsed back.
  const text = String(body)
  const fields = type.includes('json') ? JSON.parse(text) : Object.fromEntries(new URLSearchParams(text))
  sent.push({ type, authorization: head.get('authorization'), fields })
  const request = { method, path, query: new URLSearchParams(), headers: { 'content-type': type } }
  // If no service took the path, reading `body` would throw. `baiduDiscern` would then give an
  // empty object, and the comparison with `read` would fail.
  return new Response(recognition({ ...request, body: Buffer.from(text) }, seed())!.body as string)
})

interface Case {
  name: string
  kind: DocumentKind
  front?: boolean
  /** The field in which the picture is sent. */
  picture: string
  /** Its other fields: sent as JSON for a side of a document, else as a form. */
  others: Record<string, string>
  /**
   * Only a part of the expected answer, since it is compared with `toMatchObject`.
   */
  read: object
}

/**
 * This is a text inside the JSON, not an object, so its quotes and spaces must match what `side`
 * builds exactly.
 */
const face = { configure: "{ 'side':'face'}" }
const back = { configure: "{ 'side':'back'}" }

test.each<Case>([
  { name: 'idcard-front', kind: 'idcard', picture: 'image', others: face, read: { num: '500112198003120015' } },
  { name: 'idcard-back', kind: 'idcard', front: false, picture: 'image', others: back, read: { end_date: '20360520' } },
  {
    name: 'driving-license',
    kind: 'driving_license',
    front: false,
    picture: 'pic',
    others: { type: '1' },
    read: { data: { type: 'A2' } },
  },
  { name: 'vehicle-license', kind: 'vehicle_license', picture: 'image', others: face, read: { plate_num: '渝A5J861' } },
  {
    name: 'vehicle-license-back',
    kind: 'vehicle_license',
    front: false,
    picture: 'image',
    others: back,
    read: { approved_load: '30540kg' },
  },
  {
    name: 'business-license',
    kind: 'business_license',
    picture: 'AI_BUSINESS_LICENSE_IMAGE',
    others: { AI_BUSINESS_LICENSE_IMAGE_TYPE: '0' },
    read: { ENTERPRISE_ID: '91500112MA5U2001XJ' },
  },
  {
    name: 'transport-certificate',
    kind: 'transport_certificate',
    picture: 'IMAGE',
    others: { IMAGE_TYPE: '0' },
    read: { 道路运输经营许可证实体信息: { 道路运输经营许可证编号: '500112000123' } },
  },
])('$name is read by the service of its kind', async ({ name, kind, front, picture, others, read }) => {
  // A case without `front` passes undefined, so the default of `baiduDiscern`, the front, applies.
  expect(await baiduDiscern(new Blob([sample(name)]), kind, front)).toMatchObject(read)
  const type = 'configure' in others ? 'application/json' : 'application/x-www-form-urlencoded'
  // `toEqual` allows no further fields. The picture must also survive the form encoding: a bare +
  // in base64 would come back as a space.
  expect(sent.at(-1)).toEqual({
    type: `${type}; charset=UTF-8`,
    authorization: expect.stringMatching(/^APPCODE/),
    fields: { [picture]: sample(name).toString('base64'), ...others },
  })
})

test('the profile reads the number of an identity card with a service of its own', async () => {
  expect(await readIdNumber(new Blob([sample('idcard-front')]))).toBe('500112198003120015')
  // The back carries no number, and `readIdNumber` makes undefined of an empty text as well as of
  // a missing one.
  expect(await readIdNumber(new Blob([sample('idcard-back')]))).toBeUndefined()
})

test('what a service has not found is missing, and its numbers are texts', async () => {
  const answer = { plate_num: '渝A5J861', vin: null, gross_mass: 40000, traction_mass: null, issue_date: 20210308 }
  vi.stubGlobal('fetch', async () => Response.json(answer))
  // The reviver in `ask` turns 40000 into '40000'. `toEqual` treats an undefined property as
  // missing, but a null left in `vin` would fail.
  expect(await baiduDiscern(new Blob([sample('vehicle-license')]), 'vehicle_license')).toEqual({
    plate_num: '渝A5J861',
    gross_mass: '40000',
    issue_date: '20210308',
  })
})

test('a service that cannot be reached gives no fields', async () => {
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')))
  expect(await baiduDiscern(new Blob([sample('idcard-front')]), 'idcard')).toEqual({})
})

test.each([
  ['form', () => baiduDiscern(new Blob(), 'idcard'), { name: '张建国' }],
  ['profile', () => readIdNumber(new Blob()), '500112198003120015'],
])('a slow service holds up the %s for 15 seconds, and is still heard after that', async (_, read, found) => {
  // The clock must be replaced before `reply` and `read()` set their timers, or advancing it would
  // not move them.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  // One answer serves both cases: the form takes `name`, the profile takes the number under
  // `words_result`.
  const answer = { name: '张建国', words_result: { 公民身份号码: { words: '500112198003120015' } } }
  // The third argument of `setTimeout` is handed to `resolve`, so the answer arrives after 50
  // seconds, within the limit of 60.
  const reply = new Promise(resolve => setTimeout(resolve, 50_000, Response.json(answer)))
  vi.stubGlobal('fetch', () => reply)
  // Not awaited yet, because the answer comes only once the clock is moved below.
  const coming = read()
  // After 14 seconds the notice still shows; at 16 it is gone, as `patience` ends at 15.
  for (const [time, shown] of [
    [14_000, 1],
    [2000, 0],
  ]) {
    await vi.advanceTimersByTimeAsync(time)
    expect(works).toHaveLength(shown)
  }
  // Now 56 seconds have passed: the answer came at 50, before the time limit at 60.
  await vi.advanceTimersByTimeAsync(40_000)
  expect(await coming).toEqual(typeof found === 'string' ? found : expect.objectContaining(found))
  vi.useRealTimers()
})
