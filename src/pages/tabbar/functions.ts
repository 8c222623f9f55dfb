import { allImgUrl } from '@/utils/images'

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

const item = (title: string, picture: number, permissionCode?: string) => ({
  title,
  img: allImgUrl[picture],
  permissionCode,
})

const functions = {
  100: item('查看订单', 135, 'F030201'),
  102: item('查看运单', 18, 'F030301'),
  103: item('采购订单', 394, 'F12020201'),
  104: item('采购入库', 395, 'F12020301'),
  105: item('撬装加油', 397, 'F12020401'),
  106: item('站点油价', 396, 'F120302'),
  109: item('查看货源', 104, 'F030101'),
  110: item('用户油价', 398, 'F120303'),
  111: item('调价申请', 399, 'F12030401'),
  114: item('车队管理', 106, 'F020301'),
  116: item('我的运单', 206),
  117: item('发布货源', 17, 'F030102'),
  118: item('物流下单', 205, 'F030202'),
  119: item('充值申请', 234, 'F07010301'),
  120: item('费用报销', 235, 'F101102'),
  122: item('轮胎更换', 366, 'F080901'),
  123: item('油卡管理', 238, 'F07010201'),
  124: item('安全检查', 217, 'F03060401'),
  126: item('公告管理', 13),
  134: item('发货地点', 214, 'F020601'),
  136: item('黑名单管理', 15, 'F030801'),
  141: item('提货计划', 231, 'F030501'),
  142: item('我要排队', 217),
  147: item('队列设置', 219, 'F03060101'),
  149: item('船舶管理', 291, 'F020508'),
  151: item('磅房值守', 16, 'F03060305'),
  152: item('伙伴与客户', 14, 'F020201'),
  153: item('预约排队', 153, 'F03060201'),
  154: item('维保管理', 304, 'F080701'),
  155: item('轮胎管理', 237, 'F080801'),
  156: item('报账管理', 306, 'F101101'),
  157: item('加油管理', 307, 'F070201'),
  158: item('司机申请', 318, 'F02040201'),
  159: item('员工管理', 320, 'F02010201'),
  160: item('回单管理', 321, 'F030701'),
  161: item('业务统计', 322),
  163: item('管理制度', 406, 'F11010201'),
  164: item('安全通报', 407, 'F11020101'),
  165: item('GPS监控', 408, 'F11040201'),
  166: item('安全动态', 409, 'F11040301'),
  167: item('应急值班表', 410, 'F11040401'),
  168: item('日检查', 411, 'F11050201'),
  169: item('隐患排查', 412, 'F11050301'),
  170: item('奖惩记录', 413, 'F090901'),
  171: item('劳保用品', 414, 'F11060305'),
  172: item('文件签确', 415, 'F1108'),
  173: item('考试', 416, 'F1107'),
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
