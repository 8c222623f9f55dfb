import { onUnmounted, ref } from 'vue'
import { markSent } from '@/phone/drafts'
import { toast } from '@/phone/feedback'
import { useKey, useLater } from '@/phone/screen'
import { back, restart } from '@/phone/stack'
import { type AppEvent, raise } from '@/utils/events'
import { passes } from '@/utils/passes'
import { wasLost, wasRefused } from '@/utils/request'
import { at, type Check } from '@/utils/validate'
import type { Reply } from './reply'
import { useTypedRows } from './typedRows'

/**
 * Notes whether it is unclear what the last try has done. When the user leaves in between, the lists below are told: they
 * would go on offering what may have been done already.
 */
export function useUnclear(tellLists: () => unknown) {
  let [isUnclear, hasLeft] = [false, false]
  onUnmounted(() => {
    hasLeft = true
    if (isUnclear) void tellLists()
  })
  return (now: boolean) => {
    isUnclear = now
    if (now && hasLeft) void tellLists()
  }
}

/**
 * An action that runs once at a time: it is `busy` from the tap until all of it has ended or failed. When the back-end
 * refuses it, the record has often changed meanwhile: `refused` reads it again, or names the events that do. A detail
 * names in `raises` the events of the lists below it: they are read again when the user leaves after a lost reply.
 */
export function useOnce<Given extends unknown[]>(
  act: (...given: Given) => Promise<unknown>,
  refused: AppEvent[] | (() => unknown) = [],
  raises = Array.isArray(refused) ? refused : [],
) {
  const busy = ref(false)
  const unclear = useUnclear(() => raise(...raises))
  async function run(...given: Given) {
    if (busy.value) return
    busy.value = true
    try {
      await act(...given)
    } catch (failure) {
      if (wasLost(failure)) unclear(true)
      if (wasRefused(failure)) void (Array.isArray(refused) ? raise(...refused) : refused())
      throw failure
    } finally {
      busy.value = false
    }
  }
  return { busy, run }
}

/**
 * The same for a switch of a row. After any failure, a lost reply included, `read` shows how it stands: the next tap turns
 * what the row shows.
 */
export const useSwitch = <Given extends unknown[]>(turn: (...given: Given) => Promise<unknown>, read: () => unknown) =>
  useOnce((...given: Given) =>
    turn(...given).catch(failure => {
      void read()
      throw failure
    }),
  )

/** Waits for a call that only helps, ten seconds at most. Where it is refused or silent, there is no answer. */
export const inTime = <T>(call: Promise<T>): Promise<T | undefined> =>
  Promise.race([call.catch(() => undefined), new Promise<undefined>(resolve => setTimeout(resolve, 10_000))])

type Help = Pick<Reply<unknown>, 'ready' | 'loading' | 'refusal'>
async function helped(helps: Help[]) {
  for (const value of helps) if (value.loading || !value.refusal) await value.ready().catch(() => {})
}
/**
 * Waits for what only helps, in its order: a list can begin to load when the one before it has come. What was lost is read
 * again; where it is refused or silent, it goes on without it.
 */
export const awaitHelp = (helps: Help[]) => inTime(helped(helps))

interface Saving<T extends object> {
  record?: T
  /** The checks that the record must pass, in the order of the fields. */
  checks?: Check<T>[]
  /** How long the toast of a fault stays. */
  faultFor?: number
  /** What the form fetches by itself. Saving waits for it, and doesn't go on without it. */
  needs?: Pick<Reply<unknown>, 'ready'>[]
  /** What only helps, such as a list that a check reads. See `awaitHelp`. */
  helps?: Help[]
  /**
   * What decides where money goes, by its row: `{ 油卡编号: ({ cardId }) => cardId }`. If it is filled in only while
   * saving waits, the user sees it first, and the next tap sends.
   */
  seen?: Record<string, (record: T) => unknown>
  send: () => Promise<unknown>
  /** Reads the record again after the back-end has refused it: it has often changed meanwhile. */
  refused?: () => unknown
  /** The toast after success, and how long it stays. */
  said: string | (() => string)
  icon?: 'success'
  saidFor?: number
  /** The events of the lists that have changed. */
  raises?: AppEvent[] | (() => AppEvent[])
  /**
   * What `useScreens` gives for the first steps of the form. What follows a success also follows when the user has gone
   * back to one of them: they would send the same again.
   */
  screens?: () => number
  /** Runs after the pause. By default, it closes the form. */
  then?: () => void
  /** Saving logs the user out: the app starts again at the login, on whatever screen they are by then. */
  endsLogin?: boolean
  pause?: number
}

/**
 * Saves a form. The first fault shows as a toast and stops it; otherwise come the call, the toast, the refresh events
 * and the way back. The button is busy from the tap until the screen closes or a step fails.
 */
export function useSave<T extends object>({
  record = {} as T,
  checks = [],
  faultFor,
  needs = [],
  helps = [],
  seen = {},
  send,
  refused,
  said,
  icon,
  saidFor,
  raises = [],
  screens,
  then = () => back(screens?.()),
  endsLogin,
  pause = 2000,
}: Saving<T>) {
  const busy = ref(false)
  const later = useLater(screens)
  const key = useKey()
  const tellLists = () => raise(...(typeof raises === 'function' ? raises() : raises))
  const unclear = useUnclear(tellLists)
  const typedRows = useTypedRows()

  /** Whether the form can be sent. A row that has changed since the tap is shown first. */
  async function isSeen() {
    const ofRow = await typedRows()
    const shown = Object.entries(seen).map(([row, value]) => ({ row, value, before: value(record) }))
    for (const value of needs) await value.ready()
    await awaitHelp(helps)
    const changed = shown.find(({ value, before }) => value(record) && value(record) !== before)?.row
    const unseen = ofRow || (changed && at<T>(changed, () => `请确认${changed}`))
    return passes(record, unseen ? [unseen] : checks, faultFor)
  }

  async function save() {
    if (busy.value) return
    busy.value = true
    try {
      if (!(await isSeen())) return void (busy.value = false)
      await send()
      markSent(key)
      unclear(false)
    } catch (failure) {
      busy.value = false
      unclear(true)
      if (wasRefused(failure)) void refused?.()
      throw failure
    }
    toast(typeof said === 'string' ? said : said(), { icon, time: saidFor })
    void tellLists()
    if (endsLogin) setTimeout(() => restart('pages/index/index'), pause)
    else void later(pause, () => then())
  }

  return { busy, save }
}
