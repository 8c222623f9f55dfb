import { same } from '@/utils/codes'
import { isDriver, userType } from '@/utils/session'
import { arrBusinessStatus, bidWays, type CodeRow, issueTimeType, refuelingTime } from '@/utils/tables'

type TextKey =
  'serchName' | 'serchName2' | 'serchName3' | 'serchName4' | 'serchName6' | 'serchNumber' | 'shippingAddress'

/** The keys of the panel's fields in a choice, by the labels that the user sees. */
interface Fields {
  [label: string]: TextKey | 'startTimeDesc' | 'endTimeDesc'
}
const dayFields = { 开始时间: 'startTimeDesc', 结束时间: 'endTimeDesc' } as const

interface Group {
  /** The options of the group. By default, it offers the goods of the catalogue. */
  options?: CodeRow[]
  /** The option with which the list starts is chosen from the beginning. */
  isTime?: true
  /** Only shippers get the group, or only the others. */
  forShippers?: boolean
}

interface MorePanel {
  /** Drivers see `driverTexts` instead. */
  texts?: Fields
  driverTexts?: Fields
  /** The loading and the unloading place. Both can be typed or taken from recent ones. */
  places?: Fields
  /** The groups of options by their titles. */
  groups?: { [title: string]: Group }
  /** The title of a range of two days, or empty text for a range without a title. */
  days?: string
  /** The same above the texts, where the period comes first. */
  topDays?: string
}

/** The choices in the panel: an option for each group that has one, and all filled fields. */
export interface MoreChoice {
  arrCheckedItem: (CodeRow & { title: string })[]
  inputInfo: { [K in Fields[string]]?: string }
}

const goods: Group = {}
const audits = { 承运方审核: { options: arrBusinessStatus }, 托运方审核: { options: arrBusinessStatus } }
const since: Group = { options: issueTimeType, isTime: true }
const sinceForShippers: Group = { ...since, forShippers: true }
const sinceForOthers: Group = { ...since, forShippers: false }
const day: Group = { options: refuelingTime, isTime: true }

const vehicleAndDriver = { 车牌号: 'serchName', '司机姓名/联系电话': 'serchName3' } as const
const claimTexts = { 运单号: 'serchName', 车牌号: 'serchName3', 司机: 'serchName4' } as const
const places = { 发货地: 'serchNumber', 收货地: 'serchName2' } as const
const addresses = { 发货地址: 'serchNumber', 收货地址: 'serchName2' } as const

/** The panels behind "更多", by the `type` of the list. A list that needs another panel adds a row here. */
export const moreFilters = {
  transportMore: {
    texts: vehicleAndDriver,
    places,
    groups: { 货物名称: goods, ...audits, 调度时间: sinceForOthers, 发布时间: sinceForShippers },
  },
  receiptMore: { texts: vehicleAndDriver, places, groups: { 货物名称: goods, 签收时间: since } },
  orderMore: {
    places: addresses,
    groups: { 货物名称: goods, ...audits, 订单创建时间: sinceForOthers, 发布时间: sinceForShippers },
  },
  dispatchMore: { places: addresses, groups: { 订单创建时间: since }, days: '计划时间' },
  oilCardMore: { texts: { 绑定车牌号: 'serchName', 绑定司机: 'serchName3' } },
  deliveryMore: {
    texts: { 发货单位: 'serchName', 收货单位: 'serchName3' },
    groups: { 货物名称: goods },
    days: '计划时间',
  },
  rechargeApplication: { texts: { 主卡编号: 'serchName' }, groups: { 申请时间: day }, days: '' },
  oilingMore: {
    texts: { 绑定车牌: 'serchName4', 绑定司机: 'serchName6', 加油卡号: 'shippingAddress' },
    driverTexts: { 加油单号: 'serchName4' },
    groups: { 加油时间: day },
    days: '',
  },
  maintenance: {
    texts: { 维修单位: 'serchName4', 车牌号: 'serchName6', 司机: 'shippingAddress' },
    driverTexts: { 维修单位: 'serchName4' },
    groups: { 登记日期: day },
    days: '',
  },
  claimMore: { topDays: '时间', texts: claimTexts, driverTexts: claimTexts },
  purchaseOrder: { groups: { 采购时间: day }, days: '' },
  receiptOrder: { groups: { 入库时间: day }, days: '' },
  siteOrApplication: { groups: { 创建时间: day }, days: '' },
  securityFiling: { groups: { 提交日期: day }, days: '' },
  examine: { groups: { 申请日期: day }, days: '' },
  batchVehicles: { days: '' },
  goodsMore: { groups: { 货物名称: goods, 出价方式: { options: bidWays }, 发布时间: since }, days: '竞价截至时间' },
} satisfies Record<string, MorePanel>

export type MoreType = keyof typeof moreFilters

/** The panel as the present user sees it. */
export function morePanel(type: MoreType) {
  const { texts = {}, driverTexts = {}, places = {}, groups = {}, days, topDays }: MorePanel = moreFilters[type]
  const isShipper = same(userType(), 1)
  const ownGroups = Object.entries(groups).filter(([, { forShippers = isShipper }]) => forShippers === isShipper)
  return { texts: isDriver() ? driverTexts : texts, places, groups: ownGroups, days, topDays }
}

type LabelOf<Panel> = {
  [Part in keyof Panel]: Part extends 'days' | 'topDays' ? keyof typeof dayFields : keyof Panel[Part]
}[keyof Panel]

/** Gives the text of a field or the id of a chosen option, by the label that the user sees; empty without a choice. */
export type ReadMore<Type extends MoreType> = (label: LabelOf<(typeof moreFilters)[Type]>) => string

export function readMore(type: MoreType, { arrCheckedItem, inputInfo }: MoreChoice) {
  const { texts, places } = morePanel(type)
  const fields: Fields = { ...texts, ...places, ...dayFields }
  return (label: string) => inputInfo[fields[label]] ?? arrCheckedItem.find(({ title }) => title === label)?.id ?? ''
}
