/*
 * Holds the sample fleet: teams, the vehicles in them, trailers, and the papers of drivers.
 * Vehicles are built while the module loads and take company and relation from their team, so the
 * teams must be defined before them. Vehicles and trailers that belong to a driver are made like
 * the others and then cut loose from the company by own. seedFleet hands out the same arrays at
 * each call and builds only the drivers' papers anew, so changes made inside a vehicle, trailer or
 * team outlast a call.
 */
import type { DriverPapers } from '../../src/records/fleet/driver'
import type { Team as WholeTeam } from '../../src/records/fleet/team'
import type { VehiclePapers } from '../../src/records/fleet/vehicle'
import { ago } from '../clock'
import {
  businessLicence,
  driverLicence,
  identity,
  identityBack,
  qualification,
  transportPermit,
  vehicleLicence,
  vehicleLicenceBack,
} from './certificates'
import { companies, identityNumbers } from './people'

/** Papers are stored as forms send them: as texts. */
type Texts<T> = { [K in keyof T]?: string }

/** A vehicle or a trailer. If a plate is in several fleets, each has its own record. */
export interface Vehicle {
  /**
   * Other records refer to a vehicle by this id, not by its plate, which can occur twice: 川A8M527
   * is both 603 in team 652 and 612, driver 11's own.
   */
  id: string
  code: string
  /** The company whose fleet it belongs to. Empty for a driver's own vehicle. */
  companyId: string
  /** 1 own, 2 outsourced. */
  relationType: 1 | 2
  /**
   * The default driver. For a driver's own vehicle, it is the owner. A record without company and driver was deleted.
   */
  driverUserId: string
  /**
   * Empty for trailers and for a driver's own vehicles.
   */
  teamIds: string[]
  /**
   * The id of an entry in trailers. In the samples, vehicle and trailer belong to the same
   * company: 601 has 671, and 604 has 676.
   */
  trailerId?: string
  /** 0 未认证, 1 已认证, 2 认证中, 3 未通过. */
  certificationState: 0 | 1 | 2 | 3
  /** The record can't be changed. */
  fixed?: boolean
  /**
   * Photos are given by file id, and choices by the number from the dictionaries as text, such as
   * '1085007' for a tractor.
   */
  papers: Texts<VehiclePapers>
  /** The mileage in kilometres, if the vehicle's device reports it. */
  mileage?: string
}

/**
 * Counts and addresses of pictures aren't stored with a team; the photos are there as file ids.
 */
export interface Team extends Omit<WholeTeam, `${string}Count` | `${string}Url` | `${string}UrlList`> {
  companyId: string
  relationType: 1 | 2
}

const { carrier, otherCarrier } = companies

const person = (principal: string, phone: string) => ({ principal, phone })

/**
 * The relation of a team passes to its vehicles: those of 652 and 654 are outsourced, those of 651
 * and 653 own. Team 655 has no contact and no vehicle here.
 */
const teams: Team[] = [
  { id: '651', companyId: carrier.id, name: '蓉通一队', relationType: 1, type: 1, ...person('王海波', '13800000003') },
  {
    id: '652',
    companyId: carrier.id,
    name: '泸州联运车队',
    relationType: 2,
    type: 1,
    ...person('谭建军', '13800000011'),
    comment: '旺季可增派十辆车',
    unifiedSocialCreditIdentifier: '91510500MA6220L28C',
    roadBusinessLicenseCode: '510500200318',
    idcard: '510502197809120037',
    province: '510000',
    city: '510500',
    district: '510502',
    streetName: '蓝田街道沱江路二段16号',
    bank: '泸州市商业银行江阳支行',
    bankAccount: '6217005100012345678',
    bankAccName: '泸州联运车队',
    contactList: [
      { contact: '谭建军', contactPhone: '13800000011', duty: '队长' },
      { contact: '肖敏', contactPhone: '13900000052', duty: '调度' },
    ],
    idcardFrontPhotoId: identity,
    idcardBackPhotoId: identityBack,
    businessLicenseId: businessLicence,
    roadTranBusiLicPhotoId: transportPermit,
    otherPhotoIdList: [vehicleLicence, transportPermit],
  },
  // a team that is a person with one vehicle, and has that person's name
  {
    id: '654',
    companyId: carrier.id,
    name: '渝B1L663',
    relationType: 2,
    type: 2,
    ...person('冉启明', '13900000053'),
  },
  {
    id: '655',
    companyId: carrier.id,
    name: '新疆维吾尔自治区伊犁哈萨克自治州危险货物运输联合车队',
    relationType: 2,
    type: 1,
  },
  {
    id: '653',
    companyId: otherCarrier.id,
    name: '渝远车队',
    relationType: 1,
    type: 1,
    ...person('赵晓燕', '13800000007'),
  },
]

