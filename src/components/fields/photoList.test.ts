// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { toast } from '@/phone/feedback'
import { chooseImages } from '@/phone/photos'
import { type ListedPhoto, usePhotoList } from './photoList'

vi.mock('@/phone/feedback')
vi.mock('@/phone/photos')
// Gives the draft back as a plain object. The list then counts an array that Vue doesn't track, so
// a test has to push its photos before it first reads `max` or `full`.
vi.mock('@/phone/drafts', () => ({ useDraft: <T>(draft: T) => draft }))

const stored = (n: number): ListedPhoto => ({
  url: `kept${n}`,
  stored: { id: `${n}`, name: `${n}`, fileServerUrl: '' },
})
/**
 * Only `file` makes a photo count as new. It is stored as well, like one whose upload has ended.
 */
const taken = (n: number): ListedPhoto => ({ ...stored(n), url: `taken${n}`, file: new File([], 'photo.jpg') })

// The text reads photos/`max`. With `besidesKept`, three stored photos and a new one leave room
// for 4 - 1 = 3, which gives 4/7. With `oneMore`, four stored photos still leave room for one, but
// a new photo uses that up: 5/5.
test.each([
  ['takes four photos', {}, 0, 0, '0/4'],
  ['takes four photos', {}, 1, 2, '3/4'],
  ['has more than it takes', {}, 7, 0, '7/7 full'],
  ['takes four beside those of the record', { besidesKept: true }, 3, 1, '4/7'],
  ['takes four beside those of the record', { besidesKept: true }, 3, 4, '7/7 full'],
  ['takes one more', { oneMore: true }, 4, 0, '4/5'],
  ['takes one more', { oneMore: true }, 4, 1, '5/5 full'],
])('a list that %s %o, with %i stored photos and %i new ones, reads %s', (_, options, kept, added, text) => {
  const photos = [
    ...Array.from({ length: kept }, (_, n) => stored(n)),
    ...Array.from({ length: added }, (_, n) => taken(n)),
  ]
  // `usePhotoList` registers a clean-up with `onScopeDispose`, which needs an active scope outside
  // a component.
  const scope = effectScope()
  scope.run(() => {
    const list = usePhotoList(vi.fn(), options)
    list.photos.push(...photos)
    expect(`${list.photos.length}/${list.max}${list.full ? ' full' : ''}`).toBe(text)
  })
  scope.stop()
})

test.each([true, false])('a photo that fails keeps no other from being added (stored only: %s)', async storedOnly => {
  vi.mocked(chooseImages).mockResolvedValue([0, 1, 2].map(n => ({ url: `${n}`, file: new File([], `${n}`) })))
  const scope = effectScope()
  // Only the first upload fails. `add` goes on with the other two and throws 'lost' at the end, so
  // the list can be checked after the rejection.
  const send = vi.fn(async () => stored(1).stored!).mockRejectedValueOnce(new Error('lost'))
  const list = scope.run(() => usePhotoList(send, { several: true, storedOnly }))!
  await expect(list.add()).rejects.toThrow('lost')
  expect(list.photos.map(({ url }) => url)).toEqual(storedOnly ? ['1', '2'] : ['0', '1', '2'])
  scope.stop()
})

test('of ten photos chosen at once, the user is told how many are left out, once the others are stored', async () => {
  // `add` splices this very array down to four, so it no longer holds ten afterwards.
  const picked = Array.from({ length: 10 }, (_, n) => ({ url: `${n}`, file: new File([], `${n}.jpg`) }))
  vi.mocked(chooseImages).mockResolvedValue(picked)
  const scope = effectScope()
  const list = scope.run(() =>
    usePhotoList(
      async ({ file }) => {
        // Runs during each upload. A toast that came too early would make this throw, and `add`
        // would then reject.
        expect(toast).not.toHaveBeenCalled()
        return { ...stored(1).stored!, name: file.name }
      },
      { several: true },
    ),
  )!
  await list.add()
  expect(list.photos.map(({ url }) => url)).toEqual(['0', '1', '2', '3'])
  expect(toast).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('其余6张未添加'), expect.anything())
  scope.stop()
})
