import { keepDrafts } from './drafts'
import { storage } from './storage'

/** A photo or another file that the user has picked, with an address to show it from. */
export interface Picked {
  file: File
  url: string
}

interface Choice {
  /** Only the camera, not the album. */
  camera?: boolean
  several?: boolean
}

let endFormer = () => {}
/**
 * Lets the user pick files. Rejects with an AbortError when the user cancels; no message follows. Older phones don't tell
 * that: there the next choice ends the former one.
 */
function pick(accept: string, { camera, several = false }: Choice = {}): Promise<Picked[]> {
  storage.set('IsPreview', true)
  keepDrafts()
  const input = document.createElement('input')
  input.type = 'file'
  input.accept = accept
  input.multiple = several
  if (camera) input.setAttribute('capture', 'environment')
  // some phones lose the picked file when the input isn't in the page
  input.hidden = true
  document.body.append(input)
  endFormer()
  return new Promise<Picked[]>((resolve, reject) => {
    endFormer = () => reject(new DOMException('nothing picked', 'AbortError'))
    input.addEventListener('change', () => {
      const files = [...(input.files ?? [])]
      if (files.length) resolve(files.map(file => ({ file, url: URL.createObjectURL(file) })))
    })
    input.addEventListener('cancel', endFormer)
    input.click()
  }).finally(() => input.remove())
}

/** One photo at its full size: from the camera alone for kind 1, else from the album or the camera. */
export const chooseImage = async (kind?: number | string) =>
  (await pick('image/*', { camera: String(kind) === '1' }))[0]

/** Photos at their full size, as many as the user picks at once. */
export const chooseImages = () => pick('image/*', { several: true })

/** Draws a photo in this width. */
async function draw(file: File, width: number) {
  const copy = await createImageBitmap(file, { resizeWidth: width, resizeQuality: 'medium' })
  const canvas = document.createElement('canvas')
  canvas.width = copy.width
  canvas.height = copy.height
  canvas.getContext('2d')!.drawImage(copy, 0, 0)
  copy.close()
  return canvas
}

/** The address of a small copy, for screens that show many photos. */
export async function smallCopy({ file, url }: Picked): Promise<string> {
  try {
    return (await draw(file, 320)).toDataURL('image/jpeg', 0.8)
  } catch {
    // the browser may still show a photo that it can't resize
    return url
  }
}

/** The photo with a tenth of its bytes; the small print of a receipt can still be read. */
export async function shrunk({ file, url }: Picked): Promise<Picked> {
  try {
    const canvas = await draw(file, 1600)
    const copy = await new Promise<Blob | null>(done => canvas.toBlob(done, 'image/jpeg', 0.8))
    if (!copy || copy.size >= file.size) return { file, url }
    return { file: new File([copy], file.name.replace(/(\.\w+)?$/, '.jpg'), { type: copy.type }), url }
  } catch {
    // the back-end may still read a photo that the browser can't resize
    return { file, url }
  }
}

/** A video that the user records with the phone's own camera. */
export const chooseVideo = async () => (await pick('video/*', { camera: true }))[0]

/** Any file: a document, a video. */
export const chooseFile = async (accept = '') => (await pick(accept))[0]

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
