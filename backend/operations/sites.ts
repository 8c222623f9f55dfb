/*
 * Serves the loading sites of companies, the notices shown there and the person who is on watch at
 * each one. Reads flatten the stored site through address(), and writes go the other way through
 * siteFields(), which turns the text of a form into the nested shape of the store. Changes and
 * deletions first pass own(), which checks the right and the company. Watches are kept apart from
 * the sites, in a map from site id to user id.
 */
import type { Named } from '../../src/records/record'
import type { SiteForm } from '../../src/records/sites/site'
import { assign } from '../../src/utils/fields'
import { type Call, found, type Handlers, nameIn, newId, page, Refused } from '../call'
import type { Place } from '../world/places'
import type { Site } from '../world/sites'
import type { World } from '../world/world'

/**
 * A site's type counts from 1 and is used as type - 1 here, so 1 gives 码头 and 3 gives 炼厂. The
 * order must stay.
 */
const kinds = ['码头', '仓库', '炼厂']

/**
 * Flattens a stored site and looks up its company's name at each read. A site without its own
 * contact shows the first person of type '1' in its company. Without a stored address, the names
 * and the street are joined: 上海市, 市辖区, 浦东新区 and 港城路 give 上海市浦东新区港城路. These fallbacks apply only to
 * null or undefined, so an empty text from a form stays empty.
 */
function address(site: Site, { companies, people }: World) {
  const { id, name, type, companyId, electronicFence, entrances, rule, place, booking } = site
  const [province, city, district] = place.codes
  const [provinceName, cityName, districtName] = place.names
  const { street, longitude, latitude } = place
  const host = people.find(person => person.companyId === companyId && person.type === '1')
  return {
    id,
    name,
    type,
    companyId,
    electronicFence,
    entrances,
    rule,
    longitude,
    latitude,
    ...booking,
    typeName: kinds[type - 1],
    companyName: nameIn(companies, companyId),
    linkman: site.linkman ?? host?.name,
    phone: site.phone ?? host?.mobile,
    province,
    city,
    district,
    provinceName,
    cityName,
    districtName,
    streetName: street,
    address: place.address ?? [...place.names.filter(name => name !== '市辖区'), street].join(''),
  }
}

/** The sites whose name, address or contact contains this text. */
const withKey = (world: World, key = '') =>
  world.sites
    .map(site => address(site, world))
    .filter(({ name, address, linkman, phone }) => `${name} ${address} ${linkman} ${phone}`.includes(key))

/**
 * Form values arrive as text, even those that the store keeps as numbers; only the entrances are a
 * list.
 */
type Sent = { [K in keyof Omit<SiteForm, 'entrances'>]: string } & { entrances?: Named[] }

/** The values from a form. A dock keeps its ships, and new platforms get their ids. */
function siteFields(form: Sent, former?: Site) {
  // The type must be a number here, because the test type === 1 below would never match the text
  // '1'.
  const type = Number(form.type) as Site['type']
  const { allowedWait, takeNumberExpires, takeNumberCount, forbidAppointment } = form
  return {
    type,
    name: form.name,
    electronicFence: Number(form.electronicFence),
    rule: form.rule,
    linkman: form.linkman,
    phone: form.phone,
    booking: { allowedWait, takeNumberExpires, takeNumberCount, forbidAppointment },
    place: {
      name: form.name,
      address: form.address,
      street: form.streetName,
      codes: [form.province, form.city, form.district] as Place['codes'],
      names: [form.provinceName, form.cityName, form.districtName] as Place['names'],
      longitude: Number(form.longitude),
      latitude: Number(form.latitude),
    },
    entrances:
      type === 1 && former
        ? former.entrances
        : (form.entrances ?? []).map(({ id, name }) => ({ id: id || newId(), name })),
  }
}

/** A site of the user's company, if the user has the right to change it. */
function own(id: string, call: Call, code: string) {
  // A site of another company gives the same undefined as an unknown id, so both end in the same
  // way.
  call.need(code)
  return found(call.world.sites.find(site => site.id === id && site.companyId === call.user.companyId))
}

/** The loading sites, for forms and choosers. */
export const sites: Handlers = {
  /** The sites of a company. Without an id, shippers get their own. */
  getAddressList({ key, companyId }, { world, user }) {
    // For other users without an id this is false, and the filter then lets the sites of every
    // company through.
    const of = companyId || (user.type === '1' && user.companyId)
    return withKey(world, key).filter(site => !of || site.companyId === of)
  },

  addressPage({ key, companyId, ...query }, { world, user }) {
    // Unlike getAddressList, this falls back to the user's own company for every type of user.
    const own = withKey(world, key).filter(site => site.companyId === (companyId || user.companyId))
    return page(own, query)
  },

  addressDetail({ id }, { world }) {
    const site = found(world.sites.find(site => site.id === id))
    return address(site, world)
  },

  addressAdd(form, call) {
    call.need('F020602')
    // There is no former site to pass, so a new dock takes its entrances from the form too.
    call.world.sites.push({ id: newId(), companyId: call.user.companyId, ...siteFields(form) })
  },

  updateAress(form, call) {
    const site = own(form.id, call, 'F020603')
    // The stored site is passed as the former one; without it, an edited dock would lose its
    // entrances to those of the form.
    assign(site, siteFields(form, site))
  },

  addressDelete({ id }, call) {
    const site = own(id, call, 'F020604')
    // Queues refer to their site by id, so a site that still has one must stay, or the queue would
    // point to nothing.
    if (call.world.queues.some(({ addressId }) => addressId === id)) throw new Refused('请先删除该发货点的队列')
    call.world.sites = call.world.sites.filter(other => other !== site)
  },

  addressNoticeListQry: ({ id }, { world }) =>
    world.notices
      .filter(({ addresses, status }) => status === 1 && addresses?.some(address => address.id === id))
      .map(({ id, content }) => ({ id, content })),

  watchEnter({ id }, { world, user }) {
    // The map holds one user for each site, so entering replaces whoever was on watch before.
    world.duties.set(id, user.userId)
  },

  watchInfo({ id }, { world }) {
    const person = world.people.find(({ userId }) => userId === world.duties.get(id))
    return person ? { id: person.userId, name: person.name } : null
  },

  watchQuit({ id }, { world, user }) {
    // Someone who has already been replaced can't end the watch of their successor.
    if (world.duties.get(id) === user.userId) world.duties.delete(id)
  },
}
