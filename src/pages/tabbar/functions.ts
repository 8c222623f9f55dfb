/*
 * Describes each function once, in `functions`, and builds from it the lists that each role gets
 * on the home tab and in the groups of the workbench. `list` picks entries by id, gives them their
 * id as a string and lays the changes of that role or tab over them. The base entries open what
 * the workbench needs; home lists that need another screen replace `open`. All lists are made
 * once, when the module loads, so whatever depends on the user has to be read inside an `open`
 * function.
 */
import { open } from '@/phone/stack'
import { pictures } from '@/utils/images'
import { session } from '@/utils/session'
import { openOwnQueue } from './ownQueue'

/** A function on the home tab or the workbench. */
export interface FunctionItem {
  /**
   * The key of the entry in `functions`, as a string: '116', not 116.
   */
  id: FunctionId
  title: string
  img: string
  /**
   * Runs at the tap. For 142 it returns a promise, as the queue record is read first, so a caller
   * that wants to catch its failure has to await it.
   */
  open: () => unknown
  /** The right that it needs, if it needs one. */
  permissionCode?: string
}

/**
 * Items stand in the order in which their ids were passed to `list`.
 */
export interface WorkbenchGroup {
  title: string
  list: FunctionItem[]
}

/**
 * Makes an entry without its id, which `list` adds from the key. `picture` must be a key of
 * `pictures`, so a misspelt name fails the type check. Without a fourth argument `permissionCode`
 * is `undefined`, which means that no right is needed.
 */
const item = (title: string, picture: keyof typeof pictures, open: () => unknown, permissionCode?: string) => ({
  title,
  img: pictures[picture],
  open,
  permissionCode,
})

/**
 * Reads the company at the tap. Were the parameters built outside the function, they would keep
 * the company of the session as it was when the module loaded.
 */
const openDuty = () =>
  open('reservationQueue/pages/selectLocation/index', { type: 'duty', companyId: session.userDe?.companyId })

/**
 * Left without a type annotation so that its keys stay literal: `Id` and `FunctionId` derive from
 * them, and `list` accepts no other number. A new function starts here, and then appears only
 * where its id is put into a list.
 */
