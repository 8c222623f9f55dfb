import { holds, offered } from '@/records/actions'
import type { Value } from '@/records/record'
import type { User } from '@/records/user'
import { countOf, same } from '@/utils/codes'

/** The filters of the pick-up plans; empty text for all. */
export interface PlanFilter {
  status: string
  /** 1 出库, 2 入库. */
  category: string
  categoryName: string
  addressId: string
  addressName: string
  addressCompanyName: string
  pickupCompanyName: string
  consignorCompanyName: string
  goodsId: string
  createTimeType: string
  planStartTime: string
  planEndTime: string
}

/** The numbers of plans that wait for the user's company, and of those that wait for others. */
export interface PlanCounts {
  waitNums?: Value
  pendingNums?: Value
}

/** A vehicle in the notice of a plan. */
export interface NoticeVehicle {
  driverId?: string
  vehicleId?: string
  number?: Value
  id?: string
  teamId?: string
  vehicleCode?: string
}

export interface NoticePlan {
  goodsId: string
  pickupAddressId: string
  addressEntranceId: string
  pickupGoodsNumber: string
  pickupGoodsTime: string
  pickupGoodsVehicleNumber: string
  /** Left out if there are none, as an empty list would be sent as an empty field. */
  vehicles?: NoticeVehicle[]
}

/** A vehicle in the form of a plan. */
export interface PlannedVehicle {
  /** The id of the filed vehicle, if the screen for several vehicles has added it. */
  id?: string
  vehicleCode: string
  trailerCode: string
  vehicleId: string
  /** The end of the annual inspection. */
  checkIndate: string
  driverIdcard: string
  driverId: string
  driverName: string
  driverMobile: string
  stowage: string
  /** What the filed vehicle has filled in. It isn't sent. */
  filed?: Partial<PlannedVehicle>
}

/** A pick-up plan, as its form sends it. */
export interface PlanForm {
  /** 1 出库, 2 入库. */
  category: 1 | 2
  /** 1 提货 and 2 发货 leave a warehouse, 3 收货 and 4 存货 go into one. */
  type: 1 | 2 | 3 | 4
  addressId: string
  addressName: string
  goodsId: string
  goodsNumber: string
  vehicleNumber: string
  /** `null` for a partner that isn't on the platform. */
  pickupCompanyId: string | null
  pickupCompanyName: string
  consignorCompanyId: string | null
  consignorCompanyName: string
  contactWay: string
  address: string
  planTime: string
  remark: string
  addressEntranceId: string
  addressEntranceName: string
  vehicles: PlannedVehicle[]
  /** Missing for a new plan. */
  id?: string
}

/** A pick-up plan in a list. */
export interface PlanRow {
  id: string
  category?: Value
  /** 0 待受理, 1 受理中, 2 已受理, 3 已取消, 4 已完成. */
  status: Value
  consignorCompanyName?: string
  pickupCompanyName?: string
  goodsName?: string
  addressName?: string
  /** The planned tonnes, the weighed tonnes, and the same for the vehicles. */
  goodsNumber?: Value
  finishGoodsNumber?: Value
  vehicleNumber?: Value
  finishVehicleNumber?: Value
  planTime?: string
}

export const planStates: Record<string, { word: string; color: string }> = {
  0: { word: '待受理', color: '#666' },
  1: { word: '受理中', color: '#f5a46e' },
  2: { word: '已受理', color: '#3481ed' },
  3: { word: '已取消', color: '#ee3f3f' },
  4: { word: '已完成', color: '#f5a46e' },
}

/** Whether the goods leave the warehouse. Most words about a plan depend on this. */
export const isOutbound = ({ category }: Pick<PlanRow, 'category'>) => same(category, 1)

/** A vehicle in the detail of a plan, with the weights from the site. */
export interface PlanVehicle {
  id: string
  vehicleCode?: string
  trailerCode?: string
  vehicleId?: string
  checkIndate?: string
  driverId?: string
  driverIdcard?: string
  driverName?: string
  /** The mobile number of the driver. Either field can hold it. */
  driverPhone?: string
  phone?: string
  stowageNum?: Value
  /** The number of trips that the vehicle makes. */
  number?: Value
  /** 0 待过磅, 1 过磅中, 2 已过磅, 3 loaded, with its weights. */
  status?: Value
  tare?: Value
  rough?: Value
  suttle?: Value
  fileUrl?: string
  previewUrl?: string
  securityCheckId?: string
  teamId?: string
  havaLoaded?: Value
  isSelfCompany?: Value
  carBlacklist?: unknown
  driverBlacklist?: unknown
}

/** The word and the colour for a vehicle at the weighbridge. A loaded vehicle shows its weights instead. */
export const planVehicleStates: Record<string, { word: string; color: string }> = {
  0: { word: '待过磅', color: '#f5b00c' },
  1: { word: '过磅中', color: '#06c4d1' },
  2: { word: '已过磅', color: '#3481ed' },
}

