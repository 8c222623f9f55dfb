import { pictures } from '@/utils/images'

/** A function on the home tab or the workbench. Its id says which screen it opens. */
export interface FunctionItem {
  id: FunctionId
  title: string
  img: string
  /** The right that it needs, if it needs one. */
  permissionCode?: string
}

export interface WorkbenchGroup {
  title: string
  list: FunctionItem[]
}

const item = (title: string, img: string, permissionCode?: string) => ({ title, img, permissionCode })

const functions = {
  100: item('查看订单', pictures.orders, 'F030201'),
  102: item('查看运单', pictures.waybills, 'F030301'),
  103: item('采购订单', pictures.purchases, 'F12020201'),
  104: item('采购入库', pictures.purchaseReceipts, 'F12020301'),
  105: item('撬装加油', pictures.stationRefuels, 'F12020401'),
  106: item('站点油价', pictures.stationPrices, 'F120302'),
  109: item('查看货源', pictures.supplies, 'F030101'),
  110: item('用户油价', pictures.userPrices, 'F120303'),
  111: item('调价申请', pictures.priceChanges, 'F12030401'),
  114: item('车队管理', pictures.vehicleTeams, 'F020301'),
  116: item('我的运单', pictures.ownWaybills),
  117: item('发布货源', pictures.newSupply, 'F030102'),
  118: item('物流下单', pictures.newOrder, 'F030202'),
  119: item('充值申请', pictures.recharges, 'F07010301'),
  120: item('费用报销', pictures.newClaim, 'F101102'),
  122: item('轮胎更换', pictures.tyreChanges, 'F080901'),
  123: item('油卡管理', pictures.fuelCards, 'F07010201'),
  124: item('安全检查', pictures.queue, 'F03060401'),
  126: item('公告管理', pictures.notices),
  134: item('发货地点', pictures.sites, 'F020601'),
  136: item('黑名单管理', pictures.blacklist, 'F030801'),
  141: item('提货计划', pictures.plans, 'F030501'),
  142: item('我要排队', pictures.queue),
  147: item('队列设置', pictures.queueSettings, 'F03060101'),
  149: item('船舶管理', pictures.ships, 'F020508'),
  151: item('磅房值守', pictures.weighbridge, 'F03060305'),
  152: item('伙伴与客户', pictures.partners, 'F020201'),
  153: item('预约排队', pictures.bookings, 'F03060201'),
  154: item('维保管理', pictures.repairs, 'F080701'),
  155: item('轮胎管理', pictures.tyres, 'F080801'),
  156: item('报账管理', pictures.claims, 'F101101'),
  157: item('加油管理', pictures.refuels, 'F070201'),
  158: item('司机申请', pictures.driverRequests, 'F02040201'),
  159: item('员工管理', pictures.staff, 'F02010201'),
  160: item('回单管理', pictures.receipts, 'F030701'),
  161: item('业务统计', pictures.statistics),
  163: item('管理制度', pictures.safetyRules, 'F11010201'),
  164: item('安全通报', pictures.safetyNotices, 'F11020101'),
  165: item('GPS监控', pictures.gpsAlarms, 'F11040201'),
  166: item('安全动态', pictures.safetyNews, 'F11040301'),
  167: item('应急值班表', pictures.dutyRosters, 'F11040401'),
  168: item('日检查', pictures.dailyChecks, 'F11050201'),
  169: item('隐患排查', pictures.hazards, 'F11050301'),
  170: item('奖惩记录', pictures.rewards, 'F090901'),
  171: item('劳保用品', pictures.protectiveGoods, 'F11060305'),
  172: item('文件签确', pictures.papersToSign, 'F1108'),
  173: item('考试', pictures.exams, 'F1107'),
}

type Id = keyof typeof functions
export type FunctionId = `${Id}`
type Changes = Partial<Record<Id, Partial<FunctionItem>>>

const list = (ids: Id[], changes: Changes = {}): FunctionItem[] =>
  ids.map(id => ({ id: `${id}` as const, ...functions[id], ...changes[id] }))

/* The functions on the home tab, by role. */

export const driver = list([142, 116, 120])
export const carrier = list([117, 118, 100, 102, 152])
export const shipper = list([141, 152, 100, 102, 117])
export const pickshipper = list([141, 134, 147, 124, 153, 126, 152, 100, 102])
export const platform = list([103, 104, 105, 111])

/* The groups of the workbench, by role. */

export const driverWorkbench: WorkbenchGroup[] = [
  { title: '基础资料', list: list([142, 126], { 126: { title: '公告通知' } }) },
  { title: '业务管理', list: list([116, 157, 154, 122, 155, 161]) },
  { title: '财务管理', list: list([120, 156]) },
  { title: '安全管理', list: list([163, 164, 165, 166, 167, 168, 169, 170, 171, 172, 173]) },
]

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

export const platformWorkbench: WorkbenchGroup[] = [
  { title: '基础资料', list: list([126]) },
  { title: '加油管理', list: list([103, 104, 105, 106, 110, 111]) },
]
