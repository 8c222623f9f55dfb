import { assign } from '../../src/utils/fields'
import { type Call, type Handlers, newId } from '../call'
import type { Member } from '../world/members'
import { driver, free, staffOf } from '../world/people'
import { roles } from '../world/roles'
import type { Person, World } from '../world/world'
import { personOf } from './people'

/** The membership of a person in a company. For a user, it is the company for which they work now. */
export const memberOf = ({ userId, companyId }: Pick<Person, 'userId' | 'companyId'>, { members }: World) =>
  members.find(member => member.userId === userId && member.companyId === companyId)

/** The department and the post of a member. */
export function placeOf({ deptId, postId }: Pick<Member, 'deptId' | 'postId'> = {}, { departments }: World) {
  const department = departments.find(({ id }) => id === deptId)
  const post = department?.posts.find(({ id }) => id === postId)
  return { deptId, deptName: department?.name, postId, postName: post?.name, isDriver: post?.isDriver }
}

/** Makes a person a member of a company. */
export function join(member: Pick<Member, 'userId' | 'companyId'> & Partial<Member>, { members }: World) {
  const plain = { relationType: 1 as const, drives: false, teamIds: [], roleIds: [], addressIds: [] }
  members.push({ id: newId(), ...plain, ...member })
}

/** Removes a driver from the vehicles of a company. */
export function leaveVehicles({ userId, companyId }: Member, { world }: Call) {
  for (const vehicle of world.vehicles)
    if (vehicle.companyId === companyId && vehicle.driverUserId === userId) vehicle.driverUserId = ''
}

/** Ends a membership. Drivers keep their account; office staff lose it with their last company. */
export function leave(member: Member, call: Call) {
  const { world } = call
  world.members = world.members.filter(other => other !== member)
  leaveVehicles(member, call)
  const person = personOf(member, call)
  if (person.companyId !== member.companyId) return
  const other = world.members.find(({ userId }) => userId === person.userId)
  const next = world.companies.find(({ id }) => id === other?.companyId)
  const isDriver = person.type === '3'
  assign(person, next ? staffOf(next) : free, isDriver && driver)
  if (isDriver || next) return
  // the name stays in signed documents, and the number is free for a new account
  person.mobile = ''
  for (const [token, userId] of world.logins) if (userId === person.userId) world.logins.delete(token)
}

/** The departments, posts and roles of the user's company, and its accounts. */
export const staff: Handlers = {
  deptList: (_, { world, user }) =>
    world.departments.filter(({ companyId }) => companyId === user.companyId).map(({ id, name }) => ({ id, name })),

  posList: ({ id }, { world, user }) =>
    world.departments.find(department => department.id === id && department.companyId === user.companyId)?.posts ?? [],

  treeAllRole: () => roles,

  getOrgUserList(_, call) {
    const { world, user } = call
    const unit = ({ id, name }: World['departments'][number]) => ({
      id,
      name,
      users: world.members
        .filter(({ deptId, companyId }) => deptId === id && companyId === user.companyId)
        .map(member => ({ id: member.userId, name: personOf(member, call).name })),
    })
    const departments = world.departments.filter(({ companyId }) => companyId === user.companyId)
    const above = [...new Set(departments.flatMap(({ under }) => under ?? []))]
    return {
      id: user.companyId,
      name: user.companyName,
      children: [
        ...departments.filter(({ under }) => !under).map(unit),
        ...above.map((name, i) => ({
          id: `${user.companyId}9${i}`,
          name,
          children: departments.filter(({ under }) => under === name).map(unit),
        })),
      ],
    }
  },

  checkUserIdentity({ mobile }, { world }) {
    const person = world.people.find(person => person.mobile === mobile)
    return { exist: !!person, type: person?.type }
  },

  memberList: ({ includeDriver }, { world, user }) =>
    world.people
      .filter(({ companyId, type }) => companyId === user.companyId && (includeDriver === 'true' || type !== '3'))
      .map(({ userId: id, name, mobile }) => ({ id, name, mobile })),
}
