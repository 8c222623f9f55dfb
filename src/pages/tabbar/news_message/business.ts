/*
 * Turns the `busType` of a message or to-do item into a title and, where there is a screen, a
 * function that opens the record. The code is the position in `businesses`, counted from 0, so the
 * order of the rows is part of the data: a row put in or taken out in the middle would shift all
 * later codes. Kinds without a screen therefore keep their row, and new kinds go at the end.
 */
import { open } from '@/phone/stack'

/**
 * `busId` reaches each screen under the name that it expects, such as `orderID` or `goodsID`. Some
 * rows ignore it and open a list.
 */
interface Business {
  /**
   * Not unique: 5 and 6 share a title but open different screens, so a kind can't be found by its
   * title.
   */
  title: string
  /** Opens the record. Missing if the app has no screen for it. */
  show?: (busId: string) => unknown
}

/** The kinds of records in messages and to-do items, by their `busType`. */
const businesses: Business[] = [
  { title: '用户详情' },
  { title: '司机认证' },
  { title: '公司认证' },
  { title: '公司详情' },
  { title: '客户详情', show: () => open('pages/tabbar/companyInfo/index') },
  { title: '司机申请详情', show: id => open('reservationQueue/pages/myCompany/myCompanyDetail', { id }) },
  { title: '司机申请详情', show: () => open('reservationQueue/pages/driverJoinManager/index') },
  { title: '载具认证' },
  { title: '排队详情' },
  { title: '提货计划详情', show: id => open('reservationQueue/pages/appointment_schedule/index', { id }) },
  { title: '订单详情', show: orderID => open('pageA/pages/order/orderDetail/index', { orderID }) },
  { title: '货源审核', show: () => open('pageA/pages/supplygoods/supplygoodsList') },
  { title: '货源详情', show: goodsID => open('pageA/pages/supplygoods/supplygoodsDetails', { goodsID }) },
  { title: '运单详情', show: dispatchID => open('pageA/pages/transport/schedulingDetails', { dispatchID }) },
  { title: '回单详情', show: id => open('reservationQueue/pages/receipt_management/detail', { id }) },
  { title: '对账单详情' },
  { title: '司机加油充值详情', show: id => open('pageA/pages/oilCardManagement/detail', { id }) },
  { title: '费用报销详情', show: id => open('pageA/pages/reportDetail/index', { params: { myStatus: '2', id } }) },
  { title: '油卡充值申请详情', show: id => open('pageA/pages/rechargeApplication/detail', { id }) },
  { title: '开户申请' },
  { title: '账户充值申请' },
  { title: '第三方充值申请' },
  { title: '载具详情', show: vehicleID => open('pageA/pages/vehicle/vehicleDetails', { vehicleID }) },
  { title: '撬装油价调价申请详情', show: id => open('platform/pages/priceApplication/detail', { id }) },
  { title: '留言列表' },
  { title: '维保详情', show: id => open('pageA/pages/maintenanceManagement/detail', { id }) },
  { title: '轮胎更换详情', show: id => open('reservationQueue/pages/tireManagement/detail', { id }) },
  { title: '合同详情' },
  { title: '对账单详情' },
  { title: '结算付款详情' },
  { title: '加油详情', show: id => open('reservationQueue/pages/refuelingDetails/index', { id }) },
  { title: '配件采购详情' },
  { title: '奖惩详情', show: id => open('safetyManagement/pages/rewardsPunishment/detail', { id }) },
  { title: '安全通报详情', show: id => open('safetyManagement/pages/safetyNotification/detail', { id }) },
  { title: '试卷详情', show: id => open('safetyManagement/pages/examination/detail', { id }) },
  { title: '安全动态详情', show: id => open('safetyManagement/pages/securityDynamics/detail', { id }) },
  { title: '安全值班表详情', show: () => open('safetyManagement/pages/emergencyDutyForm/index') },
  { title: '开票申请详情' },
  { title: '撬装采购单详情', show: id => open('platform/pages/purchaseOrder/detail', { id }) },
  { title: '撬装采购入库详情', show: id => open('platform/pages/purchaseReceipt/detail', { id }) },
  { title: '撬装加油详情', show: id => open('platform/pages/skidMounted/detail', { id }) },
  { title: '油品盘点详情' },
  { title: '其他出入库单详情' },
  { title: '开户申请详情' },
  { title: '账户充值申请详情' },
  { title: '司机详情', show: driverID => open('pageA/pages/driver/driverDetails', { driverID }) },
  { title: '保险详情' },
  { title: '二维详情' },
  { title: '规费详情' },
  { title: '物联网设备详情' },
  { title: '油卡详情', show: id => open('pageA/pages/oilCardManagement/detail', { id }) },
]

/**
 * Takes the code as number or string: '10' gives the order row, which opens with `orderID`. A code
 * past the last row, such as 51, or one that is no number finds nothing and gives an empty title
 * without `show`, so callers need no check for a missing result.
 */
export const businessOf = (busType: number | string): Business => businesses[Number(busType)] ?? { title: '' }
