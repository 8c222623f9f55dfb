/*
 * Manages the transport teams of the caller's company. Teams don't hold their members: vehicles
 * and member entries carry teamIds, so counts and the driver of a one-person team are worked out
 * on each read, and deleting a team has to clean those lists. Lookups go through ownOf or teamOf,
 * which keep a caller within their own company.
 */
import type { Team as Whole } from '../../src/records/fleet/team'
import { same } from '../../src/utils/codes'
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, idsOf, newId, page } from '../call'
import { fileUrl } from '../world/files'
import type { Team } from '../world/fleet'
import { is } from './filters'
import { driversOf } from './fleetDrivers'

type Form = Parameters<NonNullable<Handlers['addTransportTeam']>>[0]

/**
 * Callers without a company get nothing, rather than the records whose companyId is empty as well.
 */
const ownOf = <Item extends { companyId: string }>(items: Item[], { user }: Call) =>
  items.filter(({ companyId }) => !!companyId && companyId === user.companyId)

const teamOf = (id: string, call: Call) => found(ownOf(call.world.teams, call).find(team => team.id === id))

/**
 * Vehicles and member entries both have companyId and teamIds, so one function counts them both.
 */
function row(team: Team, call: Call) {
  const counted = (items: { companyId: string; teamIds: string[] }[]) =>
    ownOf(items, call).filter(({ teamIds }) => teamIds.includes(team.id)).length
  return {
    ...omit(team, 'companyId'),
    driverCount: counted(driversOf(call)),
    vehicleCount: counted(call.world.vehicles),
  }
}

/** The driver of a team that is only one person. */
function onlyDriver({ id, type }: Team, call: Call) {
  const entry = driversOf(call).find(({ teamIds }) => teamIds.includes(id))
  // For any other type this is false, and without a driver it is undefined. Spreading either into
  // a row adds no fields.
  const person = same(type, 2) && call.world.people.find(({ userId }) => userId === entry?.userId)
  return person && { driverId: person.driverId, driverName: person.name, driverPhone: person.mobile, teamId: id }
}

/**
 * The id is left out, so that neither adding nor updating can overwrite the one that is stored.
 */
const teamFields = ({ relationType, otherPhotoIdList, ...form }: Form) => ({
  ...omit(form, 'id'),
  relationType: relationType === '2' ? (2 as const) : (1 as const),
  otherPhotoIdList: idsOf(otherPhotoIdList),
})

export const fleetTeams: Handlers = {
  transportTeamPage({ relationType, name = '', ...query }, call) {
    const { teams, vehicles } = call.world
    const listed = ownOf(teams, call).filter(team => team.name.includes(name) && is(team.relationType, relationType))
    // Paging comes before row, so vehicles and drivers are counted just for the teams on this
    // page. The two totals beside the list cover the whole company, whatever the filters.
    const { list, total } = page(listed, query)
    return {
      list: list.map(team => {
        const { id, name, relationType, type, principal, driverCount, vehicleCount } = row(team, call)
        return { id, name, relationType, type, principal, driverCount, vehicleCount, ...onlyDriver(team, call) }
      }),
      total,
      driverNum: driversOf(call).length,
      vehicleNum: ownOf(vehicles, call).length,
    }
  },

  transportTeamList: ({ relationType }, call) =>
    ownOf(call.world.teams, call)
      .filter(team => same(team.relationType, relationType))
      .map(({ id, name }) => ({ id, name })),

  // Adds links for the stored photo ids. A missing photo in the list becomes an empty string,
  // which keeps it in step with otherPhotoIdList.
  transportTeamDetail({ id }, call): Whole {
    const team = row(teamOf(id, call), call)
    const url = (id?: string) => fileUrl(call.world, id)
    return {
      ...team,
      idcardFrontPhotoUrl: url(team.idcardFrontPhotoId),
      idcardBackPhotoUrl: url(team.idcardBackPhotoId),
      businessLicenseUrl: url(team.businessLicenseId),
      roadTranBusiLicPhotoUrl: url(team.roadTranBusiLicPhotoId),
      otherPhotoUrlList: (team.otherPhotoIdList ?? []).map(id => url(id) ?? ''),
    }
  },

  addTransportTeam(form, call) {
    call.need('F020302')
    call.world.teams.push({ id: newId(), companyId: call.user.companyId, ...teamFields(form) })
  },

  updateTransportTeam(form, call) {
    call.need('F020303')
    assign(teamOf(form.id, call), teamFields(form))
  },

  deleteTransportTeam({ id }, call) {
    call.need('F020304')
    const { world } = call
    // Looked up before anything changes, so a team of another company is refused with the world
    // intact.
    const team = teamOf(id, call)
    world.teams = world.teams.filter(other => other !== team)
    // Without this, vehicles and drivers would keep the id of a team that is gone. Waybills are
    // not touched.
    for (const member of [...world.vehicles, ...world.members])
      member.teamIds = member.teamIds.filter(teamId => teamId !== id)
  },
}
