/*
 * Registers refuellings, charges them to fuel cards, takes them through review and lists stations
 * by distance. Saving, changing and deleting each call `chargeCard` with the former and the new
 * state, either of which may be undefined. A review moves `auditStatus` from 1 to 2 or 3, and
 * passing can tie the refuelling to a claim, after which the review can't be cancelled. Details
 * and list rows both start from `record`, which works out mileage and consumption since the
 * previous refuelling at read time.
 */
import encodeQR from 'qr'
import type { Refuel, RefuelForm, RefuelRow } from '../../src/records/money/refuel'
import { same } from '../../src/utils/codes'
import { assign, omit } from '../../src/utils/fields'
import { type Call, found, type Handlers, idsOf, nameIn, newId, page, Refused } from '../call'
import { fuels, issuingUnits } from '../world/catalogues'
import { dictionaries } from '../world/dictionaries'
import { fileServer, pictureFile } from '../world/files'
import { brandStations, type StoredRefuel } from '../world/refuels'
import { has, is, isWithin } from './filters'
import { claimOfRefuel } from './finishChecks'
import { chargeCard } from './fuelCards'
import { inform, makersOf, staffWith } from './informing'
import { priceOf } from './oilPrices'

type Sent = Parameters<NonNullable<Handlers['fuelcostSave']>>[0]

/** A driver's own refuellings, or those of the company. */
const refuelsOf = ({ world, user }: Call) =>
  world.refuels.filter(({ driverUserId, companyId }) =>
    user.type === '3' ? driverUserId === user.userId : companyId === user.companyId,
  )

const chosenRefuels = (ids: string, call: Call) => {
  const wanted = idsOf(ids)
  // The result has the order of the ids. An empty list of ids gives an empty array, which is why
  // the detail handlers check the first entry again.
  return wanted.map(id => found(refuelsOf(call).find(refuel => refuel.id === id)))
}

/** Refuses staff without this right. Drivers need none for their own refuellings. */
function needsRight(call: Call, code: string) {
  if (call.user.type !== '3') call.need(code)
}

function record(refuel: StoredRefuel, { world }: Call): Refuel {
  // The picture lists are stored as text and sent as arrays, so they are split off from the fields
  // that are copied unchanged.
  const { receiptUrlList, apparatusUrlList, ...fields } = omit(refuel, 'driverUserId', 'createBy', 'served')
  const card = world.fuelCards.find(({ id }) => id === refuel.fuelCardId)
  const claim = world.finishChecks.find(({ id }) => id === refuel.finishCheckId)
  // "Before" goes by the vehicle's total mileage, not by date, and covers refuellings by other
  // drivers too. The strict comparison keeps the refuelling itself out, and a missing mileage
  // becomes NaN, which matches nothing.
  const before = world.refuels.filter(
    other => other.vehicleId === refuel.vehicleId && Number(other.totalKil) < Number(refuel.totalKil),
  )
  // The highest mileage below the current one. With 1000 and 1500 on record and 1800 now, `last`
  // is the 1500 row and `kil` becomes "300.00".
  const last = before.toSorted((a, b) => Number(b.totalKil) - Number(a.totalKil)).at(0)
  // Both differences refer to the same earlier row. They are undefined for the vehicle's first
  // refuelling.
  const since = (field: 'totalKil' | 'totalConsumption') =>
    last && (Number(refuel[field]) - Number(last[field])).toFixed(2)
  return {
    ...fields,
    receiptUrlList: idsOf(receiptUrlList),
    apparatusUrlList: idsOf(apparatusUrlList),
    oilTypeName: refuel.oilName,
    driver: refuel.driverName,
    dispatchBatchCode: world.waybills.find(({ id }) => id === refuel.dispatchBatchId)?.code,
    finishCheckCode: claim?.code,
    fuelCardNum: card?.cardNum,
    unitName: nameIn(issuingUnits, card?.unitId),
    kil: since('totalKil'),
    consumeQuantity: since('totalConsumption'),
  }
}

