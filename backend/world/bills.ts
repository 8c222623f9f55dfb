/** The records that have a document. "paper" stands for documents without a record. */
export type BillKind = 'plan' | 'order' | 'queue' | 'waybill' | 'contract' | 'paper'
/** The records whose documents are signed. */
export type SignedKind = BillKind & ('plan' | 'queue')

/** The address of a document. */
export const billUrl = (kind: BillKind, id: string) => `/upload/bill/${kind}/${id}.pdf`

export const signingPath = '/h5/sign/index.html'

/** The address of the page for a signature. Without `by`, it only shows the document. */
export const signingUrl = (kind: SignedKind, id: string, by = '') =>
  `${signingPath}?${new URLSearchParams({ kind, id, by })}`

/** The fields of a record about its signing, for one of the signers. */
export const signingOf = (kind: SignedKind, id: string, toSign: string[] | undefined, by: string) =>
  !toSign
    ? {}
    : toSign.includes(by)
      ? { eqbSignLinkUrl: signingUrl(kind, id, by) }
      : { signFlowId: `F${id}`, previewUrl: signingUrl(kind, id) }
