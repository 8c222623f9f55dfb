/*
 * Gathers documents of many kinds from the world into the lists of the approval centre, each with
 * a short summary. kinds reads every kind as pairs of a document and its labelled lines,
 * documentsIn keeps those that concern the user and belong to the chosen list, and rows filters,
 * shapes and sorts them. countToApprove takes the same path without the query's filters, so its
 * number matches the unfiltered list 2. Nothing is stored here: lists are worked out afresh on
 * each call.
 */
import type { ApproveDocument } from '../../src/records/examine'
import { claimKinds } from '../../src/records/money/finishCheck'
import { classOf } from '../../src/records/repairs/maintenance'
import { sum, toMoney } from '../../src/utils/amounts'
import { same } from '../../src/utils/codes'
import { type Call, type Handlers, page } from '../call'
import type { ApprovalDocument } from '../world/approvers'
import type { World } from '../world/world'
import { approverNow, approversOf } from './approvalFlow'
import { has, is, isWithin } from './filters'
import { applicationsOf, settlementsOf } from './shopJobs'

/**
 * The maker's name is left out because rows looks it up from createBy.
 */
type Listed = Omit<ApprovalDocument, 'createName'>
/** The summary of a document in a list: labels with their values. Neither may contain "：" or "；". */
type Lines = Record<string, string | undefined>

const yuan = (amount?: string | number) => `￥${toMoney(amount)}`
/**
 * Takes the function for the lines first and the document second, so that it can be passed
 * straight to map. Kept lets that function read the fields of its own kind, while the pair exposes
 * just what all kinds share.
 */
const withSummary =
  <Kept extends Listed>(lines: (document: Kept) => Lines) =>
  (document: Kept): [Listed, Lines] => [document, lines(document)]

/** The documents of each kind, with their summaries. */
const kinds: Record<number, (world: World) => [Listed, Lines][]> = {
  // A claim stores only the day it was made, so the time comes from its first approval entry.
  // Without one, the day itself has to do.
  1: ({ finishChecks }) =>
    finishChecks.map(claim => [
      { ...claim, createTime: claim.approvals.at(0)?.createTime ?? claim.createDate },
      { 报销类型: claimKinds[claim.finishType], 报销金额: yuan(sum(...claim.detailList.map(({ amount }) => amount))) },
    ]),
  2: ({ rechargeApplies, fuelCards }) =>
    rechargeApplies.map(
      withSummary(({ fuelCardId, applyPrice }) => ({
        主卡编号: fuelCards.find(({ id }) => id === fuelCardId)?.cardNum,
        申请充值金额: yuan(applyPrice),
      })),
    ),
  3: ({ accountApplies }) =>
    accountApplies.map(withSummary(({ applyCompanyName }) => ({ 申请单位: applyCompanyName }))),
  4: ({ remittances }) =>
    remittances.map(withSummary(({ companyName, price }) => ({ 主体名称: companyName, 金额: yuan(price) }))),
  5: ({ thirdRecharges }) =>
    thirdRecharges.map(withSummary(({ price }) => ({ 充值对象: 'Corvath', 申请充值金额: yuan(price) }))),
  6: ({ priceAdjustments }) =>
    priceAdjustments.map(
      withSummary(({ useObject, goodsName, price }) => ({
        站点名称: useObject,
        油品名称: goodsName,
        Dravik价: `${price}元/L`,
      })),
    ),
  // Kinds 7 and 8 read the same repairs, once as applications and once as settlements. Kinds 9 and
  // 10 do so with tyre changes.
  7: ({ repairs }) =>
    applicationsOf(repairs).map(withSummary(({ job }) => ({ 分类: classOf(job), 故障时间: job.faultTime }))),
  8: ({ repairs }) =>
    settlementsOf(repairs).map(withSummary(({ job }) => ({ 分类: classOf(job), 实付: yuan(job.bill?.actualAmount) }))),
  9: ({ tyreChanges }) =>
    applicationsOf(tyreChanges).map(
      withSummary(({ job }) => ({ 轮胎数量: String(job.items.length), 申请更换时间: job.applyChangTime })),
    ),
  10: ({ tyreChanges }) =>
    settlementsOf(tyreChanges).map(
      withSummary(({ job }) => ({ 轮胎数量: String(job.items.length), 实付: yuan(job.bill?.actualAmount) })),
    ),
  11: ({ contractApplies }) =>
    contractApplies.map(withSummary(({ name, aCompanyName }) => ({ 合同名称: name, 甲方单位: aCompanyName }))),
  12: ({ statements }) =>
    statements.map(
      withSummary(({ paymentCompanyName, price }) => ({ 托运单位: paymentCompanyName, 账单金额: yuan(price) })),
    ),
  13: ({ paymentOrders }) =>
    paymentOrders.map(
      withSummary(({ payeeCompanyName, price }) => ({ 承运单位: payeeCompanyName, 账单金额: yuan(price) })),
    ),
}

