/*
 * Describes the back-end's operations for safety work: notices, hazard checks, daily vehicle
 * checks, duty rosters, goods receipts, regulations, documents to sign and exams. Every entry here
 * is JSON, so fields keep their own types on the way: `status: 2` stays a number and `ids` stays
 * an array, unlike in the form tables. An entry moved to `form` would send the same fields as
 * text. Page entries take `pageNum` and `pageSize` besides the fields written here, because
 * `json.page` adds them to the type.
 */
import type { ById, Named, PageQuery } from '@/records/record'
import type { DangerCheck, DangerCheckForm, DangerCheckItem, DangerCheckQuery } from '@/records/safety/dangerCheck'
import type { DayCheck, DayCheckForm, DayMark } from '@/records/safety/dayCheck'
import type { ExamAnswers, ExamPaper, ExamRecord } from '@/records/safety/exam'
import type { GoodsReceive, GoodsReceiveForm } from '@/records/safety/goodsReceipt'
import type { RegulationNode } from '@/records/safety/regulation'
import type { DutyRoster, Regulation, SafetyDynamic, SafetyNotification } from '@/records/safety/safetyNews'
import type { SignDocument } from '@/records/safety/signDocument'
import { json, type Nothing } from './operation'

/**
 * `myReadList` adds `PageQuery` by hand because `json.list` doesn't: it asks for one page but gets
 * a bare array, with nothing beside the rows to tell how many there are in all. `isCheckToday`
 * wraps its answer, so read `result`; the object itself is truthy even for `{ result: false }`.
 * `checkDayUpdate` needs an `id` on top of the form that `checkDayAdd` takes. `startExam` gives
 * nothing to read, `getStartTime` may lack its `startTime`, and `endExam` answers with the record
 * of the exam. Paths are plain strings to the compiler, so it won't notice a misspelt one.
 */
export const security = {
  annunciateDetail: json<ById, SafetyNotification>('/security/annunciate/detail'),
  annunciatePage: json.page<{ title: string; status: 2 }, SafetyNotification>('/security/annunciate/page'),
  /** The things to look at in a check: category 1 daily, 2 weekly, 3 monthly. */
  checkProjectFind: json.list<{ category: number | string }, Named>('/security/check/project/find'),
  acceptDangerCheck: json<{ id: string; results: DangerCheckItem[] }>('/security/danger/check/accept'),
  addDangerCheck: json<DangerCheckForm>('/security/danger/check/add'),
  answerDangerCheck: json<{ id: string; answers: DangerCheckItem[] }>('/security/danger/check/answer'),
  cancelConfirm: json('/security/danger/check/cancelConfirm'),
  /** `amends` names the person who is to remove each hazard. */
  confirmByapp: json<{ id: string; signUrl: string; amends: { id: string; amendUserId?: string }[] }>(
    '/security/danger/check/confirmByapp',
  ),
  deleteDangerCheck: json<{ ids: string[] }>('/security/danger/check/delete'),
  dangerCheckDetail: json<{ id: string }, DangerCheck>('/security/danger/check/detail'),
  dangerCheckPage: json.page<DangerCheckQuery, DangerCheck>('/security/danger/check/page'),
  updateDangerCheck: json<DangerCheckForm>('/security/danger/check/update'),
  checkDayAdd: json<DayCheckForm>('/security/day/check/add'),
  checkDayDetail: json<{ id: string }, DayCheck>('/security/day/check/detail'),
  isCheckToday: json<{ vehicleCode?: string; companyId: string }, { result: boolean }>(
    '/security/day/check/isCheckToday',
  ),
  /** `month` is YYYY-MM. */
  myCheckList: json.list<{ month: string; vehicleCode: string }, DayMark>('/security/day/check/myCheckList'),
  checkDayUpdate: json<DayCheckForm & { id: string }>('/security/day/check/update'),
  dutyDetail: json<ById, DutyRoster>('/security/duty/detail'),
  dutyPage: json.page<{ status: 2 }, Named>('/security/duty/page'),
  dynamicDetail: json<ById, SafetyDynamic>('/security/dynamic/detail'),
  /** Each page comes as a plain list. */
  myReadList: json.list<{ title: string } & PageQuery, SafetyDynamic>('/security/dynamic/myReadList'),
  readDynamic: json<ById>('/security/dynamic/read'),
  addReceive: json<GoodsReceiveForm>('/security/goods/receive/add'),
  deleteReceive: json<{ ids: string[] }>('/security/goods/receive/delete'),
  receiveDetail: json<{ id: string }, GoodsReceive>('/security/goods/receive/detail'),
  receivePage: json.page<{ receiveStartDate: string; receiveEndDate: string }, GoodsReceive>(
    '/security/goods/receive/page',
  ),
  updateReceive: json<GoodsReceiveForm>('/security/goods/receive/update'),
  trainDetail: json('/security/induction/train/detail'),
  regulationDetail: json<ById, Regulation>('/security/management/regulation/detail'),
  regulationTree: json.list<Nothing, RegulationNode>('/security/management/regulation/tree'),
  orgDetail: json('/security/org/detail'),
  sign: json('/security/sign'),
  signPage: json.page<{ status: number }, SignDocument>('/security/sign/page'),
  templateDetail: json('/security/template/detail'),
  examPaperDetail: json<ById, ExamPaper>('/security/xxamination/paper/detail'),
  examMyPage: json.page<Nothing, ExamPaper>('/security/xxamination/paper/myPage'),
  recordDetail: json<ById, ExamRecord>('/security/xxamination/record/detail'),
  endExam: json<ExamAnswers, ExamRecord>('/security/xxamination/record/end'),
  getStartTime: json<ById, { startTime?: string }>('/security/xxamination/record/getStartTime'),
  myPageRecord: json.page<Nothing, ExamRecord>('/security/xxamination/record/myPage1'),
  startExam: json<ById>('/security/xxamination/record/start'),
}
