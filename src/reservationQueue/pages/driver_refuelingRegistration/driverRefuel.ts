import { newRefuel, type Refuel, refuelFields } from '@/records/refuel'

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
