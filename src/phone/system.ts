import { storage } from './storage'

export const isAndroid = /android/i.test(navigator.userAgent)

export const isOnline = () => navigator.onLine
/** Runs each time the connection is back. A weak signal comes and goes without telling. */
export const onConnected = (run: () => void) => addEventListener('online', () => run())

function follow(address: string) {
  const link = document.createElement('a')
  link.href = address
  link.click()
}

/** Opens the phone's dialler. A number that it refuses is ignored. */
export const dial = (number: string) => follow(`tel:${number}`)

/** Saves a file among the phone's downloads. */
export function saveFile(file: Blob, name: string) {
  const href = URL.createObjectURL(file)
  const link = document.createElement('a')
  link.href = href
  link.download = name
  link.click()
  setTimeout(() => URL.revokeObjectURL(href), 60_000)
}

/** Opens another app by an address of its own. Tells whether that app has come to the front. */
export function openApp(address: string): Promise<boolean> {
  return new Promise(resolve => {
    const left = () => resolve(true)
    addEventListener('blur', left, { once: true })
    document.addEventListener('visibilitychange', left, { once: true })
    setTimeout(() => resolve(false), 2500)
    follow(address)
  })
}

/** Dials a number. When the user comes back from the call, nothing is read afresh. */
export function callPhone(number: string) {
  storage.set('IsPreview', true)
  dial(number)
}

/** Puts a text into the phone's clipboard. Tells whether that worked. */
export const copy = (text: string) =>
  Promise.resolve(navigator.clipboard?.writeText(text) ?? Promise.reject(new Error('no clipboard'))).then(
    () => true,
    () => false,
  )

/** Plays the calling sound of a loading site once. A phone that won't play it stays silent. */
export function music() {
  void new Audio('/static/click.mp3').play().catch(() => {})
}

/** A short tick under the finger, on phones that can. */
export const vibrate = () => void navigator.vibrate?.(15)

/** Does something when the phone has nothing else to do. */
export function whenIdle(run: () => void) {
  if ('requestIdleCallback' in window) requestIdleCallback(run)
  else setTimeout(run, 1000)
}

/** Leaves the app, where the browser lets it go. */
export const quit = () => window.close()

/** Keeps all of the app on the phone: see `build/worker.js`. Old browsers go on without. */
export function keepApp() {
  const { serviceWorker: workers, onLine } = navigator
  // once it is there, the browser itself looks for a newer one
  if (import.meta.env.PROD && workers && !workers.controller && onLine)
    void workers.register('/worker.js').catch(() => {})
}

/** Gives the phone's status bar the colour of the bar below it. */
export const colorStatusBar = (color: string) =>
  document.querySelector('meta[name=theme-color]')?.setAttribute('content', color)
