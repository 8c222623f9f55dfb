import { computed, onScopeDispose, reactive } from 'vue'
import { useDraft } from '@/phone/drafts'
import { chooseFile, chooseImage, chooseImages, type Picked } from '@/phone/photos'
import { addressOf, type UploadedFile } from '@/records/file'

export interface ListedPhoto extends Omit<Picked, 'file'> {
  /** What was taken here; a photo that came with the record has none. */
  file?: File
  /** What the back-end keeps of it, once it is there. */
  stored?: UploadedFile
  /** The upload has failed: a tap or the save tries again. */
  failed?: boolean
}

export interface PhotoList {
  readonly photos: ListedPhoto[]
  /** They are videos. */
  readonly isVideos: boolean
  /** How many there may be. */
  readonly max: number
  readonly full: boolean
  /** Begins with what the record has already: ids and addresses in one order. */
  keep(ids?: string[], urls?: string[]): void
  add(): Promise<void>
  upload(photo: ListedPhoto): Promise<void>
  remove(photo: ListedPhoto): void
  /** The stored files in the order of the photos, after what is still missing has gone up. */
  files(): Promise<UploadedFile[]>
}

interface Options {
  max?: number
  /** 1: from the camera only. Asked for each photo, as the user may come later than the form. */
  kind?: () => number | string | undefined
  /** Takes videos in place of photos. */
  isVideos?: boolean
  /** As many as `max` can be picked at once. */
  several?: boolean
  /** Each shows once it is stored, and one that fails is dropped. */
  storedOnly?: boolean
  /** Where the form holds them itself. */
  held?: ListedPhoto[]
  /** Those that came with the record don't count among `max`. */
  besidesKept?: boolean
  /** Takes one more, though as many as `max` have come with the record. */
  oneMore?: boolean
}

/** The photos that a record has. One whose id nobody knows is left out of the ids that go back. */
export const keptPhotos = (urls: string[] = [], ids: string[] = []): ListedPhoto[] =>
  (urls.length > ids.length ? urls : ids).map((_, i) => {
    const url = urls[i] ?? ''
    return { url, stored: { id: ids[i], name: '', fileServerUrl: url } }
  })

/** The photos of a form, or its videos. Each goes up as soon as it is taken; one that fails stays in its place. */
export function usePhotoList(
  send: (photo: Picked) => Promise<UploadedFile>,
  { max = 4, kind, isVideos = false, several, storedOnly, held, besidesKept, oneMore }: Options = {},
): PhotoList {
  const photos = held ?? useDraft<{ photos: ListedPhoto[] }>({ photos: [] }).photos
  // after the phone has ended the app, only the back-end has the pictures
  const there = photos.filter(({ stored }) => stored).map(photo => ({ ...photo, url: addressOf(photo.stored!) }))
  photos.splice(0, photos.length, ...there)
  onScopeDispose(() => photos.forEach(({ url }) => URL.revokeObjectURL(url)))

  async function upload(photo: ListedPhoto) {
    photo.failed = false
    try {
      photo.stored = await send(photo as Picked)
    } catch (failure) {
      photo.failed = true
      throw failure
    }
  }

  return reactive({
    photos,
    isVideos,
    max,
    full: computed(() => {
      const taken = photos.filter(({ file }) => file)
      return (besidesKept ? taken : photos).length >= max && !(oneMore && !taken.length)
    }),
    upload,

    keep(ids?: string[], urls?: string[]) {
      photos.splice(0, photos.length, ...keptPhotos(urls, ids))
    },

    async add() {
      const picked: ListedPhoto[] = several
        ? (await chooseImages()).slice(0, max)
        : [await (isVideos ? chooseFile('video/*') : chooseImage(kind?.()))]
      for (const photo of picked) {
        if (storedOnly) await upload(photo)
        photos.push(photo)
        if (!storedOnly) await upload(photos.at(-1)!)
      }
    },

    remove(photo: ListedPhoto) {
      URL.revokeObjectURL(photo.url)
      photos.splice(photos.indexOf(photo), 1)
    },

    async files() {
      for (const photo of photos) if (!photo.stored) await upload(photo)
      return photos.map(({ stored }) => stored!)
    },
  })
}
