import { type Named, toNamed, type Value } from '@/records/record'
import { shows, showsLines } from '@/utils/alike'
import { isFilled } from '@/utils/amounts'
import { same } from '@/utils/codes'
import { omit } from '@/utils/fields'
import { textOf } from '@/utils/format'
import {
  at,
  type Check,
  faultInParts,
  idNumber,
  required,
  rule,
  telphone,
  trailerVehicleCode,
  vehicleCode as plate,
} from '@/utils/validate'
import type { BackupVehicle, Plan, PlanForm, PlannedVehicle, PlanVehicle } from './plan'
import { isDock } from './site'

/** A company of a plan. The id is `null` if it isn't on the platform, and empty while none is chosen. */
interface Side {
  id: string | null
  name: string
}

/** A loading site, with its ships or platforms. */
interface Site extends Named {
  /** 1 for a dock, where a ship must be chosen. */
  type?: Value
  entrances?: Named[]
}

/** A pick-up plan in its form. */
export interface PlanDraft extends Pick<
  PlanForm,
  'type' | 'goodsId' | 'goodsNumber' | 'vehicleNumber' | 'planTime' | 'address' | 'contactWay' | 'remark' | 'vehicles'
> {
  goodsName: string
  /** The company with the warehouse, and below it the other company. */
  host: Side
  partner: Side
  site: Site
  entranceId: string
}

export const planTypes = [
  { value: 1, text: '提货' },
  { value: 2, text: '发货' },
  { value: 3, text: '收货' },
  { value: 4, text: '存货' },
] as const
type PlanType = PlanForm['type']

/** The category of a type: 1 the goods leave a warehouse, 2 they go into one. */
export const categoryOf = (type: PlanType) => (type < 3 ? 1 : 2)
/** Whether the warehouse belongs to the user's company. */
export const isHost = (type: PlanType) => type === 2 || type === 3

/** The side of the user's company in a plan of this type. */
export const ownSide = (type: PlanType) => (isHost(type) ? 'host' : 'partner')

export const emptyVehicle = (): PlannedVehicle => ({
  vehicleCode: '',
  trailerCode: '',
  vehicleId: '',
  checkIndate: '',
  driverIdcard: '',
  driverId: '',
  driverName: '',
  driverMobile: '',
  stowage: '',
})

export const newPlan = (own: Side): PlanDraft => ({
  type: 1,
  host: toNamed(),
  partner: own,
  site: toNamed(),
  entranceId: '',
  goodsId: '',
  goodsName: '',
  goodsNumber: '',
  vehicleNumber: '',
  planTime: '',
  address: '',
  contactWay: '',
  remark: '',
  vehicles: [emptyVehicle()],
})

const toPlanned = (vehicle: PlanVehicle): PlannedVehicle => ({
  vehicleCode: textOf(vehicle.vehicleCode),
  trailerCode: textOf(vehicle.trailerCode),
  vehicleId: textOf(vehicle.vehicleId),
  checkIndate: textOf(vehicle.checkIndate),
  driverIdcard: textOf(vehicle.driverIdcard),
  driverId: textOf(vehicle.driverId),
  driverName: textOf(vehicle.driverName),
  driverMobile: textOf(vehicle.driverPhone),
  stowage: textOf(vehicle.stowageNum),
})

/**
 * The form of a plan that is changed. A site with an entrance counts as a dock, and the entrances are its ships. Only
 * while these aren't known, the plan keeps a ship that may have left.
 */
export function planDraft(plan: Plan, entrances?: Named[]): PlanDraft {
  const pickup = { id: plan.pickupCompanyId || null, name: textOf(plan.pickupCompanyName) }
  const consignor = { id: plan.consignorCompanyId || null, name: textOf(plan.consignorCompanyName) }
  const type = (Number(plan.type) || (same(plan.category, 1) ? 1 : 3)) as PlanType
  const isOut = categoryOf(type) === 1
  const entrance = { id: textOf(plan.addressEntranceId), name: textOf(plan.addressEntranceName) }
  return {
    type,
    host: isOut ? pickup : consignor,
    partner: isOut ? consignor : pickup,
    site: {
      id: textOf(plan.addressId),
      name: textOf(plan.addressName),
      type: entrance.id ? 1 : undefined,
      entrances: entrances ?? (entrance.id ? [entrance] : []),
    },
    entranceId: entrance.id,
    goodsId: textOf(plan.goodsId),
    goodsName: textOf(plan.goodsName),
    goodsNumber: textOf(plan.goodsNumber),
    vehicleNumber: textOf(plan.vehicleNumber),
    planTime: textOf(plan.planTime),
    address: textOf(plan.address),
    contactWay: textOf(plan.contactWay),
    remark: textOf(plan.remark),
    vehicles: (plan.carrierInfo?.vehicles ?? []).map(toPlanned),
  }
}

