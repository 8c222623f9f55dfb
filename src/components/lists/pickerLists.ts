import { documentKinds } from '@/records/examine'
import type { PageQuery } from '@/records/record'
import { api } from '@/utils/api'

/** A row of a picker. The row "全部" has an empty id and clears the filter. */
export interface Choice {
  id: string | number
  name: string
  linkman?: string
  mobile?: string
}

export interface PickerList {
  /** The rows that show before the others have loaded. */
  first: Choice[]
  load: (page: PageQuery, text: string) => Promise<Choice[]>
  /** The placeholder of the search box. Only lists that come in pages have one. */
  search?: string
  /** Shows the contact of each row below its name. */
  contacts?: true
}

const any: Choice = { id: '', name: '全部' }

/** "全部", the choices that the app knows, and then those of the back-end. */
const all = (ids: Record<string, string | number>, more?: () => Promise<Choice[]>): PickerList => {
  const first = [any, ...Object.entries(ids).map(([name, id]) => ({ id, name }))]
  return { first, load: async ({ pageNum }) => (pageNum > 1 ? [] : [...first, ...((await more?.()) ?? [])]) }
}

/** The lists of the picker drawer, by their `type`. A screen that needs another list adds a row here. */
export const pickerLists = {
  supplyKinds: all({ 我发布的: 1, 我报价的: 2 }),
  orderKinds: all({ 委托订单: '1', 承运订单: '2' }),
  urgencies: all({}, () => api.getByType({ type: 'urgent_level' })),
  /** Companies with loading sites. */
  siteCompanies: {
    first: [],
    load: async (page, name) => (await api.myPickup({ ...page, name })).list,
    search: '名称',
    contacts: true,
  },
  /** The loading sites that the user can choose from. */
  sites: {
    first: [],
    load: async ({ pageNum }) => (pageNum > 1 ? [] : api.getAddressList({ companyId: '' })),
  },
  refuelWays: all({ 油卡加油: '2', 现金加油: '1', Dravik加油: '3' }),
  rechargeStates: all({ 待充值: '1', 已充值: '2' }),
  maintenanceKinds: all({ 维修: '1', 保养: '2' }),
  settlementWays: all({ 司机现付: '1', 公司现付: '2', 公司月结: '3' }),
  filingWays: all({ 手动备案: '1', 提货计划添加: '2', 司机备案: '3' }),
  reviewStates: all({ 待审核: '1', 已通过: '2', 未通过: '3' }),
  stockStates: all({ 未入库: '1', 部分入库: '2', 全部入库: '3' }),
  /** The fuel stations of the platform. */
  stations: { ...all({}, api.platformQZstationList), contacts: true },
  companies: { first: [], load: (page, name) => api.allCompany({ ...page, name }), search: '名称', contacts: true },
  priceChangeKinds: all({ 站点调价: '1', 用户调价: '2' }),
  rewardKinds: all({ 奖励: '1', 惩罚: '2' }),
  hazardCheckKinds: all({ 周检查: '2', 月检查: '3', 其他: '4' }),
  hazardCheckStates: all({ 待确认: '1', 合格: '2', 待整改: '3', 待验收: '4', 验收通过: '5', 验收未通过: '6' }),
  approvalStates: all({ 待提交: 1, 待审批: 2, 已审批: 3, 已拒绝: 4, 审核中: 5, 已驳回: 6 }),
  /** The same states in the words of the approval centre. */
  documentStates: all({ 待提交: 1, 待审批: 2, 已通过: 3, 已拒绝: 4, 审核中: 5 }),
  documentKinds: all(Object.fromEntries(Object.entries(documentKinds).map(([id, name]) => [name, id]))),
  /** The members of the user's company. "全部" comes first, to clear the choice. */
  colleagues: {
    first: [any],
    async load(page, key) {
      const { list } = await api.colleaguesListQry({ ...page, key })
      return page.pageNum > 1 || key ? list : [any, ...list]
    },
    search: '名称，电话',
  },
  planKinds: all({ 出库: '1', 入库: '2' }),
  cardStates: all({ 正常: '1', 注销: '2', 挂失: '3' }),
  /** Expense claims by what the user has to do with them, by approval and by payment. */
  claimRoles: all({ 我发起的: '1', 待我审批: '2', 我已审批: '3', 抄送我的: '4' }),
  claimApprovals: all({ 待提交: '1', 待审批: '2', 已审批: '3', 已拒绝: '4', 审批中: '5' }),
  claimPayments: all({ 待付款: '0', 待核销: '1', 已核销: '2' }),
} satisfies Record<string, PickerList>

export type PickerType = keyof typeof pickerLists
