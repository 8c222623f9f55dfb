/*
 * Keeps vehicles and trailers, both those of companies and those that drivers own themselves. One
 * factory, fleet, builds the same five operations for four cases, which differ in the list they
 * work on, the test for what belongs to the caller and the rights they ask for. The handlers at
 * the end map operation names to these, and add lookups by plate, mileage and driver. Ownership
 * lies in companyId and driverUserId: a company vehicle has the first, a private one just the
 * second, and a deleted one neither.
 */
import type { Vehicle as Whole, VehicleRow } from '../../src/records/fleet/vehicle'
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, idsOf, nameIn, newId, page, Refused } from '../call'
import { dictionaries } from '../world/dictionaries'
import { fileUrl } from '../world/files'
import type { Vehicle } from '../world/fleet'
import { is } from './filters'
import { driverOf, teamsOf } from './fleetDrivers'

/**
 * These are also the names of the lists in the world, so world[kind] works directly.
 */
type Kind = 'vehicles' | 'trailers'
type Form = Parameters<NonNullable<Handlers['addCompanyVehicle']>>[0]
type Has = (vehicle: Vehicle, call: Call) => boolean

const inCompany: Has = ({ companyId }, { user }) => !!companyId && companyId === user.companyId
/**
 * The missing companyId matters: a company vehicle that the user merely drives also has their
 * driverUserId, but isn't theirs to edit.
 */
const isOwn: Has = ({ companyId, driverUserId }, { user }) => !companyId && driverUserId === user.userId

/** Whether a vehicle is still in a fleet. Deleted vehicles are kept only for their waybills. */
const isKept = ({ companyId, driverUserId }: Vehicle) => !!companyId || !!driverUserId

function row(kind: Kind, vehicle: Vehicle, { world }: Call): VehicleRow {
  const { id, papers, trailerId } = vehicle
  // For a private vehicle the driver is its owner, and the driver fields stay undefined.
  const driver = vehicle.companyId ? world.people.find(({ userId }) => userId === vehicle.driverUserId) : undefined
  const types = dictionaries[kind === 'vehicles' ? 'car_type' : 'trailer_type']
  return {
    id,
    vehicleId: id,
    vehicleCode: vehicle.code,
    relationType: vehicle.relationType,
    certificationState: vehicle.certificationState,
    vehicleTypeName: nameIn(types, papers.vehicleType),
    approvedLoad: papers.approvedLoad,
    trailerCode: world.trailers.find(trailer => trailer.id === trailerId)?.code,
    defaultDriverId: driver?.driverId,
    defaultDriverName: driver?.name,
    defaultDriverMobile: driver?.mobile,
    driverId: driver?.driverId,
    driverUserId: driver?.userId,
    driverName: driver?.name,
    driverPhone: driver?.mobile,
    teamId: vehicle.teamIds.at(0),
  }
}

/**
 * The row follows the papers in the spread, so it wins on equal names. Only trailers get a modify
 * flag, which is false for the fixed ones that change refuses.
 */
function detail(kind: Kind, vehicle: Vehicle, call: Call): Whole {
  const { papers, trailerId, teamIds, certificationState, fixed } = vehicle
  const url = (id?: string) => fileUrl(call.world, id)
  return {
    ...papers,
    ...row(kind, vehicle, call),
    trailerId,
    teams: teamsOf(teamIds, call),
    isCertification: certificationState === 1,
    ...(kind === 'trailers' && { modify: !fixed }),
    drivingLicensePhotoUrl: url(papers.drivingLicensePhotoId),
    driveringLicenseFrontUrl: url(papers.driveringLicenseFrontId),
    roadTranCertPhotoUrl: url(papers.roadTranCertPhotoId),
  }
}