/** A vehicle of a plan, to choose for its notice. */
export interface PlanVehicleRow {
  id: string
  vehicleCode?: string
  vehicleID?: string
  driverID?: string
  teamId?: string
  /** The number of trips that the vehicle makes. */
  num?: Value
}

/** The fault in the vehicles of a notice. Their number must match the plan, unless the plan is changed. */
export function noticeFault(vehicles: PlanVehicleRow[], planned: Value | undefined, isChange: boolean) {
  if (!vehicles.length) return '请选择通知对象'
  const odd = vehicles.findIndex(({ vehicleID, driverID }) => !vehicleID || !driverID)
  const counted = odd < 0 ? vehicles : vehicles.slice(0, odd + 1)
  const trips = counted.reduce((sum, { num }) => sum + countOf(num), 0)
  if (!isChange && countOf(planned) !== trips) return '提交的车辆数与需求数不一致'
  return odd >= 0 && (vehicles[odd].vehicleID ? '请选择司机' : '请选择车辆')
}

/** A step in the handling of a pick-up plan. */
export interface ProcessStep {
  id: Value
  content: string
  isDeal: boolean
  createTime?: string
  companyName?: string
  createName?: string
}

export interface PlanDocument {
  fileUrl?: string
  eqbSignFlowId?: string
  eqbSignLinkUrl?: string
}

/** A pick-up plan with the whole record. */
export interface Plan extends PlanRow {
  type?: Value
  /** The company that has filed it, and the order from which it was made. */
  companyId?: string
  orderId?: string
  consignorName?: string
  consignorCompanyId?: string
  pickupCompanyId?: string
  addressId?: string
  addressEntranceId?: string
  addressEntranceName?: string
  addressLinkman?: string
  addressLinkMobile?: string
  goodsId?: string
  specifications?: string
  address?: string
  contactWay?: string
  remark?: string
  /** 1 if the plan has changes to look at. */
  change?: Value
  /** 1 if it is the turn of the user's company. */
  unitStatus?: Value
  /** The role of the user's company. 3 is the last company that has to agree. */
  planUserType?: Value
  isEqblaunch?: boolean
  eqbSignLinkUrl?: string
  flows?: ProcessStep[]
  pdfurls?: PlanDocument[]
  carrierInfo?: { vehicles?: PlanVehicle[] }
}

type Viewer = Pick<User, 'companyId' | 'permCodes'>

/** Whether the user's company can change the plan by itself: it has filed the plan, and there is no order. */
export const isOwnPlan = ({ companyId, orderId }: Plan, user?: Viewer) => !orderId && same(companyId, user?.companyId)

export type PlanAction = '计划确认' | '发起签署' | '修改' | '删除'

/** The actions of a plan for this user. */
export function planActions(plan: Plan, user?: Viewer): PlanAction[] {
  const is = (...states: number[]) => states.some(state => same(state, plan.status))
  const own = isOwnPlan(plan, user)
  const launched = same(plan.isEqblaunch, true) || same(plan.isEqblaunch, 1)
  return offered({
    计划确认: launched && same(plan.unitStatus, 1) && holds(user, 'F030502'),
    发起签署: !launched && !same(plan.planUserType, 3),
    修改: own && !is(3, 4) && holds(user, 'F030506'),
    删除: own && !is(4) && holds(user, 'F030507'),
  })
}

/** The steps of a plan. While it is the user's turn, there is one more, to name the next company that has to agree. */
export function planSteps(plan: Plan, nextUnit?: string): ProcessStep[] {
  const { flows = [], status, unitStatus, planUserType } = plan
  const open = same(unitStatus, 1) && !same(status, 3) && !same(status, 4) && !same(planUserType, 3)
  if (!flows.length || !open) return flows
  const added = { id: 2, content: '新增计划确认单位', isDeal: false, companyName: nextUnit }
  return [...flows.slice(0, -1), added, ...flows.slice(-1)]
}

/** A vehicle that was filed for pick-up plans. */
export interface BackupVehicle {
  id: string
  vehicleCode: string
  trailerCode?: string
  driverName?: string
  driverMobile?: string
  driverIdcard?: string
  defaultDriverId?: string
  checkIndate?: string
  /** 1 手动备案, 2 提货计划添加, 3 司机备案. */
  backupWay?: Value
  createTime?: string
}

/** Changes of a plan or an order that were made at the same time. */
export interface ChangeGroup {
  createTime?: string
  content?: { createName?: string; before?: string; after?: string }[]
}
export interface Changes {
  bases?: ChangeGroup[]
  /** The changes of the vehicles. */
  vehciles?: ChangeGroup[]
}
