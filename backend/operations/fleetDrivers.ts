import { randomUUID } from 'node:crypto'
import type { Driver, DriverRow } from '../../src/records/driver'
import { same } from '../../src/utils/codes'
import { type Call, found, type Handlers, newId, page, Refused } from '../call'
import { ago, day } from '../clock'
import { fileUrl } from '../world/files'
import type { CompanyDriver } from '../world/fleet'
import { driver as asDriver, staffOf } from '../world/people'
import type { Person, World } from '../world/world'

type Form = Parameters<NonNullable<Handlers['addCompanyDriver']>>[0]

export const idsOf = (list = '') => list.split(',').filter(Boolean)

export const teamsOf = (teamIds: string[], { world }: Call) =>
  world.teams.filter(({ id }) => teamIds.includes(id)).map(({ id, name }) => ({ id, name }))

/** How the company for which somebody works now knows them as a driver. */
export const entryOf = ({ userId, companyId }: Person, { companyDrivers }: World) =>
  companyDrivers.find(entry => entry.userId === userId && entry.companyId === companyId)

const entriesOf = ({ world, user }: Call) =>
  world.companyDrivers.filter(({ companyId }) => !!companyId && companyId === user.companyId)

const personOf = ({ userId }: Pick<CompanyDriver, 'userId'>, { world }: Call) =>
  found(world.people.find(person => person.userId === userId))

/** The company's driver with this id. */
export const driverOf = (driverId: string, call: Call) =>
  driverId ? entriesOf(call).find(entry => personOf(entry, call).driverId === driverId) : undefined

/** Which papers of a driver have run out, or will within a month. */
function overdue({ userId }: Person, { world }: Call) {
  const { driverLicenceExpiryDate, qualificationCertificateExpiryDate } = world.driverPapers[userId] ?? {}
  const endsBefore = (moment: string) =>
    Object.entries({ 驾驶证: driverLicenceExpiryDate, 从业证: qualificationCertificateExpiryDate }).flatMap(
      ([name, date]) => (date && date < moment ? [name] : []),
    )
  const now = new Date()
  const ended = endsBefore(day(now)).map(name => `${name}已过期`)
  if (ended.length) return { certificateOverdueStatus: 4590030, arrCertificateOverdueStatusDesc: ended }
  const [soon] = endsBefore(ago(now, { days: -30 }))
  return soon
    ? {
        certificateOverdueStatus: 4590020,
        certificateOverdueStatusText: `${soon}即将到期`,
        certificateOverdueStatusNameColor: '#f5a46e',
      }
    : {}
}

function row(person: Person, entry: CompanyDriver | undefined, call: Call): DriverRow {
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

function detail(person: Person, entry: CompanyDriver | undefined, call: Call): Driver {
  const { world } = call
  const { otherPhotoIdList, ...papers } = world.driverPapers[person.userId] ?? {}
  const url = (id?: string) => fileUrl(world, id)
  const department = world.departments.find(({ id }) => id === entry?.deptId)
  const { gender, idcardNo, idcardFrontPhotoId, idcardBackPhotoId, certificationReason } = person
  return {
    ...papers,
    ...row(person, entry, call),
    ...{ gender, idcardNo, idcardFrontPhotoId, idcardBackPhotoId },
    certificationReason,
    otherPhotoIdList: idsOf(otherPhotoIdList),
    deptId: entry?.deptId,
    deptName: department?.name,
    postId: entry?.postId,
    postName: department?.posts.find(({ id }) => id === entry?.postId)?.name,
    teams: teamsOf(entry?.teamIds ?? [], call),
    driverCompanyName: world.companies.find(({ id }) => id === entry?.companyId)?.name,
    headPhotoUrl: url(person.headPhotoId),
    idcardFrontPhotoUrl: url(idcardFrontPhotoId),
    idcardBackPhotoUrl: url(idcardBackPhotoId),
    driverLicencePhoneUrl: url(papers.driverLicencePhoneId),
    qualificationCerrificatePhotoUrl: url(papers.qualificationCerrificatePhotoId),
  }
}

/** What a form tells of the person, and what of their place in the company. */
function parts({ id: _, driverID: _driver, phone, isRealname: _real, isPhone: _phone, ...form }: Form) {
  const { name, gender, idcardNo, idcardFrontPhotoId, idcardBackPhotoId, ...others } = form
  const { relationType, deptId, postId, transportTeamIds, ...papers } = others
  return {
    phone,
    self: { name, gender, idcardNo, idcardFrontPhotoId, idcardBackPhotoId },
    papers,
    place: {
      relationType: relationType === '2' ? (2 as const) : (1 as const),
      deptId,
      postId,
      teamIds: idsOf(transportTeamIds),
    },
  }
}

/** The certification of what has changed is void. */
function changePerson(person: Person, { self, papers }: ReturnType<typeof parts>, { world }: Call) {
  Object.assign(person, self)
  world.driverPapers[person.userId] = { ...world.driverPapers[person.userId], ...papers }
  if (person.certificationState !== '2')
    Object.assign(person, { certificationState: '0', certificationReason: undefined })
}

const told = (fields: object) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined && value !== ''))

