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

interface PickerList {
  /** The rows that show before the others have loaded. */
  first: Choice[]
  load: (page: PageQuery, text: string) => Promise<Choice[]>
  /** The placeholder of the search box. Only lists that come in pages have one. */
  search?: string
  /** Shows the contact of each row below its name. */
  contacts?: true
}

/** Filters of the screen on which a list depends. */
export interface Around {
  busiType?: string
  projectType?: string
  addressCompanyId?: string
}

const any: Choice = { id: '', name: '全部' }

/** "全部", the choices that the app knows, and then those of the back-end. */
const all = (ids: Record<string, string | number>, more?: () => Promise<Choice[]>): PickerList => {
  const first = [any, ...Object.entries(ids).map(([name, id]) => ({ id, name }))]
  return { first, load: async ({ pageNum }) => (pageNum > 1 ? [] : [...first, ...((await more?.()) ?? [])]) }
}

/** The lists of the picker drawer, by their `type`. A screen that needs another list adds a row here. */
export const pickerLists = {
  1: all({ 我发布的: 1, 我报价的: 2 }),
  2: all({ 委托订单: '1', 承运订单: '2' }),
  3: all({}, () => api.getByType({ type: 'urgent_level' })),
  /** Companies with loading sites. */
  4: {
    first: [],
    load: async (page, name) => (await api.myPickup({ ...page, name })).list,
    search: '名称',
    contacts: true,
  },
  /** The loading sites of `addressCompanyId`. */
  5: ({ addressCompanyId = '' }) => ({
    first: [],
    load: async ({ pageNum }) => (pageNum > 1 ? [] : api.getAddressList({ companyId: addressCompanyId })),
  }),
  6: all({ 油卡加油: '2', 现金加油: '1', Dravik加油: '3' }),
  7: all({ 待充值: '1', 已充值: '2' }),
  8: all({ 维修: '1', 保养: '2' }),
  11: all({ 司机现付: '1', 公司现付: '2', 公司月结: '3' }),
  12: all({ 手动备案: '1', 提货计划添加: '2', 司机备案: '3' }),
  13: all({ 待审核: '1', 已通过: '2', 未通过: '3' }),
  14: all({ 未入库: '1', 部分入库: '2', 全部入库: '3' }),
  /** Stations of the platform with `projectType` "1", else companies. */
  15: ({ projectType }) =>
    projectType === '1'
      ? { ...all({}, api.platformQZstationList), contacts: true }
      : { first: [], load: (page, name) => api.allCompany({ ...page, name }), search: '名称', contacts: true },
  16: all({ 站点调价: '1', 用户调价: '2' }),
  17: all({ 奖励: '1', 惩罚: '2' }),
  18: all({ 周检查: '2', 月检查: '3', 其他: '4' }),
  19: all({ 待确认: '1', 合格: '2', 待整改: '3', 待验收: '4', 验收通过: '5', 验收未通过: '6' }),
  /** The states of an approval. The approval centre has its own words for them. */
  21: ({ busiType }) =>
    busiType === 'examine'
      ? all({ 待提交: 1, 待审批: 2, 已通过: 3, 已拒绝: 4, 审核中: 5 })
      : all({ 待提交: 1, 待审批: 2, 已审批: 3, 已拒绝: 4, 审核中: 5, 已驳回: 6 }),
  22: all(Object.fromEntries(Object.entries(documentKinds).map(([id, name]) => [name, id]))),
  /** The members of the user's company. "全部" comes first, to clear the choice. */
  23: {
    first: [any],
    async load(page, key) {
      const { list } = await api.colleaguesListQry({ ...page, key })
      return page.pageNum > 1 || key ? list : [any, ...list]
    },
    search: '名称，电话',
  },
  24: all({ 出库: '1', 入库: '2' }),
  /** The states of an oil card. */
  25: all({ 正常: '1', 注销: '2', 挂失: '3' }),
  /** Expense claims by what the user has to do with them, by approval and by payment. */
  26: all({ 我发起的: '1', 待我审批: '2', 我已审批: '3', 抄送我的: '4' }),
  27: all({ 待提交: '1', 待审批: '2', 已审批: '3', 已拒绝: '4', 审批中: '5' }),
  28: all({ 待付款: '0', 待核销: '1', 已核销: '2' }),
} satisfies Record<number, PickerList | ((around: Around) => PickerList)>

export type PickerType = keyof typeof pickerLists

export function pickerList(type: PickerType, around: Around): PickerList {
  const list = pickerLists[type]
  return typeof list === 'function' ? list(around) : list
}
