import { newRefuel, type Refuel, refuelFields } from '@/records/money/refuel'
import { choiceOf } from '@/utils/codes'
import { textOf } from '@/utils/format'

/** The fields that the station chooser fills in, without a station. */
export const noStation = {
  petrolStation: '',
  stationAddress: '',
  stationUrl: '',
  stationLongitude: '',
  stationLatitude: '',
  stationBrandCode: '',
  /** The id of one of the platform's stations, and its kind. */
  siId: '',
  stationType: '1',
  /** The position of the driver, or the point around which they have searched for the station. */
  latitude: '',
  longitude: '',
}

/** A driver's refuelling, which is filled in on two screens. The second gets the values of the first. */
export const newDriverRefuel = () => ({
  ...newRefuel,
  vehicleId: '',
  vehicleCode: '',
  driverId: '',
  driverName: '',
  driverMobile: '',
  dispatchBatchId: '',
  ...noStation,
  receiptUrlList: [] as string[],
  apparatusUrlList: [] as string[],
})
export type DriverRefuel = ReturnType<typeof newDriverRefuel>

/** Whether the driver pays at a skid-mounted station. Its staff charge the full price. */
export const isSkidMounted = ({ way, stationType }: Pick<DriverRefuel, 'way' | 'stationType'>) =>
  way === '3' && stationType === '2'

const driverRefuelFields = (refuel: Refuel): DriverRefuel => ({
  ...newDriverRefuel(),
  ...refuelFields(refuel),
  vehicleId: refuel.vehicleId ?? '',
  vehicleCode: refuel.vehicleCode ?? '',
  driverId: refuel.driverId ?? '',
  driverName: refuel.driverName ?? '',
  driverMobile: refuel.driverMobile ?? '',
  dispatchBatchId: refuel.dispatchBatchId ?? '',
  siId: refuel.siId ?? '',
  stationType: choiceOf(refuel.stationType) || '1',
  latitude: textOf(refuel.latitude),
  longitude: textOf(refuel.longitude),
  receiptUrlList: refuel.receiptUrlList ?? [],
  apparatusUrlList: refuel.apparatusUrlList ?? [],
})

/** A stored refuelling, as the second screen gets it. */
export const storedRefuel = (refuel: Refuel) => ({
  refuel: driverRefuelFields(refuel),
  card: { cardNum: refuel.fuelCardNum ?? '', unitName: refuel.unitName ?? '' },
  waybill: refuel.dispatchBatchCode ?? '',
})

/** The values that the second screen gets. */
export interface HalfRefuel {
  /** The id of the refuelling to change. */
  id?: string
  refuel: DriverRefuel
  card: { cardNum: string; unitName: string }
  /** The number of its waybill. */
  waybill?: string
  /** The way of paying of the stored refuelling. */
  formerWay?: string
  /** The refuelling has passed its review. */
  locked?: boolean
  /** The stored refuelling, which isn't registered again. The picture is the QR code to pay with. */
  made?: { id: string; refuel_img_url?: string }
}