/**
 * What tractors and tank trailers have in common. Both copy these fields and add their own.
 */
const licence: Vehicle['papers'] = {
  drivingLicensePhotoId: vehicleLicence,
  driveringLicenseFrontId: vehicleLicenceBack,
  drivingLicenseAuthority: '重庆市公安局交通管理局',
  registerDate: '2021-06-18',
  issueDate: '2021-06-22',
  checkIndate: '2027-06-30',
  useCharacter: '危险货物运输',
  roadTranCertPhotoId: transportPermit,
  roadTranCertCode: '500112000123',
  roadTranCertRegisterDate: '2022-01-01',
  roadTranCertNextDate: '2027-01-31',
}

/**
 * All vehicles without papers of their own refer to this one object. To change the papers of a
 * single vehicle, give it a new object; a change inside this one would reach the others.
 */
const tractor: Vehicle['papers'] = {
  ...licence,
  codeColor: '4280020',
  vehicleType: '1085007',
  brandModel: '渝驰牌YCH4250',
  vin: 'LZGJLDR46JX012345',
  engineNo: '7180F0412',
  owner: carrier.name,
  tractionGrossMass: '40',
  grossMass: '25000',
  unladenMass: '8800',
  gpsData: '1',
  tyreNumber: '2751040',
  axisNumber: '2761030',
}

/**
 * Shared in the same way by the trailers that don't bring other papers.
 */
const tank: Vehicle['papers'] = {
  ...licence,
  vehicleType: '1121000',
  brandModel: '川江牌CJG9401',
  vin: 'LA9CJG9401X045678',
  owner: carrier.name,
  approvedLoad: '30.5',
  axisNumber: '2761030',
}

/**
 * The fields in more come last and win over the team. Vehicle 611 starts with the company of team
 * 651, and own('4') then empties company and teams and sets the driver.
 */
const vehicle = (id: string, code: string, teamId: string, driverUserId = '', more: Partial<Vehicle> = {}): Vehicle => {
  // The team must exist, even for a driver's own vehicle, which doesn't keep it. With an unknown
  // id, find gives undefined, and the module fails to load.
  const { companyId, relationType } = teams.find(team => team.id === teamId)!
  return {
    id,
    code,
    teamIds: [teamId],
    companyId,
    relationType,
    driverUserId,
    certificationState: 1,
    papers: tractor,
    ...more,
  }
}

/**
 * Sets relationType too, because vehicles such as 612 would otherwise keep the 2 of team 652. The
 * empty companyId together with a driver is what marks a driver's own vehicle; without the driver,
 * the record would count as deleted.
 */
const own = (userId: string): Partial<Vehicle> => ({
  companyId: '',
  relationType: 1,
  driverUserId: userId,
  teamIds: [],
})

/**
 * Other samples rely on these entries: the daily checks skip 602 and take the first own vehicle,
 * 601, for their older checks, and the expense claims name both. 608, 609 and 610 show the states
 * of certification other than 1.
 */
