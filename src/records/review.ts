/** The review of a record by one colleague. */
export interface SentReview {
  ids: string[]
  /** 2 it passes, 3 it doesn't. */
  status: 2 | 3
  content: string
}

/** The business review of orders or waybills, on the caller's side. */
export interface Review {
  ids: string[]
  /** 2 passed, 3 rejected. */
  status: number
  /** Why. */
  content: string
}
/** What has become of a record that one colleague reviews: the word and the colour of each state. */
export const reviewStates: Record<string, { word: string; color: string }> = {
  1: { word: '待审核', color: '#f5b00c' },
  2: { word: '已通过', color: '#00b386' },
  3: { word: '未通过', color: '#e5484d' },
}
