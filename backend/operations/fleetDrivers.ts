/*
 * Lists, shows and changes the drivers of a company, and lets drivers read and edit their own
 * data. A driver is made of two records: a person, with name, phone and papers, and a member entry
 * that ties the person to a company, its teams and a post. Reads start from the entries of the
 * caller's company, look up the person and merge both through row and detail. Writes go the other
 * way: parts splits a form, and each half is stored in its own record.
 */
import type { Driver, DriverRow } from '../../src/records/fleet/driver'
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, idsOf, nameIn, page } from '../call'
import { ago, day } from '../clock'
import { fileUrl } from '../world/files'
import type { Member } from '../world/members'
import { roleId } from '../world/roles'
import type { Person } from '../world/world'
import { is } from './filters'
import { accountFor, changePerson, papersOf, personOf } from './people'
import { join, leave, memberOf, placeOf } from './staff'

type Form = Parameters<NonNullable<Handlers['addCompanyDriver']>>[0]

/**
 * The result follows the order of world.teams, not that of the ids, and ids without a team are
 * dropped.
 */
export const teamsOf = (teamIds: string[], { world }: Call) =>
  world.teams.filter(({ id }) => teamIds.includes(id)).map(({ id, name }) => ({ id, name }))

/** The drivers of the user's company. */
export const driversOf = ({ world, user }: Call) =>
  world.members.filter(({ companyId, drives }) => drives && !!companyId && companyId === user.companyId)

/** The driver of the company with this id. */
export const driverOf = (driverId: string, call: Call) =>
  driverId ? driversOf(call).find(entry => personOf(entry, call).driverId === driverId) : undefined

/** The state of a driver's certificates: whether some have expired, or will within a month. */
function overdue({ userId }: Person, { world }: Call) {
  // A person without stored papers gives two undefined dates, which endsBefore skips, so the
  // result is empty.
  const { driverLicenceExpiryDate, qualificationCertificateExpiryDate } = world.driverPapers[userId] ?? {}
  // Dates are compared as text, so the stored dates and the limit must share a format that sorts
  // by time. A date equal to the limit doesn't count as before it.
  const endsBefore = (moment: string) =>
    Object.entries({ 驾驶证: driverLicenceExpiryDate, 从业证: qualificationCertificateExpiryDate }).flatMap(
      ([name, date]) => (date && date < moment ? [name] : []),
    )
  const now = new Date()
  const ended = endsBefore(day(now)).map(name => `${name}已过期`)
  if (ended.length) return { certificateOverdueStatus: 4590030, arrCertificateOverdueStatusDesc: ended }
  // Minus 30 days ago is 30 days ahead. Only the first name is used, so the licence wins if both
  // end soon, whereas the expired branch above lists both. With one expired and one ending soon,
  // only the expired one is reported.
  const [soon] = endsBefore(ago(now, { days: -30 }))
  return soon
    ? {
        certificateOverdueStatus: 4590020,
        certificateOverdueStatusText: `${soon}即将到期`,
        certificateOverdueStatusNameColor: '#f5a46e',
      }
    : {}
}

/**
 * Works without an entry too, for a person who is in no company: the id then falls back to the
 * driver id, and no vehicle is matched. With an entry, only a vehicle of that same company counts,
 * so a driver's privately owned one is not shown.
 */
function row(person: Person, entry: Member | undefined, call: Call): DriverRow {
  const vehicle = call.world.vehicles.find(
    ({ driverUserId, companyId }) => driverUserId === person.userId && companyId === entry?.companyId,
  )
  return {
    id: entry?.id ?? person.driverId!,
    vehicleId: vehicle?.id,
    vehicleCode: vehicle?.code,
    driverId: person.driverId,
    driverName: person.name,
    phone: person.mobile,
    relationType: entry?.relationType,
    certificationState: person.certificationState,
    portraitPhotoUrl: fileUrl(call.world, person.headPhotoId),
    ...overdue(person, call),
  }
}

/**
 * The row is spread after the papers, so its values win where both have a field of the same name.
 */
