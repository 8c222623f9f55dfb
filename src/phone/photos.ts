import { storage } from './storage'

/** A photo or another file that the user has picked, with an address to show it from. */
export interface Picked {
  file: File
  url: string
}

interface Choice {
  /** From the camera alone. */
  camera?: boolean
  several?: boolean
}

/** Lets the user pick files. A cancelled pick rejects with an AbortError, which nobody needs to hear of. */
function pick(accept: string, { camera, several = false }: Choice = {}): Promise<Picked[]> {
  storage.set('IsPreview', true)
  const input = document.createElement('input')
  input.type = 'file'
  input.accept = accept
  input.multiple = several
  if (camera) input.setAttribute('capture', 'environment')
  // some phones forget an input that isn't in the page, and with it what was picked
  input.hidden = true
  document.body.append(input)
  return new Promise<Picked[]>((resolve, reject) => {
    input.addEventListener('change', () =>
      resolve([...input.files!].map(file => ({ file, url: URL.createObjectURL(file) }))),
    )
    input.addEventListener('cancel', () => reject(new DOMException('nothing picked', 'AbortError')))
    input.click()
  }).finally(() => input.remove())
}

/** One photo at its full size: from the camera alone for kind 1, else from the album or the camera. */
export const chooseImage = async (kind?: number | string) =>
  (await pick('image/*', { camera: String(kind) === '1' }))[0]

/** Photos at their full size, as many as the user picks at once. */
export const chooseImages = () => pick('image/*', { several: true })

/** Any file: a document, a video. */
export const chooseFile = async (accept = '') => (await pick(accept))[0]

/** The longest side of a shrunk photo: the small print of a receipt stays legible. */
const longest = 1920

/** The same photo in fewer bytes, for the few screens that want it so. One that can't be read here stays as it is. */
export async function shrink(photo: Picked): Promise<Picked> {
  const bitmap = await createImageBitmap(photo.file).catch(() => undefined)
  if (!bitmap) return photo
  const scale = Math.min(1, longest / Math.max(bitmap.width, bitmap.height))
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(bitmap.width * scale)
  canvas.height = Math.round(bitmap.height * scale)
  canvas.getContext('2d')!.drawImage(bitmap, 0, 0, canvas.width, canvas.height)
  bitmap.close()
  const small = await new Promise<Blob | null>(done => canvas.toBlob(done, 'image/jpeg', 0.8))
  if (!small || small.size >= photo.file.size) return photo
  URL.revokeObjectURL(photo.url)
  const file = new File([small], photo.file.name.replace(/\.\w+$/, '') + '.jpg', { type: small.type })
  return { file, url: URL.createObjectURL(file) }
}

/** A file's content as Base64 text. */
export async function readBase64(file: Blob): Promise<string> {
  const data = await new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(reader.result as string)
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(file)
  })
  return data.slice(data.indexOf(',') + 1)
}