/** A new driver gets an account, to be opened with an SMS code. One who has it keeps what is known of them. */
function accountFor({ phone, self, papers }: ReturnType<typeof parts>, call: Call) {
  const { world, user } = call
  const company = found(world.companies.find(({ id }) => id === user.companyId))
  let person = world.people.find(({ mobile }) => mobile === phone)
  if (person && person.type !== '3') throw new Refused('该手机号码已注册为其他类型的用户')
  if (entriesOf(call).some(({ userId }) => userId === person?.userId)) throw new Refused('该司机已在本公司')
  if (!person) {
    person = { userId: newId(), driverId: newId(), mobile: phone, password: randomUUID(), ...self } as Person
    Object.assign(person, staffOf(company), asDriver, { certificationState: '0' })
    world.people.push(person)
  } else {
    if (!person.companyId) Object.assign(person, staffOf(company), asDriver)
    Object.assign(person, { ...told(self), ...told(person) })
  }
  world.driverPapers[person.userId] = { ...told(papers), ...told(world.driverPapers[person.userId] ?? {}) }
  return person
}

/** Drivers: a person with papers, whom each company knows by an entry of its own. */
export const fleetDrivers: Handlers = {
  companyDriver({ key = '', teamId, relationType, ...asked }, call) {
    const listed = entriesOf(call)
      .filter(entry => !teamId || entry.teamIds.includes(teamId))
      .filter(entry => !relationType || same(entry.relationType, relationType))
      .map(entry => row(personOf(entry, call), entry, call))
      .filter(({ driverName, phone }) => `${driverName} ${phone}`.includes(key))
    return page(listed, asked)
  },

  companyDriverList: ({ key = '', relationType }, call) =>
    entriesOf(call)
      .filter(entry => !relationType || same(entry.relationType, relationType))
      .map(entry => row(personOf(entry, call), entry, call))
      .filter(({ driverName, phone }) => `${driverName} ${phone}`.includes(key)),

  /** Drivers may ask for their own entry. */
  companyDriverDetail({ id }, call) {
    const entry = call.world.companyDrivers.find(
      entry => entry.id === id && (entry.userId === call.user.userId || entriesOf(call).includes(entry)),
    )
    return entry ? detail(personOf(entry, call), entry, call) : null
  },

  detailByMobile({ mobile }, call) {
    const person = call.world.people.find(person => person.mobile === mobile && person.type === '3')
    return person ? detail(person, entryOf(person, call.world), call) : null
  },

  addCompanyDriver(form, call) {
    call.need('F02040102')
    const { world, user } = call
    const { companyId } = user
    const sent = parts(form)
    const { userId } = accountFor(sent, call)
    world.companyDrivers.push({ id: newId(), companyId, userId, ...sent.place })
    if (!world.memberships.some(member => member.userId === userId && member.companyId === companyId))
      world.memberships.push({ userId, companyId, roles: [asDriver.postName] })
  },

  updateCompanyDriver(form, call) {
    call.need('F02040103')
    const entry = found(entriesOf(call).find(({ id }) => id === form.id))
    const sent = parts(form)
    Object.assign(entry, sent.place)
    changePerson(personOf(entry, call), sent, call)
  },

  deleteCompanyDriver({ id }, call) {
    call.need('F02040104')
    const { world } = call
    const { userId, companyId } = found(entriesOf(call).find(entry => entry.id === id))
    world.companyDrivers = world.companyDrivers.filter(entry => entry.id !== id)
    world.memberships = world.memberships.filter(member => member.userId !== userId || member.companyId !== companyId)
    for (const vehicle of world.vehicles)
      if (vehicle.companyId === companyId && vehicle.driverUserId === userId) vehicle.driverUserId = ''
  },

  driverSelfInfo: ({ id }, call) => {
    const { user, world } = call
    return user.driverId === id ? detail(user, entryOf(user, world), call) : null
  },

  driverSelfmodify: (form, call) => changePerson(call.user, parts(form), call),
}