/** The papers of a filed vehicle. */
export const filedPapers = (filed: Partial<BackupVehicle>) => ({
  vehicleCode: textOf(filed.vehicleCode),
  trailerCode: textOf(filed.trailerCode),
  checkIndate: textOf(filed.checkIndate),
})
/** The driver of a filed vehicle. */
export const filedDriver = (filed: Partial<BackupVehicle>) => ({
  driverIdcard: textOf(filed.driverIdcard),
  driverName: textOf(filed.driverName),
  driverMobile: textOf(filed.driverMobile),
})

const entranceOf = ({ site, entranceId }: PlanDraft) => site.entrances?.find(({ id }) => same(id, entranceId))

const companiesOf = ({ type, host, partner }: PlanDraft) =>
  categoryOf(type) === 1 ? { pickup: host, consignor: partner } : { pickup: partner, consignor: host }

/** The plan, as the form sends it. */
export function planForm(plan: PlanDraft): PlanForm {
  const { pickup, consignor } = companiesOf(plan)
  const entrance = entranceOf(plan)
  return {
    category: categoryOf(plan.type),
    type: plan.type,
    addressId: plan.site.id,
    addressName: plan.site.name,
    goodsId: plan.goodsId,
    goodsNumber: plan.goodsNumber,
    vehicleNumber: plan.vehicleNumber,
    pickupCompanyId: pickup.id,
    pickupCompanyName: pickup.name,
    consignorCompanyId: consignor.id,
    consignorCompanyName: consignor.name,
    contactWay: plan.contactWay,
    address: plan.address,
    planTime: plan.planTime,
    remark: plan.remark,
    addressEntranceId: entrance?.id ?? '',
    addressEntranceName: entrance?.name ?? '',
    vehicles: plan.vehicles.map(vehicle => omit(vehicle, 'filed')),
  }
}

/** Whether a plan is the one that this form has sent. */
export const isPlanOf = (plan: Plan, sent: PlanForm) =>
  shows(plan, sent, 'category', 'pickupCompanyName', 'consignorCompanyName', 'addressName', 'addressEntranceId') &&
  shows(plan, sent, 'goodsId', 'goodsNumber', 'vehicleNumber', 'planTime', 'address', 'contactWay', 'remark') &&
  showsLines(plan.carrierInfo?.vehicles, sent.vehicles, 'vehicleCode', 'trailerCode', 'driverName', 'driverIdcard')

const vehicleChecks = (number: number): Check<PlannedVehicle>[] => [
  at('车牌号', required('vehicleCode', `请输入车辆${number}的车牌号`)),
  at('司机姓名', required('driverName', `请输入车辆${number}的司机姓名`)),
  at('司机电话', required('driverMobile', `请输入车辆${number}的司机电话`)),
  at('司机身份证号', required('driverIdcard', `请输入车辆${number}的司机身份证号`)),
  at('司机身份证号', ({ driverIdcard }) => idNumber(driverIdcard) && `车辆${number}的司机身份证号输入有误`),
  at('车牌号', ({ vehicleCode }) => plate(vehicleCode) && `车辆${number}的车牌号输入有误`),
  at('挂车牌照', ({ trailerCode }) => !!trailerCode && trailerVehicleCode(trailerCode)),
  at('司机电话', ({ driverMobile }) => telphone()(driverMobile) && `车辆${number}的司机电话输入有误`),
]

/** The words of the form. They depend on whether the goods leave a warehouse. */
export const wordsOf = (type: PlanType) =>
  categoryOf(type) === 1
    ? { way: '出库', site: '发货仓库', place: '运达地点', host: '发货单位', partner: '收货单位' }
    : { way: '入库', site: '收货仓库', place: '发货地点', host: '收货单位', partner: '发货单位' }

const wayOf = ({ type }: PlanDraft) => wordsOf(type).way
const countLabel = (plan: PlanDraft) => `${wayOf(plan)}车数`

export const planChecks: Check<PlanDraft>[] = [
  at('发货单位', plan => companiesOf(plan).pickup.id === '' && '请选择发货单位'),
  at(
    plan => wordsOf(plan.type).site,
    plan => !plan.site.id && `请选择${wordsOf(plan.type).site}`,
  ),
  at('选择船舶', plan => isDock(plan.site) && !entranceOf(plan) && '请选择船舶'),
  at('收货单位', plan => companiesOf(plan).consignor.id === '' && '请选择收货单位'),
  at(
    plan => `计划${wayOf(plan)}时间`,
    plan => !plan.planTime && `请选择计划${wayOf(plan)}时间`,
  ),
  at('货物名称', required('goodsId', '请选择货物')),
  at(
    plan => `${wayOf(plan)}数量`,
    plan => !isFilled(plan.goodsNumber) && `请输入${wayOf(plan)}数量`,
  ),
  at(countLabel, plan => !isFilled(plan.vehicleNumber) && `请输入${countLabel(plan)}`),
  at(countLabel, plan => Number(plan.vehicleNumber) !== plan.vehicles.length && `车辆总数与${countLabel(plan)}不一致`),
  rule(({ vehicles }) => faultInParts(vehicles, vehicleChecks), 3000),
]
