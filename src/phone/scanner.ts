import type { Ref } from 'vue'
import { useCamera } from './camera'
import { choose } from './stack'
import { codeFailed } from './update'

/**
 * Lets the user scan a QR code, with the camera or from a picture. `read` says what a code stands for; one that means
 * nothing to it is passed over. Nothing when the user goes back.
 *
 *   const id = await scanCode(ticketId)
 */
export const scanCode = <Meaning>(read: (code: string) => Meaning | undefined) =>
  choose('pages/public/scanCode/index', { read }) as Promise<Meaning | undefined>

/** Comes with the first scan. When it doesn't, the user has been told. */
async function loadReader() {
  try {
    return await import('qr/decode.js')
  } catch {
    await codeFailed()
    throw new DOMException('no reader', 'AbortError')
  }
}

/** Larger pictures take longer, and tell no more. */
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

/** The same for a picture from the album. One that this browser can't read has none. */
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
 * Looks for QR codes with the camera for as long as its screen shows: `found` gets them one by one, until it says that
 * it has the right one.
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
