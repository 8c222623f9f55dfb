import { inject, type InjectionKey, onBeforeUnmount, onMounted, type Ref, watch } from 'vue'
import { takeFocus } from './focus'
import { inLine, sync } from './history'
import { type Answer, ask, type Entry, type Given, overlays, type Path, remember, stack, top } from './stack'

/* For a screen and its parts: when the screen shows, and what lies below and above it. */

export const entryKey: InjectionKey<Entry> = Symbol('screen')

function ownEntry() {
  const e = inject(entryKey)
  if (!e) throw new Error('only a screen and its parts can ask this')
  return e
}

/** The screen below, for a form that begins there and goes on in this one. */
export function useBelow<P extends Path>(path: P) {
  const e = stack[stack.indexOf(ownEntry()) - 1] as Entry | undefined
  return {
    key: e?.key,
    given: () => (e?.path === path ? e.given : {}) as Partial<Given<P>>,
    /** Gives that screen more props. They survive a reload, like those that it was opened with. */
    give(more: Partial<Given<P>>) {
      if (e?.path !== path) return
      e.given = { ...e.given, ...more }
      remember()
    },
  }
}

/** Runs each time the screen comes into view, the first time included. */
export function onShow(run: () => void) {
  const e = ownEntry()
  onMounted(() =>
    watch(
      () => e.shown,
      shown => shown && run(),
      { immediate: true, flush: 'sync' },
    ),
  )
}

/**
 * For a form that another one belongs to. Says what follows from the answer of that screen, and gives the function that
 * opens it. When the phone has ended the app, both forms come back, and the answer still arrives:
 *
 *   const fillPrice = useAnswer('pageA/pages/priceInfomation/index', filled => assign(form, filled))
 *   fillPrice({ priceInfo: form.priceInfo })
 *
 *   const addPhotos = useAnswer('…/uploadImage/index', (photos, item: CheckItem) => assign(form[item], photos))
 *   addPhotos({}, 'brakes')
 */
export function useAnswer<P extends Path, About = void>(path: P, take: (answer: Answer<P>, about: About) => unknown) {
  const e = ownEntry()
  onMounted(() =>
    watch(
      () => e.answered,
      answered => {
        if (answered?.path !== path) return
        e.answered = undefined
        remember()
        return take(answered.value as Answer<P>, answered.about as About)
      },
      { immediate: true, flush: 'sync' },
    ),
  )
  return (given: Given<P>, about: About) => ask(path, given, about)
}

/** Runs each time the user comes back to the screen: from a screen that it has opened, or from another app. */
export function onReturn(run: () => void) {
  let seen = false
  onShow(() => {
    if (seen) run()
    seen = true
  })
}

/** Runs each time the screen goes out of view, closing included. */
export function onHide(run: () => void) {
  const e = ownEntry()
  watch(
    () => e.shown,
    shown => !shown && run(),
    { flush: 'sync' },
  )
}

/** The key of the screen, which stays the same after a reload. */
export const useKey = () => ownEntry().key

/** Changes the title with which the screen was opened. */
export function useTitle() {
  const e = ownEntry()
  return (title: string) => (e.title = title)
}

/**
 * For a part that shows pages in a frame: going back leaves the frame in one step, however many pages the user has
 * opened in it. Tells when a new page may open: a step back that is still under way would close it.
 */
export function usePages() {
  ownEntry().hasPages = true
  return inLine
}

/** Tells whether the screen is on top of the stack. */
export function useIsOnTop() {
  const e = ownEntry()
  return () => e === top()
}

/**
 * For a form that closes together with the screens from which it was opened, such as a chooser: they lie right below it
 * then. Tells how many of them and the form are on top of the stack, also after the user has gone back from the form:
 *
 *   const screens = useScreens('pageA/pages/vehicle/vehicleDispatchSearch')
 *   back(screens())
 */
export function useScreens(...below: Path[]) {
  const screens = [ownEntry()]
  for (let at = stack.indexOf(screens[0]) - 1; below.includes(stack[at]?.path as Path); at--) screens.push(stack[at])
  return () => stack.length - 1 - stack.findLastIndex(e => !screens.includes(e))
}

/**
 * Takes the last step of an action after a pause, such as closing the screen. If another screen is on top by then, it
 * waits until the user comes back. An action that waits for this step stays busy until then:
 *
 *   toast('已删除')
 *   await later(2000, back)
 *
 * With the `screens` of a form, the step also follows when the user has gone back to one of them.
 */
export function useLater(screens?: () => number) {
  const isOnTop = screens ?? useIsOnTop()
  const timers = new Set<number>()
  if (!screens) onBeforeUnmount(() => timers.forEach(clearTimeout))
  const due: (() => void)[] = []
  // the way back to this screen ends first
  onShow(() => due.splice(0).forEach(step => queueMicrotask(step)))
  return (pause: number, run: () => unknown) =>
    new Promise<unknown>(taken => {
      const step = () => taken(run())
      const id = window.setTimeout(() => {
        timers.delete(id)
        if (isOnTop()) step()
        else due.push(step)
      }, pause)
      timers.add(id)
    })
}

/**
 * Gives an open sheet, dialog or panel a step of its own, so that the back button and Escape close it first. A dialog or
 * sheet also takes the focus, and nothing below it takes taps or keys.
 */
export function useLayer(open: Ref<boolean>, { isDialog = false } = {}) {
  const layers = inject(entryKey, undefined)?.layers ?? overlays
  let giveFocusBack: (() => void) | undefined
  const close = () => (open.value = false)
  const drop = () => {
    const at = layers.indexOf(close)
    if (at >= 0) layers.splice(at, 1)
    giveFocusBack?.()
    giveFocusBack = undefined
    sync()
  }
  watch(
    open,
    shown => {
      if (shown) {
        layers.push(close)
        if (isDialog) giveFocusBack = takeFocus()
        sync()
      } else drop()
    },
    { immediate: true, flush: 'sync' },
  )
  onBeforeUnmount(drop)
}
