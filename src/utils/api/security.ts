import type { DayCheck, DayCheckForm, DayMark } from '@/records/dayCheck'
import type { GoodsReceive, GoodsReceiveForm } from '@/records/goodsReceipt'
import { json, type Nothing } from './operation'
import type { Named } from './system'

/** A regulation, or a folder of them. */
export interface RegulationNode {
  id: string
  name: string
  children?: RegulationNode[]
  /** Whether the folder starts open. */
  isExpand?: boolean
}

export const security = {
  annunciateDetail: json('/security/annunciate/detail'),
  annunciatePage: json('/security/annunciate/page'),
  /** What is looked at: 1 each day, 2 in a weekly and 3 in a monthly check. */
  checkProjectFind: json.list<{ category: number | string }, Named>('/security/check/project/find'),
  acceptDangerCheck: json('/security/danger/check/accept'),
  addDangerCheck: json('/security/danger/check/add'),
  answerDangerCheck: json('/security/danger/check/answer'),
  cancelConfirm: json('/security/danger/check/cancelConfirm'),
  confirmByapp: json('/security/danger/check/confirmByapp'),
  deleteDangerCheck: json('/security/danger/check/delete'),
  dangerCheckDetail: json('/security/danger/check/detail'),
  dangerCheckPage: json('/security/danger/check/page'),
  updateDangerCheck: json('/security/danger/check/update'),
  checkDayAdd: json<DayCheckForm>('/security/day/check/add'),
  checkDayDetail: json<{ id: string }, DayCheck>('/security/day/check/detail'),
  isCheckToday: json<{ vehicleCode?: string; companyId: string }, { result: boolean }>(
    '/security/day/check/isCheckToday',
  ),
  /** `month` is YYYY-MM. */
  myCheckList: json.list<{ month: string; vehicleCode: string }, DayMark>('/security/day/check/myCheckList'),
  checkDayUpdate: json<DayCheckForm & { id: string }>('/security/day/check/update'),
  dutyDetail: json('/security/duty/detail'),
  dutyPage: json('/security/duty/page'),
  dynamicDetail: json('/security/dynamic/detail'),
  myReadList: json('/security/dynamic/myReadList'),
  readDynamic: json('/security/dynamic/read'),
  addReceive: json<GoodsReceiveForm>('/security/goods/receive/add'),
  deleteReceive: json<{ ids: string[] }>('/security/goods/receive/delete'),
  receiveDetail: json<{ id: string }, GoodsReceive>('/security/goods/receive/detail'),
  receivePage: json.page<{ receiveStartDate: string; receiveEndDate: string }, GoodsReceive>(
    '/security/goods/receive/page',
  ),
  updateReceive: json<GoodsReceiveForm>('/security/goods/receive/update'),
  trainDetail: json('/security/induction/train/detail'),
  regulationDetail: json('/security/management/regulation/detail'),
  regulationTree: json.list<Nothing, RegulationNode>('/security/management/regulation/tree'),
  orgDetail: json('/security/org/detail'),
  sign: json('/security/sign'),
  signPage: json('/security/sign/page'),
  templateDetail: json('/security/template/detail'),
  examPaperDetail: json('/security/xxamination/paper/detail'),
  examMyPage: json('/security/xxamination/paper/myPage'),
  recordDetail: json('/security/xxamination/record/detail'),
  endExam: json('/security/xxamination/record/end'),
  getStartTime: json('/security/xxamination/record/getStartTime'),
  myPageRecord: json('/security/xxamination/record/myPage1'),
  startExam: json('/security/xxamination/record/start'),
}