/** Whether a document concerns the user: as its maker or a colleague, or as one of its approvers. */
export const isFor = (document: Listed, { user }: Call) =>
  (user.type === '3' ? document.createBy === user.userId : document.companyId === user.companyId) ||
  approversOf(document).includes(user.userId)

/** Whether a document belongs to each list. */
const lists: Record<string, (document: Listed, call: Call) => boolean> = {
  1: ({ createBy }, { user }) => createBy === user.userId,
  // Only the approver whose turn it is matches, so the others don't have the document in this
  // list.
  2: (document, { user }) => approverNow(document) === user.userId,
  // Approval entries are matched by the person's name. Entries with status 1 record the handing
  // in, not a decision, and are skipped; otherwise makers would find their own documents here.
  3: ({ approvals }, { user }) =>
    approvals.some(({ createName, status }) => createName === user.name && !same(status, 1)),
  4: ({ copies }, { user }) => copies?.includes(user.userId) ?? false,
}

/**
 * isFor is applied to every list, which also bounds list 3, where the match is by name. The kind
 * is a key of the object and therefore text; rows turns it back into a number.
 */
const documentsIn = (list: string, call: Call) =>
  Object.entries(kinds).flatMap(([kind, read]) =>
    read(call.world)
      .filter(([document]) => isFor(document, call) && lists[list](document, call))
      .map(([document, lines]) => ({ kind, document, lines })),
  )

/** The number of documents that wait for the user's decision. */
export const countToApprove = (call: Call) => documentsIn('2', call).length

type Asked = Parameters<NonNullable<Handlers['approveCenterPage']>>[0]

/** The rows of a list, the newest first. */
function rows({ myStatus, ...query }: Asked, call: Call): ApproveDocument[] {
  // Document and row travel side by side because the filters need the code and the maker's id,
  // which the row doesn't carry. The status filter sees the status as shown, so asking for 1 also
  // finds documents stored with 6. Times are compared as text, which works as long as they share
  // one format with the year first.
  return documentsIn(myStatus, call)
    .map(({ kind, document, lines }) => ({
      document,
      row: {
        documentType: Number(kind),
        documentId: document.id,
        // the lists have no 已驳回
        status: document.auditStatus === 6 ? 1 : document.auditStatus,
        applyUserName: call.nameOf(document.createBy),
        createTime: document.createTime,
        content: Object.entries(lines)
          .map(([label, value]) => `${label}：${value}`)
          .join('；'),
      },
    }))
    .filter(
      ({ document: { code, createBy, createTime }, row }) =>
        is(row.documentType, query.documentType) &&
        is(row.status, query.status) &&
        is(createBy, query.applyUserId) &&
        has(code, query.documentCode) &&
        isWithin(createTime, query.createStartTime, query.createEndTime, query.createTimeType),
    )
    .map(({ row }) => row)
    .sort((a, b) => b.createTime.localeCompare(a.createTime))
}

/** The approval centre, with documents of all kinds. */
export const examine: Handlers = {
  // Both operations give the same rows for the same query; myStatus decides which list is meant.
  approveCenterPage: (query, call) => page(rows(query, call), query),
  pageCopyPage: (query, call) => page(rows(query, call), query),
}
