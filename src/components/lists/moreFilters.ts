import { arrBusinessStatus, type CodeRow, issueTimeType, refuelingTime } from '@/utils/tables'

/** The keys of the panel's text fields in a choice. */
export type TextKey =
  'serchName' | 'serchName2' | 'serchName3' | 'serchName4' | 'serchName6' | 'serchNumber' | 'shippingAddress'

export interface Option {
  id: string | null
  name: string
}

interface Group {
  title: string
  /** The title that shippers see instead. */
  forShippers?: string
  /** The options of the group. By default, it offers the goods of the catalogue. */
  options?: CodeRow[]
  /** The option with which the list starts is chosen from the beginning. */
  isTime?: true
}

interface MorePanel {
  /** Text fields with their labels. Drivers see `driverTexts` instead. */
  texts?: { [K in TextKey]?: string }
  driverTexts?: { [K in TextKey]?: string }
  /** The labels for the loading and the unloading place. Both can be typed or taken from recent ones. */
  places?: [string, string]
  groups?: Group[]
  /** The title of a range of two days, or empty text for a range without a title. */
  days?: string
}

/** The choices in the panel: an option for each group that has one, and all filled fields. */
export interface MoreChoice {
  arrCheckedItem: (Option & { title: string })[]
  inputInfo: { [K in TextKey | 'startTimeDesc' | 'endTimeDesc']?: string }
}

/** The id of the chosen option in a group, or empty text. A group whose title depends on the user has two titles. */
export const chosenIn = ({ arrCheckedItem }: MoreChoice, ...titles: string[]) =>
  arrCheckedItem.find(({ title }) => titles.includes(title))?.id ?? ''

const goods: Group = { title: '货物名称' }
const audits: Group[] = ['承运方审核', '托运方审核'].map(title => ({ title, options: arrBusinessStatus }))
const since = (title: string, forShippers?: string): Group => ({
  title,
  forShippers,
  options: issueTimeType,
  isTime: true,
})
const day = (title: string): Group => ({ title, options: refuelingTime, isTime: true })

const vehicleAndDriver = { serchName: '车牌号', serchName3: '司机姓名/联系电话' }
const claimTexts = { serchName: '运单号', serchName3: '车牌号', serchName4: '司机' }

/** The panels behind "更多", by the `type` of the list. A list that needs another panel adds a row here. */
export const moreFilters = {
  transportMore: {
    texts: vehicleAndDriver,
    places: ['发货地', '收货地'],
    groups: [goods, ...audits, since('调度时间', '发布时间')],
  },
  receiptMore: { texts: vehicleAndDriver, places: ['发货地', '收货地'], groups: [goods, since('签收时间')] },
  orderMore: { places: ['发货地址', '收货地址'], groups: [goods, ...audits, since('订单创建时间', '发布时间')] },
  dispatchMore: { places: ['发货地址', '收货地址'], groups: [since('订单创建时间')], days: '计划时间' },
  oilCardMore: { texts: { serchName: '绑定车牌号', serchName3: '绑定司机' } },
  deliveryMore: { texts: { serchName: '发货单位', serchName3: '收货单位' }, groups: [goods], days: '计划时间' },
  rechargeApplication: { texts: { serchName: '主卡编号' }, groups: [day('申请时间')], days: '' },
  oilingMore: {
    texts: { serchName4: '绑定车牌', serchName6: '绑定司机', shippingAddress: '加油卡号' },
    driverTexts: { serchName4: '加油单号' },
    groups: [day('加油时间')],
    days: '',
  },
  maintenance: {
    texts: { serchName4: '维修单位', serchName6: '车牌号', shippingAddress: '司机' },
    driverTexts: { serchName4: '维修单位' },
    groups: [day('登记日期')],
    days: '',
  },
  claimMore: { texts: claimTexts, driverTexts: claimTexts, days: '时间' },
  purchaseOrder: { groups: [day('采购时间')], days: '' },
  receiptOrder: { groups: [day('入库时间')], days: '' },
  siteOrApplication: { groups: [day('创建时间')], days: '' },
  securityFiling: { groups: [day('提交日期')], days: '' },
  examine: { groups: [day('申请日期')], days: '' },
  batchVehicles: { days: '' },
  goodsMore: {
    groups: [
      goods,
      {
        title: '出价方式',
        options: [
          { id: '1', name: '物流商报价' },
          { id: '2', name: '货主定价' },
        ],
      },
      since('发布时间'),
    ],
    days: '竞价截至时间',
  },
} satisfies Record<string, MorePanel>

export type MoreType = keyof typeof moreFilters

export const morePanel = (type: MoreType): MorePanel => moreFilters[type]
