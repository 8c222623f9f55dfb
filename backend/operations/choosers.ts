/*
 * Answers the lists from which forms choose: companies, contracts, goods, stations and
 * dictionaries. Some come from fixed catalogues, the others from the data of the call. Companies
 * are filtered by name and completed with a contact through withContact, to which withAddress adds
 * the district.
 */
import { type Call, type Handlers, page } from '../call'
import { fuels, stations } from '../world/catalogues'
import { addressOf } from '../world/companyRecords'
import { dictionaries } from '../world/dictionaries'
import { accountSubjects } from '../world/orders'
import { stationTanks } from '../world/stationTanks'
import type { Company } from '../world/world'

/** A company with its contact. */
function withContact({ id, name }: Company, { world }: Call) {
  // The first person of the company in the list serves as its contact. A company without people
  // keeps its id and name, and its contact fields are undefined.
  const person = world.people.find(({ companyId }) => companyId === id)
  return { id, name, linkman: person?.name, mobile: person?.mobile }
}

/** A company with its contact and its address, for forms that take over both. */
function withAddress(company: Company, call: Call) {
  const contact = withContact(company, call)
  // The same number is sent as `mobile` and as `phone`.
  return { ...contact, phone: contact.mobile, district: addressOf(company.id, call.world).district }
}

export const isRoadCarrier = ({ companySecondType }: Company) => companySecondType === '4'

/** The lists of choosers and forms. */
export const choosers: Handlers = {
  accountSubject: () => accountSubjects,

  // Both parties must match in their roles: a contract between the same companies with principal
  // and carrier exchanged isn't listed.
  projectList: ({ aCompanyId, bCompanyId }, { world }) =>
    world.contracts
      .filter(({ principalId, carrierId }) => principalId === aCompanyId && carrierId === bCompanyId)
      .map(({ id, name, contractId }) => ({ id, name, contractId })),

  // An unknown project gives an empty list, not a refusal.
  contractLineList: ({ projectId }, { world }) => world.contracts.find(({ id }) => id === projectId)?.lines ?? [],

  /** What is transported, or with type 2 what is refuelled. */
  allGoods: ({ type }, { world }) => (type === '2' ? fuels : world.goods),

  getByType: ({ type }) => dictionaries[type] ?? [],

  platformQZstationList: () => stations,

  platformQZpotPage({ name, ...query }) {
    // The station is matched by its whole name, unlike the companies below, for which a part is
    // enough.
    const tanks = stationTanks.filter(({ station }) => station === name)
    return page(
      tanks.map(({ id, number }) => ({ id, number })),
      query,
    )
  },

  // The reply is the bare list of one page, without the total that highwayCompany and myPickup
  // send.
  allCompany({ pageNum = '1', pageSize, name = '' }, call) {
    const named = call.world.companies.filter(company => company.name.includes(name))
    return page(named, { pageNum, pageSize }).list.map(company => withContact(company, call))
  },

  companyAllName: (_, { world }) => world.companies.map(({ id, name }) => ({ id, name })),

  highwayCompany: ({ name = '', ...query }, call) =>
    page(
      call.world.companies
        .filter(company => isRoadCarrier(company) && company.name.includes(name))
        .map(company => withAddress(company, call)),
      query,
    ),

  myPickup({ name = '', ...query }, call) {
    const { companies, sites } = call.world
    // A company counts here as soon as one site belongs to it, and appears once however many sites
    // it has.
    const own = companies.filter(({ id }) => sites.some(({ companyId }) => companyId === id))
    return page(
      own.filter(company => company.name.includes(name)).map(company => withAddress(company, call)),
      query,
    )
  },
}
