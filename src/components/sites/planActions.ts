import { planStates } from '@/records/sites/plan'
import { api, quietApi } from '@/utils/api'
import { same } from '@/utils/codes'
import type { AppEvent } from '@/utils/events'
import { sendOnce } from '@/utils/sendOnce'

/** The events of all screens that show a pick-up plan. Each step raises all of them. */
export const planLists: AppEvent[] = ['appointRefreshData', 'deliveryRefreshData', 'workBenchRefresh']

/** Empty filters for a list of plans, which is then narrowed by state only. */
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

/** The newest plans of each state. */
async function plans(pageSize: number, from = api) {
  const ofState = (status: string) => from.appointmentPage({ ...anyPlan, status, pageNum: 1, pageSize })
  return (await Promise.all(Object.keys(planStates).map(ofState))).flatMap(({ list }) => list)
}
export const latestPlans = () => plans(50, quietApi)

/** Whether the user's company has already answered. */
async function isHandled(id: string) {
  const plan = await api.appointmentDetail({ id })
  return !!plan && !same(plan.unitStatus, 1)
}

/* These steps are taken once, even if a reply is lost. */

/** Agrees to a plan. If another company is named, it has to agree next. */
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
    () => api.customerDeal({ id }),
  )

/**
 * Hands a plan on to another company, which has to agree to it: 2 an owner of goods, 3 the company that runs the site.
 */
export const handPlanOn = (id: string, customerCompanyId: string, customerType: 2 | 3) =>
  sendOnce(
    `plan ${id} handed on`,
    () => isHandled(id),
    () => api.customerDeal({ id, customerCompanyId, customerType }),
    { customerCompanyId },
  )

export const deletePlan = (id: string) =>
  sendOnce(
    `plan ${id} deleted`,
    // the plan may have changed its state meanwhile
    async () => !(await plans(9999)).some(plan => same(plan.id, id)),
    () => api.deleteByPick({ id }),
  )
