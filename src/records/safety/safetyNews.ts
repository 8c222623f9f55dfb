import type { Value } from '@/records/record'

/** What a company issues on safety as an official document. */
export interface SafetyNotification {
  id: string
  title?: string
  issueTime?: string
  /** Its kind, in words. */
  kindName?: string
  issuingUnit?: string
  /** The document's number. */
  code?: string
  /** Whom it is for, and who gets a copy. */
  mainDeliveryUnit?: string
  copyDeliveryUnit?: string
  /** HTML. */
  content?: string
  writtenDate?: string
  subjectTerm?: string
  printUnit?: string
  /** Addresses, joined by commas. */
  fileUrls?: string
}

/** A news item on safety. */
export interface SafetyDynamic {
  id: string
  title?: string
  issueTime?: string
  /** Plain text. */
  content?: string
  /** 1 while the user hasn't read it. */
  status?: Value
}

/** A regulation with its texts, the one in force first. */
export interface Regulation {
  name?: string
  updateName?: string
  updateTime?: string
  records?: {
    /** HTML. */
    content?: string
  }[]
}

/** Who is on duty for emergencies, week by week. */
export interface DutyRoster {
  startDate?: string
  endDate?: string
  items?: {
    id: string
    /** 1 Monday to 7 Sunday. */
    weekDay?: Value
    userName?: string
    mobile?: string
    remark?: string
  }[]
}
