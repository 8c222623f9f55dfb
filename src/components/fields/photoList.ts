import { computed, onScopeDispose, reactive } from 'vue'
import { useDraft } from '@/phone/drafts'
import { toast } from '@/phone/feedback'
import { chooseFile, chooseImage, chooseImages, type Picked } from '@/phone/photos'
import { addressOf, type UploadedFile } from '@/records/file'

export interface ListedPhoto extends Omit<Picked, 'file'> {
  /** The file of a photo that was taken here. A photo of the record has none. */
  file?: File
  /** The stored file, once the photo is uploaded. */
  stored?: UploadedFile
  /** The upload has failed. A tap tries again, and so does saving the form. */
  failed?: boolean
}

export interface PhotoList {
  readonly photos: ListedPhoto[]
  /** The list holds videos instead of photos. */
  readonly isVideos: boolean
  /** The number of photos that the list can hold. A stored record may have more than its form takes. */
  readonly max: number
  readonly full: boolean
  /** Starts with the photos of the record: its ids and addresses in the same order. */
  keep(ids?: string[], urls?: string[]): void
  add(): Promise<void>
  upload(photo: ListedPhoto): Promise<void>
  remove(photo: ListedPhoto): void
  /** Whether a photo of the record has to stay: the back-end removes photos by their ids, and hasn't told this one's. */
  stays(photo: ListedPhoto): boolean
  /** Uploads what is still missing, and gives the stored files in the order of the photos. */
  files(): Promise<UploadedFile[]>
}

interface Options {
  max?: number
  /** 1 allows only the camera. It is read for each photo, as the user may load later than the form. */
  kind?: () => number | string | undefined
  /** Takes videos instead of photos. */
  isVideos?: boolean
  /** Up to `max` photos can be picked at once. */
  several?: boolean
  /** A photo shows only once it is stored. One that fails is dropped. */
  storedOnly?: boolean
  /** The photos, if the form itself holds them. */
  held?: ListedPhoto[]
  /** Photos of the record don't count towards `max`. */
  besidesKept?: boolean
  /** A photo of the record can be removed only by its id. */
  byId?: boolean
  /** Takes one more photo even if the record has `max` of them. */
  oneMore?: boolean
}

/** The photos of a record. A photo without an id is left out of the ids that are sent back. */
export const keptPhotos = (urls: string[] = [], ids: string[] = []): ListedPhoto[] =>
  (urls.length > ids.length ? urls : ids).map((_, i) => {
    const url = urls[i] ?? ''
    return { url, stored: { id: ids[i], name: '', fileServerUrl: url } }
  })

/** The photos or videos of a form. Each is uploaded as soon as it is taken; one that fails stays in its place. */
export function usePhotoList(
  send: (photo: Picked) => Promise<UploadedFile>,
  { max = 4, kind, isVideos = false, several, storedOnly, held, besidesKept, byId, oneMore }: Options = {},
): PhotoList {
  const photos = held ?? useDraft<{ photos: ListedPhoto[] }>({ photos: [] }).photos
  // after the phone has ended the app, only uploaded photos are left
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

  /** The number of photos that can be added. */
  const room = computed(() => {
    const taken = photos.filter(({ file }) => file)
    return Math.max(max - (besidesKept ? taken : photos).length, oneMore && !taken.length ? 1 : 0)
  })

  return reactive({
    photos,
    isVideos,
    max: computed(() => photos.length + room.value),
    full: computed(() => !room.value),
    upload,
    stays: ({ file, stored }: ListedPhoto) => !!byId && !file && !stored?.id,

    keep(ids?: string[], urls?: string[]) {
      photos.splice(0, photos.length, ...keptPhotos(urls, ids))
    },

    async add() {
      const picked: ListedPhoto[] = several
        ? await chooseImages()
        : [await (isVideos ? chooseFile('video/*') : chooseImage(kind?.()))]
      const extra = picked.splice(max)
      extra.forEach(({ url }) => URL.revokeObjectURL(url))
      const failures: unknown[] = []
      for (const photo of picked) {
        if (!storedOnly) photos.push(photo)
        await upload(storedOnly ? photo : photos.at(-1)!).then(
          () => storedOnly && photos.push(photo),
          failure => failures.push(failure),
        )
      }
      // only now, as the sign of an upload takes the place of a toast
      if (extra.length) toast(`一次最多添加${max}张照片，其余${extra.length}张未添加`, { time: 3000 })
      if (failures.length) throw failures[0]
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
