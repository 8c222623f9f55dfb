/** A city or a region, with its division code. */
export interface City {
  name: string
  citycode: number | string
}

/** What the phone stores across restarts, by key. */
export interface Stored {
  token: string
  userId: string
  companyType: string
  /** The user has logged in and not yet seen the hint of the claim detail. */
  isFirst: boolean
  /** The pick-up plan that an expired login left pending. */
  appointmentId: string
  /** The loading site where the user is on duty. */
  addressId: string
  /** The platform to which the site has sent the driver, for their place in the queue. */
  platform: { name: string; placeId: string }
  /** A queue ticket is being scanned: leaving the app for the scanner doesn't end the duty. */
  IsScan: boolean
  /** The app is left for a call, the camera, a preview or the scanner: the user isn't loaded again on return. */
  IsPreview: boolean
  /** The home tab shows the loading sites. */
  hasSites: boolean
  serviceTelephone: string
  /** The calls that the page sends at its next start: see `earlyReplies`. */
  startCalls: unknown[]
  /** The user has agreed to the agreements on this phone. */
  agreed: boolean
  arrSelectList: string[]
  arrSelectListCompany: string[]
  /** The city where the phone was found last, and the city chosen last. */
  nowCityObj: City
  myCityObj: City
  /** Calls that were sent without an answer: see `sendOnce`. */
  unanswered: unknown[]
  /** Examinations that were begun, with the answers chosen so far: by user and paper. */
  answerDate: unknown[]
}

export const storage = {
  get<K extends keyof Stored>(key: K): Stored[K] | undefined {
    const text = localStorage.getItem(key)
    if (text === null) return undefined
    try {
      return JSON.parse(text)
    } catch {
      return undefined
    }
  },
  set<K extends keyof Stored>(key: K, value: Stored[K]) {
    localStorage.setItem(key, JSON.stringify(value))
  },
  remove(...keys: (keyof Stored)[]) {
    for (const key of keys) localStorage.removeItem(key)
  },
  /** Forgets everything but what the next login goes on with: examinations, calls without an answer, and the consent. */
  clear() {
    const kept = (['unanswered', 'answerDate', 'agreed'] as const).map(key => [key, localStorage.getItem(key)] as const)
    localStorage.clear()
    for (const [key, text] of kept) if (text) localStorage.setItem(key, text)
  },
}
