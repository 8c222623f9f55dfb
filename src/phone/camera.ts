import { ref, type Ref } from 'vue'
import { onHide, onShow } from './screen'

export const endStream = (stream?: MediaStream) => stream?.getTracks().forEach(track => track.stop())

interface Use {
  /** Turned to the user, not away from them. */
  front?: Ref<boolean>
  /** What goes on while its picture is there: a failure counts as one of the camera. */
  meanwhile?: (isOn: () => boolean) => Promise<void>
}

/** Shows in a video what the phone's camera sees, for as long as its screen shows. */
export function useCamera(video: Ref<HTMLVideoElement | null>, { front, meanwhile }: Use = {}) {
  /** The camera can't be used, or isn't allowed. */
  const failed = ref(false)
  /** Its picture is there. */
  const ready = ref(false)
  let camera: MediaStream | undefined
  /** Counts the looks: what belongs to a former one is over, and a camera that comes too late is let go. */
  let turn = 0

  function stop() {
    turn++
    ready.value = false
    endStream(camera)
    camera = undefined
  }

  async function look() {
    stop()
    const mine = turn
    failed.value = false
    try {
      const facingMode = front?.value ? 'user' : 'environment'
      const stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode, width: { ideal: 1280 } } })
      if (mine !== turn) return endStream(stream)
      camera = stream
      video.value!.srcObject = stream
      await video.value!.play()
      if (mine !== turn) return
      ready.value = true
      await meanwhile?.(() => mine === turn)
    } catch {
      if (mine !== turn) return
      stop()
      failed.value = true
    }
  }

  onShow(look)
  onHide(stop)
  return { failed, ready, look, stop }
}
