import { type AllowedComponentProps, type Component, markRaw, shallowReactive, type VNodeProps, watch } from 'vue'
import { dropDoubleTaps } from './doubleTap'
import { uncover, waiting } from './feedback'
import { inFront } from './front'
import { expectPages, startHistory, sync } from './history'
import { tabStorage } from './tabStorage'
import { codeFailed, offerUpdate } from './update'

/*
 * The open screens, as phones stack them. The array changes first; the browser's history is then brought into line, so
 * that the phone's back button and gesture go back one step. A step is a screen or a layer: a sheet, dialog or preview
 * that lies over its screen.
 */

/** All screens, with their components' types. The list of screens fills this in. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Screens {}

export type Path = keyof Screens & string
type Props<P extends Path> = Screens[P] extends () => Promise<{ default: new (...args: never) => { $props: infer Q } }>
  ? Q
  : never
/** What a screen is given: the props of its component. */
export type Given<P extends Path> = {
  [K in keyof Props<P> as K extends keyof (VNodeProps & AllowedComponentProps) | `on${string}` ? never : K]: Props<P>[K]
}
/** What a screen answers to the one that has opened it: the value that its component emits as `answer`. */
export type Answer<P extends Path> = Props<P> extends { onAnswer?: (value: infer A) => unknown } ? A : never
type Args<P extends Path> = Partial<Given<P>> extends Given<P> ? [given?: Given<P>] : [given: Given<P>]

/** How a screen's frame looks. */
export interface Route {
  title: string
  /** The bar's colour; white when none is named. A dark bar has white text. */
  bar?: string
  /** The screen draws its bar itself. */
  ownBar?: true
  /** The phone's back button leaves the app here. */
  isQuit?: true
}

export interface Entry {
  readonly key: number
  readonly path: string
  readonly route: Route
  given: Record<string, unknown>
  title: string
  view?: Component
  /** The screen could not be loaded, or has failed while it showed. */
  failed: boolean
  /** The screen is on top of the stack, and the app in front. */
  shown: boolean
  /** What is filled in here has been sent: see `markSent` in `drafts.ts`. */
  isSent: boolean
  /** These close the sheets and dialogs that lie over this screen, the last opened last. */
  readonly layers: (() => void)[]
  /**
   * The screen shows pages in a frame. Pages that the user opens there have steps of their own in the browser's
   * history.
   */
  hasPages: boolean
  /** Gives the screen's answer to `choose`, which a restart of the app ends. */
  readonly answer?: (value?: unknown) => void
  /** The screen below gets the answer, also after a restart, with what it has asked about. */
  readonly asked?: { about?: unknown }
  /** The last answer that this screen has got, until it takes it. */
  answered?: { path: string; value: unknown; about?: unknown }
}
type Asking = Pick<Entry, 'answer' | 'asked' | 'answered'>

interface Setup {
  load(path: string): Promise<Component>
  /** Gives undefined for a path that isn't in the route table. */
  route(path: string): Route | undefined
  /** The paths of the tabs; the first is the home tab. */
  tabs: readonly string[]
}

export const stack: Entry[] = shallowReactive([])
/** Tabs that were opened stay alive with their state, also while another one shows. */
export const tabs: Entry[] = shallowReactive([])

/** These close the questions and photos that lie over all screens, the last opened last. They outlive any screen. */
export const overlays: (() => void)[] = []

const storageKey = 'screens'
type Stored = [path: string, given: object, key?: number, asking?: Asking]
let setup: Setup
/** The key of the newest screen. A screen keeps its key through a reload, and no key is used twice. */
let keys = Date.now()

/** The screen that the user sees. */
export const top = () => stack.at(-1)
const isTab = (path: string) => setup.tabs.includes(path)

function entry(path: string, given: object = {}, view?: Component, asking: Asking = {}, key = ++keys): Entry {
  const route = setup.route(path)!
  return shallowReactive({
    key,
    path,
    route,
    given: given as Record<string, unknown>,
    title: route.title,
    view: view && markRaw(view),
    failed: false,
    shown: false,
    isSent: false,
    layers: [],
    hasPages: false,
    ...asking,
  })
}

/** Puts the stack into its next state: hides the old top, ends what is closed, shows the new top. */
function settle(next: Entry[]) {
  const before = top()
  const after = next.at(-1)
  if (before && before !== after) before.shown = false
  if (before !== after) uncover()
  const closed = stack.filter(e => !next.includes(e) && !tabs.includes(e)).reverse()
  stack.splice(0, stack.length, ...next)
  for (const e of closed) e.answer?.()
  if (closed.some(({ hasPages }) => hasPages)) expectPages()
  reveal(after)
  remember()
  sync()
  if (before !== after) leave?.()
}

/** Shows the screen on top. After a reload, a screen is loaded when it is seen for the first time. */
export async function reveal(e?: Entry) {
  if (!e) return
  try {
    e.failed = false
    if (!e.view) e.view = markRaw(await loadInTime(e.path))
    if (e === top()) e.shown = inFront.value
  } catch {
    e.failed = true
    void offerUpdate()
  }
}

/** Marks a screen that has failed while it showed: the user can load it again, or go back. */
export function markBroken(e: Entry) {
  e.view = undefined
  e.failed = true
}

watch(inFront, front => {
  const e = top()
  if (e?.view) e.shown = front
})

/**
 * Stores the open screens for a restart, up to a form that has been sent, and without those that `choose` has opened:
 * nothing waits for their answer then.
 */
export function remember() {
  const sent = stack.findIndex(({ isSent }) => isSent)
  const screens = stack.slice(0, sent < 0 ? undefined : sent).filter(({ answer }) => !answer)
  const stored = screens.map(({ path, given, key, asked, answered }): Stored => [path, given, key, { asked, answered }])
  tabStorage.setItem(storageKey, JSON.stringify(stored))
}

