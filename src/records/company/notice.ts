import type { Value } from '@/records/record'

/** A notice as its form sends it. */
export interface NoticeForm {
  content: string
  /** The loading sites where it shows. */
  addressId: string[]
  endTime: string
  type: number
  title: string
}
/** An announcement of a company, for its loading sites or for the platform. */
export interface Notice {
  id: string
  title?: string
  /** HTML from the editor. */
  content?: string
  type: Value
  endTime?: string
  addresses?: { id: string; name: string }[]
  companyId?: string
  /** 1 while it is open. */
  status: Value
  createTime?: string
}

/** The word and the colour of each kind, in lists. */
export const noticeTypes: Record<string, { word: string; color: string }> = {
  1: { word: '公司公告', color: '#2f6bff' },
  2: { word: '地址公告', color: '#00b386' },
  3: { word: '平台公告', color: '#f5694a' },
}
