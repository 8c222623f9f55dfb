import type { Value } from '@/records/record'

/** A document that a user confirms with a signature, on a page of the back-end. */
export interface SignDocument {
  /** The document. */
  busId: string
  /** 0 to be signed, 1 signed. */
  status: Value
  /** Its kind, as the page knows it. */
  type: Value
  title?: string
  createTime?: string
  signUrl?: string
  /** The signed document, a PDF. */
  fileUrl?: string
}
