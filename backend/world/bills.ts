/** What a document is for: a pick-up plan, an order, a vehicle in a queue, a waybill, a contract, or itself. */
export type BillKind = 'plan' | 'order' | 'queue' | 'waybill' | 'contract' | 'paper'
/** Documents that their parties sign. */
export type SignedKind = BillKind & ('plan' | 'queue')

/** Where a document lies. */
export const billUrl = (kind: BillKind, id: string) => `/upload/bill/${kind}/${id}.pdf`

export const signingPath = '/h5/sign/index.html'

/** Where a party signs a document. Without one, the page only shows it. */
export const signingUrl = (kind: SignedKind, id: string, by = '') =>
  `${signingPath}?${new URLSearchParams({ kind, id, by })}`

/** What a record tells of its signing to one of its parties. */
export const signingOf = (kind: SignedKind, id: string, toSign: string[] | undefined, by: string) =>
  !toSign
    ? {}
    : toSign.includes(by)
      ? { eqbSignLinkUrl: signingUrl(kind, id, by) }
      : { signFlowId: `F${id}`, previewUrl: signingUrl(kind, id) }