const functions = {
  100: item('查看订单', 'orders', () => open('pageA/pages/order/orderList/index'), 'F030201'),
  102: item('查看运单', 'waybills', () => open('pageA/pages/transport/transportList'), 'F030301'),
  103: item('采购订单', 'purchases', () => open('platform/pages/purchaseOrder/index'), 'F12020201'),
  104: item('采购入库', 'purchaseReceipts', () => open('platform/pages/purchaseReceipt/index'), 'F12020301'),
  105: item('撬装加油', 'stationRefuels', () => open('platform/pages/skidMounted/index'), 'F12020401'),
  106: item('站点油价', 'stationPrices', () => open('platform/pages/siteOilPrice/index'), 'F120302'),
  109: item('查看货源', 'supplies', () => open('pageA/pages/supplygoods/supplygoodsList'), 'F030101'),
  110: item('用户油价', 'userPrices', () => open('platform/pages/userOilPrice/index'), 'F120303'),
  111: item('调价申请', 'priceChanges', () => open('platform/pages/priceApplication/index'), 'F12030401'),
  114: item('车队管理', 'vehicleTeams', () => open('pageA/pages/vehicleTeam/vehicleTeamList/index'), 'F020301'),
  116: item('我的运单', 'ownWaybills', () => open('pageA/pages/transport/transportList', { dispatchStatus: '2' })),
  117: item('发布货源', 'newSupply', () => open('pageA/pages/releaseSource/index'), 'F030102'),
  118: item('物流下单', 'newOrder', () => open('pageA/pages/quickOrder/index'), 'F030202'),
  119: item('充值申请', 'recharges', () => open('pageA/pages/rechargeApplication/index'), 'F07010301'),
  120: item('费用报销', 'newClaim', () => open('pageA/pages/pressToReport/index'), 'F101102'),
  122: item('轮胎更换', 'tyreChanges', () => open('reservationQueue/pages/tireManagement/index'), 'F080901'),
  123: item('油卡管理', 'fuelCards', () => open('pageA/pages/oilCardManagement/index'), 'F07010201'),
  124: item('安全检查', 'queue', () => open('reservationQueue/pages/queue_management/index'), 'F03060401'),
  126: item('公告管理', 'notices', () => open('pageA/pages/notice/noticeList')),
  134: item('发货地点', 'sites', () => open('reservationQueue/pages/address_management/index'), 'F020601'),
  136: item('黑名单管理', 'blacklist', () => open('reservationQueue/pages/vehicle_blacklist/index'), 'F030801'),
  141: item('提货计划', 'plans', () => open('reservationQueue/pages/delivery_plan/index'), 'F030501'),
  142: item('我要排队', 'queue', openOwnQueue),
  147: item('队列设置', 'queueSettings', () => open('reservationQueue/pages/queue_settings/index'), 'F03060101'),
  149: item('船舶管理', 'ships', () => open('reservationQueue/pages/shipManager/index'), 'F020508'),
  151: item('磅房值守', 'weighbridge', openDuty, 'F03060305'),
  152: item('伙伴与客户', 'partners', () => open('reservationQueue/pages/object_list/index'), 'F020201'),
  153: item('预约排队', 'bookings', () => open('reservationQueue/pages/appointmentQueuing/index'), 'F03060201'),
  154: item('维保管理', 'repairs', () => open('pageA/pages/maintenanceManagement/index'), 'F080701'),
  155: item('轮胎管理', 'tyres', () => open('reservationQueue/pages/driver_tireManagement/index'), 'F080801'),
  156: item('报账管理', 'claims', () => open('pageA/pages/pressToReportRecord/index'), 'F101101'),
  157: item('加油管理', 'refuels', () => open('pageA/pages/oilingRecord/index'), 'F070201'),
  158: item('司机申请', 'driverRequests', () => open('reservationQueue/pages/driverJoinManager/index'), 'F02040201'),
  159: item('员工管理', 'staff', () => open('reservationQueue/pages/employee_management/employeeList'), 'F02010201'),
  160: item('回单管理', 'receipts', () => open('reservationQueue/pages/receipt_management/index'), 'F030701'),
  161: item('业务统计', 'statistics', () => open('reservationQueue/pages/business_statistics/index')),
  163: item('管理制度', 'safetyRules', () => open('safetyManagement/pages/managementSystem/index'), 'F11010201'),
  164: item('安全通报', 'safetyNotices', () => open('safetyManagement/pages/safetyNotification/index'), 'F11020101'),
  165: item('GPS监控', 'gpsAlarms', () => open('safetyManagement/pages/gpsMonitoring/index'), 'F11040201'),
  166: item('安全动态', 'safetyNews', () => open('safetyManagement/pages/securityDynamics/index'), 'F11040301'),
  167: item('应急值班表', 'dutyRosters', () => open('safetyManagement/pages/emergencyDutyForm/index'), 'F11040401'),
  168: item('日检查', 'dailyChecks', () => open('safetyManagement/pages/dailyInspection/index'), 'F11050201'),
  169: item('隐患排查', 'hazards', () => open('safetyManagement/pages/hazardInvestigation/index'), 'F11050301'),
  170: item('奖惩记录', 'rewards', () => open('safetyManagement/pages/rewardsPunishment/index'), 'F090901'),
  171: item('劳保用品', 'protectiveGoods', () => open('safetyManagement/pages/labourProtection/index'), 'F11060305'),
  172: item('文件签确', 'papersToSign', () => open('safetyManagement/pages/fileConfirmation/index'), 'F1108'),
  173: item('考试', 'exams', () => open('safetyManagement/pages/examination/index'), 'F1107'),
}