function detail(person: Person, entry: Member | undefined, call: Call): Driver {
  const { deptId, deptName, postId, postName } = placeOf(entry, call.world)
  return {
    ...papersOf(person, call),
    ...row(person, entry, call),
    deptId,
    deptName,
    postId,
    postName,
    teams: teamsOf(entry?.teamIds ?? [], call),
    driverCompanyName: nameIn(call.world.companies, entry?.companyId),
  }
}

/** Splits the values of a form into those of the person and those of their place in the company. */
function parts({ phone, relationType, deptId, postId, transportTeamIds, ...form }: Form) {
  // Ids and flags are taken out so that a form can't write them into the person.
  const person = omit(form, 'id', 'driverID', 'isRealname', 'isPhone')
  // Anything but '2' becomes 1, also a missing value.
  const relation = relationType === '2' ? (2 as const) : (1 as const)
  return { phone, person, place: { relationType: relation, deptId, postId, teamIds: idsOf(transportTeamIds) } }
}

/** Drivers. Each is a person with papers, and has an entry of its own in every company. */
export const fleetDrivers: Handlers = {
  companyDriver({ key = '', teamId, relationType, ...query }, call) {
    // The key is matched against name and phone joined by a space, so part of either will do. This
    // needs the finished rows, while team and relation are filtered on the entries first.
    const listed = driversOf(call)
      .filter(entry => !teamId || entry.teamIds.includes(teamId))
      .filter(entry => is(entry.relationType, relationType))
      .map(entry => row(personOf(entry, call), entry, call))
      .filter(({ driverName, phone }) => `${driverName} ${phone}`.includes(key))
    return page(listed, query)
  },

  companyDriverList: ({ key = '', relationType }, call) =>
    driversOf(call)
      .filter(entry => is(entry.relationType, relationType))
      .map(entry => row(personOf(entry, call), entry, call))
      .filter(({ driverName, phone }) => `${driverName} ${phone}`.includes(key)),

  /** Drivers can read their own entry. */
  companyDriverDetail({ id }, call) {
    // Searches the members of all companies, then accepts an entry only if it is the caller's own
    // or a driver in the caller's company.
    const entry = call.world.members.find(
      entry => entry.id === id && (entry.userId === call.user.userId || driversOf(call).includes(entry)),
    )
    return entry ? detail(personOf(entry, call), entry, call) : null
  },

  /** The detail of a driver of the company, or of the user's own papers. */
  driverDetail({ id }, call) {
    const { user, world } = call
    // Comes before the company lookup, so drivers who have no company can still read their papers.
    if (user.driverId === id) return detail(user, memberOf(user, world), call)
    const entry = driverOf(id, call)
    return entry ? detail(personOf(entry, call), entry, call) : null
  },

  detailByMobile({ mobile }, call) {
    const person = call.world.people.find(person => person.mobile === mobile && person.type === '3')
    return person ? detail(person, memberOf(person, call.world), call) : null
  },

  addCompanyDriver(form, call) {
    call.need('F02040102')
    const { phone, person, place } = parts(form)
    // The account must exist first, as the new entry points to its userId.
    const { userId } = accountFor(phone, person, true, call)
    const { companyId } = call.user
    join({ userId, companyId, drives: true, roleIds: [roleId('驾驶员')], ...place }, call.world)
  },

  updateCompanyDriver(form, call) {
    call.need('F02040103')
    const entry = found(driversOf(call).find(({ id }) => id === form.id))
    // The place belongs to this company's entry alone, but the person is shared: new papers also
    // show in the other companies this driver works for. The phone of the form is not used here.
    const { person, place } = parts(form)
    assign(entry, place)
    changePerson(personOf(entry, call), person, call)
  },

  deleteCompanyDriver({ id }, call) {
    call.need('F02040104')
    leave(found(driversOf(call).find(entry => entry.id === id)), call)
  },

  driverSelfInfo: ({ id }, call) => {
    const { user, world } = call
    // Only the caller's own id is answered; any other gives null.
    return user.driverId === id ? omit(detail(user, memberOf(user, world), call), 'driverId') : null
  },

  // The place is dropped, so drivers can't change their own relation type, post or teams.
  driverSelfmodify: (form, call) => changePerson(call.user, parts(form).person, call),
}
