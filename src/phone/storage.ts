/** A city or a region, with its division code. */
export interface City {
  name: string
  citycode: number | string
}

/** What outlives a restart, by key. */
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
  /** A queue ticket is being scanned: the duty goes on although the app is left. */
  IsScan: boolean
  /** The app is left for a call, the camera, a preview or the scanner: no user reload on return. */
  IsPreview: boolean
  /** The home tab shows the loading sites. */
  hasSites: boolean
  serviceTelephone: string
  arrSelectList: string[]
  arrSelectListCompany: string[]
  /** The city in which the phone was found last, and the one chosen last. */
  nowCityObj: City
  myCityObj: City
  /** What was sent without an answer: see `sendOnce`. */
  unanswered: unknown[]
  /** The examinations that were begun, with what was chosen: by user and paper. */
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
  /** Forgets all but what the user goes on with after the next login: examinations, and what was sent without an answer. */
  clear() {
    const kept = (['unanswered', 'answerDate'] as const).map(key => [key, localStorage.getItem(key)] as const)
    localStorage.clear()
    for (const [key, text] of kept) if (text) localStorage.setItem(key, text)
  },
}
