import { useBrought } from '@/components/calls/brought'
import type { Customer } from '@/records/company/partner'
import type { ContractLine, ContractProject } from '@/records/freight/contract'
import { receivingOf, shippingOf } from '@/records/freight/freightSections'
import { isCarried, type OrderDraft, partiesOf } from '@/records/freight/orderDraft'
import { endsOf, sectionsOfLine } from '@/records/freight/orderForm'
import type { User } from '@/records/user'
import { omit } from '@/utils/fields'

const noProject = { projectId: '', projectName: '', contractId: '' }

/**
 * The order without its route. Sender, consignee and price go with it, but not a company that the user has chosen in
 * place of the route's. The times are the order's own.
 */
function withoutLine({ lineId, sections, former, ends }: OrderDraft): Partial<OrderDraft> {
  if (!lineId) return {}
  const { shippingInfo, receivingInfo } = sections
  const now = endsOf(sections)
  const [ownSender, ownConsignee] = [now.sender !== ends.sender, now.consignee !== ends.consignee]
  return {
    lineId: '',
    ends: endsOf({}),
    sections: {
      ...omit(sections, 'shippingInfo', 'receivingInfo', 'priceInfo'),
      ...(ownSender && { shippingInfo }),
      ...(ownConsignee && { receivingInfo }),
    },
    former: {
      ...former,
      shippingInfo: shippingOf({ deliveryDate: shippingInfo?.deliveryDate }),
      receivingInfo: receivingOf({ arrivalDate: receivingInfo?.arrivalDate }),
    },
  }
}

/** Who carries a new order for whom, and by which route of a contract. */
export function useContract(form: OrderDraft) {
  const { take, undo } = useBrought(form)
  return {
    takeType: (orderType: string, user?: User) =>
      take({ orderType }, { ...partiesOf(orderType, user), ...noProject, notice: false }),
    /** Takes the other company: the owner of a load that is carried, otherwise the carrier. */
    takeParty({ customerCompanyId: id = '', name }: Customer) {
      take({ [isCarried(form) ? 'principal' : 'carrier']: { id, name } }, noProject)
    },
    takeProject({ id: projectId, name: projectName, contractId }: ContractProject) {
      take({ projectId }, { projectName, contractId, ...withoutLine(form) })
    },
    takeLine(line: ContractLine) {
      const { lineId, sections, former } = form
      const brought = sectionsOfLine(line, { ...former, ...sections }, !lineId)
      const fields = { notice: false, sections: { ...sections, ...brought }, ends: endsOf(brought) }
      take({ lineId: line.id }, fields)
    },
    /** Takes back a route that was chosen by mistake. */
    forgetLine() {
      const { projectId, lineId } = form
      if (lineId && !undo({ projectId, lineId: '' })) take({ lineId: '' }, withoutLine(form))
    },
  }
}
