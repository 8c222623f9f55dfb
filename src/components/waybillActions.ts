import { ref } from 'vue'
import { confirm, toast } from '@/phone/feedback'
import { checkOpenGPSServiceByAndroid } from '@/phone/locationPermission'
import { currentPosition } from '@/phone/position'
import { open, useLater } from '@/phone/stack'
import { storage } from '@/phone/storage'
import { type Waybill, type WaybillAction } from '@/records/waybill'
import { api } from '@/utils/api'
import { isCheckToday } from '@/utils/dailyCheck'
import { type AppEvent, raise } from '@/utils/events'
import { CallFailed } from '@/utils/request'

/** The lists that show a waybill's state. */
export const waybillLists: AppEvent[] = ['transportRefreshData', 'schedulRefreshData', 'homeRefreshData']

/** Steps whose reply never came, so that nobody knows whether they took effect. */
const unanswered = new Set<string>()

/**
 * Moves a waybill to its next state. A step whose reply was lost is sent again only if the waybill doesn't
 * stand there already.
 */
export async function takeStep(id: string, state: number, send: () => Promise<unknown>) {
  const step = `${id} ${state}`
  if (unanswered.has(step)) {
    const { status } = await api.dispatchDetail({ id })
    unanswered.delete(step)
    if (Number(status) >= state) return
  }
  try {
    await send()
  } catch (failure) {
    if (failure instanceof CallFailed && !failure.answered) unanswered.add(step)
    throw failure
  }
}

/** The phone's position for a step that must be taken on the spot: read afresh each time. */
async function positionHere() {
  try {
    return await currentPosition()
  } catch {
    toast('获取位置失败，请先打开定位')
    checkOpenGPSServiceByAndroid()
  }
}

const dailyCheck = ({ carrierId, ...trip }: Waybill) => isCheckToday({ ...trip, companyId: carrierId })

/**
 * The steps that waybills offer in the lists and on the detail. `busy` names the waybill whose step is under
 * way, until what it changed has been read again.
 */
export function useWaybillActions({ withDailyCheck = true } = {}) {
  const later = useLater()
  const busy = ref<string>()

  const steps: Record<WaybillAction, (waybill: Waybill) => Promise<unknown> | unknown> = {
    async 确认接单(waybill) {
      if (!(await confirm({ title: '提示', text: '是否确认接单?', yes: '是', no: '否' }))) return
      const here = await positionHere()
      if (!here) return
      await takeStep(waybill.id, 2, () => api.comfirmDispath({ id: waybill.id, ...here }))
      toast('已接单')
      storage.set('isrefreshHome', true)
      raise(...waybillLists)
      if (withDailyCheck) later(2000, () => dailyCheck(waybill))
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

    async 预约取号({ id, queueId = '' }) {
      const here = await positionHere()
      if (!here) return
      await takeStep(id, 3, () => api.takeNumber({ id: queueId, ...here }))
      toast('取号成功！')
      storage.set('isrefreshHome', true)
      raise(...waybillLists)
      later(2000, () => open('reservationQueue/pages/line_up/index'))
    },

    async 装货发车(waybill) {
      if (withDailyCheck && !(await dailyCheck(waybill))) return
      await open('pageA/pages/transport/takedeliverGoods', { dispatchDetail: waybill })
    },

    卸货签收: waybill => open('pageA/pages/transport/signinGoods', { dispatchDetail: waybill }),

    费用报销: waybill => open('pageA/pages/pressToReport/index', { dispatchDetail: waybill }),

    报账详情: waybill =>
      waybill.finishCheckId
        ? open('pageA/pages/reportDetail/index', { params: { myStatus: '2', id: waybill.finishCheckId } })
        : open('pageA/pages/pressToReport/index', { dispatchDetail: waybill }),
  }

  async function once(waybill: Waybill, step: (waybill: Waybill) => unknown) {
    if (busy.value) return
    busy.value = waybill.id
    try {
      await step(waybill)
    } finally {
      busy.value = undefined
    }
  }

  return {
    busy,
    act: (waybill: Waybill, action: WaybillAction) => once(waybill, steps[action]),
    cancelBooking: (waybill: Waybill) =>
      once(waybill, async ({ queueId = '' }) => {
        if (!(await confirm({ title: '温馨提示', text: '确定取消？', yes: '确定', no: '取消' }))) return
        await api.cancelQueue({ id: queueId })
        raise(...waybillLists)
      }),
  }
}
