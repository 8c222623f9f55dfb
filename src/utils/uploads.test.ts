// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { questions, toasts, works } from '@/phone/feedback'
import { chooseImage } from '@/phone/photos'
import { restart } from '@/phone/stack'
import { storage } from '@/phone/storage'
import type { User } from '@/records/user'
import { CallFailed } from './request'
import { session } from './session'
import { getWaterInfo, takephotoAndUp, uploadFile, uploadImage, uploadImages } from './uploads'

// Vitest hoists this call above the imports, so the modules under test get the fake stack as well.
// A restart then changes no screen and only records the page it was asked for.
vi.mock('@/phone/stack', () => ({ isAt: vi.fn(), restart: vi.fn() }))

const photo = { file: new File(['a photo'], 'a.jpg', { type: 'image/jpeg' }), url: 'blob:a' }
/**
 * The id matters: an answer without one counts as a failed upload.
 */
const stored = { id: '7', name: '7-a.jpg', fileServerUrl: '/file/stored/' }
const lines = Promise.resolve(['一', '二', '三'])
/**
 * Notes path, token and form of each request. Its calls are cleared after each test, so counts and
 * "not called" hold for one test alone.
 */
const sent = vi.fn<(path: string, token: string, body: FormData) => void>()
/** The back-end's answer; undefined when the connection is lost. */
let answer: object | string | undefined
/**
 * Nothing empties this list between tests, so a test takes its own request from the end, with
 * `at(-1)`.
 */
const calls: Call[] = []

/** A request of the browser, which gets its answer at once unless the test holds it. */
class Call {
  /**
   * Read when a request is sent; set it before that. A held request stays open until the test
   * calls `answer()` or something aborts it.
   */
  static held = false
  status = 200
  responseText = ''
  upload = { onprogress: () => {} }
  onload = () => {}
  onerror = () => {}
  onabort = () => {}
  onloadend = () => {}
  path = ''
  token = ''
  open = (_: string, path: string) => (this.path = path)
  /**
   * The name of the header is ignored: the value set last counts as the token.
   */
  setRequestHeader = (_: string, token: string) => (this.token = token)
  abort = () => this.end(this.onabort)
  /**
   * The handler of the outcome runs before `onloadend`, the order in which a browser fires these
   * events.
   */
  end(how: () => void) {
    how()
    this.onloadend()
  }
  send(body: FormData) {
    calls.push(this)
    sent(this.path, this.token, body)
    // The answer comes one microtask later, never inside `send`, so the caller can finish its own
    // steps first.
    if (!Call.held) void Promise.resolve().then(() => this.answer())
  }
  answer() {
    // A string goes out as it is, which allows an answer that isn't JSON. The status stays 200
    // even for a refusal, which shows only in the `code` of the body.
    this.responseText = typeof answer === 'string' ? answer : JSON.stringify(answer)
    this.end(answer === undefined ? this.onerror : this.onload)
  }
}

beforeEach(() => {
  // Months count from 0, so this is 5 January 2026. The single digits of 8:03:09 show whether the
  // watermark pads them.
  vi.useFakeTimers({ now: new Date(2026, 0, 5, 8, 3, 9) })
  storage.set('token', 'abc')
  answer = { code: '200', content: stored }
  Call.held = false
  vi.stubGlobal('XMLHttpRequest', Call)
})
afterEach(() => {
  // Tests compare the whole list of questions, so one left open would fail the next test. The loop
  // runs over a copy, as answering may shorten the list.
  for (const question of [...questions]) question.answer(false)
  vi.clearAllMocks()
  vi.restoreAllMocks()
})

/** Replaces the phone's picker: the user picks a file, or cancels. */
function picker(event: 'change' | 'cancel') {
  // The spy sits on the prototype because the input is created inside the code under test. `files`
  // is filled for a cancel too, so only the event tells the two apart.
  return vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (this: HTMLInputElement) {
    Object.defineProperty(this, 'files', { value: [photo.file] })
    this.dispatchEvent(new Event(event))
  })
}

const watermark = '/file/imageWatermarkUpload'

test.each([
  ['a field photo', () => uploadImage(photo, lines), watermark, '一,二,三', '图片上传中.....'],
  ['any other photo', () => uploadImages(photo), watermark, '仅供Quarvel使用', '图片上传中.....'],
  ['a document', () => uploadFile(photo), '/file/add', '', '文件上传中.....'],
])('%s goes up with its text, while the user waits', async (_, upload, path, text, shown) => {
  const uploading = upload()
  vi.advanceTimersByTime(0)
  // No `await` has come since the start, so the answer can't have arrived and the waiting text
  // must still be there.
  expect(works).toMatchObject([{ text: shown }])
  expect(await uploading).toEqual(stored)
  expect(works).toEqual([])
  const [to, token, body] = sent.mock.lastCall!
  expect([to, token]).toEqual([path, 'abc'])
  // Spreading a form gives its fields in the order in which they were added, so `file` must come
  // before `text`.
  expect([...body]).toEqual([
    ['file', photo.file],
    ['text', text],
  ])
})

