import type { Customer } from '../../src/records/company/partner'
import { same } from '../../src/utils/codes'
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, newId, page, Refused } from '../call'
import { fileUrl } from '../world/files'
import type { Partner } from '../world/partners'
import type { World } from '../world/world'
import { is } from './filters'
import { inform, staffWith } from './informing'

/** The partner's company on the platform, if it has one. */
const companyOf = ({ certificateNumber: code, customerCompanyId }: Partner, { companies }: World) =>
  companies.find(({ id, companyAgentCode }) => (code ? companyAgentCode === code : id === customerCompanyId))

const partnersOf = ({ world, user }: Call) => world.partners.filter(({ ownerId }) => ownerId === user.companyId)
const partnerOf = (id: string, call: Call) => found(partnersOf(call).find(partner => partner.id === id))

/** A partner in the address book of its owner. */
function shown(partner: Partner, world: World): Customer {
  const company = companyOf(partner, world)
  return {
    ...omit(partner, 'ownerId'),
    customerCompanyId: company?.id,
    registry: company ? 1 : 0,
    businessLicenseUrl: fileUrl(world, partner.businessLicenseId),
    roadTranBusiLicPhotoUrl: fileUrl(world, partner.roadTranBusiLicPhotoId),
    idCardFrontPhotoUrl: fileUrl(world, partner.idCardFrontPhotoId),
    idCardBackPhotoUrl: fileUrl(world, partner.idCardBackPhotoId),
  }
}
const listOf = (call: Call) => partnersOf(call).map(partner => shown(partner, call.world))

/** The user's company as a sender, if it has loading sites. */
function ownSender({ user: { companyId, companyName, name, mobile }, world }: Call): Customer[] {
  if (!world.sites.some(site => site.companyId === companyId)) return []
  const own = { id: companyId, type: 2, customerCompanyId: companyId, name: companyName, storage: 1 }
  return [{ ...own, linkman: name, mobile }]
}

/** The partners with an active partnership. */
const activePartners = (call: Call) => listOf(call).filter(({ status }) => same(status, 4))

/** The entries for a company in another company's address book. There can be several, of different kinds. */
const entriesOf = (companyId: string, ownerId: string, world: World) =>
  world.partners.filter(partner => partner.ownerId === ownerId && companyOf(partner, world)?.id === companyId)

/** Adds the inviting company to the address book of the invited one. */
function enter({ user, world }: Call, ownerId: string) {
  const { id, name, type, companyAgentCode } = found(world.companies.find(({ id }) => id === user.companyId))
  world.partners.push({
    id: newId(),
    ownerId,
    customerCompanyId: id,
    name,
    certificateNumber: companyAgentCode,
    type: type === '2' ? 1 : 2,
    orgType: 1,
    linkman: user.name,
    mobile: user.mobile,
  })
}

/** Tells the staff of a company who can answer applications about a new one. */
function tell(companyId: string, { id, name }: Partner, call: Call) {
  const news = { busType: 5, busId: id, title: '伙伴申请', content: `${name}申请与您建立业务伙伴关系。` }
  inform(staffWith('F020206', companyId, call.world), news, call)
}

const entryOf = (id: string, { world, user }: Call) =>
  found(world.commonAddresses.find(entry => entry.id === id && entry.companyId === user.companyId))

/** The partners and the addresses of the user's company. */
export const partners: Handlers = {
  customerPage: ({ key = '', type, customerCompanyId, ...query }, call) =>
    page(
      listOf(call).filter(
        partner =>
          partner.name.includes(key) && is(partner.type, type) && is(partner.customerCompanyId, customerCompanyId),
      ),
      query,
    ),

  customerList: ({ status, type }, call) =>
    listOf(call).filter(partner => is(partner.status, status) && is(partner.type, type)),

  senderCustomer: (_, call) => [...ownSender(call), ...listOf(call).filter(({ type }) => same(type, 2))],

  passCarrier: (_, call) => activePartners(call).filter(({ type }) => same(type, 1)),

  passConsignor: (_, call) => activePartners(call).filter(({ type }) => same(type, 2)),

  /** Gives `null` once the partner was deleted. */
  customerDetail: ({ id }, call) => listOf(call).find(partner => partner.id === id) ?? null,

  addCustomer(form, call) {
    call.need('F020202')
    const { world, user } = call
    const partner: Partner = { ...form, id: newId(), ownerId: user.companyId }
    const company = companyOf(partner, world)
    // if the company is there already as another kind, its partnership counts here, too
    partner.status = (company && entriesOf(company.id, user.companyId, world).at(0)?.status) ?? 1
    world.partners.unshift(partner)
    return shown(partner, world)
  },

  customerModify(form, call) {
    call.need('F020203')
    assign(partnerOf(form.id, call), form)
  },

  deleteCustomer({ id }, call) {
    call.need('F020204')
    const gone = partnerOf(id, call)
    call.world.partners = call.world.partners.filter(partner => partner !== gone)
  },

  /** Applies for a partnership. A unit that isn't on the platform only gets a text message. */
  applyCustomer({ id }, call) {
    call.need('F020205')
    const { world, user } = call
    const partner = partnerOf(id, call)
    if (!same(partner.status, 1) && !same(partner.status, 5)) throw new Refused('该单位已申请或已是业务伙伴')
    const company = companyOf(partner, world)
    if (!company) return
    if (!entriesOf(user.companyId, company.id, world).length) enter(call, company.id)
    for (const own of entriesOf(company.id, user.companyId, world)) own.status = 3
    const theirs = entriesOf(user.companyId, company.id, world)
    for (const entry of theirs) assign(entry, { status: 2, applyTime: call.now() })
    tell(company.id, theirs[0], call)
  },

  dealCustomer({ id, status }, call) {
    call.need('F020206')
    const { world, user } = call
    const partner = partnerOf(id, call)
    if (!same(partner.status, 2)) throw new Refused('该申请已处理')
    const company = found(companyOf(partner, world))
    const both = [...entriesOf(company.id, user.companyId, world), ...entriesOf(user.companyId, company.id, world)]
    for (const entry of both) entry.status = same(status, 4) ? 4 : 5
  },

  addCommonAddress(entry, { world, user }) {
    world.commonAddresses.unshift({ ...entry, id: newId(), companyId: user.companyId })
  },

  updateCommonAddress(entry, call) {
    assign(entryOf(entry.id, call), entry)
  },

  deleteCommonAddress({ id }, call) {
    const gone = entryOf(id, call)
    call.world.commonAddresses = call.world.commonAddresses.filter(entry => entry !== gone)
  },

  commonAddressPage: ({ name = '', address = '', ...query }, { world, user }) =>
    page(
      world.commonAddresses.filter(
        entry => entry.companyId === user.companyId && entry.name.includes(name) && entry.address.includes(address),
      ),
      query,
    ),
}
