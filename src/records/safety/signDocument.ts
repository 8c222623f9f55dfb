import type { Value } from '@/records/record'

/** A document that the user signs on a page of the back-end. */
export interface SignDocument {
  /** The id of the document. */
  busId: string
  /** 0 waits for the signature, 1 signed. */
  status: Value
  /** The kind of the document, as a code for that page. */
  type: Value
  title?: string
  createTime?: string
  signUrl?: string
  /** The address of the signed document, a PDF file. */
  fileUrl?: string
}
