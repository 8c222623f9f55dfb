import { computed, nextTick, ref } from 'vue'

/*
 * The browser's history: it has a step for each open screen and layer, so that the phone's back button and gesture go
 * back one of them. When the app closes something itself, it goes back over the step, and the browser answers with the
 * same event as for the back button: soon, late, or never.
 */

interface Steps {
  /** How many screens and layers lie above the first screen. */
  depth: () => number
  /** Closes the topmost layer or screen. */
  stepBack: () => void
}
let { depth, stepBack }: Steps = { depth: () => 0, stepBack: () => {} }

/** The step at which the history stands. */
let at = 0
/** The step of the first screen: 0, unless steps of closed screens have stayed behind. */
let first = 0
/** Where the app itself has gone back to, until the browser answers. */
let aim: number | undefined
/** The app waits for that answer. */
const waits = ref(false)
let timer = 0
/** How many pages of closed frames may still lie on the way back: at most as many as a browser keeps. */
let pagesLeft = 0
const mostPages = 50
/** Where the pages ended. A slow page may have been told to turn back twice: that leads below this step. */
let pagesEnd = 0
/** No step back is under way. */
export const inLine = computed(() => !waits.value)

/** Brings the history into line with what is open. */
export function sync() {
  if (waits.value) return
  if (history.length <= at) {
    // the browser's history was cleared, and begins with this step
    at = first = 0
    aim = undefined
    history.replaceState({ i: 0 }, '')
  }
  while (at < first + depth()) history.pushState({ i: ++at }, '')
  if (at === first + depth()) return
  // while an answer is missing, another step back could lead too far
  if (aim !== undefined) first = at - depth()
  else void goBackTo(first + depth())
}

/**
 * Goes back over some steps. Most browsers can name the step to go to: a press of the back button that is under way then
 * leads there, too, and not to the step below.
 */
function go(steps: number) {
  const known = window.navigation as Navigation | undefined
  const to = known?.currentEntry && known.entries()[known.currentEntry.index + steps]
  if (!to) return history.go(steps)
  const { committed, finished } = known.traverseTo(to.key)
  // the browser can have dropped the step meanwhile; where something else has interrupted it, that counts
  committed?.catch(({ name }: DOMException) => name === 'InvalidStateError' && history.go(steps))
  finished?.catch(() => {})
}

async function goBackTo(step: number) {
  aim = step
  waits.value = true
  // a closed frame that is still in the page would turn back too, and send its form again
  if (pagesLeft > 0) await nextTick()
  go(step - at)
  timer = window.setTimeout(noAnswer, pagesLeft > 0 ? 250 : 1000)
}

function noAnswer() {
  // going back over the pages of a closed frame raises no event, and may take several steps
  if (pagesLeft > 0 && --pagesLeft > 0) return void goBackTo(aim!)
  // what opens now gets its steps above the present one
  first += at - aim!
  waits.value = false
  sync()
}

function onPopState({ state }: PopStateEvent) {
  const before = at
  at = (state as { i: number } | null)?.i ?? 0
  // the back button was pressed before the app went back: that answer is still to come
  if (waits.value && at > aim!) return
  clearTimeout(timer)
  const from = at < pagesEnd ? at : aim !== undefined && at <= aim ? aim : before
  if (waits.value && pagesLeft > 0 && pagesLeft < mostPages) {
    pagesEnd = at
    setTimeout(() => (pagesEnd = 0), 250)
  }
  waits.value = true
  for (let steps = from - at; steps > 0; steps--) stepBack()
  waits.value = false
  aim = undefined
  first = pagesLeft = 0
  sync()
}

/** Keeps the history in line with these steps from now on. */
export function startHistory(steps: Steps) {
  ;({ depth, stepBack } = steps)
  at = history.state?.i ?? 0
  addEventListener('popstate', onPopState)
}

/** Pages of a frame that has been closed still lie on the way back. */
export const expectPages = () => void (pagesLeft = mostPages)
