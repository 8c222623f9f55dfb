import { found, type Handlers, page } from '../call'
import type { Site } from '../world/freight'
import type { World } from '../world/world'

function address(site: Site, { companies, people }: World) {
  const { id, name, type, companyId, electronicFence, entrances, rule, place } = site
  const [province, city, district] = place.codes
  const { street, longitude, latitude } = place
  const host = people.find(person => person.companyId === companyId && person.type === '1')
  return {
    ...{ id, name, type, companyId, electronicFence, entrances, rule },
    companyName: companies.find(company => company.id === companyId)?.name,
    linkman: host?.name,
    phone: host?.mobile,
    ...{ province, city, district, streetName: street, longitude, latitude },
    address: [...place.names.filter(name => name !== '市辖区'), street].join(''),
  }
}

const named = (sites: Site[], key = '') =>
  sites.filter(({ name, place }) => `${name} ${place.names.join('')}${place.street}`.includes(key))

/** The loading sites, as forms and choosers ask for them. */
export const sites: Handlers = {
  /** Those of a company; for a shipper who names none, the own ones. */
  getAddressList({ key, companyId }, { world, user }) {
    const of = companyId || (user.type === '1' && user.companyId)
    return named(world.sites, key)
      .filter(site => !of || site.companyId === of)
      .map(site => address(site, world))
  },

  addressPage({ key, companyId, ...asked }, { world, user }) {
    const own = named(world.sites, key).filter(site => site.companyId === (companyId || user.companyId))
    return page(
      own.map(site => address(site, world)),
      asked,
    )
  },

  addressDetail({ id }, { world }) {
    const site = found(world.sites.find(site => site.id === id))
    return { ...address(site, world), takeNumberCount: 3, forbidAppointment: 7, takeNumberExpires: 2 }
  },

  addressNoticeListQry: ({ id }, { world }) =>
    world.notices
      .filter(({ addresses, status }) => status === 1 && addresses?.some(address => address.id === id))
      .map(({ id, content }) => ({ id, content })),

  companyAllName: (_, { world }) => world.companies.map(({ id, name }) => ({ id, name })),
}
