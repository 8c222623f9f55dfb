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
  const { brand, model, serialNumber } = world.parts.find(({ id }) => id === partsStockId) ?? {}
  return { brand, model, serialNumber }
}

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
function filled(sent: Sent, { world }: Call) {
  const fields = omit(sent, 'id', 'carNo', 'repairMethod', 'unitId', 'fileAddList', 'projects')
  found(
    world.vehicles.find(({ id }) => id === sent.vehicleId),
    '请选择车牌号',
  )
  found(
    world.people.find(({ driverId }) => !!driverId && driverId === sent.driverId),
    '请选择驾驶员',
  )
  return fields
}

/** Repairs and services: the application, its approval, the work of the shop, and the settlement. */
export const maintenance: Handlers = {
  insertMaintenance(sent, call) {
    if (call.user.type !== '3') call.need('F080702')
    const fields = filled(sent, call)
    call.world.repairs.unshift({ ...apply('WB', sent.driverId, call), ...fields, projects: [] })
  },

  updateMaintenance(sent, call) {
    const repair = repairOf(sent.id!, call)
    const fields = filled(sent, call)
    applyAnew(repair, call)
    assign(repair, fields)
  },

  maintenanceDetail: ({ id }, call) => record(repairOf(id, call), call),

  maintenancePage(asked, call) {
    const rows = jobsFor(call.world.repairs, call)
      .map(repair => record(repair, call))
      .filter(({ classify }) => is(classify, asked.classify))
      .map(({ projects = [], ...row }) => ({ ...row, projects: projects.map(line => line.projectName).join('，') }))
    const { carNo: vehicleCode, applyBeginTime: beginCreateTime, applyEndTime: endCreateTime } = asked
    return jobPage(rows, { ...asked, vehicleCode, beginCreateTime, endCreateTime }, ({ carNo, name }) => ({
      vehicleCode: carNo,
      driverName: name,
    }))
  },

  dealMaintenance(sent, call) {
    const repair = repairOf(sent.id, call)
    if (decideOnJob(repair, sent, call)) claimOfJob(repair, call)
  },

  settleMaintenance(sent, call) {
    const repair = repairOf(sent.id, call)
    settleJob(repair, sent, settle, call)
    repair.projects = sent.projects
  },

  cancelMaintenance: ({ id }, call) => withdrawJob(repairOf(id, call), call),
  cancelDealMaintenance: ({ id }, call) => takeDecisionBack(repairOf(id, call), call),
  cancelSettleMaintenance: ({ id }, call) => takeSettlementBack(repairOf(id, call), call),

  deleteMaintenance({ ids }, call) {
    call.world.repairs = without(call.world.repairs, ids, 'F080704', call)
  },
}