/** A refuelling as its list shows it. */
const rowOf = (refuel: Refuel): RefuelRow => ({
  id: refuel.id,
  way: refuel.way,
  payWay: refuel.payWay,
  auditStatus: refuel.auditStatus,
  petrolStation: refuel.petrolStation,
  stationUrl: refuel.stationUrl,
  refuelDate: refuel.refuelDate,
  oilTypeName: refuel.oilTypeName,
  fuelQuantity: refuel.fuelQuantity,
  unitPrice: refuel.unitPrice,
  price: refuel.price,
  vehicleCode: refuel.vehicleCode,
  driver: refuel.driver,
  finishCheckId: refuel.finishCheckId,
})

/** The QR code with which a driver pays at a station with a shop. */
function payingCode(id: string, { world }: Call) {
  // The picture has to be in `world.files` as well, because the reply holds just its address.
  const file = pictureFile(`refuel${id}`, encodeQR(`refuel ${id}`, 'svg', { ecc: 'medium' }))
  world.files.push(file)
  return fileServer + file.name
}

const driverOf = ({ driverId }: Pick<Sent, 'driverId'>, { world }: Call) =>
  world.people.find(person => person.driverId === driverId)?.userId

/** Tells those who review that a driver has registered or corrected a refuelling. */
function askForReview(busId: string, what: string, call: Call) {
  const { world, user } = call
  // Refuellings that staff enter or change send no message.
  if (user.type !== '3') return
  const news = { busType: 30, busId, title: '加油登记', content: `${user.name}${what}，请及时审核。` }
  inform(staffWith('F070205', user.companyId, world), news, call)
}

/**
 * `brandOf` picks by position: the third entry for '010100', the second for another code, the
 * first without a code. The list filter compares these names, so a different order in the
 * dictionary would change its results.
 */
const { oil_station_brand: brands } = dictionaries
/** The brand of a station, from the map service's code for its kind. */
const brandOf = ({ stationBrandCode }: StoredRefuel) =>
  stationBrandCode ? (stationBrandCode === '010100' ? brands[2].name : brands[1].name) : brands[0].name

