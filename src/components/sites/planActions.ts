import { planStates } from '@/records/sites/plan'
import { api } from '@/utils/api'
import { same } from '@/utils/codes'
import type { AppEvent } from '@/utils/events'
import { sendOnce } from '@/utils/sendOnce'

/** What shows a pick-up plan's state: every step of it raises them all. */
export const planLists: AppEvent[] = ['appointRefreshData', 'deliveryRefreshData', 'workBenchRefresh']

/** A list of plans that is narrowed to a state alone. */
export const anyPlan = {
  category: '',
  categoryName: '',
  addressId: '',
  addressName: '',
  addressCompanyName: '',
  pickupCompanyName: '',
  consignorCompanyName: '',
  goodsId: '',
  createTimeType: '',
  planStartTime: '',
  planEndTime: '',
}

/** The plans that were filed last, whatever their state. */
export const latestPlans = async () =>
  (await api.appointmentPage({ ...anyPlan, status: '', pageNum: 1, pageSize: 10 })).list

/** Whether the user's company has had its say. */
async function isHandled(id: string) {
  const plan = await api.appointmentDetail({ id })
  return !!plan && !same(plan.unitStatus, 1)
}

/* Steps that count once, also when their reply is lost. */

/** Agrees to a plan; a company that is named has its turn next. */
export const confirmPlan = (id: string, customerCompanyId: string) =>
  sendOnce(
    `plan ${id} confirmed`,
    () => isHandled(id),
    () => api.customerDeal({ id, customerCompanyId, customerType: 2 }),
    { customerCompanyId },
  )

/** Agrees to what was changed in a plan. */
export const confirmChanges = (id: string) =>
  sendOnce(
    `changes of plan ${id} confirmed`,
    () => isHandled(id),
    () => api.appointmentDeal({ id }),
  )

/** Leaves it to another company to agree: 2 an owner of goods, 3 the one that runs the site. */
export const handPlanOn = (id: string, customerCompanyId: string, customerType: 2 | 3) =>
  sendOnce(
    `plan ${id} handed on`,
    () => isHandled(id),
    () => api.appointmentDeal({ id, customerCompanyId, customerType }),
    { customerCompanyId },
  )

export const deletePlan = (id: string) =>
  sendOnce(
    `plan ${id} deleted`,
    async () => {
      // it may have come into another state meanwhile
      const ofState = (status: string) => api.appointmentPage({ ...anyPlan, status, pageNum: 1, pageSize: 9999 })
      const pages = await Promise.all(Object.keys(planStates).map(ofState))
      return !pages.some(({ list }) => list.some(plan => same(plan.id, id)))
    },
    () => api.deleteByPick({ id }),
  )