/** Takes over the values of a form. A driver who gets this vehicle loses their last one. */
function fill(vehicle: Vehicle, form: Form, call: Call) {
  // Whatever is not named here ends up in the papers. The plate is left out, so changing a vehicle
  // never changes its code.
  const { relationType, transportTeamIds, defaultDriverId, trailerId, ...papers } = omit(form, 'id', 'vehicleCode')
  assign(vehicle, { relationType: Number(relationType) === 2 ? 2 : 1, trailerId })
  // a new object, as the sample vehicles share their papers
  vehicle.papers = { ...vehicle.papers, ...papers }
  // A private vehicle must keep its driverUserId, as that is what marks its owner; clearing it
  // would make the vehicle count as deleted.
  if (!vehicle.companyId) return
  vehicle.teamIds = idsOf(transportTeamIds)
  // The driver is sought in the caller's company only. An empty or unknown id leaves the vehicle
  // without a driver.
  vehicle.driverUserId = driverOf(defaultDriverId, call)?.userId ?? ''
  // Keeps a driver to one vehicle per company. If user 4 drives 601 and the form gives them 602,
  // 601 ends up with no driver. When no driver was chosen, the loop matches just vehicles that
  // have none either, and changes nothing.
  for (const other of call.world.vehicles)
    if (other !== vehicle && inCompany(other, call) && other.driverUserId === vehicle.driverUserId)
      other.driverUserId = ''
}

interface Asked {
  pageNum: string
  pageSize: string
  code?: string
  relationType?: string
  teamId?: string
}

/** The operations for the vehicles or trailers of one fleet. Drivers need no right for their own. */
function fleet(kind: Kind, has: Has, rights?: { add: string; change: string; remove: string }) {
  // Ownership is part of the search, so a vehicle of someone else is refused just like an id that
  // doesn't exist.
  const find = (id: string | undefined, call: Call) =>
    found(call.world[kind].find(vehicle => vehicle.id === id && has(vehicle, call)))
  return {
    page({ code = '', relationType, teamId, ...query }: Asked, call: Call) {
      const listed = call.world[kind].filter(
        vehicle =>
          has(vehicle, call) &&
          vehicle.code.includes(code) &&
          is(vehicle.relationType, relationType) &&
          (!teamId || vehicle.teamIds.includes(teamId)),
      )
      // Rows look up drivers and trailers, so they are built for the current page alone, while
      // total counts all matches.
      const { list, total } = page(listed, query)
      return { list: list.map(vehicle => row(kind, vehicle, call)), total }
    },

    detail: ({ id }: { id: string }, call: Call) => detail(kind, find(id, call), call),

    add(form: Form, call: Call) {
      if (rights) call.need(rights.add)
      const { world, user } = call
      const code = form.vehicleCode
      // Plates must be unique within one fleet only. A driver and a company may both have the same
      // plate, and one that was deleted can be added again, since it no longer passes the test.
      if (world[kind].some(vehicle => vehicle.code === code && has(vehicle, call))) throw new Refused('该牌照号已存在')
      // The owner has to be set before fill runs, because fill decides by companyId whether to
      // take over teams and a driver.
      const vehicle: Vehicle = {
        id: newId(),
        code,
        companyId: rights ? user.companyId : '',
        relationType: 1,
        driverUserId: rights ? '' : user.userId,
        teamIds: [],
        certificationState: 0,
        papers: {},
      }
      // Filled before it is stored, so an error while filling leaves no half-made vehicle in the
      // list.
      fill(vehicle, form, call)
      world[kind].push(vehicle)
    },

    change(form: Form, call: Call) {
      if (rights) call.need(rights.change)
      const vehicle = find(form.id, call)
      // Checked before fill, so a refused change leaves the trailer as it was.
      if (vehicle.fixed) throw new Refused('该挂车不能修改')
      fill(vehicle, form, call)
      // New values need a new certification: state 1, which detail reports as certified, falls
      // back to 0. State 2 is kept.
      if (vehicle.certificationState !== 2) vehicle.certificationState = 0
    },

    remove({ id }: { id: string }, call: Call) {
      if (rights) call.need(rights.remove)
      // The record stays in the list without an owner, so that old waybills can still refer to it.
      // Neither ownership test accepts it any more, which hides it from pages, details and
      // changes.
      assign(find(id, call), { companyId: '', driverUserId: '', teamIds: [] })
      // Vehicles that pulled the deleted trailer are uncoupled, or they would go on showing its
      // code.
      if (kind === 'trailers')
        for (const vehicle of call.world.vehicles) if (vehicle.trailerId === id) vehicle.trailerId = undefined
      return true
    },
  }
}

const vehicles = fleet('vehicles', inCompany, { add: 'F020502', change: 'F020503', remove: 'F020504' })
const trailers = fleet('trailers', inCompany, { add: 'F020512', change: 'F020506', remove: 'F020507' })
/**
 * No rights are passed here. That also tells add to make the caller the owner instead of their
 * company.
 */