/** Refuellings. Drivers and staff register them, and then they are reviewed. */
export const refuels: Handlers = {
  fuelcostSave(form, call) {
    needsRight(call, 'F070202')
    const { world, user } = call
    // There is no former state yet. Charging comes before storing, so if it throws, no refuelling
    // is saved.
    chargeCard(undefined, form, call)
    const id = newId()
    world.refuels.unshift({
      ...(form as { [K in keyof RefuelForm]: string }),
      id,
      code: `JY${id}`,
      companyId: user.companyId,
      createTime: call.now(),
      createBy: user.userId,
      driverUserId: driverOf(form, call),
      auditStatus: 1,
    })
    askForReview(id, '登记了加油', call)
    const { way, payWay, stationType } = form
    // The code is for `way` 3 with `payWay` 3, except at stations of type 2. Otherwise the reply
    // has no picture address.
    const paysByPicture = same(way, 3) && same(payWay, 3) && !same(stationType, 2)
    return { id, refuel_img_url: paysByPicture ? payingCode(id, call) : undefined }
  },

  fuelcostUpdate({ id, ...form }, call) {
    needsRight(call, 'F070203')
    const [refuel] = chosenRefuels(id, call)
    if (same(refuel.way, 3)) throw new Refused('该加油记录不能修改')
    // Must run before `assign`, which overwrites the stored row: after a change from 300 to 350,
    // `chargeCard` needs to see both. The merge fills in what the form didn't send.
    chargeCard(refuel, { ...refuel, ...form }, call)
    // If no person has the driver id from the form, the refuelling stays with its former driver.
    assign(refuel, form, { driverUserId: driverOf(form, call) ?? refuel.driverUserId })
    // A refused refuelling goes back to review once it has been corrected. In other states the
    // change is stored without a new request.
    if (refuel.auditStatus !== 3) return
    refuel.auditStatus = 1
    askForReview(id, '修改了未通过的加油记录', call)
  },

  refuelingDetails: ({ id }, call) => record(found(chosenRefuels(id, call)[0]), call),

  refuelFeelDetail({ id }, call) {
    const { consumeQuantity } = record(found(chosenRefuels(id, call)[0]), call)
    // "50.00" since the last refuelling gives "48.50". Without an earlier refuelling the value
    // stays undefined.
    return { fuelConsumption: consumeQuantity && (Number(consumeQuantity) * 0.97).toFixed(2) }
  },

  fuelcostList(query, call) {
    const { auditStatus, way, brand, code, refuelDateType, startTime, endTime, vehicleCode, driver, fuelCardNum } =
      query
    // The first filters need stored fields such as the station's brand code, the later ones need
    // joined values such as the card number.
    const rows = refuelsOf(call)
      .filter(
        refuel =>
          is(refuel.auditStatus, auditStatus) &&
          is(refuel.way, way) &&
          is(brandOf(refuel), brand) &&
          isWithin(refuel.refuelDate, startTime, endTime, refuelDateType),
      )
      .map(refuel => record(refuel, call))
      .filter(
        row =>
          has(row.code, code) &&
          has(row.vehicleCode, vehicleCode) &&
          has(row.driverName, driver) &&
          has(row.fuelCardNum, fuelCardNum),
      )
    // Rows are cut down after filtering, because the list rows no longer hold `code`, `driverName`
    // or `fuelCardNum`.
    return page(rows.map(rowOf), query)
  },

  auditRefuel({ ids, status, content }, call) {
    call.need('F070205')
    // The reason is required because it goes into the message to the makers.
    if (same(status, 3) && !content) throw new Refused('请输入备注')
    for (const refuel of chosenRefuels(ids, call)) {
      if (refuel.auditStatus !== 1 || same(refuel.payWay, 3)) throw new Refused('加油记录状态已变更，请刷新后重试')
      // A passed refuelling with `finishCheck` 2 also gets its claim here, and that claim id is
      // what `cancelAuditRefuel` looks at.
      refuel.auditStatus = same(status, 2) ? 2 : 3
      if (refuel.auditStatus === 3) {
        const news = { busType: 30, busId: refuel.id, title: '加油未通过' }
        inform(makersOf(refuel, call.world), { ...news, content: `加油单${refuel.code}未通过审核：${content}` }, call)
      } else if (same(refuel.finishCheck, 2)) refuel.finishCheckId = claimOfRefuel(refuel, call)
    }
  },

  cancelAuditRefuel({ ids }, call) {
    call.need('F070206')
    for (const refuel of chosenRefuels(ids, call)) {
      if (refuel.finishCheckId) throw new Refused('该加油记录已生成报账单，不能撤销审核')
      refuel.auditStatus = 1
    }
  },

  deleteRefuel({ ids }, call) {
    needsRight(call, 'F070204')
    const gone = chosenRefuels(ids, call)
    // Both checks cover the whole selection before the first card is touched, so one refuelling
    // that can't go keeps the others as well.
    if (gone.some(({ auditStatus }) => auditStatus === 2)) throw new Refused('已通过的加油记录不能删除')
    if (gone.some(({ served }) => served)) throw new Refused('已完成加油，不能删除')
    for (const refuel of gone) chargeCard(refuel, undefined, call)
    // Compares by identity, which works because `chosenRefuels` returns the stored objects and not
    // copies.
    call.world.refuels = call.world.refuels.filter(refuel => !gone.includes(refuel))
  },

  maintenanceStationPage({ stationName = '', latitude, longitude, ...query }, call) {
    // Treats the surroundings as flat: the scaled differences in longitude and latitude are the
    // two sides of a right triangle. A difference of 0.1 in longitude alone gives 9.65.
    const distance = ({ lng, lat }: (typeof brandStations)[number]) =>
      Math.hypot((Number(lng) - Number(longitude)) * 96.5, (Number(lat) - Number(latitude)) * 111.2)
    // A station's own price wins. Otherwise the price of the first fuel in the catalogue is looked
    // up, and it may be missing.
    const near = brandStations
      .filter(station => station.stationName.includes(stationName))
      .map(station => ({
        ...station,
        distance: distance(station).toFixed(2),
        price: station.price ?? priceOf(station.stationId, fuels[0].id, call)?.price,
      }))
    // The distances are text by now, so they are turned back into numbers. As text, "10.50" would
    // come before "9.65".
    return page(
      near.toSorted((a, b) => Number(a.distance) - Number(b.distance)),
      query,
    )
  },
}
