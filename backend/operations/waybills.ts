/*
 * Finds, shows and guards waybills, for the handlers here and for other operations. Access narrows
 * in steps: waybillsOf gives what a user can list, waybillOf finds one of them to open, and
 * waybillFor also demands the right, the company and the state for a change. A row and a detail
 * both start from the same common fields, which are joined from the records around the waybill.
 * Other operations change the status after waybillFor and then tell the companies through
 * informOffices.
 */
import type { ReceiptQuery } from '../../src/records/freight/receipt'
import type { WaybillDetail, WaybillRow } from '../../src/records/freight/waybill'
import { assign } from '../../src/utils/fields'
import { type Call, found, type Handlers, page, Refused } from '../call'
import { billUrl, signingOf } from '../world/bills'
import { fileUrl } from '../world/files'
import type { Order } from '../world/orders'
import type { Waybill } from '../world/waybills'
import type { World } from '../world/world'
import { has, is, isRecent } from './filters'
import { inform, staffWith } from './informing'
import { placeOf } from './queuePlaces'

/** The records around a waybill: its order with the companies, its vehicle with the driver, its goods. */
export function around(world: World, waybill: Waybill) {
  // Order, vehicle, driver, goods and both companies are taken to exist, and code that uses them
  // doesn't check. Only the site may be undefined, when the order's sender address isn't one of
  // the sites.
  const order = world.orders.find(({ id }) => id === waybill.orderId)!
  const vehicle = world.vehicles.find(({ id }) => id === waybill.vehicleId)!
  const firm = (id: string) => world.companies.find(company => company.id === id)!
  return {
    order,
    vehicle,
    driver: world.people.find(({ userId }) => userId === waybill.driverUserId)!,
    goods: world.goods.find(({ id }) => id === order.goodsId)!,
    site: world.sites.find(({ id }) => id === order.senderCompanyAddressId),
    principal: firm(order.principalCompanyId),
    carrier: firm(order.carryCompanyId),
  }
}

/** Whether the driver still has to queue, or to take the number of a booking. */
function queueFields({ id, pick, status }: Waybill, world: World) {
  // A place in a queue decides before the waybill's own fields do. A place whose status is 0 gives
  // 2, for a booking whose number is still to be taken, and any other status gives no hint.
  const place = placeOf(id, world)
  if (place) return { queueId: place.id, queue: place.status ? undefined : 2 }
  // Without a place, 1 asks the driver to queue, as long as the waybill needs it and its status is
  // below 3. A waybill with pick 1 and status 2 gives 1, and with status 4 gives undefined.
  return { queue: pick && status < 3 ? 1 : undefined }
}

/** The fields that the list and the detail share. */
function common(world: World, waybill: Waybill) {
  const { order, vehicle, driver, goods, site, principal } = around(world, waybill)
  // The sender is the company that owns the loading site. Without a site the principal stands in
  // for it.
  const sender = site ? world.companies.find(({ id }) => id === site.companyId)! : principal
  // The loss is the signed weight minus the loaded one, so 32.5 loaded and 32.38 signed give
  // -0.12. It stays undefined until both weights are there and not 0.
  const { pickNum, signNum } = waybill
  const { senderProvinceName, senderCityName, senderDistrictName } = order
  const { consigneeProvinceName, consigneeCityName, consigneeDistrictName } = order
  return {
    id: waybill.id,
    code: waybill.code,
    status: waybill.status,
    pick: waybill.pick,
    ...queueFields(waybill, world),
    dispatcheTime: waybill.dispatcheTime,
    principalCompanyId: principal.id,
    principalCompanyName: principal.name,
    senderCompanyId: sender.id,
    senderCompanyName: sender.name,
    senderProvinceName,
    senderCityName,
    senderDistrictName,
    consigneeProvinceName,
    consigneeCityName,
    consigneeDistrictName,
    goodsId: goods.id,
    goodsName: goods.name,
    goodsUnitName: goods.unit,
    stowageNum: waybill.stowageNum,
    pickNum,
    signNum,
    lossNum: pickNum && signNum ? Number((signNum - pickNum).toFixed(3)) : undefined,
    vehicleId: vehicle.id,
    vehicleCode: vehicle.code,
    driverName: driver.name,
    driverPhone: driver.mobile,
    driverUserId: driver.userId,
    driverId: driver.driverId,
    relationType: vehicle.relationType,
    abnormalNum: waybill.abnormalNum,
    receiptId: waybill.receipt?.id,
    receiptStatus: waybill.receipt?.status,
    finishCheckId: waybill.finishCheckId,
  }
}

export function waybillRow(waybill: Waybill, { world, user }: Call): WaybillRow {
  const { order, vehicle, carrier, site } = around(world, waybill)
  // Only a driver sees the button for expenses, after delivery and with a vehicle of relationType
  // 1. Its text depends on whether a claim already exists.
  const claims = user.type === '3' && waybill.status === 5 && vehicle.relationType === 1
  // An empty entrance id becomes undefined, so the row has no entrance instead of an empty one.
  return {
    ...common(world, waybill),
    carrayCompanyId: carrier.id,
    carrayCompanyName: carrier.name,
    senderAddressName: order.senderAddressName,
    consigneeAddressName: order.consigneeAddressName,
    addressId: site?.id,
    addressName: site?.name,
    entranceId: order.senderAddressEntranceId || undefined,
    transportBtnText: claims ? (waybill.finishCheckId ? '报账详情' : '费用报销') : undefined,
  }
}