test.each([
  ['a refusal', { code: '500', desc: '文件过大' }],
  ['an answer that is none', '<html>'],
  ['a success without a file', { code: '200', content: null }],
  ['a lost connection', undefined],
])('%s is told in a dialog, and rejects', async (_, reply) => {
  // All four replies end in the same dialog: the reason 文件过大 isn't shown, and a success with null
  // content fails for want of an id.
  answer = reply
  await expect(uploadImage(photo, lines)).rejects.toBeInstanceOf(CallFailed)
  expect(works).toEqual([])
  expect(questions).toMatchObject([{ title: '提示', text: '上传失败' }])
})

test('an upload with an expired login leads to the welcome screen, without a dialog', async () => {
  answer = { code: '401', desc: '登录已失效' }
  // `upload` passes on a failure marked `restarts` as it is, before it gets to its own dialog;
  // hence the message of the back-end here.
  await expect(uploadImage(photo, lines)).rejects.toThrow('登录已失效')
  expect(questions).toEqual([])
  expect(toasts.shown?.text).toBe('登录已失效')
  vi.advanceTimersByTime(1500)
  expect(restart).toHaveBeenCalledWith('pages/welcome/index')
})

test('a slow upload goes on as long as data is sent', async () => {
  Call.held = true
  const uploading = uploadImage(photo, lines)
  // `upload` awaits the watermark text before it posts. This lets those promises run; without it
  // the request wouldn't be in `calls` yet.
  await vi.advanceTimersByTimeAsync(0)
  for (let n = 0; n < 4; n++) {
    // Four waits of 59 seconds make 236, far beyond the limit of 60, yet each progress event
    // starts the limit anew.
    vi.advanceTimersByTime(59_000)
    calls.at(-1)!.upload.onprogress()
  }
  calls.at(-1)!.answer()
  expect(await uploading).toEqual(stored)

  const stuck = uploadImage(photo, lines)
  await vi.advanceTimersByTimeAsync(0)
  // A full minute without progress ends the request. The synchronous advance leaves the rejection
  // pending until the next line listens for it.
  vi.advanceTimersByTime(60_000)
  await expect(stuck).rejects.toThrow('上传失败')
})

test('a visitor who uploads is offered the login, and nothing is sent', async () => {
  storage.remove('token')
  await expect(uploadImage(photo, lines)).rejects.toBeInstanceOf(CallFailed)
  expect(questions).toMatchObject([{ yes: '去登录', no: '暂不登录' }])
  expect(sent).not.toHaveBeenCalled()
})

test('a picked photo is uploaded at once; a cancelled pick does nothing', async () => {
  picker('change')
  expect(await takephotoAndUp()).toMatchObject({ photo: { file: photo.file }, stored })
  expect(storage.get('IsPreview')).toBe(true)
  picker('cancel')
  await expect(takephotoAndUp()).rejects.toMatchObject({ name: 'AbortError' })
  // One request for two picks: the cancelled one rejects in `chooseImage`, before any upload
  // starts.
  expect(sent).toHaveBeenCalledOnce()
})

test.each([
  [1, true],
  ['1', true],
  ['2', false],
  ['', false],
  [undefined, false],
])('a user marked %j must use the camera: %j', async (kind, camera) => {
  const clicked = picker('change')
  await chooseImage(kind)
  // `contexts[0]` is the input that was clicked. Its `capture` attribute asks a phone for the
  // camera instead of the gallery.
  expect((clicked.mock.contexts[0] as HTMLInputElement).hasAttribute('capture')).toBe(camera)
})

test('the watermark of a field photo tells when, where and by whom it was uploaded', async () => {
  session.userDe = { companyName: '蓉通物流', name: '张建国', mobile: '13800000004' } as User
  const position = { longitude: 106.5, latitude: 29.603 }
  expect(await getWaterInfo(position, '重庆市渝北区金龙路88号')).toEqual([
    '上传时间：2026-01-05 08:03:09',
    '上传位置：重庆市渝北区金龙路88号（106.5°E，29.603°N）',
    '上传用户：蓉通物流-张建国（13800000004）',
  ])
  // Without a company the name stands alone, with no hyphen before it; without an address the
  // coordinates lose their brackets.
  session.userDe = { name: '王师傅', mobile: '13800000009' } as User
  expect((await getWaterInfo(position)).slice(1)).toEqual([
    '上传位置：106.5°E，29.603°N',
    '上传用户：王师傅（13800000009）',
  ])
})
