/*
 * Lists, adds, changes, disables and removes the employees of the user's company. An employee
 * consists of a person, who has the account, and a member, which is the place in one company;
 * forms are split into these two and each half is stored in its own record. Steps that name an
 * employee search only the user's company, so ids from elsewhere are not found.
 */
import type { Member as Whole, MemberRow } from '../../src/records/company/member'
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, idsOf, newId, page, Refused } from '../call'
import type { Member } from '../world/members'
import { driver as asDriver, staffOf } from '../world/people'
import { rolesOf } from '../world/roles'
import { is } from './filters'
import { teamsOf } from './fleetDrivers'
import { accountFor, changePerson, papersOf, personOf } from './people'
import { join, leave, leaveVehicles, placeOf } from './staff'

type Form = Parameters<NonNullable<Handlers['addMember']>>[0]

/** The employees of the user's company. Outsourced drivers are none. */
const membersOf = ({ world, user }: Call) =>
  world.members.filter(({ companyId, relationType }) => companyId === user.companyId && relationType === 1)

/** The employee with this user id. */
const memberNamed = (id: string, call: Call) => found(membersOf(call).find(({ userId }) => userId === id))

/** An employee for a step that isn't possible for the company's administrator. */
function otherThanAdmin(id: string, call: Call) {
  const member = memberNamed(id, call)
  if (member.isAdmin) throw new Refused('不能对公司管理员进行此操作')
  return member
}

/**
 * The id in the row is the user id. Drivers show their own certification. Others show that of the
 * company, and fall back to their own if the company has no record or no state.
 */
function row(member: Member, call: Call): MemberRow {
  const { userId, companyId, isAdmin, isDisabled } = member
  const { name, mobile, type, certificationState } = personOf(member, call)
  const company = call.world.companyRecords.find(({ id }) => id === companyId)
  const { deptName, postName } = placeOf(member, call.world)
  return {
    id: userId,
    name,
    mobile,
    deptName,
    postName,
    isAdmin: isAdmin ? 1 : 0,
    enbaleStatus: isDisabled ? 2 : 1,
    // the office staff are certified together with their company
    certificationState: (type !== '3' && company?.certificationState) || certificationState,
  }
}

/**
 * The order of the entries matters: row comes after the papers, so its id and flags win where
 * names are the same. Ids of sites that no longer exist simply drop out of the addresses.
 */
function detail(member: Member, call: Call): Whole {
  const { world } = call
  const { relationType, roleIds, addressIds, teamIds, higherup, dingdingDeptId, dingdingId } = member
  return {
    ...papersOf(personOf(member, call), call),
    relationType,
    higherup,
    dingdingDeptId,
    dingdingId,
    ...placeOf(member, world),
    ...row(member, call),
    roles: rolesOf(roleIds),
    higherupName: call.nameOf(higherup),
    addresses: world.sites.filter(({ id }) => addressIds.includes(id)).map(({ id, name }) => ({ id, name })),
    teams: teamsOf(teamIds, call),
  }
}

/** Splits the values of a form into those of the person and those of their place in the company. */
function parts({ mobile, dingdingDeptId, dingdingId, ...form }: Form, { world }: Call) {
  // What isn't named here or in the omit list ends up with the person, so a new field about the
  // place in the company must be added to this line.
  const { deptId, postId, roleIds, higherup, addressIds, transportTeamIds, ...others } = form
  const person = omit(others, 'id', 'memberId', 'relationType', 'isRealname', 'isPhone')
  const place = {
    deptId,
    postId,
    higherup,
    dingdingDeptId,
    dingdingId,
    roleIds: idsOf(roleIds),
    addressIds: idsOf(addressIds),
    teamIds: idsOf(transportTeamIds),
  }
  // Whether someone drives isn't in the form but follows from the post. The mobile number stays
  // apart because only addMember uses it, to get the account.
  return { mobile, person, place, drives: placeOf(place, world).isDriver === 1 }
}

/** Makes an employee a driver or ends that, after a change of post. Drivers of any company keep their account. */
function turn(member: Member, drives: boolean, call: Call) {
  const { world } = call
  // Must be set before the search below, which would otherwise count the old value for this
  // company.
  member.drives = drives
  if (!drives) leaveVehicles(member, call)
  const person = personOf(member, call)
  // The account serves all companies of a person. Someone who drives for two and loses the post in
  // one is still a driver, so the type stays 3 and nothing more is done.
  const isDriver = world.members.some(({ userId, drives }) => drives && userId === person.userId)
  if (isDriver === (person.type === '3')) return
  const company = found(world.companies.find(({ id }) => id === person.companyId))
  // The staff values come first and the driver's values go over them. A driverId from earlier is
  // kept, so that records that refer to it still fit.
  assign(person, staffOf(company), isDriver && { ...asDriver, driverId: person.driverId ?? newId() })
}

export const members: Handlers = {
  colleaguesListQry({ key = '', deptId, postId, ...query }, call) {
    // Department and post are compared on the stored member, the key on the finished row. An empty
    // key matches everyone, and otherwise it can be part of the name or of the mobile number.
    const listed = membersOf(call)
      .filter(member => is(member.deptId, deptId) && is(member.postId, postId))
      .map(member => row(member, call))
      .filter(({ name, mobile }) => `${name} ${mobile}`.includes(key))
    return page(listed, query)
  },

  companyMemberDetail: ({ id }, call) => detail(memberNamed(id, call), call),

  addMember(form, call) {
    call.need('F02010202')
    const { mobile, person, place, drives } = parts(form, call)
    // The account comes first, because the new member needs its user id.
    const { userId } = accountFor(mobile, person, drives, call)
    join({ userId, companyId: call.user.companyId, drives, ...place }, call.world)
  },

  modifyMember(form, call) {
    call.need('F02010203')
    const member = memberNamed(form.id, call)
    const { person, place, drives } = parts(form, call)
    // Has to run before the new place is assigned. Afterwards the two posts would be equal and a
    // change could no longer be seen.
    if (place.postId !== member.postId) turn(member, drives, call)
    assign(member, place)
    changePerson(personOf(member, call), person, call)
  },

  disableUser({ id }, call) {
    call.need('F02010205')
    // Only sets a mark that enableUser takes off again; the member and their place stay, unlike
    // after cancellation.
    otherThanAdmin(id, call).isDisabled = true
  },

  enableUser({ id }, call) {
    call.need('F02010205')
    otherThanAdmin(id, call).isDisabled = false
  },

  cancellation({ id }, call) {
    call.need('F02010204')
    leave(otherThanAdmin(id, call), call)
  },
}
