/*
 * Handles repairs and services of vehicles from the application to the settlement. The steps
 * through the states come from shopJobs; added here are the checks of vehicle and driver, the
 * project lines and the claim for the costs. Changes are made on the stored repair itself, while
 * reading goes through record, which looks up names and codes anew on each call.
 */
import type { MaintenanceProjectLine, MaintenanceRecord } from '../../src/records/repairs/maintenance'
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, nameIn } from '../call'
import { dictionaries } from '../world/dictionaries'
import type { StoredRepair } from '../world/maintenance'
import { is } from './filters'
import { claimOfJob } from './finishChecks'
import {
  apply,
  applyAnew,
  decideOnJob,
  jobFields,
  jobOf,
  jobPage,
  jobsFor,
  settleJob,
  takeDecisionBack,
  takeSettlementBack,
  withdrawJob,
  without,
} from './shopJobs'

const settle = 'F080705'
const repairOf = (id: string, call: Call) => jobOf(call.world.repairs, id, call)

/** The facts of a line's part, from the stock. */
function partOf({ partsStockId }: MaintenanceProjectLine, { world }: Call) {
  // A line whose part isn't in the stock gets undefined values instead of failing.
  const { brand, model, serialNumber } = world.parts.find(({ id }) => id === partsStockId) ?? {}
  return { brand, model, serialNumber }
}

/**
 * Builds the view of a repair from the stored values, the fields common to shop jobs and the
 * looked-up names. Later entries win over earlier ones of the same name. A vehicle, driver or
 * waybill that isn't found leaves its field undefined.
 */
function record(repair: StoredRepair, call: Call): MaintenanceRecord {
  const { world } = call
  const { code, ...fields } = omit(repair, 'application', 'settlement', 'bill', 'companyId', 'createBy')
  const vehicle = world.vehicles.find(({ id }) => id === repair.vehicleId)
  return {
    ...fields,
    ...jobFields(repair, call),
    repairCode: code,
    carNo: vehicle?.code,
    vehicleTypeName: nameIn(dictionaries.car_type, vehicle?.papers.vehicleType),
    name: world.people.find(({ driverId }) => driverId === repair.driverId)?.name,
    projects: repair.projects.map(line => ({ ...line, ...partOf(line, call) })),
    dispatchCode: world.waybills.find(({ id }) => id === repair.dispatchId)?.code,
    typeName: nameIn(dictionaries.repair_maintain_type, repair.type),
  }
}

type Sent = Parameters<NonNullable<Handlers['insertMaintenance']>>[0]

/** The values from an application. It has no costs yet, and sends the kind of shop under two names. */
function repairFields(form: Sent, { world }: Call) {
  // The result is laid over a stored repair, so any key that stayed in here would replace the
  // stored value.
  const fields = omit(form, 'id', 'carNo', 'repairMethod', 'unitId', 'fileAddList', 'projects')
  found(
    world.vehicles.find(({ id }) => id === form.vehicleId),
    '请选择车牌号',
  )
  // Without the test for a driverId, a form that has none would match the first person who has
  // none either, as undefined equals undefined.
  found(
    world.people.find(({ driverId }) => !!driverId && driverId === form.driverId),
    '请选择驾驶员',
  )
  return fields
}

/** Repairs and services: the application, its approval, the work of the shop, and the settlement. */
export const maintenance: Handlers = {
  insertMaintenance(form, call) {
    // Drivers, who have user type 3, can apply without this right.
    if (call.user.type !== '3') call.need('F080702')
    const fields = repairFields(form, call)
    call.world.repairs.unshift({ ...apply('WB', form.driverId, call), ...fields, projects: [] })
  },

  updateMaintenance(form, call) {
    const repair = repairOf(form.id!, call)
    const fields = repairFields(form, call)
    // The form is checked before this line, so a refused form leaves the repair and its state as
    // they were.
    applyAnew(repair, call)
    assign(repair, fields)
  },

  maintenanceDetail: ({ id }, call) => record(repairOf(id, call), call),

  maintenancePage(query, call) {
    const rows = jobsFor(call.world.repairs, call)
      .map(repair => record(repair, call))
      .filter(({ classify }) => is(classify, query.classify))
      .map(({ projects = [], ...row }) => ({ ...row, projects: projects.map(line => line.projectName).join('，') }))
    const { carNo: vehicleCode, applyBeginTime: beginCreateTime, applyEndTime: endCreateTime } = query
    // Query and rows use other names than jobPage takes: carNo becomes vehicleCode here and in the
    // callback, and the apply times become create times.
    return jobPage(rows, { ...query, vehicleCode, beginCreateTime, endCreateTime }, ({ carNo, name }) => ({
      vehicleCode: carNo,
      driverName: name,
    }))
  },

  dealMaintenance(form, call) {
    const repair = repairOf(form.id, call)
    // The result of decideOnJob tells whether a claim is due, which is the case once the last
    // approver has agreed to the settlement.
    if (decideOnJob(repair, 25, form, call)) claimOfJob(repair, call)
  },

  settleMaintenance(form, call) {
    const repair = repairOf(form.id, call)
    settleJob(repair, form, settle, call)
    // Comes after settleJob, so that the old lines stay if the settlement is refused.
    repair.projects = form.projects
  },

  cancelMaintenance: ({ id }, call) => withdrawJob(repairOf(id, call), call),
  // Takes back one decision, not all: after two approvals the state 3/3 returns to 2/5, where the
  // first one still counts.
  cancelDealMaintenance: ({ id }, call) => takeDecisionBack(repairOf(id, call), call),
  cancelSettleMaintenance: ({ id }, call) => takeSettlementBack(repairOf(id, call), call),

  deleteMaintenance({ ids }, call) {
    call.world.repairs = without(call.world.repairs, ids, 'F080704', call)
  },
}
