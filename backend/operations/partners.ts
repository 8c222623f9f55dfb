import { same } from '../../src/utils/codes'
import { type Call, found, type Handlers, newId, page } from '../call'

const partnersOf = ({ world, user }: Call) =>
  world.partners.filter(({ ownerId }) => ownerId === user.companyId).map(({ ownerId: _, ...partner }) => partner)

/** Those with whom the partnership stands. */
const passed = (call: Call) => partnersOf(call).filter(({ status }) => status === 4)

const entryOf = (id: string, { world, user }: Call) =>
  found(world.commonAddresses.find(entry => entry.id === id && entry.companyId === user.companyId))

/** The partners of the user's company, and its address book. */
export const partners: Handlers = {
  customerPage: ({ key = '', type, customerCompanyId, ...asked }, call) =>
    page(
      partnersOf(call).filter(
        partner =>
          partner.name.includes(key) &&
          (!type || same(partner.type, type)) &&
          (!customerCompanyId || partner.customerCompanyId === customerCompanyId),
      ),
      asked,
    ),

  customerList: ({ status, type }, call) =>
    partnersOf(call).filter(
      partner => (!status || same(partner.status, status)) && (!type || same(partner.type, type)),
    ),

  senderCustomer: (_, call) => partnersOf(call).filter(({ type }) => type === 2),

  passCarrier: (_, call) => passed(call).filter(({ type }) => type === 1),

  passConsignor: (_, call) => passed(call).filter(({ type }) => type === 2),

  addCommonAddress(entry, { world, user }) {
    world.commonAddresses.unshift({ ...entry, id: newId(), companyId: user.companyId })
  },

  updateCommonAddress(entry, call) {
    Object.assign(entryOf(entry.id, call), entry)
  },

  deleteCommonAddress({ id }, call) {
    const gone = entryOf(id, call)
    call.world.commonAddresses = call.world.commonAddresses.filter(entry => entry !== gone)
  },

  commonAddressPage: ({ name = '', address = '', ...asked }, { world, user }) =>
    page(
      world.commonAddresses.filter(
        entry => entry.companyId === user.companyId && entry.name.includes(name) && entry.address.includes(address),
      ),
      asked,
    ),
}