const ownVehicles = fleet('vehicles', isOwn)
const ownTrailers = fleet('trailers', isOwn)

/** Whether a plate is in the user's fleet, and whether it is in another one. */
function exists(kind: Kind, code: string, call: Call) {
  // Users of type '3' are drivers and are asked about their private vehicles, all others about
  // those of their company.
  const has = call.user.type === '3' ? isOwn : inCompany
  // Deleted vehicles are skipped, so their plates count as free. Both answers can be true at once:
  // if a driver and a company each have the plate, the driver sees it as their own and as one on
  // the platform.
  const known = call.world[kind].filter(vehicle => vehicle.code === code && isKept(vehicle))
  return {
    exist: known.some(vehicle => has(vehicle, call)),
    platformExist: known.some(vehicle => !has(vehicle, call)),
  }
}

/**
 * Without isKept, a plate that was deleted and added again would give the old record, which comes
 * earlier in the list.
 */
const byCode = (kind: Kind, code: string, call: Call) =>
  detail(kind, found(call.world[kind].find(vehicle => vehicle.code === code && isKept(vehicle))), call)

/** The vehicles and trailers of companies and of drivers. */
export const fleetVehicles: Handlers = {
  companyVehicle: vehicles.page,
  carPage: vehicles.page,
  companyVehicleDetail: vehicles.detail,
  addCompanyVehicle: vehicles.add,
  updateCompanyVehicle: vehicles.change,
  deleteCompanyVehicle: vehicles.remove,

  companyTrailerPage: trailers.page,
  companyTrailerDetail: trailers.detail,
  addCompanyTrailer: trailers.add,
  modifyCompanyTrailer: trailers.change,
  deleteCompanyTrailer: trailers.remove,

  myDefaultCar: ownVehicles.page,
  myDefaultDetail: ownVehicles.detail,
  addMyDefault: ownVehicles.add,
  updateMyDefault: ownVehicles.change,
  deleteMyDefault: ownVehicles.remove,

  myDefaultTrailer: ownTrailers.page,
  myDefaultTrailerDetail: ownTrailers.detail,
  addMyDefaultTrailer: ownTrailers.add,
  modifyMyDefaultTrailer: ownTrailers.change,
  deleteMyDefaultTrailer: ownTrailers.remove,

  existByVehiclCode: ({ vehicleCode }, call) => exists('vehicles', vehicleCode, call),
  existByTrailerCode: ({ vehicleCode }, call) => exists('trailers', vehicleCode, call),
  detailByCode: ({ vehicleCode }, call) => byCode('vehicles', vehicleCode, call),
  trailerDetailByCode: ({ vehicleCode }, call) => byCode('trailers', vehicleCode, call),

  /** The mileage of the vehicle's device, or the later one of a refuelling or repair. */
  getCarVexaSimpleInfo({ vehicleCode }, { world }) {
    // A vehicle with no mileage of its own gives null, even if refuellings or repairs have
    // reported one.
    const vehicle = world.vehicles.find(({ code, mileage }) => code === vehicleCode && mileage)
    if (!vehicle) return null
    const reported = [
      ...world.refuels.map(({ vehicleId, totalKil }) => ({ vehicleId, mileage: totalKil })),
      ...world.repairs.map(({ vehicleId, mileageNum }) => ({ vehicleId, mileage: mileageNum })),
    ].filter(({ vehicleId }) => vehicleId === vehicle.id)
    // The highest reading wins, whichever source it is from: 1200 on the vehicle, 1250 at a
    // refuelling and 1180 at a repair give 1250. The vehicle itself is in the list, so it is never
    // empty.
    return { allMilage: Math.max(...[vehicle, ...reported].map(({ mileage }) => Number(mileage))) }
  },

  /** Staff can ask about the vehicles of their company, and drivers about all that they drive. */
  isBoundVehicle({ driverId }, call) {
    const { people, vehicles } = call.world
    const driver = people.find(person => person.driverId === driverId)
    // With an unknown driverId the driver is undefined, which equals no stored driverUserId, so
    // the answer is null.
    const vehicle = vehicles.find(
      vehicle => vehicle.driverUserId === driver?.userId && (call.user.type === '3' || inCompany(vehicle, call)),
    )
    return vehicle ? { vehicleId: vehicle.id, vehcileCode: vehicle.code } : null
  },
}
