import type { Vehicle, VehicleForm, VehicleRow } from '@/records/fleet/vehicle'
import type { Page, PageQuery } from '@/records/record'
import { api } from '@/utils/api'
import type { AppEvent } from '@/utils/events'

export type FleetQuery = PageQuery & { code: string; teamId?: string; relationType?: string }

/** The vehicles or the trailers of a company or of a driver. One set of screens serves all four. */
export interface Fleet {
  isTrailer: boolean
  /** The fleet is the driver's own. It needs no rights, and has no teams or default drivers. */
  isOwn: boolean
  page(query: FleetQuery, from?: typeof api): Promise<Page<VehicleRow>>
  detail(of: { id: string }, from?: typeof api): Promise<Vehicle | undefined>
  add(record: VehicleForm): Promise<unknown>
  change(record: VehicleForm): Promise<unknown>
  remove(of: { id: string }): Promise<unknown>
  /** Whether a plate exists in this fleet, or elsewhere on the platform; and below it, the record that it has there. */
  exists(of: { vehicleCode: string }): Promise<{ exist?: boolean; platformExist?: boolean } | undefined>
  known(of: { vehicleCode: string }): Promise<Vehicle | undefined>
  /** How long the toast stays after a vehicle was added. */
  addedFor: number
  /** The events after a vehicle was added, changed or removed. */
  added: AppEvent[]
  changed: AppEvent[]
  removed: AppEvent[]
  rights?: { add: string; change: string; remove: string }
}

const vehicles = { isTrailer: false, exists: api.existByVehiclCode, known: api.detailByCode }
const trailers = { isTrailer: true, exists: api.existByTrailerCode, known: api.trailerDetailByCode }

const company: Fleet[] = [
  {
    ...vehicles,
    isOwn: false,
    page: ({ teamId = '', code, pageNum, pageSize }, from = api) =>
      from.companyVehicle({ code, pageNum, pageSize, vehiclesMode: '1071000', teamId }),
    detail: (of, from = api) => from.companyVehicleDetail(of),
    add: api.addCompanyVehicle,
    change: api.updateCompanyVehicle,
    remove: api.deleteCompanyVehicle,
    addedFor: 1000,
    added: ['vehicleRefreshData', 'vehicleTeamRefreshData'],
    changed: ['vehicleDetailRefreshData', 'vehicleRefreshData', 'vehicleTeamRefreshData'],
    removed: ['vehicleTeamRefreshData'],
    rights: { add: 'F020502', change: 'F020503', remove: 'F020504' },
  },
  {
    ...trailers,
    isOwn: false,
    page: ({ code, pageNum, pageSize, relationType }, from = api) =>
      from.companyTrailerPage({ code, pageNum, pageSize, relationType }),
    detail: (of, from = api) => from.companyTrailerDetail(of),
    add: api.addCompanyTrailer,
    change: api.modifyCompanyTrailer,
    remove: api.deleteCompanyTrailer,
    addedFor: 1000,
    added: ['vehicleDetailRefreshData', 'vehicleRefreshData'],
    changed: ['vehicleDetailRefreshData', 'vehicleRefreshData'],
    removed: ['vehicleDetailRefreshData'],
    rights: { add: 'F020512', change: 'F020506', remove: 'F020507' },
  },
]

const own: Fleet[] = [
  {
    ...vehicles,
    isOwn: true,
    page: ({ code, pageNum, pageSize }, from = api) => from.myDefaultCar({ code, pageNum, pageSize }),
    detail: (of, from = api) => from.myDefaultDetail(of),
    add: api.addMyDefault,
    change: api.updateMyDefault,
    remove: api.deleteMyDefault,
    addedFor: 2000,
    added: ['vehicleRefreshData', 'getCertificationStatus', 'vehicleDriverRefreshData'],
    changed: ['vehicleDetailRefreshData', 'getCertificationStatus', 'vehicleDriverRefreshData'],
    removed: ['getCertificationStatus'],
  },
  {
    ...trailers,
    isOwn: true,
    page: ({ code, pageNum, pageSize, relationType }, from = api) =>
      from.myDefaultTrailer({ code, pageNum, pageSize, relationType }),
    detail: (of, from = api) => from.myDefaultTrailerDetail(of),
    add: api.addMyDefaultTrailer,
    change: api.modifyMyDefaultTrailer,
    remove: api.deleteMyDefaultTrailer,
    addedFor: 2000,
    added: ['vehicleRefreshData', 'vehicleDriverRefreshData'],
    changed: ['vehicleDetailRefreshData', 'vehicleDriverRefreshData'],
    removed: ['vehicleDetailRefreshData'],
  },
]

export const fleetOf = (isOwn: boolean, isTrailer: boolean) => (isOwn ? own : company)[isTrailer ? 1 : 0]
