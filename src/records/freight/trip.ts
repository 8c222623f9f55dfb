import type { TeamVehicle, VehicleTeam } from '@/records/fleet/team'
import type { Value } from '@/records/record'
import { isFilled } from '@/utils/amounts'
import { choiceOf, same } from '@/utils/codes'
import { omit } from '@/utils/fields'
import { textOf } from '@/utils/format'
import {
  type ChargeItem,
  feeAmount,
  feeLine,
  type FeeLine,
  freightOf,
  invoiceOf,
  linesOf,
  paymentLine,
  type PaymentLine,
  type PaymentWay,
  type PriceTerms,
  priceTotal,
  quantityOf,
  type StoredCharge,
  type StoredPayment,
  toChargeItem,
  toFeeLine,
  toPaymentLines,
  toPaymentWay,
  withFreight,
} from './price'

/** A trip, as scheduling sends it: a vehicle with its load and terms. */
export interface TripForm {
  /** The id of its waybill; empty for a new trip. */
  id: string
  vehicleId: string
  vehicleCode: string
  driverId: string
  driverUserId: string
  teamId: string
  /** 1 an own vehicle, 2 an outsourced one. */
  relationType: string
  stowageNum: string
  priceType: string
  distance: string
  ticket: string
  settlementMeasuringType: string
  goodsValue: string
  allowLossRate: string
  /** An incomplete line is left out, and its number stays free. */
  paymentWays?: (Omit<PaymentWay, 'settleDate'> | undefined)[]
  chargeItems?: (ChargeItem | undefined)[]
}

export interface Scheduling {
  orderId: string
  vehicles: TripForm[]
}

/** A waybill, as scheduling reads it. Cancelled ones are among them. */
export interface ScheduledWaybill {
  id: string
  vehicleId?: string
  vehicleCode?: string
  driverId?: string
  driverUserId?: string
  driverName?: string
  driverPhone?: string
  teamId?: string
  teamName?: string
  status?: Value
  relationType?: Value
  stowageNum?: Value
  priceType?: Value
  unitPrice?: Value
  distance?: Value
  ticket?: Value
  settlementMeasuringType?: Value
  goodsValue?: Value
  allowLossRate?: Value
  items?: StoredCharge[]
  paymentModes?: StoredPayment[]
}

/** A planned trip of a vehicle for an order. When it is sent, it becomes a waybill. */
export interface ScheduledVehicle extends Omit<PriceTerms, 'price' | 'paymentType'> {
  /** The id of its waybill; empty for a new trip. */
  dispatchId: string
  vehicleId: string
  vehicleCode: string
  driverID: string
  driverUserId: string
  name: string
  mobile: string
  teamId: string
  teamName: string
  /** 1 an own vehicle, 2 an outsourced one. */
  vehicleRelationType: string
  /** The state of its waybill. */
  status: string
  /** Tonnes. */
  Stowage: string
  unitPrice: string
  billingAccount: FeeLine[]
  paymentTotalAmount: PaymentLine[]
}

/** The largest load of a vehicle in tonnes, and below it the load of a new trip. */
export const most = 35
const usual = '32'

export const newTrip = (vehicle: TeamVehicle, team: VehicleTeam): ScheduledVehicle => ({
  dispatchId: '',
  vehicleId: vehicle.vehicleId,
  vehicleCode: textOf(vehicle.vehicleCode),
  driverID: textOf(vehicle.defaultDriverId),
  driverUserId: textOf(vehicle.driverUserId),
  name: textOf(vehicle.defaultDriverName),
  mobile: textOf(vehicle.defaultDriverMobile),
  teamId: team.id,
  teamName: team.name,
  vehicleRelationType: textOf(vehicle.relationType),
  status: '',
  Stowage: usual,
  priceType: '2',
  unitPrice: '',
  distance: '0',
  ticket: '0',
  settlementMeasuringType: '1',
  goodsValue: '',
  allowLossRate: '',
  billingAccount: [feeLine()],
  paymentTotalAmount: [paymentLine()],
})