/**
 * The literal numbers 100, 102 and so on, as they are written in the lists.
 */
type Id = keyof typeof functions
/**
 * The same ids as string literals, '100' for 100, which is the form that items carry.
 */
export type FunctionId = `${Id}`
/**
 * For each id, just the fields that differ; the others keep their base value.
 */
type Changes = Partial<Record<Id, Partial<FunctionItem>>>

/**
 * Spreads the changes last, so they win over the base. For the driver's home tab, 116 keeps its
 * title and picture but gets an `open` without `dispatchStatus`. Spreading an absent change adds
 * nothing. Each call makes new items, so a change in one list never reaches another or the base.
 * Nothing is filtered by `permissionCode` here: an item is in the list whether or not the user has
 * the right.
 */
const list = (ids: Id[], changes: Changes = {}): FunctionItem[] =>
  ids.map(id => ({ id: `${id}` as const, ...functions[id], ...changes[id] }))

/* The functions on the home tab, by role. Two of them open other screens there than on the workbench. */

export const driver = list([142, 116, 120], { 116: { open: () => open('pageA/pages/transport/transportList') } })
export const carrier = list([117, 118, 100, 102, 152])
export const shipper = list([141, 152, 100, 102, 117])
/**
 * With this change 153 opens the same screen as 124, but the two keep their own titles and rights:
 * F03060201 for 153, F03060401 for 124.
 */
export const pickshipper = list([141, 134, 147, 124, 153, 126, 152, 100, 102], {
  153: { open: () => open('reservationQueue/pages/queue_management/index') },
})
export const platform = list([103, 104, 105, 111])

/* The groups of the workbench, by role. */

export const driverWorkbench: WorkbenchGroup[] = [
  { title: '基础资料', list: list([142, 126], { 126: { title: '公告通知' } }) },
  { title: '业务管理', list: list([116, 157, 154, 122, 155, 161]) },
  { title: '财务管理', list: list([120, 156]) },
  { title: '安全管理', list: list([163, 164, 165, 166, 167, 168, 169, 170, 171, 172, 173]) },
]

/**
 * 161 needs no right in its base entry, and so none for drivers; the change below makes it need
 * F035001 for this role.
 */
export const carrierWorkbench: WorkbenchGroup[] = [
  { title: '基础资料', list: list([159, 126, 152, 114, 149, 158, 136]) },
  {
    title: '业务管理',
    list: list([141, 134, 147, 124, 153, 151, 117, 109, 118, 100, 102, 160, 161], {
      161: { permissionCode: 'F035001' },
    }),
  },
  { title: '财务管理', list: list([120, 156]) },
  { title: '加油/维保', list: list([123, 119, 157, 154, 122, 155]) },
  { title: '安全管理', list: list([163, 164, 165, 166, 167, 168, 169, 170, 171, 172, 173]) },
]

/**
 * Differs from the carrier's in more than grouping: 158 and the safety group are left out, and 118
 * has another title. 161 needs F035001 here too, and as changes belong to one call of `list`, it
 * has to be said again.
 */
export const shipperWorkbench: WorkbenchGroup[] = [
  { title: '基础资料', list: list([159, 126, 152, 114, 149, 136]) },
  { title: '提货管理', list: list([134, 147, 141, 153, 124, 151]) },
  {
    title: '业务管理',
    list: list([117, 109, 118, 100, 102, 160, 161], { 118: { title: '快捷下单' }, 161: { permissionCode: 'F035001' } }),
  },
  { title: '财务管理', list: list([120, 156]) },
  { title: '加油/维保', list: list([123, 119, 157, 154, 122, 155]) },
]

/**
 * Holds the four functions of the platform's home tab, and beyond them 106, 110 and 126.
 */
export const platformWorkbench: WorkbenchGroup[] = [
  { title: '基础资料', list: list([126]) },
  { title: '加油管理', list: list([103, 104, 105, 106, 110, 111]) },
]
