/*
 * Charges refuellings to drivers' oil accounts when staff serve them, and lets staff list, review
 * and delete them. A code is looked up first, then finishing debits the account and stores a
 * served object in the refuelling; that object marks it as done. Lists, reviews and deletions
 * start from refuellings that have it, so one that hasn't been served can't be found there. The
 * price set at the finish is the sum that a deletion pays back.
 */
import type { QzRefuel } from '../../src/records/money/qzRefuel'
import { plainTotal } from '../../src/utils/amounts'
import { same } from '../../src/utils/codes'
import { assign } from '../../src/utils/fields'
import { type Call, found, type Handlers, idsOf, nameIn, page, Refused } from '../call'
import type { StoredRefuel } from '../world/refuels'
import { isTankOf } from '../world/stationTanks'
import { has, is, isWithin } from './filters'
import { toDo } from './informing'
import { credit, debit } from './money'

/**
 * Undefined for a driver without an account; payments and refunds then refuse the call, while
 * views leave the account's fields empty.
 */
const accountOf = ({ driverId }: StoredRefuel, { world }: Call) =>
  world.driverOils.find(account => account.driverId === driverId)

/** A refuelling whose code a driver shows. Once it has been served, the call is refused. */
function shown(id: string, { world }: Call) {
  // Refuellings of another payWay or stationType are reported as not found.
  const isShown = ({ payWay, stationType }: StoredRefuel) => same(payWay, 3) && same(stationType, 2)
  const refuel = found(
    world.refuels.find(refuel => refuel.id === id && isShown(refuel)),
    '未找到该加油码对应的加油单',
  )
  if (refuel.served) throw new Refused('该加油单已完成加油，请勿重复扫码')
  return refuel
}

const servedOf = ({ world }: Call) => world.refuels.filter(({ served }) => served)
/**
 * An id that is unknown or not served yet refuses the whole call before the caller changes
 * anything.
 */
const chosenRefuels = (ids: string, call: Call) =>
  idsOf(ids).map(id => found(servedOf(call).find(refuel => refuel.id === id)))

function record(refuel: StoredRefuel, call: Call): QzRefuel {
  const { id, code, auditStatus, refuelDate, vehicleCode, driverName, driverMobile } = refuel
  const { petrolStation, oilName, unitPrice, fuelQuantity, price, served } = refuel
  return {
    id,
    code,
    auditStatus,
    refuelDate,
    vehicleCode,
    driverName,
    driverMobile,
    companyName: nameIn(call.world.companies, refuel.companyId),
    petrolStation,
    oilName,
    unitPrice,
    fuelQuantity,
    price,
    driverOilCode: accountOf(refuel, call)?.code,
    qzRemark: served?.remark,
    qzPictureUrlList: idsOf(served?.pictureUrlList),
  }
}

/** The served refuellings that wait for the user's review, as to-do items. */
export const qzRefuelsToReview = (call: Call) =>
  call.user.permCodes?.includes('F12020405')
    ? servedOf(call)
        .filter(({ auditStatus }) => auditStatus === 1)
        .map(({ id, code, refuelDate }) => toDo(40, id, `撬装加油单${code}待您审核。`, `${refuelDate}:00`))
    : []

/** Refuellings at skid-mounted stations. The staff serve them, the driver's oil account pays, a review follows. */
export const qzRefuels: Handlers = {
  qzQrRefuel({ id }, call) {
    call.need('F12020402')
    const refuel = shown(id, call)
    const { vehicleCode, driverName, driverMobile, fuelQuantity } = refuel
    const account = accountOf(refuel, call)
    return {
      vehicleCode,
      driverName,
      driverMobile,
      companyName: nameIn(call.world.companies, refuel.companyId),
      driverOilCode: account?.code,
      driverOilPrice: account?.price,
      stationName: refuel.petrolStation,
      goodsId: refuel.oilType,
      price: refuel.unitPrice,
      fuelQuantity,
    }
  },

  qzRefuelFinish({ id, ...served }, call) {
    call.need('F12020402')
    const refuel = shown(id, call)
    // The tank is optional; one that is given must belong to this station.
    if (served.potId && !isTankOf(refuel.petrolStation, served.potId)) throw new Refused('罐号不属于该加油站')
    // the full price, which the staff see: a discount that the driver has typed doesn't count here
    const price = plainTotal(refuel.fuelQuantity, refuel.unitPrice)
    // The debit comes first: without an account the refuelling stays unserved and can be tried
    // again.
    debit(found(accountOf(refuel, call), '该司机暂未开通油品账户'), 8, price, call)
    // Setting served closes the code for a second scan. The new price overwrites the typed amount,
    // so that a later refund matches the debit.
    assign(refuel, { served, expectedPrice: price, salePrice: '', price })
  },

  qzRefuelPage({ stationId, auditStatus, refuelDateType, refuelStartDate, refueEndDate, key, ...query }, call) {
    call.need('F12020401')
    // The key is searched last, since the company's name comes with the finished record.
    const rows = servedOf(call)
      .filter(
        refuel =>
          is(refuel.siId, stationId) &&
          is(refuel.auditStatus, auditStatus) &&
          isWithin(refuel.refuelDate, refuelStartDate, refueEndDate, refuelDateType),
      )
      .map(refuel => record(refuel, call))
      .filter(({ code, companyName, vehicleCode }) => has(`${code} ${companyName} ${vehicleCode}`, key))
    return page(rows, query)
  },

  qzRefuelDetail({ id }, call) {
    call.need('F12020401')
    return record(chosenRefuels(id, call)[0], call)
  },

  auditQzRefuel({ ids, status, content }, call) {
    call.need('F12020405')
    if (same(status, 3) && !content) throw new Refused('请输入备注')
    for (const refuel of chosenRefuels(ids, call)) {
      // A refuelling can be reviewed once, as both results leave status 1.
      if (refuel.auditStatus !== 1) throw new Refused('加油记录状态已变更，请刷新后重试')
      // Anything but 2 is stored as 3.
      refuel.auditStatus = same(status, 2) ? 2 : 3
    }
  },

  /** Deletes refuellings, and gives the drivers their money back. */
  deleteBatchQzRefuel({ ids }, call) {
    call.need('F12020404')
    const gone = chosenRefuels(ids, call)
    // The price holds what the finish debited: 100 at 6.85 gives back 685.00.
    for (const refuel of gone) credit(found(accountOf(refuel, call), '该司机的油品账户已关闭'), 9, refuel.price, call)
    call.world.refuels = call.world.refuels.filter(refuel => !gone.includes(refuel))
  },
}
