import { randomUUID } from 'node:crypto'
import { assign } from '../../src/utils/fields'
import { type Call, found, idsOf, newId, Refused } from '../call'
import { fileUrl } from '../world/files'
import { driver, staffOf } from '../world/people'
import type { Person } from '../world/world'

/* The accounts of people, with what any form has sent about them. */

export const personOf = ({ userId }: { userId: string }, { world }: Call) =>
  found(world.people.find(person => person.userId === userId))

/** The facts of a person: identity, home and papers, with the addresses of the photos. */
export function papersOf(person: Person, { world }: Call) {
  const { otherPhotoIdList, ...papers } = world.driverPapers[person.userId] ?? {}
  const { gender, province, city, district, streetName, idcardNo, idcardFrontPhotoId, idcardBackPhotoId } = person
  const url = (id?: string) => fileUrl(world, id)
  return {
    ...papers,
    gender,
    province,
    city,
    district,
    streetName,
    idcardNo,
    idcardFrontPhotoId,
    idcardBackPhotoId,
    otherPhotoIdList: idsOf(otherPhotoIdList),
    headPhotoUrl: url(person.headPhotoId),
    idcardFrontPhotoUrl: url(idcardFrontPhotoId),
    idcardBackPhotoUrl: url(idcardBackPhotoId),
    driverLicencePhoneUrl: url(papers.driverLicencePhoneId),
    qualificationCerrificatePhotoUrl: url(papers.qualificationCerrificatePhotoId),
  }
}

type Sent = Record<string, string | undefined>

/** The fields of the account. All others belong to the papers. */
const own = /^(name|gender|province|city|district|streetName|idcard\w+)$/
const parted = (form: Sent, isOwn: boolean): Sent =>
  Object.fromEntries(Object.entries(form).filter(([field]) => own.test(field) === isOwn))

/** Changes a person. The certification of a driver ends with that. */
export function changePerson(person: Person, form: Sent, { world }: Call) {
  assign(person, parted(form, true))
  world.driverPapers[person.userId] = { ...world.driverPapers[person.userId], ...parted(form, false) }
  if (person.type === '3' && person.certificationState !== '2')
    assign(person, { certificationState: '0', certificationReason: undefined })
}

const filledFields = (fields: object) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined && value !== ''))

/** The stored facts of a driver, with missing ones from the form. Home and remark always come from the form. */
function withFacts(known: object, form: Sent) {
  const { province, city, district, streetName, description } = form
  return {
    ...filledFields(form),
    ...filledFields(known),
    ...filledFields({ province, city, district, streetName, description }),
  }
}

/** The account of a new employee. A new account needs an SMS code. A driver with an account keeps the stored facts. */
export function accountFor(mobile: string, form: Sent, drives: boolean, { world, user }: Call) {
  const company = found(world.companies.find(({ id }) => id === user.companyId))
  const job = { ...staffOf(company), ...(drives && driver) }
  let person = world.people.find(person => person.mobile === mobile)
  if (person && person.type !== '3') throw new Refused('该手机号码已注册为其他类型的用户')
  if (world.members.some(({ userId, companyId }) => userId === person?.userId && companyId === company.id))
    throw new Refused('该司机已在本公司')
  if (person) {
    if (!person.companyId) assign(person, job)
    assign(person, withFacts(person, parted(form, true)))
  } else {
    person = { userId: newId(), mobile, password: randomUUID(), certificationState: '0', ...job } as Person
    assign(person, parted(form, true), drives && { driverId: newId() })
    world.people.push(person)
  }
  world.driverPapers[person.userId] = withFacts(world.driverPapers[person.userId] ?? {}, parted(form, false))
  return person
}
