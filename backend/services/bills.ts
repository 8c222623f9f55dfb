import { bill } from '../pages/bill'
import { pdf } from '../pictures/pdf'
import type { Service } from '../service'
import type { BillKind } from '../world/bills'

/** The PDF documents of the records. They are made when they are asked for. */
export const bills: Service = ({ path }, world) => {
  const [, kind, id] = /^\/upload\/bill\/(plan|order|queue|waybill|contract|paper)\/(\w+)\.pdf$/.exec(path) ?? []
  if (!kind) return
  const { title, rows } = bill(kind as BillKind, id, world)
  return { type: 'application/pdf', body: pdf(title, rows) }
}