let loading = false
/** Ends the wait for the screen that is being loaded. */
let leave: (() => void) | undefined
/** How long a screen may keep the user waiting. Its files go on loading, so that a later tap finds them. */
const patience = 15_000
const loadInTime = (path: string) =>
  new Promise<Component>((resolve, reject) => {
    setup.load(path).then(resolve, reject)
    setTimeout(reject, patience)
  })

/**
 * Loads a screen and hands it to `use`. While a screen is loading, further taps open nothing. Going back and a restart
 * of the app cancel it.
 */
async function bring(path: string, use: (view: Component) => void, anew = false) {
  if (loading && !anew) return false
  loading = true
  const coming = new Promise<Component | undefined>((resolve, reject) => {
    loadInTime(path).then(resolve, reject)
    if (!anew) leave = () => resolve(undefined)
  })
  try {
    const view = await waiting(coming)
    loading = false
    if (!view) return false
    use(view)
    return true
  } catch {
    loading = false
    await codeFailed()
    return false
  }
}

/** Opens a screen on top of the present one. */
export function open<P extends Path>(path: P, ...[given]: Args<P>) {
  return isTab(path) ? switchTab(path) : bring(path, view => settle([...stack, entry(path, given, view)]))
}

/**
 * Opens a list or a map and waits for what the user takes there: undefined when they go back. A form is opened through
 * `useAnswer`.
 */
export function choose<P extends Path>(path: P, ...[given]: Args<P>): Promise<Answer<P> | undefined> {
  return new Promise(resolve => {
    const answer = resolve as (value?: unknown) => void
    void bring(path, view => settle([...stack, entry(path, given, view, { answer })])).then(opened => {
      if (!opened) resolve(undefined)
    })
  })
}

/** Opens a screen whose answer the present one takes with `useAnswer`. */
export const ask = (path: string, given: object, about?: unknown) =>
  bring(path, view => settle([...stack, entry(path, given, view, { asked: { about } })]))

/** Opens a screen in place of the present one. */
export function replace<P extends Path>(path: P, ...[given]: Args<P>) {
  return replaceTop(1, path, ...([given] as Args<P>))
}

/** Opens a screen in place of the topmost ones. If no screen is left below it, the home tab is put there. */
export function replaceTop<P extends Path>(screens: number, path: P, ...[given]: Args<P>) {
  return bring(path, async view => {
    const below =
      stack.length > screens
        ? stack.slice(0, -screens)
        : [tabs.find(e => e.path === setup.tabs[0]) ?? entry(setup.tabs[0])]
    if (!tabs.includes(below[0]) && isTab(below[0].path)) tabs.push(below[0])
    settle([...below, entry(path, given, view)])
  })
}

/** Closes every screen, the tabs too, and starts again with this one. */
export function restart<P extends Path>(path: P, ...[given]: Args<P>) {
  const use = (view: Component) => {
    const first = entry(path, given, view)
    for (const close of overlays.splice(0)) close()
    const former = tabs.splice(0)
    for (const e of former) e.shown = false
    if (isTab(path)) tabs.push(first)
    settle([first])
  }
  return bring(path, use, true)
}

/** Closes the screens above the tabs and shows this tab, with the state in which it was left. */
export function switchTab(path: Path) {
  return bring(path, view => {
    let tab = tabs.find(e => e.path === path)
    if (!tab) tabs.push((tab = entry(path, {}, view)))
    settle([tab])
  })
}

/** Goes back some screens; from the only open one, to the home tab. */
export function back(screens = 1) {
  if (stack.length > 1) settle(stack.slice(0, Math.max(stack.length - screens, 1)))
  else if (!stack[0].route.isQuit) void switchTab(setup.tabs[0] as Path)
}

/** Hands a screen's answer to the one below, and closes it with all that lies above it. */
export function handAnswer(e: Entry, value: unknown) {
  const at = stack.indexOf(e)
  if (at < 0) return
  e.answer?.(value)
  settle(stack.slice(0, at))
  if (!e.asked) return
  top()!.answered = { path: e.path, value, ...e.asked }
  remember()
}

const depth = () => stack.reduce((steps, e) => steps + 1 + e.layers.length, overlays.length - 1)
/** The number of layers over the screen on top. */
const covers = () => overlays.length + (top()?.layers.length ?? 0)

function stepBack() {
  const close = overlays.pop() ?? top()?.layers.pop()
  if (close) close()
  else if (stack.length > 1) back()
}

/** Opens the screens that were open before a reload, or the first screen. */
export async function startStack(given: Setup, first: Path) {
  setup = given
  startHistory({ depth, stepBack })
  dropDoubleTaps(() => `${top()?.key}, ${covers()}`)
  addEventListener('keydown', ({ key }) => key === 'Escape' && covers() && stepBack())
  const screens: Stored[] = JSON.parse(tabStorage.getItem(storageKey) ?? '[]')
  // a newer version may lack a screen
  const gone = screens.findIndex(([path]) => !given.route(path))
  if (gone >= 0) screens.splice(gone)
  if (!screens.length) screens.push([first, {}])
  const entries = screens.map(([path, data, key, asking]) => entry(path, data, undefined, asking, key))
  if (isTab(entries[0].path)) tabs.push(entries[0])
  settle(entries)
}

/** Whether only this screen is open. */
export const isAt = (path: Path) => stack.length === 1 && stack[0].path === path

/** Whether a tab shows, with nothing over it. */
export const isAtTabs = () => stack.length === 1 && isTab(stack[0].path)
