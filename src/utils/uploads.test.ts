// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { questions, works } from '@/phone/feedback'
import { chooseImage } from '@/phone/photos'
import { storage } from '@/phone/storage'
import type { User } from '@/records/user'
import { CallFailed } from './request'
import { session } from './session'
import { getWaterInfo, takephotoAndUp, uploadFile, uploadImage, uploadImages } from './uploads'

vi.mock('@/phone/stack', () => ({}))

const photo = { file: new File(['a photo'], 'a.jpg', { type: 'image/jpeg' }), url: 'blob:a' }
const stored = { id: '7', name: '7-a.jpg', fileServerUrl: '/file/stored/' }
const sent = vi.fn<(path: string, options: RequestInit) => void>()
let answer: () => Response

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 0, 5, 8, 3, 9) })
  storage.set('token', 'abc')
  answer = () => Response.json({ code: '200', content: stored })
  vi.stubGlobal('fetch', async (path: string, options: RequestInit) => {
    sent(path, options)
    return answer()
  })
})
afterEach(() => {
  for (const question of [...questions]) question.answer(false)
  vi.clearAllMocks()
  vi.restoreAllMocks()
})

/** Stands in for the phone's picker. */
function picker(event: 'change' | 'cancel') {
  return vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (this: HTMLInputElement) {
    Object.defineProperty(this, 'files', { value: [photo.file] })
    this.dispatchEvent(new Event(event))
  })
}

const watermark = '/file/imageWatermarkUpload'

test.each([
  ['a field photo', () => uploadImage(photo, ['一', '二', '三']), watermark, '一,二,三', '图片上传中.....'],
  ['a photo without lines', () => uploadImage(photo), watermark, '', '图片上传中.....'],
  ['any other photo', () => uploadImages(photo), watermark, '仅供Quarvel使用', '图片上传中.....'],
  ['a document', () => uploadFile(photo), '/file/add', '', '文件上传中.....'],
])('%s goes up with its text, while the user waits', async (_, upload, path, text, shown) => {
  const uploading = upload()
  vi.advanceTimersByTime(0)
  expect(works).toEqual([{ text: shown }])
  expect(await uploading).toEqual(stored)
  expect(works).toEqual([])
  const [to, { headers, body }] = sent.mock.lastCall!
  expect(to).toBe(path)
  expect(headers).toEqual({ authorization: 'abc' })
  expect([...(body as FormData)]).toEqual([
    ['file', photo.file],
    ['text', text],
  ])
})

test.each([
  ['a refusal', () => Response.json({ code: '500', desc: '文件过大' })],
  ['an answer that is none', () => new Response('<html>')],
  [
    'a lost connection',
    () => {
      throw new TypeError('Failed to fetch')
    },
  ],
])('%s is told in a dialog, and rejects', async (_, reply) => {
  answer = reply
  await expect(uploadImage(photo)).rejects.toBeInstanceOf(CallFailed)
  expect(works).toEqual([])
  expect(questions).toMatchObject([{ title: '提示', text: '上传失败' }])
})

test('a visitor is offered the login, and nothing is sent', async () => {
  storage.remove('token')
  await expect(uploadImage(photo)).rejects.toBeInstanceOf(CallFailed)
  expect(questions).toMatchObject([{ yes: '去登录', no: '暂不登录' }])
  expect(sent).not.toHaveBeenCalled()
})

test('a photo is picked and goes up at once; nothing follows when none was picked', async () => {
  picker('change')
  expect(await takephotoAndUp()).toMatchObject({ photo: { file: photo.file }, stored })
  expect(storage.get('IsPreview')).toBe(true)
  picker('cancel')
  await expect(takephotoAndUp()).rejects.toMatchObject({ name: 'AbortError' })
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
  expect((clicked.mock.contexts[0] as HTMLInputElement).hasAttribute('capture')).toBe(camera)
})

test('a field photo tells when, where and by whom it was uploaded', () => {
  session.userDe = { companyName: '蓉通物流', name: '张建国', mobile: '13800000004' } as User
  const position = { longitude: 106.5, latitude: 29.603 }
  expect(getWaterInfo(position, '重庆市渝北区金龙路88号')).toEqual([
    '上传时间：2026-01-05 08:03:09',
    '上传位置：重庆市渝北区金龙路88号（106.5°E，29.603°N）',
    '上传用户：蓉通物流-张建国（13800000004）',
  ])
  expect(getWaterInfo(position)[1]).toBe('上传位置：106.5°E，29.603°N')
})
