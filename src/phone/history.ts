import { nextTick, readonly, ref } from 'vue'

/*
 * The browser's history: it has a step for each open screen and layer, so that the phone's back button and gesture go
 * back one of them.
 */

interface Steps {
  /** How many steps lie above the first screen. */
  depth: () => number
  /** Closes the topmost layer or screen. */
  stepBack: () => void
}
let { depth, stepBack }: Steps = { depth: () => 0, stepBack: () => {} }

let pos = 0
let aim: number | undefined // where our own history.go() leads
let timer = 0
/** How many pages of closed frames may still lie on the way back: as many as a browser keeps. */
let pagesLeft = 0
const isLevel = ref(true)
/** No step back is under way. */
export const inLine = readonly(isLevel)

/** Brings the history into line with what is open. */
export function sync() {
  if (aim !== undefined) return
  const want = depth()
  while (pos < want) history.pushState({ i: ++pos }, '')
  if (pos > want) void goBackTo(want)
  isLevel.value = aim === undefined
}

async function goBackTo(step: number) {
  aim = step
  // a closed frame that is still in the page would turn back too, and send its form again
  if (pagesLeft > 0) await nextTick()
  history.go(step - pos)
  timer = window.setTimeout(pagesLeft > 0 ? turnOn : giveUp, pagesLeft > 0 ? 250 : 1000)
}

/** Going back over the pages of a closed frame raises no event, and may take several steps. */
function turnOn() {
  pagesLeft--
  void goBackTo(aim!)
}

/** The history didn't follow: the steps go on from where it stands. */
function giveUp() {
  aim = undefined
  isLevel.value = true
  pos = history.state?.i ?? 0
  if (pos < depth()) sync()
}

function onPopState(event: PopStateEvent) {
  const expected = aim ?? pos
  pos = event.state?.i ?? 0
  clearTimeout(timer)
  if (pos > expected) {
    // the forward button, or a second step still to come
    aim = expected
    timer = window.setTimeout(() => {
      aim = undefined
      sync()
    }, 100)
    return
  }
  aim = undefined
  pagesLeft = 0
  for (let steps = expected - pos; steps > 0; steps--) stepBack()
  sync()
}

/** Keeps the history in line with these steps from now on. */
export function startHistory(steps: Steps) {
  ;({ depth, stepBack } = steps)
  pos = history.state?.i ?? 0
  addEventListener('popstate', onPopState)
}

/** Pages of a frame that has been closed still lie on the way back. */
export const expectPages = () => void (pagesLeft = 50)
