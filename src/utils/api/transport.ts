/*
 * Ties the back-end's operations for the fleet to their paths under /transport: drivers and their
 * applications to join, vehicles, trailers, ships, teams, bans, alarms, rewards and punishments. A
 * call is typed by what it sends and, where given, by what it gets back; for lists and pages that
 * second type is a single row. table.ts spreads this object after system and account and before
 * goods and the rest. A name used here thus wins over the same name in the first two, and loses to
 * one in a later object.
 */
import type { JoinAnswer, JoinRequest } from '@/records/company/joinRequest'
import type { Ban, BanForm } from '@/records/fleet/ban'
import type { Driver, DriverForm, DriverRow, OwnDriver } from '@/records/fleet/driver'
import type { Ship, ShipForm } from '@/records/fleet/ship'
import type { Team, TeamForm, TeamRow, TeamTotals, VehicleTeam } from '@/records/fleet/team'
import type {
  BoundVehicle,
  ByPlate,
  OwnVehicle,
  PlateCheck,
  Vehicle,
  VehicleForm,
  VehicleRow,
} from '@/records/fleet/vehicle'
import type { VehicleLocation } from '@/records/freight/track'
import type { ById, TreeEntry } from '@/records/record'
import type { AlarmForm, AlarmHandling, GpsMonitor } from '@/records/safety/gpsMonitor'
import type { RewardPunishment, RewardQuery } from '@/records/safety/rewardPunishment'
import { form, json, type Nothing } from './operation'

/**
 * Some names are easily confused. companyAllVehicles and companyAllVehicle differ by one letter
 * but call different paths with different arguments. defaultCar and myDefaultCar share one path,
 * and so do getCompanyMotorcade and transportTeamList, so a changed path concerns both names.
 * Deleting takes a single id, except for deleteGpsMonitor, which takes a list of ids. The alarm
 * operations use json, but punishmentDetail uses form beside two json neighbours. The mileage of
 * getCarVexaSimpleInfo can be missing: look for that before using countOf, which would turn it
 * into 0 kilometres.
 */
