/*
 * Takes a tyre change of a vehicle from application through approval to settlement. The moves
 * between states are made by the functions of shopJobs, while the code here adds what belongs to
 * tyres: the items, the claim and the fitted tyres. An approval is the step that writes to
 * world.tyres, so an application that is still waiting has no effect on the tyres of its vehicle.
 * What the list and the detail show is joined on reading from the change, its vehicle, driver,
 * unit and claim.
 */
import type { TyreChangeRecord } from '../../src/records/repairs/tyreChange'
import { assign } from '../../src/utils/fields'
import { type Call, found, type Handlers, nameIn, newId } from '../call'
import { dictionaries } from '../world/dictionaries'
import type { StoredTyreChange } from '../world/tyreChanges'
import { axlePlaces } from '../world/tyres'
import { ownFleet } from './companyFleet'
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

const changeOf = (id: string, call: Call) => jobOf(call.world.tyreChanges, id, call)

/**
 * Names, phone and plate are looked up on reading and not stored with the change, so an old change
 * shows the driver's present phone number.
 */
function record(change: StoredTyreChange, call: Call): TyreChangeRecord {
  const { world } = call
  const { id, vehicleId, driverId, kilometers, applyChangTime, changAddress, remark } = change
  // The id can belong to a vehicle or a trailer, so both lists are searched. One of them must
  // still hold it, because destructuring a missing result throws.
  const { code: vehicleCode, papers } = [...world.vehicles, ...world.trailers].find(({ id }) => id === vehicleId)!
  const driver = world.people.find(person => person.driverId === driverId)
  // The unit may be absent. Its contact, address and position are then undefined, and the record
  // is still built.
  const unit = world.units.find(({ id }) => id === change.unitId)
  // the claim may have been deleted
  const claim = world.finishChecks.find(({ id }) => id === change.claimId)
  // jobFields is spread first, so a field named below it wins over one of the same name.
  return {
    ...jobFields(change, call),
    id,
    vehicleId,
    vehicleCode,
    driverId,
    kilometers,
    applyChangTime,
    changAddress,
    remark,
    applyCode: change.code,
    vehicleTypeName:
      nameIn(dictionaries.car_type, papers.vehicleType) ?? nameIn(dictionaries.trailer_type, papers.vehicleType),
    carNo: world.vehicles.find(({ trailerId }) => trailerId === vehicleId)?.code,
    driverName: driver?.name,
    mobile: driver?.mobile,
    changType: change.repairMethod,
    unitCustomerName: unit?.contacts,
    faultAddress: unit?.unitAddress,
    latitude: unit?.latitude,
    longitude: unit?.longitude,
    reimbursementId: claim?.id,
    reimbursementCode: claim?.code,
    items: change.items.map(item => ({
      ...item,
      vehicleCode,
      axisPositionName: axlePlaces.find(({ id }) => id === item.axisPosition)?.position,
      oldTyreHandleTypeName: nameIn(dictionaries.old_tyre_handle_type, item.oldTyreHandleType),
      oldPrice: world.tyres.find(tyre => tyre.vehicleId === vehicleId && tyre.newAxisCode === item.oldAxisCode)?.price,
    })),
  }
}

type Sent = Parameters<NonNullable<Handlers['insertTyreQuery']>>[0]

/**
 * Shared by a new application and a corrected one, so both pass the same vehicle check and store
 * the same fields.
 */
function changeFields(
  { vehicleId, driverId, kilometers, applyChangTime, changAddress, remark, changeItems }: Sent,
  call: Call,
) {
  // Called only for its refusal: the vehicle must be in the user's own fleet. The result isn't
  // kept.
  found(
    ownFleet(call).find(({ id }) => id === vehicleId),
    '请选择车牌/挂车牌照号',
  )
  // An item that was sent with an id keeps it. A missing or empty id gets a new one.
  const items = changeItems.map(item => ({ ...item, id: item.id || newId() }))
  return { vehicleId, driverId, kilometers, applyChangTime, changAddress, remark, items }
}

/** Puts the new tyres on the vehicle. */
function fit(change: StoredTyreChange, { world }: Call) {
  // Needs a change whose bill is set, since the install date is the first ten characters of
  // checkCarTime: "2024-05-06 08:30" gives "2024-05-06". The tyres go to the end of the list, and
  // that order matters, because the last tyre of a position counts as the one in use.
  const { id: changeRecordId, vehicleId, kilometers, bill, items } = change
  for (const item of items)
    world.tyres.push({
      id: newId(),
      changeRecordId,
      vehicleId,
      kilometers,
      axisPosition: item.axisPosition ?? '',
      brand: item.brand ?? '',
      model: item.model ?? '',
      newAxisCode: item.newAxisCode ?? '',
      price: String(item.price ?? ''),
      installTime: bill!.checkCarTime.slice(0, 10),
      handleRemark: item.handleRemark ?? '',
      newFileUrl: item.newFileUrl ?? '',
    })
}

/** Tyre changes: the application, its approval, the work of the shop, and the settlement. */
export const tyreChanges: Handlers = {
  insertTyreQuery(form, call) {
    // Drivers, who have type '3', may apply without the right that others need.
    if (call.user.type !== '3') call.need('F080902')
    // Comes before apply, so a vehicle outside the fleet is refused before a job is made for it.
    const fields = changeFields(form, call)
    const change = apply('HT', form.driverId, call)
    call.world.tyreChanges.unshift({ ...change, ...fields, repairMethod: Number(form.changType) })
  },

  updateTyreQuery(form, call) {
    const change = changeOf(form.id, call)
    // The new fields are checked first and assigned last, so a refusal on the way leaves the old
    // ones in place.
    const fields = changeFields(form, call)
    applyAnew(change, call)
    assign(change, fields)
  },

  tyreQueryDetail: ({ id }, call) => record(changeOf(id, call), call),

  tyreQueryByPage(query, call) {
    // The names of the positions are joined with commas into one text for the row, and the items
    // are dropped. The filter splits that text again and compares whole names: a row with "A1,B1"
    // is found by "B1" but not by "B".
    const rows = jobsFor(call.world.tyreChanges, call)
      .map(change => record(change, call))
      .map(({ items = [], ...row }) => ({ ...row, axisPositionName: items.map(item => item.axisPositionName).join() }))
      .filter(({ axisPositionName }) => !query.position || axisPositionName.split(',').includes(query.position))
    return jobPage(rows, query, row => row)
  },

  approvalTyreChange(form, call) {
    const change = changeOf(form.id, call)
    // Without a positive decision the change gets no claim and no tyres are fitted.
    if (!decideOnJob(change, 26, form, call)) return
    change.claimId = claimOfJob(change, call)
    fit(change, call)
  },

  tyreSettlement({ items, ...form }, call) {
    const change = changeOf(form.id, call)
    settleJob(change, form, 'F080905', call)
    // The items of the settlement replace those of the application as a whole, and only after
    // settleJob has accepted the form.
    change.items = items
  },

  backTyreChange: ({ id }, call) => withdrawJob(changeOf(id, call), call),
  cancelTyreApproval: ({ id }, call) => takeDecisionBack(changeOf(id, call), call),
  cancelSettleTyreChange: ({ id }, call) => takeSettlementBack(changeOf(id, call), call),

  deleteTyreChangeRecord({ ids }, call) {
    call.world.tyreChanges = without(call.world.tyreChanges, ids, 'F080904', call)
  },
}