export const vehicles: Vehicle[] = [
  vehicle('601', '渝A5J861', '651', '4', { trailerId: '671', mileage: '182655.4' }),
  vehicle('602', '渝D2K309', '651', '6'),
  vehicle('603', '川A8M527', '652', '11'),
  vehicle('604', '渝B7T116', '653', '8', { trailerId: '676' }),
  // a driver has registered it with little more than the plate
  vehicle('605', '渝B3N582', '653', '9', { papers: { vehicleType: '1085007', owner: otherCarrier.name } }),
  vehicle('606', '渝D6H220', '651', '12', { mileage: '96120' }),
  vehicle('607', '川E3L905', '652', '13'),
  vehicle('608', '渝A7G205', '651', '', { certificationState: 0 }),
  vehicle('609', '渝D9C731', '651', '', { certificationState: 2 }),
  vehicle('610', '渝B1L663', '654', '', { certificationState: 3 }),
  vehicle('611', '渝A9K317', '651', '', own('4')),
  vehicle('612', '川A8M527', '652', '', own('11')),
  vehicle('613', '川A6K038', '652', '', own('11')),
]

/**
 * Unlike a vehicle, a trailer doesn't get its company from a team: it belongs to the carrier
 * unless more says otherwise.
 */
const trailer = (id: string, code: string, more: Partial<Vehicle> = {}): Vehicle => ({
  id,
  code,
  companyId: carrier.id,
  relationType: 1,
  driverUserId: '',
  teamIds: [],
  certificationState: 1,
  papers: tank,
  ...more,
})

/**
 * 672, 673 and 674 show the states of certification other than 1, and 675 is the one that can't be
 * changed. 678 belongs to driver 4, like vehicle 611.
 */
const trailers = [
  trailer('671', '渝A2G18挂'),
  trailer('672', '渝D5F07挂', { certificationState: 0 }),
  trailer('673', '渝A6H33挂', { certificationState: 2 }),
  trailer('674', '川E1T29挂', { certificationState: 3, relationType: 2 }),
  trailer('675', '渝B8K51挂', { fixed: true }),
  trailer('676', '渝B4M72挂', { companyId: otherCarrier.id }),
  trailer('677', '渝B9N15挂', { companyId: otherCarrier.id, papers: { owner: otherCarrier.name } }),
  trailer('678', '渝A3L46挂', own('4')),
]

/**
 * The defaults for everyone in identityNumbers; seedFleet adds the licence number of each. It then
 * replaces three entries, which works only because they follow the spread: 12 has papers with
 * expiry dates in 2024, 11 a licence that ends 20 days from now, and 9 no dates at all.
 */
const papers: Texts<DriverPapers> = {
  effectiveStartDate: '2016-05-20',
  effectiveEndDate: '2036-05-20',
  isEndless: '0',
  driverLicencePhoneId: driverLicence,
  driverLicenseType: '2951020',
  drivingType: 'A2,',
  driverLicenceFirstGetDate: '2006-04-18',
  driverLicenceStartDate: '2018-04-18',
  driverLicenceExpiryDate: '2028-04-18',
  driverLicenseAuthority: '重庆市公安局交通管理局',
  archivesNumber: '500012345678',
  qualificationCerrificatePhotoId: qualification,
  qualificationCerrificateNumber: '5001120020004567891',
  qualificationCerrificateType: '2',
  qualificationCertificateStartDate: '2021-09-01',
  qualificationCertificateExpiryDate: '2027-08-31',
  qualificationCertificateNextDate: '2027-03-31',
}

/** The vehicles, trailers and teams of companies, and the vehicles of drivers. */
export const seedFleet = (now: Date) => ({
  vehicles,
  trailers,
  teams,
  /** The papers of people, by user id. */
  driverPapers: {
    ...Object.fromEntries(
      Object.entries(identityNumbers).map(([userId, driverLicenseNo]) => [userId, { ...papers, driverLicenseNo }]),
    ),
    12: {
      ...papers,
      driverLicenseNo: identityNumbers[12],
      driverLicenceExpiryDate: '2024-06-30',
      qualificationCertificateExpiryDate: '2024-08-31',
    },
    11: {
      ...papers,
      driverLicenseNo: identityNumbers[11],
      driverLicenceExpiryDate: ago(now, { days: -20 }).slice(0, 10),
    },
    // registered with only a driving licence
    9: { driverLicencePhoneId: driverLicence, driverLicenseNo: '500103198704190017', drivingType: 'A2,' },
  } as Record<string, Texts<DriverPapers>>,
})