export const toTrip = (waybill: ScheduledWaybill): ScheduledVehicle => ({
  dispatchId: waybill.id,
  vehicleId: textOf(waybill.vehicleId),
  vehicleCode: textOf(waybill.vehicleCode),
  driverID: textOf(waybill.driverId),
  driverUserId: textOf(waybill.driverUserId),
  name: textOf(waybill.driverName),
  mobile: textOf(waybill.driverPhone),
  teamId: textOf(waybill.teamId),
  teamName: textOf(waybill.teamName),
  vehicleRelationType: textOf(waybill.relationType),
  status: textOf(waybill.status),
  Stowage: textOf(waybill.stowageNum),
  priceType: choiceOf(waybill.priceType),
  unitPrice: textOf(waybill.unitPrice),
  distance: textOf(waybill.distance),
  ticket: invoiceOf(waybill.ticket),
  settlementMeasuringType: quantityOf(waybill.settlementMeasuringType),
  goodsValue: textOf(waybill.goodsValue),
  allowLossRate: textOf(waybill.allowLossRate),
  billingAccount: (waybill.items ?? []).map(fee => toFeeLine(fee, { ...waybill, goodsNum: waybill.stowageNum })),
  paymentTotalAmount: toPaymentLines(waybill.paymentModes),
})

/** The freight of a trip: the price itself if it is per vehicle, else calculated by the load. */
export const tripFee = (price: string, trip: Pick<ScheduledVehicle, 'priceType' | 'Stowage' | 'distance'>) =>
  same(trip.priceType, 1) ? price : priceTotal(price, { ...trip, goodsNum: trip.Stowage })

/** The subject and the means of payment for new fees and payments. */
export interface Defaults {
  subject: string
  payWays: string
}

/** Whether a trip needs no defaults: its freight has a subject, and its payment a way. */
export const isPricedTrip = ({ billingAccount, paymentTotalAmount }: ScheduledVehicle) =>
  !!freightOf(billingAccount)?.accountSubjectId && !!paymentTotalAmount.at(0)?.paymentType

/** A trip with the terms of a form. Their price is that of the freight, and they change the first payment. */
export function withTerms(trip: ScheduledVehicle, terms: PriceTerms, { subject, payWays }: Defaults): ScheduledVehicle {
  const { price, paymentType, ...others } = terms
  const [first = paymentLine(), ...parts] = trip.paymentTotalAmount
  return {
    ...trip,
    ...others,
    unitPrice: price,
    billingAccount: withFreight(trip.billingAccount, freight => ({
      ...freight,
      accountSubjectId: freight.accountSubjectId || subject,
      unitPrice: price,
    })),
    // a stored payment can lack its means
    paymentTotalAmount: [
      { ...first, payWays: first.payWays || (first.paymentType ? '' : payWays), paymentType },
      ...parts,
    ],
  }
}

/** The fees of a trip with their amounts. New terms change only the freight, another load each fee with a unit price. */
function feesOf(trip: ScheduledVehicle) {
  const { billingAccount: fees, Stowage } = trip
  const freight = freightOf(fees)
  return fees.map(fee => {
    const { priceType, distance } = fee === freight || !fee.agreed ? trip : fee.agreed
    const terms = { priceType: textOf(priceType), distance: textOf(distance), Stowage }
    const reckon = () => (isFilled(fee.unitPrice) ? tripFee(fee.unitPrice, terms) : '')
    return { ...fee, feesAmount: feeAmount(fee, { ...terms, goodsNum: Stowage }, reckon) }
  })
}

/** Whether a fee costs anything. Fees besides the freight have only an amount. */
const isPriced = ({ unitPrice, feesAmount }: FeeLine) => isFilled(unitPrice) || isFilled(feesAmount)

/** A trip, as it is sent. */
export const tripForm = (trip: ScheduledVehicle): TripForm => ({
  paymentWays: linesOf(
    trip.paymentTotalAmount.map(line =>
      line.paymentType || line.payWays ? omit(toPaymentWay(line), 'settleDate') : undefined,
    ),
  ),
  chargeItems: linesOf(
    feesOf(trip).map(line => (line.accountSubjectId && isPriced(line) ? toChargeItem(line) : undefined)),
  ),
  driverId: trip.driverID,
  relationType: trip.vehicleRelationType,
  stowageNum: trip.Stowage,
  teamId: trip.teamId,
  vehicleId: trip.vehicleId,
  id: trip.dispatchId,
  priceType: trip.priceType,
  ticket: trip.ticket,
  settlementMeasuringType: trip.settlementMeasuringType,
  distance: trip.distance,
  vehicleCode: trip.vehicleCode,
  driverUserId: trip.driverUserId,
  goodsValue: trip.goodsValue,
  allowLossRate: trip.allowLossRate,
})

/** Trips grouped by team, in the order in which the teams appear. */
export function byTeam(trips: ScheduledVehicle[]) {
  const teams = new Map<string, ScheduledVehicle[]>()
  for (const trip of trips) teams.set(trip.teamName, [...(teams.get(trip.teamName) ?? []), trip])
  return [...teams].map(([name, trips]) => ({ name, trips }))
}