/** The delivery notes: the bill of the site, which the driver signs, and the note from a template. */
function notes({ id, note }: Waybill, { queuePlaces }: World) {
  // The bill of the site is offered once the place in the queue has status 3.
  const place = queuePlaces.find(({ waybillId, status }) => waybillId === id && status === 3)
  // Spreading undefined adds no keys, so a waybill without a bill or a note lacks these fields
  // altogether.
  return {
    ...(place && {
      queueId: place.id,
      pdfFileUrl: billUrl('queue', place.id),
      ...signingOf('queue', place.id, place.toSign, 'driver'),
    }),
    ...(note && { changeUrl: billUrl('waybill', id), changeJson: JSON.stringify(note) }),
  }
}

export function waybillDetail(waybill: Waybill, { world }: Call): WaybillDetail {
  const { order, carrier, site } = around(world, waybill)
  // The detail spells the carrier's fields carryCompanyId and carryCompanyName, while the row has
  // carrayCompanyId and carrayCompanyName. The stored tare and rough are those of the loading and
  // appear here as pickTare and pickRough. A file whose address isn't found gets an empty one and
  // stays in the list.
  return {
    ...common(world, waybill),
    ...notes(waybill, world),
    orderId: order.id,
    orderCode: order.code,
    carryCompanyId: carrier.id,
    carryCompanyName: carrier.name,
    senderProvince: order.senderProvince,
    senderAddressName: order.senderAddressName,
    consigneeProvince: order.consigneeProvince,
    consigneeAddressName: order.consigneeAddressName,
    senderStreetName: order.senderStreetName,
    senderContact: order.senderContact,
    senderContactPhone: order.senderContactPhone,
    senderLongitude: order.senderLongitude,
    senderLatitude: order.senderLatitude,
    consigneeStreetName: order.consigneeStreetName,
    consigneeContact: order.consigneeContact,
    consigneeContactPhone: order.consigneeContactPhone,
    consigneeLongitude: order.consigneeLongitude,
    consigneeLatitude: order.consigneeLatitude,
    senderCompanyAddressId: site?.id,
    senderCompanyAddressName: site?.name,
    senderAddressEntranceId: order.senderAddressEntranceId || undefined,
    deliveryDate: order.deliveryDate,
    realDeliveryDate: waybill.realDeliveryDate,
    arrivalDate: order.arrivalDate,
    realArrivalDate: waybill.realArrivalDate,
    projectName: order.projectName,
    pickTare: waybill.tare,
    pickRough: waybill.rough,
    signTare: waybill.signTare,
    signRough: waybill.signRough,
    poundNum: waybill.poundNum,
    sealNum: waybill.sealNum,
    carrayBusiAuditStatus: waybill.carrayBusiAuditStatus,
    principalBusiAuditStatus: waybill.principalBusiAuditStatus,
    carrayBusiAuditDesc: waybill.carrayBusiAuditDesc,
    principalBusiAuditDesc: waybill.principalBusiAuditDesc,
    pickRemark: waybill.pickRemark,
    signRemark: waybill.signRemark,
    dispatchBatchRemark: waybill.dispatchBatchRemark,
    files: waybill.files.map(({ type, fileId }) => ({ type, fileId, fileUrl: fileUrl(world, fileId) ?? '' })),
  }
}

/** The number of an order, and of those from which it was split or passed on. */
function codesOf({ code, parentId }: Order, world: World): string[] {
  // Climbs from parent to parent and ends at an order whose parent isn't found. If C was split
  // from B and B from A, the result is the numbers of C, B and A. The chain of parents must not
  // form a circle, or the climb would not end.
  const parent = world.orders.find(({ id }) => id === parentId)
  return [code, ...(parent ? codesOf(parent, world) : [])]
}

/** The waybills that a user can see: a driver's own trips, or those of the company's orders. */
export function waybillsOf({ world, user }: Call) {
  return world.waybills.filter(waybill => {
    const { order } = around(world, waybill)
    // The driver is asked about first, so the company's orders don't widen a driver's list. Type
    // '0' sees all waybills.
    if (user.type === '3') return waybill.driverUserId === user.userId
    return user.type === '0' || [order.principalCompanyId, order.carryCompanyId].includes(user.companyId)
  })
}

/** A waybill for its detail. The consignee, who is told that the load has left, can open it, too. */
export function waybillOf(id: string, call: Call) {
  const { companyId } = call.user
  const isConsignee = (waybill: Waybill) => around(call.world, waybill).order.consigneeCompanyId === companyId
  // The consignee's access is only a fallback for opening a single waybill, so these waybills
  // don't appear in the consignee's list. The test of companyId keeps a user without a company
  // from matching an order that has no consignee company.
  return found(
    waybillsOf(call).find(waybill => waybill.id === id) ??
      call.world.waybills.find(waybill => waybill.id === id && !!companyId && isConsignee(waybill)),
  )
}

