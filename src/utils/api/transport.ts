import { form, json, type Nothing } from './operation'
import type { Named } from './system'

/** A driver or vehicle with the state of its certificate: 0 none, 1 passed, 2 under review, 3 refused. */
export interface Certified {
  id: string
  certificationState: number
}

/** A team with its vehicles, each with the driver who is bound to it. */
export interface VehicleTeam extends Named {
  /** 1 an own team, 2 an outsourced one. */
  relationType?: number | string
  vehicles?: TeamVehicle[]
}
export interface TeamVehicle {
  vehicleId: string
  vehicleCode?: string
  relationType?: number | string
  certificationState?: number | string
  driverCertificationState?: number | string
  defaultDriverId?: string
  defaultDriverName?: string
  defaultDriverMobile?: string
  driverUserId?: string
}

export const transport = {
  addBlack: form('/transport/blacklist/add'),
  blackByCar: form('/transport/blacklist/car'),
  deleteBlack: form('/transport/blacklist/delete'),
  blackDetail: form('/transport/blacklist/detail'),
  blackByDriver: form('/transport/blacklist/driver'),
  blackModify: form('/transport/blacklist/modify'),
  blacklistPage: form('/transport/blacklist/page'),
  relieveBlack: form('/transport/blacklist/relieve'),
  applyJoin: form('/transport/driver/apply/company/apply'),
  dealDriverJoin: form('/transport/driver/apply/company/deal'),
  deleteApplyByCompany: form('/transport/driver/apply/company/deleteByCompany'),
  deleteApplyByDriver: form('/transport/driver/apply/company/deleteByDriver'),
  myApplyJoin: form('/transport/driver/apply/company/my/apply/join'),
  driverJoinPage: form('/transport/driver/apply/company/page'),
  addCompanyDriver: form('/transport/driver/company/add'),
  deleteCompanyDriver: form('/transport/driver/company/delete'),
  companyDriverDetail: form<{ id: string }, Certified>('/transport/driver/company/detail'),
  companyDriverList: form('/transport/driver/company/list'),
  updateCompanyDriver: form('/transport/driver/company/modify'),
  companyDriver: form('/transport/driver/company/page'),
  driverDetail: form('/transport/driver/detail'),
  detailByMobile: form('/transport/driver/detailByMobile'),
  driverSelfInfo: form('/transport/driver/self/info'),
  driverSelfmodify: form('/transport/driver/self/modify'),
  addGpsMonitor: json('/transport/gps/monitor/add'),
  dealGpsMonitor: json('/transport/gps/monitor/deal'),
  deleteGpsMonitor: json('/transport/gps/monitor/delete'),
  gpsMonitorDetail: json('/transport/gps/monitor/detail'),
  gpsMonitorPage: json('/transport/gps/monitor/page'),
  updateGpsMonitor: json('/transport/gps/monitor/update'),
  platformVehiclePage: form('/transport/platform/vehicle/page'),
  punishmentConfirm: json('/transport/reward/punishment/confirm'),
  punishmentDetail: form('/transport/reward/punishment/get'),
  punishmentPage: json('/transport/reward/punishment/queryByPage'),
  addCompanyShip: form('/transport/ship/company/add'),
  deleteCompanyShip: form('/transport/ship/company/delete'),
  companyShipDetail: form('/transport/ship/company/detail'),
  existShipByVehiclCode: form('/transport/ship/company/existByVehiclCode'),
  findShipByAddressId: form('/transport/ship/company/findByAddressId'),
  modifyCompanyShip: form('/transport/ship/company/modify'),
  companyShipPage: form('/transport/ship/company/page'),
  addTransportTeam: form('/transport/team/add'),
  deleteTransportTeam: form('/transport/team/delete'),
  transportTeamDetail: form('/transport/team/detail'),
  getCompanyMotorcade: form('/transport/team/list'),
  transportTeamList: form('/transport/team/list'),
  updateTransportTeam: form('/transport/team/modify'),
  transportTeamPage: form('/transport/team/page'),
  addCompanyTrailer: form('/transport/trailer/company/add'),
  deleteCompanyTrailer: form('/transport/trailer/company/delete'),
  companyTrailerDetail: form('/transport/trailer/company/detail'),
  existByTrailerCode: form('/transport/trailer/company/existByVehiclCode'),
  companyTrailerList: form('/transport/trailer/company/list'),
  modifyCompanyTrailer: form('/transport/trailer/company/modify'),
  companyTrailerPage: form('/transport/trailer/company/page'),
  trailerDetailByCode: form('/transport/trailer/detailByCode'),
  myDefaultTrailer: form('/transport/trailer/myDefault'),
  addMyDefaultTrailer: form('/transport/trailer/myDefault/add'),
  deleteMyDefaultTrailer: form('/transport/trailer/myDefault/delete'),
  myDefaultTrailerDetail: form('/transport/trailer/myDefault/detail'),
  modifyMyDefaultTrailer: form('/transport/trailer/myDefault/modify'),
  addCompanyVehicle: form('/transport/vehicle/company/add'),
  companyAllVehicles: form('/transport/vehicle/company/allVehicle'),
  isBoundVehicle: form<{ driverId: string }, { id: string }>('/transport/vehicle/company/boundVehicle'),
  deleteCompanyVehicle: form('/transport/vehicle/company/delete'),
  companyVehicleDetail: form('/transport/vehicle/company/detail'),
  existByVehiclCode: form('/transport/vehicle/company/existByVehiclCode'),
  companyAllVehicle: form('/transport/vehicle/company/getCompanyVehicle'),
  updateCompanyVehicle: form('/transport/vehicle/company/modify'),
  defaultCar: form('/transport/vehicle/company/myDefault'),
  myDefaultCar: form.page<Nothing, Certified>('/transport/vehicle/company/myDefault'),
  addMyDefault: form('/transport/vehicle/company/myDefault/add'),
  deleteMyDefault: form('/transport/vehicle/company/myDefault/delete'),
  myDefaultDetail: form('/transport/vehicle/company/myDefault/detail'),
  updateMyDefault: form('/transport/vehicle/company/myDefault/modify'),
  companyVehicle: form('/transport/vehicle/company/page'),
  carPage: form('/transport/vehicle/company/page/bind'),
  companyVehicleTree: form.list<{ vehicleCode: string; isBindDriver: true }, VehicleTeam>(
    '/transport/vehicle/company/tree',
  ),
  detailByCode: form('/transport/vehicle/detailByCode'),
  getCarVexaSimpleInfo: form('/transport/vehicle/getCarVexaSimpleInfo'),
  locationCar: form('/transport/vehicle/location'),
  locationsCar: form('/transport/vehicle/locations'),
}
