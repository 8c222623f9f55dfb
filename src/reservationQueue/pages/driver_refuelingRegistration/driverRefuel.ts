import { newRefuel, type Refuel, refuelFields } from '@/records/money/refuel'

/** What a driver fills in of a refuelling, on two screens: the second one is given what the first holds. */
export const newDriverRefuel = () => ({
  ...newRefuel,
  payWay: '2',
  /** The platform's station, and its kind. */
  siId: '',
  stationType: '1',
  /** Where the driver was, or has searched for the station. */
  latitude: '',
  longitude: '',
  receiptUrlList: [] as string[],
  apparatusUrlList: [] as string[],
})
export type DriverRefuel = ReturnType<typeof newDriverRefuel>

export const driverRefuelFields = (refuel: Refuel) => ({
  ...refuelFields(refuel),
  payWay: String(refuel.payWay ?? refuel.way ?? ''),
  siId: refuel.siId ?? '',
  stationType: String(refuel.stationType || 1),
  receiptUrlList: refuel.receiptUrlList ?? [],
  apparatusUrlList: refuel.apparatusUrlList ?? [],
})

/** What the second screen goes on with. */
export interface HalfRefuel {
  /** The refuelling that is changed. */
  id?: string
  refuel: DriverRefuel
  card: { cardNum: string; unitName: string }
  /** The number of its trip. */
  waybill?: string
  /** It has passed its review. */
  locked?: boolean
  /** What the back-end has made of it: it isn't registered again. The picture is the code to pay with. */
  made?: { id: string; refuel_img_url?: string }
}
