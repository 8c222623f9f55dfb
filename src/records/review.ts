import { choiceOf } from '@/utils/codes'
import type { Value } from './record'

/** A colleague's review of a record. */
export interface SentReview {
  ids: string[]
  /** 2 passed, 3 refused. */
  status: 2 | 3
  content: string
}

/** The business review of orders or waybills, for the user's company. */
export interface Review {
  ids: string[]
  /** 2 passed, 3 rejected. */
  status: number
  /** The reason. */
  content: string
}
/** The state of a record. Before its review, services may leave it out. */
export const reviewState = (state?: Value) => choiceOf(state) || '1'

/** The word and the colour of each state of a reviewed record. */
export const reviewStates: Record<string, { word: string; color: string }> = {
  1: { word: '待审核', color: '#f5b00c' },
  2: { word: '已通过', color: '#00b386' },
  3: { word: '未通过', color: '#e5484d' },
}
