/*
 * Makes the sample refuellings and the list of stations where vehicles can refuel. `seedRefuels`
 * starts from one complete refuelling at a station with a shop and lays groups of fields over it
 * for a card, another driver or a skid-mounted station. The groups are spread in order and later
 * ones win, so single changes stand last. Amounts are written out as texts and not calculated, so
 * those that depend on each other have to be changed together.
 */
import type { ServedRefuel } from '../../src/records/money/qzRefuel'
import type { BrandStation, RefuelForm } from '../../src/records/money/refuel'
import { ago } from '../clock'
import { fuels, stations } from './catalogues'
import { pictureUrl } from './files'
import { companies } from './people'
import { places, surroundings } from './places'
import { loadingPhoto } from './weighbills'

/** A refuelling, as its form sends it: all values are texts, the addresses of the photos included. */
export type StoredRefuel = { [K in keyof RefuelForm]: string } & {
  code: string
  companyId: string
  createTime: string
  /** The user who has registered it, and below it the driver. */
  createBy: string
  driverUserId?: string
  /** 1 待审核, 2 已通过, 3 未通过. */
  auditStatus: 1 | 2 | 3
  /**
   * Set in 3705 only, which has `finishCheck` 2 and is approved. 3701 has the same `finishCheck`
   * but still waits, and has no id here.
   */
  finishCheckId?: string
  /** The notes of the staff who have served it at a skid-mounted station. */
  served?: Omit<ServedRefuel, 'id'>
}

/**
 * Looks up the coordinates by the exact name and gives them as texts. An unknown name throws, and
 * as `brandStations` calls this while the module loads, the import itself would fail.
 */
const at = (name: string) => {
  const { longitude, latitude } = surroundings.find(place => place.name === name)!
  return { lng: String(longitude), lat: String(latitude) }
}
/** The platform's stations: those with a shop, and the skid-mounted ones, whose prices come from applications. */
export const brandStations: BrandStation[] = [
  {
    stationId: '1651',
    stationName: 'Dravik港城加油站',
    address: '寸滩街道港城路102号',
    ...at('港城加油站'),
    type: 1,
    price: '7.21',
  },
  { stationId: '1652', stationName: 'Dravik人和加油站', ...at('人和加油站'), type: 1, price: '7.26' },
  ...[places.harbour, places.store, places.refinery].map(({ street, longitude, latitude }, i) => ({
    stationId: stations[i].id,
    stationName: stations[i].name,
    address: street,
    lng: String(longitude),
    lat: String(latitude),
    type: 2,
  })),
]

export function seedRefuels(now: Date) {
  // The amounts fit together: 120 litres at 7.21 make 865.20, and less the discount of 15.2 that
  // is 850.00. The refuelling lies an hour before its registration, and its time is cut to the
  // minute.
  const refuel = (id: string, days: number, more: Partial<StoredRefuel> = {}): StoredRefuel => ({
    id,
    code: `JY${id}`,
    companyId: companies.carrier.id,
    createTime: ago(now, { days, hours: 1 }),
    createBy: '4',
    driverUserId: '4',
    auditStatus: 1,
    way: '1',
    payWay: '1',
    oilType: fuels[0].id,
    oilName: fuels[0].name,
    fuelCardId: '',
    petrolStation: '港城加油站',
    stationAddress: '寸滩街道港城路102号',
    stationUrl: '',
    stationBrandCode: '010100',
    stationLongitude: at('港城加油站').lng,
    stationLatitude: at('港城加油站').lat,
    oliGunNum: '3',
    fuelQuantity: '120',
    unitPrice: '7.21',
    expectedPrice: '865.20',
    salePrice: '15.2',
    price: '850.00',
    ticketWay: '2',
    fill: '1',
    finishCheck: '1',
    vehicleId: '601',
    vehicleCode: '渝A5J861',
    driverId: '4001',
    driverName: '张建国',
    driverMobile: '13800000004',
    dispatchBatchId: '',
    refuelDate: ago(now, { days, hours: 2 }).slice(0, 16),
    totalKil: '182630',
    totalConsumption: '61240.5',
    remark: '',
    receiptUrlList: pictureUrl(loadingPhoto),
    apparatusUrlList: '',
    ...more,
  })
  // Carries a card of its own, so 3704 has to name card 3604 after this spread.
  const byCard = { way: '2', payWay: '2', ticketWay: '3', fuelCardId: '3602' }
  // Registered by user 3 for driver 6, whereas in the defaults the driver has done it himself. The
  // company stays the carrier.
  const second = {
    createBy: '3',
    driverUserId: '6',
    vehicleId: '602',
    vehicleCode: '渝D2K309',
    driverId: '4002',
    driverName: '刘德明',
    driverMobile: '13800000006',
  }
  /** The fields of a refuelling at a skid-mounted station, where the driver shows a QR code. */
  const atSkid = ({ id, name }: (typeof stations)[number]) => ({
    way: '3',
    payWay: '3',
    ticketWay: '3',
    siId: id,
    stationType: '2',
    stationBrandCode: '',
    petrolStation: name,
    unitPrice: '6.98',
    expectedPrice: '837.60',
    salePrice: '0',
    price: '837.60',
  })
  // A driver of the other carrier, who registers for himself. The default address belongs to a
  // station with a shop, so it is emptied here. No field is shared with `atSkid`, so the order of
  // the two spreads doesn't matter.
  const third = {
    companyId: companies.otherCarrier.id,
    createBy: '8',
    driverUserId: '8',
    stationAddress: '',
    vehicleId: '604',
    vehicleCode: '渝B7T116',
    driverId: '4003',
    driverName: '孙立军',
    driverMobile: '13800000008',
  }
  // By position, in the same order in which `brandStations` pairs the stations with harbour, store
  // and refinery.
  const [harbour, store, refinery] = stations
  // The list isn't sorted by time: 3707 is from today but follows 3706, which is eight days old.
  // The last three carry notes of the staff, one for each `auditStatus`. In 3708 the tank is
  // empty, because a mobile tanker supplied the fuel, and the remark says so.
  return {
    refuels: [
      refuel('3701', 0, { finishCheck: '2', dispatchBatchId: '908' }),
      refuel('3702', 1, { ...byCard, remark: '回程加满' }),
      refuel('3703', 2, atSkid(harbour)),
      refuel('3704', 4, { ...second, ...byCard, fuelCardId: '3604', auditStatus: 2 }),
      refuel('3705', 5, { finishCheck: '2', auditStatus: 2, finishCheckId: '1310' }),
      refuel('3706', 8, { ...second, auditStatus: 3, stationAddress: '', petrolStation: '石船加油站', salePrice: '' }),
      refuel('3707', 0, {
        ...atSkid(store),
        ...third,
        served: { potId: '6011', potName: '1#罐', remark: '', pictureUrlList: pictureUrl(loadingPhoto) },
      }),
      refuel('3708', 3, {
        ...atSkid(refinery),
        ...third,
        auditStatus: 2,
        served: { potId: '', potName: '', remark: '该站油罐检修，由移动加油车供油', pictureUrlList: '' },
      }),
      refuel('3709', 6, {
        ...atSkid(harbour),
        ...third,
        auditStatus: 3,
        served: { potId: '6001', potName: '1#罐', remark: '', pictureUrlList: '' },
      }),
    ],
  }
}
