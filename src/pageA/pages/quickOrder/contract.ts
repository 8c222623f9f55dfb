import { useBrought } from '@/components/calls/brought'
import type { Customer } from '@/records/company/partner'
import type { ContractLine, ContractProject } from '@/records/freight/contract'
import { isCarried, type OrderDraft, partiesOf } from '@/records/freight/orderDraft'
import { endsOf, sectionsOfLine } from '@/records/freight/orderForm'
import type { User } from '@/records/user'
import { assign } from '@/utils/fields'

/**
 * Who carries a new order for whom, and by which route of a contract. Each choice clears what belonged to the former one,
 * which brings it back when it is taken again.
 */
export function useContract(form: OrderDraft) {
  /** What an order has without a project or a route comes back with that, too. */
  const orNone = (id: string) => (form.loaded ? id || 'none' : '')
  const parties = useBrought(form, () => orNone(form.orderType), ['principal', 'carrier', 'notice'])
  useBrought(form, () => orNone(`${form.principal.id} ${form.carrier.id}`), ['projectId', 'projectName', 'contractId'])
  useBrought(form, () => orNone(form.projectId), ['lineId', 'ends'])
  useBrought(form, () => orNone(form.lineId), ['notice'])
  const route = useBrought(form.sections, () => orNone(form.lineId), ['shippingInfo', 'receivingInfo', 'priceInfo'])

  /** A sender or consignee that the user has chosen in place of the route's stays when the route goes. */
  function leaveLine(leave: () => unknown) {
    const { shippingInfo, receivingInfo } = form.sections
    const [now, brought] = [endsOf(form.sections), form.ends]
    const hadLine = !!form.lineId
    leave()
    if (!hadLine || form.lineId) return
    if (now.sender !== brought.sender) form.sections.shippingInfo = shippingInfo
    if (now.consignee !== brought.consignee) form.sections.receivingInfo = receivingInfo
  }
  return {
    takeType(orderType: string, user?: User) {
      form.orderType = orderType
      parties.bring(partiesOf(orderType, user))
    },
    /** Takes the other company: the owner of a load that is carried, otherwise the carrier. */
    takeParty({ customerCompanyId = '', name }: Customer) {
      form[isCarried(form) ? 'principal' : 'carrier'] = { id: customerCompanyId, name }
    },
    takeProject: ({ id, name, contractId }: ContractProject) =>
      leaveLine(() => assign(form, { projectId: id, projectName: name, contractId })),
    takeLine(line: ContractLine) {
      const brought = sectionsOfLine(line, form.sections)
      form.lineId = line.id
      route.bring(brought)
      form.ends = endsOf(brought)
    },
    /** Takes back a route that was chosen by mistake. */
    forgetLine: () => leaveLine(() => (form.lineId = '')),
  }
}
