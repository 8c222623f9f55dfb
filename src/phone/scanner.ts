import type { Ref } from 'vue'
import { useCamera } from './camera'
import { choose } from './stack'
import { codeFailed } from './update'

/**
 * Lets the user scan a QR code, with the camera or from a picture. `read` gives what the code stands for, or undefined
 * for a code of another kind, which is passed over. Gives undefined when the user goes back.
 *
 *   const id = await scanCode(ticketId)
 */
export const scanCode = <Meaning>(read: (code: string) => Meaning | undefined) =>
  choose('pages/public/scanCode/index', { read }) as Promise<Meaning | undefined>

/** Loads the reader of QR codes with the first scan. Tells the user when that fails. */
async function loadReader() {
  try {
    return await import('qr/decode.js')
  } catch {
    await codeFailed()
    throw new DOMException('no reader', 'AbortError')
  }
}

/** Pictures are scaled down to this size: larger ones take longer and tell no more. */
const largest = 1600

/** The text of the QR code in a picture, if there is one. */
async function codeIn(picture: CanvasImageSource, width: number, height: number) {
  const { decodeQR } = await loadReader()
  const scale = Math.min(1, largest / Math.max(width, height))
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(width * scale)
  canvas.height = Math.round(height * scale)
  const paper = canvas.getContext('2d', { willReadFrequently: true })!
  try {
    paper.drawImage(picture, 0, 0, canvas.width, canvas.height)
    return decodeQR(paper.getImageData(0, 0, canvas.width, canvas.height))
  } catch {
    return undefined
  }
}

/** The text of the QR code in a picture file, if there is one and the browser can read the file. */
export async function codeInFile(file: File) {
  const picture = await createImageBitmap(file).catch(() => undefined)
  if (!picture) return undefined
  try {
    return await codeIn(picture, picture.width, picture.height)
  } finally {
    picture.close()
  }
}

/**
 * Looks for QR codes in the camera's picture while its screen shows. `found` gets each code, and returns true for the
 * right one, which ends the search.
 */
export function useCodeCamera(video: Ref<HTMLVideoElement | null>, found: (code: string) => boolean) {
  const { failed, look, stop } = useCamera(video, {
    async meanwhile(isOn) {
      await loadReader()
      while (isOn()) {
        const code = await codeIn(video.value!, video.value!.videoWidth, video.value!.videoHeight)
        if (isOn() && code !== undefined && found(code)) stop()
        // ten pictures a second are enough
        await new Promise(done => setTimeout(done, 100))
      }
    },
  })
  return { failed, look }
}
