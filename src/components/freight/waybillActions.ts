import { shallowReactive } from 'vue'
import { useUnclear } from '@/components/calls/save'
import { leaveQueue, takeNumber } from '@/components/sites/queueSteps'
import { confirm, reading, toast, waiting } from '@/phone/feedback'
import { checkOpenGPSServiceByAndroid } from '@/phone/locationPermission'
import { currentPosition, type Position } from '@/phone/position'
import { useIsOnTop } from '@/phone/screen'
import { open } from '@/phone/stack'
import type { Waybill, WaybillAction, WaybillDetail } from '@/records/freight/waybill'
import { showsStep } from '@/utils/alike'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import { type AppEvent, raise } from '@/utils/events'
import { needed, wasLost, wasRefused } from '@/utils/request'
import { sendOnce } from '@/utils/sendOnce'
import { isCheckToday } from './dailyCheck'

/** The events of all screens that show a waybill or a driver's place in a queue. Each step raises all of them. */
export const waybillLists: AppEvent[] = [
  'transportRefreshData',
  'schedulRefreshData',
  'homeRefreshData',
  'LineRefreshData',
]

const tellLists = () => raise(...waybillLists)

const cancelled = 6

/** Moves a waybill to its next state, once. `isOwn` tells whether a step from a form was taken with what was sent. */
const takeStep = <Sent extends object>(
  id: string,
  state: number,
  send: () => Promise<unknown>,
  filledIn?: Sent,
  isOwn: (waybill: WaybillDetail, sent: Sent) => true | 'changed' = () => true,
) => {
  const stands = async (sent: Sent) => {
    const waybill = await needed(api.dispatchDetail({ id }))
    const status = Number(waybill.status)
    return status >= state && status !== cancelled && isOwn(waybill, sent)
  }
  return sendOnce(`waybill ${id} to ${state}`, stands, send, filledIn)
}

/** What a driver reports of a loading or a delivery. The office can report it, too. */
interface Reported {
  tare: string
  rough: string
  pictures: string[]
}
const reportOf = ({ files = [], ...waybill }: WaybillDetail, state: 4 | 5) => ({
  tare: state === 4 ? waybill.pickTare : waybill.signTare,
  rough: state === 4 ? waybill.pickRough : waybill.signRough,
  pictures: files.filter(({ type }) => same(type, state - 3)).map(({ fileId }) => fileId),
})

/** The waybills with a step under way. It ends when the screens have read the change. */
const busy = shallowReactive(new Set<string>())
/** Waybills as they were before a step. A screen that failed to read the change can't repeat the step. */
const outdatedWaybills = shallowReactive(new WeakSet<Waybill>())

/** Gives a form the function that takes its step, with what the user has filled in. */
export function useStepReport(waybill: Waybill, state: 4 | 5) {
  const { id } = waybill
  const unclear = useUnclear(tellLists)
  const isOwn = (now: WaybillDetail, sent: Reported) =>
    showsStep(reportOf(now, state), sent, 'tare', 'rough', 'pictures')
  return async (filledIn: Reported, send: () => Promise<unknown>) => {
    busy.add(id)
    try {
      await takeStep(id, state, send, filledIn, isOwn)
      unclear(false)
    } catch (failure) {
      busy.delete(id)
      unclear(true)
      throw failure
    }
    void tellScreens(waybill).then(() => busy.delete(id))
  }
}

/** Takes a step that needs the phone's position now. Tells whether it was taken. */
export async function takeHere(take: (here: Position) => Promise<unknown>) {
  let here
  try {
    here = await currentPosition()
  } catch {
    toast('获取位置失败，请先打开定位')
    checkOpenGPSServiceByAndroid()
    return false
  }
  await take(here)
  return true
}

/** Tells the screens that a waybill has changed. Resolves when they have read its new state. */
function tellScreens(waybill: Waybill) {
  outdatedWaybills.add(waybill)
  return tellLists()
}

/**
 * The steps of waybills in lists and on the detail, with or without the vehicle's daily check. With `claimsOnce`,
 * "费用报销" opens the claim that a waybill already has.
 */
export function useWaybillActions({ withDailyCheck = true, claimsOnce = false } = {}) {
  const isOnTop = useIsOnTop()
  const dailyCheck = ({ carrierId, ...trip }: Waybill) => isCheckToday({ ...trip, companyId: carrierId }, isOnTop)
  /** What opens by itself after a toast is for the list: a user who has gone on to another screen isn't called back. */
  const next = (show: () => unknown) => setTimeout(() => isOnTop() && show(), 2000)

  const claim = (waybill: Waybill) => open('pageA/pages/pressToReport/index', { dispatchDetail: waybill })
  const showClaim = (waybill: Waybill) =>
    waybill.finishCheckId
      ? open('pageA/pages/reportDetail/index', { params: { myStatus: '2', id: waybill.finishCheckId } })
      : claim(waybill)

  const steps: Record<WaybillAction, (waybill: Waybill) => Promise<unknown> | unknown> = {
    async 确认接单(waybill) {
      const { id } = waybill
      if (!(await confirm('是否确认接单?'))) return
      const accept = (here: Position) => takeStep(id, 2, () => api.comfirmDispath({ id, ...here }))
      if (!(await waiting(takeHere(accept)))) return
      toast('已接单')
      if (withDailyCheck) next(() => dailyCheck(waybill))
      await tellScreens(waybill)
    },

    我要排队: waybill =>
      open('reservationQueue/pages/line_upForm/index', {
        appointDetail: {
          id: waybill.id,
          consignorName: waybill.principalCompanyName,
          addressCompanyId: waybill.senderCompanyId,
          addressCompanyName: waybill.senderCompanyName,
          ...waybill.site,
          goodsId: waybill.goodsId,
          vehicelCode: waybill.vehicleCode,
        },
      }),

    async 预约取号(waybill) {
      const { queueId = '' } = waybill
      if (!(await waiting(takeHere(here => takeNumber(queueId, here))))) return
      toast('取号成功！')
      next(() => open('reservationQueue/pages/line_up/index'))
      await tellScreens(waybill)
    },

    async 装货发车(waybill) {
      if (withDailyCheck && !(await reading(dailyCheck(waybill)))) return
      if (isOnTop()) await open('pageA/pages/transport/takedeliverGoods', { dispatchDetail: waybill })
    },

    卸货签收: waybill => open('pageA/pages/transport/signinGoods', { dispatchDetail: waybill }),

    费用报销: claimsOnce ? showClaim : claim,

    报账详情: showClaim,
  }

  const unclear = useUnclear(tellLists)
  const isBusy = (waybill: Waybill) => busy.has(waybill.id) || outdatedWaybills.has(waybill)

  async function once(waybill: Waybill, step: (waybill: Waybill) => unknown) {
    if (isBusy(waybill)) return
    busy.add(waybill.id)
    try {
      await step(waybill)
    } catch (failure) {
      // the back-end has refused, so the waybill has changed meanwhile
      if (wasLost(failure)) unclear(true)
      else if (wasRefused(failure)) void tellLists()
      throw failure
    } finally {
      busy.delete(waybill.id)
    }
  }

  return {
    isBusy,
    act: (waybill: Waybill, action: WaybillAction) => once(waybill, steps[action]),
    cancelBooking: (waybill: Waybill) =>
      once(waybill, async ({ queueId = '' }) => {
        if (await leaveQueue(queueId)) await tellScreens(waybill)
      }),
  }
}

export type WaybillActions = ReturnType<typeof useWaybillActions>
