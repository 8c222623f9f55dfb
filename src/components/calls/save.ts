import { onUnmounted, ref } from 'vue'
import { toast } from '@/phone/feedback'
import { useLater } from '@/phone/screen'
import { back, restart } from '@/phone/stack'
import { type AppEvent, raise } from '@/utils/events'
import { CallFailed } from '@/utils/request'
import { type Check, passes } from '@/utils/validate'

/**
 * An action that runs once at a time: `busy` from the tap until all of it has ended or failed. What the back-end refuses
 * has often changed meanwhile: `refused` reads it again.
 */
export function useOnce<Given extends unknown[]>(act: (...given: Given) => Promise<unknown>, refused?: () => unknown) {
  const busy = ref(false)
  async function run(...given: Given) {
    if (busy.value) return
    busy.value = true
    try {
      await act(...given)
    } catch (failure) {
      if (failure instanceof CallFailed && failure.answered) void refused?.()
      throw failure
    } finally {
      busy.value = false
    }
  }
  return { busy, run }
}

interface Saving<T extends object> {
  record?: T
  /** The rules that the record must pass, in the order of the screen. */
  checks?: Check<T>[]
  /** How long the toast of a fault stays. */
  faultFor?: number
  send: () => Promise<unknown>
  /** Reads again what the back-end refuses to have saved: it has often changed meanwhile. */
  refused?: () => unknown
  /** What the user is told after success, and for how long. */
  said: string | (() => string)
  icon?: 'success'
  saidFor?: number
  /** The lists that have changed. */
  raises?: AppEvent[] | (() => AppEvent[])
  /** What follows after the pause: going back one screen, unless the form names something else. */
  then?: () => void
  /** The user is logged out by it: the app starts anew at the login, whatever is open by then. */
  endsLogin?: boolean
  pause?: number
}

/**
 * Saves a form: the first fault as a toast, or else the call, the toast, the refresh events and the way back.
 * The button stays busy from the tap until the screen is left, or until a step has failed.
 */
export function useSave<T extends object>({
  record = {} as T,
  checks = [],
  faultFor,
  send,
  refused,
  said,
  icon,
  saidFor,
  raises = [],
  then = back,
  endsLogin,
  pause = 2000,
}: Saving<T>) {
  const busy = ref(false)
  const later = useLater()
  /** Nobody answered, or the back-end refused: whoever gives up now sees in the lists how things stand. */
  let unclear = false
  const tellLists = () => raise(...(typeof raises === 'function' ? raises() : raises))
  onUnmounted(() => unclear && tellLists())

  async function save() {
    if (busy.value || !passes(record, checks, faultFor)) return
    busy.value = true
    try {
      await send()
      unclear = false
    } catch (failure) {
      busy.value = false
      unclear = true
      if (failure instanceof CallFailed && failure.answered) void refused?.()
      throw failure
    }
    toast(typeof said === 'string' ? said : said(), { icon, time: saidFor })
    void tellLists()
    if (endsLogin) setTimeout(() => restart('pages/index/index'), pause)
    else later(pause, () => then())
  }

  return { busy, save }
}
