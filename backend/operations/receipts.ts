/*
 * Moves the paper receipts of waybills from the carrier to the principal, one state at a time: 1
 * to 2 when collected, 3 when sent, 4 when received, 5 when granted. A step passes through take,
 * which lets ready check the right, the company and the state of the chosen receipts before one of
 * them changes. Its form values go on the steps stack of the receipt, and a reply lays them over
 * the waybill's details. A revocation takes the last step off again, so state and stack must move
 * together.
 */
import type { Receipt as ReceiptReply } from '../../src/records/freight/receipt'
import { omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, idsOf, page, Refused } from '../call'
import { dictionaries } from '../world/dictionaries'
import { fileUrl } from '../world/files'
import type { Receipt } from '../world/receipts'
import type { Waybill } from '../world/waybills'
import { has, is } from './filters'
import { inform, staffWith } from './informing'
import { around, suits, waybillDetail, waybillsOf } from './waybills'

type Signed = Waybill & { receipt: Receipt }

const signedOf = (call: Call) => waybillsOf(call).filter((waybill): waybill is Signed => !!waybill.receipt)

function reply(waybill: Signed, call: Call): ReceiptReply {
  const { order, carrier } = around(call.world, waybill)
  const { code, dispatcheTime, ...told } = omit(waybillDetail(waybill, call), 'finishCheckId')
  // Stands in when the order names no contact: the first person of the carrier who isn't of type
  // 3.
  const contact = call.world.people.find(({ companyId, type }) => companyId === carrier.id && type !== '3')
  return {
    ...told,
    carrayContact: order.carrayContact ?? contact?.name,
    carrayContactPhone: order.carrayContactPhone ?? contact?.mobile,
    consignee: order.consigneeCompanyName,
    dispatchBatchCode: code,
    dispatchDate: dispatcheTime,
    // the weighbill's number isn't part of a receipt, but the steps can add one
    poundNum: undefined,
    ...Object.assign({}, ...waybill.receipt.steps),
    id: waybill.receipt.id,
    status: waybill.receipt.status,
  }
}

/** The receipts of a call. If one of them can't take the step, the call is refused for all. */
function chosenReceipts(ids: string, call: Call, refuses: (waybill: Signed) => string | false) {
  const all = signedOf(call)
  return idsOf(ids).map(id => {
    const waybill = found(all.find(({ receipt }) => receipt.id === id))
    // Runs for every id before the list is returned, so callers change nothing unless all pass.
    const fault = refuses(waybill)
    if (fault) throw new Refused(`运单${waybill.code}的回单${fault}`)
    return waybill
  })
}

interface Step {
  from: Receipt['status']
  side: 'carrier' | 'principal'
  code: string
}

/** The receipts for their next step. The user's company, their right and the state must allow it. */
function ready(ids: string, call: Call, { from, side, code }: Step) {
  call.need(code)
  return chosenReceipts(ids, call, waybill => {
    if (around(call.world, waybill)[side].id !== call.user.companyId) return '不由贵公司登记'
    // In the expected state this gives false, which chosenReceipts takes as no fault.
    return waybill.receipt.status !== from && '状态已变更，请刷新后重试'
  })
}

/** Moves receipts to their next state, and stores the values from the form. */
function take(ids: string, call: Call, step: Step, entered: Partial<ReceiptReply>) {
  for (const { receipt } of ready(ids, call, step)) {
    // This line and the next belong together: revocationReceipt undoes one of each. The copy keeps
    // receipts taken in one call from sharing an object.
    receipt.status++
    receipt.steps.push({ ...entered })
  }
}

export const receipts: Handlers = {
  receiptPage(query, call) {
    const all = signedOf(call)
    // Counted before the filters, so the totals for states 1 and 2 stay the same whatever the user
    // searches for.
    const count = (status: number) => all.filter(({ receipt }) => receipt.status === status).length
    const rows = all
      .filter(
        waybill =>
          is(waybill.receipt.status, query.status) &&
          has(around(call.world, waybill).order.consigneeCompanyName, query.consigneeCompanyName) &&
          suits(waybill, query, waybill.realArrivalDate!, call),
      )
      .sort((a, b) => b.realArrivalDate!.localeCompare(a.realArrivalDate!))
      .map(waybill => reply(waybill, call))
    return { ...page(rows, query), waitNumber: count(1), shippedNumber: count(2) }
  },

  receiptDetail: ({ id }, call) => reply(found(signedOf(call).find(({ receipt }) => receipt.id === id)), call),

  recycleReceipt({ ids, recyclePictureIdList: pictures, ...entered }, call) {
    take(
      ids,
      call,
      { from: 1, side: 'carrier', code: 'F030702' },
      {
        ...entered,
        recycleOpterName: call.user.name,
        recycleOptTime: call.now(),
        pickFileUrlList: idsOf(pictures).map(id => fileUrl(call.world, id) ?? ''),
      },
    )
  },

  sendReceipt({ ids, expressCompany, ...entered }, call) {
    // The form sends a code, the receipt keeps the name. An unknown code is refused while the
    // arguments are built, before take moves a receipt.
    const company = dictionaries.express_company_code.find(({ dictValue }) => dictValue === expressCompany)
    take(
      ids,
      call,
      { from: 2, side: 'carrier', code: 'F030703' },
      {
        ...entered,
        expressCompanyName: found(company, '请选择快递公司').name,
      },
    )
    const content = `${call.user.companyName}已寄出回单，请注意查收。`
    for (const waybill of signedOf(call).filter(({ receipt }) => idsOf(ids).includes(receipt.id))) {
      // Tells those who can take the next step: receiveReceipt needs the same right, F030704.
      const office = staffWith('F030704', around(call.world, waybill).principal.id, call.world)
      inform(office, { busType: 14, busId: waybill.receipt.id, title: '回单待接收', content }, call)
    }
  },

  receiveReceipt({ ids, receiveTime }, call) {
    // An empty time from the form counts as now, hence || and not ??.
    const entered = { receiveOptTime: receiveTime || call.now(), receiveOpterName: call.user.name }
    take(ids, call, { from: 3, side: 'principal', code: 'F030704' }, entered)
  },

  grantReceipt({ ids, grantTime }, call) {
    const entered = { grantOptTime: grantTime || call.now(), grantOpterName: call.user.name }
    take(ids, call, { from: 4, side: 'principal', code: 'F030705' }, entered)
  },

  revocationReceipt({ ids }, call) {
    const waybills = chosenReceipts(ids, call, ({ receipt: { status }, ...waybill }) => {
      if (status === 1) return '尚未登记'
      const isPrincipal = around(call.world, waybill).principal.id === call.user.companyId
      return status === 3 && isPrincipal && '已寄出，只能由承运方撤销'
    })
    for (const { receipt } of waybills) {
      // Once sent, the principal can't undo it but the carrier can: 3 goes back to 2, and the
      // express company entered with that step disappears from the reply.
      receipt.status--
      receipt.steps.pop()
    }
  },

  urgeReceipt({ ids, mobile }, call) {
    // Checks like a step from 1 but moves nothing. With several ids, the message names the first
    // waybill.
    const [{ code }] = ready(ids, call, { from: 1, side: 'principal', code: 'F030706' })
    console.log(`短信 ${mobile}: 运单${code}尚未收到纸质回单原件，请尽快提交。`)
  },
}