export const transport = {
  addBlack: form<BanForm>('/transport/blacklist/add'),
  blackByCar: form.list<ById, Ban>('/transport/blacklist/car'),
  deleteBlack: form<ById>('/transport/blacklist/delete'),
  blackDetail: form<ById, Ban>('/transport/blacklist/detail'),
  blackByDriver: form.list<ById, Ban>('/transport/blacklist/driver'),
  blackModify: form<BanForm>('/transport/blacklist/modify'),
  blacklistPage: form.page<{ key: string; status: 1 | 2 }, Ban>('/transport/blacklist/page'),
  relieveBlack: form<ById>('/transport/blacklist/relieve'),
  applyJoin: form<{ companyId: string; relationType: string }>('/transport/driver/apply/company/apply'),
  dealDriverJoin: form<JoinAnswer>('/transport/driver/apply/company/deal'),
  deleteApplyByCompany: form<ById>('/transport/driver/apply/company/deleteByCompany'),
  deleteApplyByDriver: form<ById>('/transport/driver/apply/company/deleteByDriver'),
  myApplyJoin: form.page<Nothing, JoinRequest>('/transport/driver/apply/company/my/apply/join'),
  driverJoinPage: form.page<{ status: number }, JoinRequest>('/transport/driver/apply/company/page'),
  addCompanyDriver: form<DriverForm>('/transport/driver/company/add'),
  deleteCompanyDriver: form<ById>('/transport/driver/company/delete'),
  companyDriverDetail: form<ById, Driver>('/transport/driver/company/detail'),
  companyDriverList: form.list<{ key: string; relationType: string }, DriverRow>('/transport/driver/company/list'),
  updateCompanyDriver: form<DriverForm>('/transport/driver/company/modify'),
  companyDriver: form.page<{ key?: string; teamId?: string; relationType?: 1 }, DriverRow>(
    '/transport/driver/company/page',
  ),
  driverDetail: form<ById, Driver>('/transport/driver/detail'),
  detailByMobile: form<{ mobile: string }, Driver>('/transport/driver/detailByMobile'),
  driverSelfInfo: form<ById, OwnDriver>('/transport/driver/self/info'),
  driverSelfmodify: form<DriverForm>('/transport/driver/self/modify'),
  addGpsMonitor: json<AlarmForm>('/transport/gps/monitor/add'),
  dealGpsMonitor: json<AlarmHandling>('/transport/gps/monitor/deal'),
  deleteGpsMonitor: json<{ ids: string[] }>('/transport/gps/monitor/delete'),
  gpsMonitorDetail: json<ById, GpsMonitor>('/transport/gps/monitor/detail'),
  /** The alarms from one day to another, both included. The last day can be empty. */
  gpsMonitorPage: json.page<{ alarmStartTime: string; alarmEndTime: string }, GpsMonitor>(
    '/transport/gps/monitor/page',
  ),
  updateGpsMonitor: json<AlarmForm>('/transport/gps/monitor/update'),
  platformVehiclePage: form('/transport/platform/vehicle/page'),
  punishmentConfirm: json<{ id: string; signUrl: string }>('/transport/reward/punishment/confirm'),
  punishmentDetail: form<ById, RewardPunishment>('/transport/reward/punishment/get'),
  punishmentPage: json.page<RewardQuery, RewardPunishment>('/transport/reward/punishment/queryByPage'),
  addCompanyShip: form<ShipForm>('/transport/ship/company/add'),
  deleteCompanyShip: form<ById>('/transport/ship/company/delete'),
  companyShipDetail: form<ById, Ship>('/transport/ship/company/detail'),
  existShipByVehiclCode: form('/transport/ship/company/existByVehiclCode'),
  findShipByAddressId: form('/transport/ship/company/findByAddressId'),
  modifyCompanyShip: form<ShipForm>('/transport/ship/company/modify'),
  companyShipPage: form.page<{ code: string }, Ship>('/transport/ship/company/page'),
  addTransportTeam: form<TeamForm>('/transport/team/add'),
  deleteTransportTeam: form<ById>('/transport/team/delete'),
  transportTeamDetail: form<ById, Team>('/transport/team/detail'),
  getCompanyMotorcade: form('/transport/team/list'),
  transportTeamList: form.list<{ relationType: string }, TreeEntry>('/transport/team/list'),
  updateTransportTeam: form<TeamForm>('/transport/team/modify'),
  transportTeamPage: form.page<{ relationType?: string; name?: string }, TeamRow, TeamTotals>('/transport/team/page'),
  addCompanyTrailer: form<VehicleForm>('/transport/trailer/company/add'),
  deleteCompanyTrailer: form<ById>('/transport/trailer/company/delete'),
  companyTrailerDetail: form<ById, Vehicle>('/transport/trailer/company/detail'),
  existByTrailerCode: form<ByPlate, PlateCheck>('/transport/trailer/company/existByVehiclCode'),
  companyTrailerList: form('/transport/trailer/company/list'),
  modifyCompanyTrailer: form<VehicleForm>('/transport/trailer/company/modify'),
  companyTrailerPage: form.page<{ code: string; relationType?: string }, VehicleRow>('/transport/trailer/company/page'),
  trailerDetailByCode: form<ByPlate, Vehicle>('/transport/trailer/detailByCode'),
  myDefaultTrailer: form.page<{ code: string; relationType?: string }, VehicleRow>('/transport/trailer/myDefault'),
  addMyDefaultTrailer: form<VehicleForm>('/transport/trailer/myDefault/add'),
  deleteMyDefaultTrailer: form<ById>('/transport/trailer/myDefault/delete'),
  myDefaultTrailerDetail: form<ById, Vehicle>('/transport/trailer/myDefault/detail'),
  modifyMyDefaultTrailer: form<VehicleForm>('/transport/trailer/myDefault/modify'),
  addCompanyVehicle: form<VehicleForm>('/transport/vehicle/company/add'),
  /** The company's own vehicles and trailers, or only those that one driver drives. */
  companyAllVehicles: form.list<{ relationType: 1; vehicleCode?: string; driverId?: string }, OwnVehicle>(
    '/transport/vehicle/company/allVehicle',
  ),
  isBoundVehicle: form<{ driverId: string }, BoundVehicle>('/transport/vehicle/company/boundVehicle'),
  deleteCompanyVehicle: form<ById>('/transport/vehicle/company/delete'),
  companyVehicleDetail: form<ById, Vehicle>('/transport/vehicle/company/detail'),
  existByVehiclCode: form<ByPlate, PlateCheck>('/transport/vehicle/company/existByVehiclCode'),
  companyAllVehicle: form.list<{ driverId: string }, OwnVehicle>('/transport/vehicle/company/getCompanyVehicle'),
  updateCompanyVehicle: form<VehicleForm>('/transport/vehicle/company/modify'),
  defaultCar: form.page<Nothing, VehicleRow>('/transport/vehicle/company/myDefault'),
  myDefaultCar: form.page<{ code?: string }, VehicleRow>('/transport/vehicle/company/myDefault'),
  addMyDefault: form<VehicleForm>('/transport/vehicle/company/myDefault/add'),
  deleteMyDefault: form<ById>('/transport/vehicle/company/myDefault/delete'),
  myDefaultDetail: form<ById, Vehicle>('/transport/vehicle/company/myDefault/detail'),
  updateMyDefault: form<VehicleForm>('/transport/vehicle/company/myDefault/modify'),
  companyVehicle: form.page<{ code?: string; vehiclesMode?: '1071000'; teamId?: string; relationType?: 1 }, VehicleRow>(
    '/transport/vehicle/company/page',
  ),
  carPage: form.page<Nothing, VehicleRow>('/transport/vehicle/company/page/bind'),
  companyVehicleTree: form.list<{ vehicleCode: string; isBindDriver: true }, VehicleTeam>(
    '/transport/vehicle/company/tree',
  ),
  detailByCode: form<ByPlate, Vehicle>('/transport/vehicle/detailByCode'),
  /** The vehicle's total mileage in kilometres, if its device reports it. */
  getCarVexaSimpleInfo: form<ByPlate, { allMilage?: number | string }>('/transport/vehicle/getCarVexaSimpleInfo'),
  locationCar: form<ById, VehicleLocation>('/transport/vehicle/location'),
  locationsCar: form('/transport/vehicle/locations'),
}
