import { ref, type Ref } from 'vue'
import { onHide, onShow } from './screen'

export const endStream = (stream?: MediaStream) => stream?.getTracks().forEach(track => track.stop())

interface Use {
  /** Uses the camera that faces the user, in place of the one on the back. */
  front?: Ref<boolean>
  /** Runs while the picture is there. If it fails, the camera counts as failed. */
  meanwhile?: (isOn: () => boolean) => Promise<void>
}

/** Shows the camera's picture in a video element, while its screen shows. */
export function useCamera(video: Ref<HTMLVideoElement | null>, { front, meanwhile }: Use = {}) {
  /** The camera can't be used, or isn't allowed. */
  const failed = ref(false)
  /** The camera's picture is there. */
  const ready = ref(false)
  let camera: MediaStream | undefined
  /** Grows with each start and stop: what belongs to an earlier one is dropped, a camera that starts late included. */
  let turn = 0

  function stop() {
    turn++
    ready.value = false
    endStream(camera)
    camera = undefined
  }

  async function look() {
    stop()
    const ownTurn = turn
    failed.value = false
    try {
      const facingMode = front?.value ? 'user' : 'environment'
      const stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode, width: { ideal: 1280 } } })
      if (ownTurn !== turn) return endStream(stream)
      camera = stream
      video.value!.srcObject = stream
      await video.value!.play()
      if (ownTurn !== turn) return
      ready.value = true
      await meanwhile?.(() => ownTurn === turn)
    } catch {
      if (ownTurn !== turn) return
      stop()
      failed.value = true
    }
  }

  onShow(look)
  onHide(stop)
  return { failed, ready, look, stop }
}
