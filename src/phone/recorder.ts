import { ref, type Ref } from 'vue'
import { endStream, useCamera } from './camera'
import type { Picked } from './photos'

/**
 * Small enough to send three minutes in less than one over a usual mobile line, and large enough to see what is
 * checked.
 */
const longestSide = 854
const quality = { videoBitsPerSecond: 700_000, audioBitsPerSecond: 32_000 }
const picturesInASecond = 15

/**
 * Records the camera's picture, until its screen calls `stop` or `drop`. The user can turn to the other camera while
 * recording: the video is drawn from the camera that shows.
 */
export function useVideoRecorder(preview: Ref<HTMLVideoElement | null>) {
  const front = ref(true)
  const { failed, ready, look } = useCamera(preview, { front })
  let microphone: MediaStream | undefined
  let recorder: MediaRecorder | undefined
  let drawTimer = 0

  function turnRound() {
    front.value = !front.value
    return look()
  }

  /** Rejects when the microphone isn't allowed. */
  async function askMicrophone() {
    microphone ??= await navigator.mediaDevices.getUserMedia({ audio: true })
  }

  function start() {
    const canvas = document.createElement('canvas')
    // portrait or landscape, as the phone is held now
    const { videoWidth, videoHeight } = preview.value!
    const fit = Math.min(1, longestSide / Math.max(videoWidth, videoHeight))
    const size = { width: 2 * Math.round((videoWidth * fit) / 2), height: 2 * Math.round((videoHeight * fit) / 2) }
    canvas.width = size.width
    canvas.height = size.height
    const paper = canvas.getContext('2d')!
    drawTimer = window.setInterval(() => {
      const { videoWidth, videoHeight } = preview.value ?? {}
      if (!videoWidth || !videoHeight) return
      // the whole picture, with black bars where it is narrower
      const scale = Math.min(size.width / videoWidth, size.height / videoHeight)
      const [width, height] = [videoWidth * scale, videoHeight * scale]
      paper.clearRect(0, 0, size.width, size.height)
      paper.drawImage(preview.value!, (size.width - width) / 2, (size.height - height) / 2, width, height)
    }, 1000 / picturesInASecond)
    const tracks = [...canvas.captureStream(picturesInASecond).getTracks(), ...(microphone?.getTracks() ?? [])]
    const mimeType = ['video/mp4', 'video/webm'].find(type => MediaRecorder.isTypeSupported(type))
    recorder = new MediaRecorder(new MediaStream(tracks), { mimeType, ...quality })
    recorder.start()
  }

  /** Ends the recording and gives its file. */
  const stop = () =>
    new Promise<Picked>((resolve, reject) => {
      // the phone has already ended the recording
      if (recorder!.state === 'inactive') return reject(new Error())
      const parts: Blob[] = []
      const type = recorder!.mimeType.split(';')[0]
      recorder!.ondataavailable = ({ data }) => parts.push(data)
      recorder!.onerror = reject
      recorder!.onstop = () => {
        const file = new File(parts, `video.${type.slice(type.indexOf('/') + 1)}`, { type })
        resolve({ file, url: URL.createObjectURL(file) })
      }
      recorder!.stop()
    }).finally(drop)

  /** Ends the recording and the microphone. The camera still shows. */
  function drop() {
    clearInterval(drawTimer)
    if (recorder?.state === 'recording') recorder.stop()
    recorder = undefined
    endStream(microphone)
    microphone = undefined
  }

  return { failed, ready, look, turnRound, askMicrophone, start, stop, drop }
}
