import type { Value } from '@/records/record'

/** An official document of a company about safety. */
export interface SafetyNotification {
  id: string
  title?: string
  issueTime?: string
  /** The kind in words. */
  kindName?: string
  issuingUnit?: string
  /** The number of the document. */
  code?: string
  /** The units that it is addressed to, and those that get a copy. */
  mainDeliveryUnit?: string
  copyDeliveryUnit?: string
  /** HTML. */
  content?: string
  writtenDate?: string
  subjectTerm?: string
  printUnit?: string
  /** The addresses of the files, joined by commas. */
  fileUrls?: string
}

/** A news item about safety. */
export interface SafetyDynamic {
  id: string
  title?: string
  issueTime?: string
  /** Plain text. */
  content?: string
  /** 1 until the user has read it. */
  status?: Value
}

/** A regulation with its versions. The valid one comes first. */
export interface Regulation {
  name?: string
  updateName?: string
  updateTime?: string
  records?: {
    /** HTML. */
    content?: string
  }[]
}

/** The people on duty for emergencies, week by week. */
export interface DutyRoster {
  startDate?: string
  endDate?: string
  items?: {
    id: string
    /** From 1, Monday, to 7, Sunday. */
    weekDay?: Value
    userName?: string
    mobile?: string
    remark?: string
  }[]
}
