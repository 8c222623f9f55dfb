import { storage } from './storage'

export const isAndroid = /android/i.test(navigator.userAgent)

export const isOnline = () => navigator.onLine

/** Opens the phone's dialler. A number that it refuses is ignored. */
export function dial(number: string) {
  const link = document.createElement('a')
  link.href = `tel:${number}`
  link.click()
}

/** Dials, and remembers that the user comes back from a call: nothing needs to be read afresh then. */
export function callPhone(number: string) {
  storage.set('IsPreview', true)
  dial(number)
}

/** Plays the calling sound of a loading site once. A phone that won't play it stays silent. */
export function music() {
  void new Audio('/static/click.mp3').play().catch(() => {})
}
