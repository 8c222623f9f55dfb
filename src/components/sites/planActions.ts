import { planStates } from '@/records/sites/plan'
import { api, quietApi } from '@/utils/api'
import { same } from '@/utils/codes'
import type { AppEvent } from '@/utils/events'
import { needed } from '@/utils/request'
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

/** A company that has to agree next. The steps of a plan show it by its name. */
interface NextUnit {
  id: string
  name?: string
}

/** Whether the user's company has already answered, and has named the next one that was sent. */
const isHandled = (id: string) => async (next: Partial<NextUnit>) => {
  const plan = await needed(api.appointmentDetail({ id }))
  if (same(plan.unitStatus, 1)) return false
  const isNamed = !next.id || plan.flows?.some(({ companyName }) => companyName === next.name)
  return (isNamed && !same(plan.status, 3)) || 'changed'
}

/* These steps are taken once, even if a reply is lost. */

/** Agrees to a plan. If another company is named, it has to agree next. */
export const confirmPlan = (id: string, next: NextUnit) =>
  sendOnce(
    `plan ${id} confirmed`,
    isHandled(id),
    () => api.customerDeal({ id, customerCompanyId: next.id, customerType: 2 }),
    next,
  )

/** Agrees to what was changed in a plan. */
export const confirmChanges = (id: string) =>
  sendOnce(`changes of plan ${id} confirmed`, isHandled(id), () => api.customerDeal({ id }))

/**
 * Hands a plan on to another company, which has to agree to it: 2 an owner of goods, 3 the company that runs the site.
 */
export const handPlanOn = (id: string, next: NextUnit, customerType: 2 | 3) =>
  sendOnce(
    `plan ${id} handed on`,
    isHandled(id),
    () => api.customerDeal({ id, customerCompanyId: next.id, customerType }),
    next,
  )

export const deletePlan = (id: string) =>
  sendOnce(
    `plan ${id} deleted`,
    // the plan may have changed its state meanwhile
    async () => !(await plans(9999)).some(plan => same(plan.id, id)),
    () => api.deleteByPick({ id }),
  )