/** A waybill for its next step. Its state must allow the step, and so must the user's right or role. */
export function waybillFor(id: string, call: Call, states: number[], code: string) {
  const waybill = waybillOf(id, call)
  const { carrier } = around(call.world, waybill)
  // A driver needs neither the right nor the carrier's company. Anyone else needs both, so the
  // principal can open the waybill but not move it on.
  if (call.user.type !== '3') {
    call.need(code)
    if (carrier.id !== call.user.companyId) throw new Refused('只有承运方可以操作该运单')
  }
  // Refuses a step from a page that is out of date. Accepting passes [1] and loading [2, 3], so a
  // second click on accepting finds status 2 and is refused.
  if (!states.includes(waybill.status)) throw new Refused('运单状态已变更，请刷新后重试')
  return waybill
}

/** Whether a waybill matches the filters that its list shares with that of the receipts. */
export function suits(waybill: Waybill, query: { [K in keyof ReceiptQuery]?: string }, moment: string, call: Call) {
  // The filters run on the finished row, so they compare with the names that the user sees.
  const row = waybillRow(waybill, call)
  // '1' stands for waybills where the user's company is the principal, and '2' for all others.
  const mine = row.principalCompanyId === call.user.companyId ? '1' : '2'
  // One text for the driver is tried on both name and phone. Province, city and address name are
  // joined before the search, so one filter covers all three. The district isn't part of it. The
  // moment comes from the caller, since each list has its own date to filter by.
  return (
    is(mine, query.orderType) &&
    has(row.carrayCompanyName, query.carryCompanyName) &&
    has(row.principalCompanyName, query.principalCompanyName) &&
    is(row.goodsId, query.goodsId) &&
    isRecent(moment, query.createTimeType) &&
    has(row.vehicleCode, query.vehicleCode) &&
    (has(row.driverName, query.driver) || has(row.driverPhone, query.driver)) &&
    has(`${row.senderProvinceName}${row.senderCityName}${row.senderAddressName}`, query.senderAddress) &&
    has(`${row.consigneeProvinceName}${row.consigneeCityName}${row.consigneeAddressName}`, query.consigneeAddress)
  )
}

/**
 * Tells the offices of the companies about a step of a waybill: with `sides` 1 the carrier's, with 2 also the
 * principal's, and with 3 also the consignee's.
 */
export function informOffices(waybill: Waybill, title: string, content: string, call: Call, sides = 2) {
  const { carrier, principal, order } = around(call.world, waybill)
  // The order of the array gives `sides` its meaning, so it must stay carrier, principal,
  // consignee. The set keeps a company with two roles from getting the message twice.
  const offices = new Set([carrier.id, principal.id, order.consigneeCompanyId].slice(0, sides))
  for (const companyId of offices)
    inform(staffWith('F030301', companyId, call.world), { busType: 13, busId: waybill.id, title, content }, call)
}

/** Takes a trip away from its driver. */
export function cancelTrip(waybill: Waybill, call: Call) {
  // Neither the state nor the user's right is checked here, so a caller has to settle both first.
  waybill.status = 6
  const content = `运单${waybill.code}已取消，请勿前往装货。`
  inform([around(call.world, waybill).driver], { busType: 13, busId: waybill.id, title: '运单已取消', content }, call)
}

export const waybills: Handlers = {
  batchPage(query, call) {
    // An order number must match in full, but it may also be that of an order further up:
    // searching for a parent finds the waybills of the orders split from it. The rows are sorted
    // by the text of their dispatch time, the newest first, before the page is cut.
    const rows = waybillsOf(call)
      .filter(waybill => {
        const { order } = around(call.world, waybill)
        return (
          has(waybill.code, query.code) &&
          (!query.orderCode || codesOf(order, call.world).includes(query.orderCode)) &&
          is(waybill.status, query.status) &&
          has(order.projectName, query.consigneeCompanyName) &&
          is(waybill.carrayBusiAuditStatus, query.carrayBusiAuditStatus) &&
          is(waybill.principalBusiAuditStatus, query.principalBusiAuditStatus) &&
          suits(waybill, query, waybill.dispatcheTime, call)
        )
      })
      .map(waybill => waybillRow(waybill, call))
      .sort((a, b) => b.dispatcheTime!.localeCompare(a.dispatcheTime!))
    return page(rows, query)
  },

  dispatchDetail: ({ id }, call) => waybillDetail(waybillOf(id, call), call),

  comfirmDispath({ id }, call) {
    const waybill = waybillFor(id, call, [1], 'F030302')
    assign(waybill, { status: 2, acceptTime: call.now() })
    const { driver, vehicle } = around(call.world, waybill)
    // The message goes to the carrier's office alone, with 1 side. When the carrier's own staff
    // accept for the driver, nothing is sent.
    if (driver.userId === call.user.userId)
      informOffices(waybill, '司机已接单', `${driver.name}已接单，车牌${vehicle.code}。`, call, 1)
  },
}
