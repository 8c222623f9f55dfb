/*
 * Handles requests of drivers to join a company, from the application to the decision, and lets
 * members quit. One stored request serves two lists, the driver's and the company's, and each side
 * can remove it from its own. A request starts with status 1 and ends as 2 when accepted or 3 when
 * declined. Accepting creates the membership first and changes the status only afterwards.
 */
import { assign } from '../../src/utils/fields'
import { type Call, found, type Handlers, idsOf, nameIn, newId, page, Refused } from '../call'
import { addressOf } from '../world/companyRecords'
import { fileUrl } from '../world/files'
import type { JoinRequest } from '../world/joinRequests'
import { driver, staffOf } from '../world/people'
import { roleId } from '../world/roles'
import { isRoadCarrier } from './choosers'
import { inform, staffWith } from './informing'
import { personOf } from './people'
import { join, leave, memberOf, placeOf } from './staff'

type Side = NonNullable<JoinRequest['deletedBy']>

const sideOf = {
  driver: ({ userId }: JoinRequest, { user }: Call) => userId === user.userId,
  // A user without a company has no company id, which would equal that of a request without one;
  // the first test rules this out.
  company: ({ companyId }: JoinRequest, { user }: Call) => !!companyId && companyId === user.companyId,
}

/**
 * A request that one side has deleted stays visible to the other.
 */
const listOf = (side: Side, call: Call) =>
  call.world.joinRequests.filter(request => sideOf[side](request, call) && request.deletedBy !== side)

/** Deletes a request from the list of one side. When both sides have deleted it, it is gone. */
function deleteFor(side: Side, id: string, call: Call) {
  const { world } = call
  const request = found(listOf(side, call).find(request => request.id === id))
  // The list already hides what this side has deleted, so a mark found here is from the other
  // side. If the driver deletes first, the request is marked with driver; when the company deletes
  // it too, it is removed.
  if (request.deletedBy) world.joinRequests = world.joinRequests.filter(other => other !== request)
  else request.deletedBy = side
}

interface Placement {
  teamIds?: string
  deptId?: string
  postId?: string
}

/** Makes a driver a member of a company, in the chosen teams. Without another company they now work for this one. */
function takeOn({ userId, companyId, relationType }: JoinRequest, form: Placement, call: Call) {
  const { world } = call
  // All refusals in this function come before the first change, so a failed acceptance leaves
  // person and membership as they were.
  if (memberOf({ userId, companyId }, world)) throw new Refused('该司机已在本公司')
  // Only relation type 1 has a department and a post, and the post must exist. For the other type,
  // such values in the form are ignored.
  const place = relationType === 1 ? { deptId: form.deptId, postId: form.postId } : {}
  if (relationType === 1 && !placeOf(place, world).postName) throw new Refused('请选择岗位')
  // Teams of another company or relation type are dropped silently. Of three chosen teams with one
  // that fits, the driver joins that one; with none left, the call is refused.
  const teamIds = idsOf(form.teamIds).filter(id =>
    world.teams.some(team => team.id === id && team.companyId === companyId && team.relationType === relationType),
  )
  if (!teamIds.length) throw new Refused('请选择运输队')
  const person = personOf({ userId }, call)
  // Somebody who already works for a company keeps it as their current one and only gains a
  // further membership.
  if (!person.companyId) {
    const company = found(world.companies.find(({ id }) => id === companyId))
    assign(person, staffOf(company), driver)
  }
  join({ userId, companyId, relationType, drives: true, roleIds: [roleId('驾驶员')], teamIds, ...place }, world)
}

/** Drivers ask to join companies, and leave them again. */
export const joinRequests: Handlers = {
  applyJoin({ companyId, relationType }, call) {
    const { world, user } = call
    if (user.type !== '3') throw new Refused('仅司机可以申请加入公司')
    found(world.companies.find(company => company.id === companyId && isRoadCarrier(company)))
    if (memberOf({ userId: user.userId, companyId }, world)) throw new Refused('您已加入该公司')
    const isSame = (request: JoinRequest) => request.userId === user.userId && request.companyId === companyId
    // Only a waiting request blocks a new one. After a declined request, or after leaving the
    // company, the driver can apply again.
    if (world.joinRequests.some(request => isSame(request) && request.status === 1))
      throw new Refused('您已申请加入该公司，请等待审批')
    const id = newId()
    // Anything but the text 2 counts as relation type 1.
    const relation = relationType === '2' ? 2 : 1
    world.joinRequests.unshift({ id, userId: user.userId, companyId, relationType: relation, status: 1 })
    const news = { busType: 6, busId: id, title: '司机申请', content: `${user.name}申请加入贵公司，请及时处理。` }
    // The message goes to staff with the same right that deciding on the request requires.
    inform(staffWith('F02040202', companyId, world), news, call)
  },

  myApplyJoin: (query, call) =>
    page(
      listOf('driver', call).map(({ id, companyId, relationType, status }) => ({
        id,
        relationType,
        status,
        ...addressOf(companyId, call.world),
        name: nameIn(call.world.companies, companyId),
      })),
      query,
    ),

  driverJoinPage: ({ status, ...query }, call) =>
    page(
      listOf('company', call)
        .filter(request => String(request.status) === status)
        .map(request => {
          const { id, relationType, status } = request
          // Name, phone and photo are read from the person at this moment, so the list shows their
          // present values and not those at the time of the application.
          const { name: driverName, mobile: phone, idcardNo, headPhotoId } = personOf(request, call)
          const headPhotoUrl = fileUrl(call.world, headPhotoId)
          return { id, relationType, status, driverName, phone, idcardNo, headPhotoUrl }
        }),
      query,
    ),

  dealDriverJoin({ id, status, ...place }, call) {
    call.need('F02040202')
    const request = found(listOf('company', call).find(request => request.id === id))
    if (request.status !== 1) throw new Refused('该申请已处理')
    // Status 0 in the form accepts and any other value declines. The form's numbers differ from
    // the stored ones: 0 becomes 2. If taking on the driver is refused, the next line isn't
    // reached and the request keeps waiting.
    if (status === '0') takeOn(request, place, call)
    request.status = status === '0' ? 2 : 3
  },

  deleteApplyByCompany({ id }, call) {
    call.need('F02040203')
    deleteFor('company', id, call)
  },

  // Unlike the company's deletion, this needs no right, since the list holds only the driver's own
  // requests.
  deleteApplyByDriver: ({ id }, call) => deleteFor('driver', id, call),

  quitCompany({ id }, call) {
    const { world, user } = call
    // The id is that of the company. The membership is found through the calling user, so people
    // can only end their own.
    const member = found(memberOf({ userId: user.userId, companyId: id }, world))
    if (member.isAdmin) throw new Refused('公司管理员不能退出公司')
    leave(member, call)
  },
}
