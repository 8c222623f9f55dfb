import type { BackupVehicle, ChangeGroup, PlanDocument, PlanForm, PlannedVehicle } from '../../src/records/sites/plan'
import type { SiteWeighing } from '../../src/records/sites/queue'
import { ago } from '../clock'
import { billUrl, signingUrl } from './bills'
import { companies, type Company } from './people'

/** A vehicle of a plan, with the weights of the site. Its state is 0 before the weighing, 1 weighed empty, 3 loaded. */
export interface PlanVehicle extends PlannedVehicle, SiteWeighing {
  id: string
  status: 0 | 1 | 3
}

/** A company that has to agree to a plan. */
export interface PlanUnit {
  companyId: string
  /** The person who has agreed, and when. */
  name?: string
  time?: string
}

/** A pick-up plan, as its form sends it, with the fields of the back-end. */
export interface PickPlan extends Omit<PlanForm, 'vehicles' | 'pickupCompanyId' | 'consignorCompanyId'> {
  id: string
  /** The company that has filed it, and below it the person and the time. */
  companyId: string
  createName: string
  createTime: string
  /** The order whose trips are the vehicles of this plan. */
  orderId?: string
  cancelled?: boolean
  /** Empty for a company that isn't on the platform. */
  pickupCompanyId: string
  consignorCompanyId: string
  /** The companies that have to agree, in their order. */
  units: PlanUnit[]
  /** The signing has been launched; below it, the companies that still have to sign. */
  launched?: boolean
  toSign: string[]
  /** 1 if there are changes to look at. */
  change: 0 | 1
  vehicles: PlanVehicle[]
  documents: PlanDocument[]
}

/** A change of a plan or an order. */
export interface Change extends Required<ChangeGroup> {
  busId: string
  kind: 'bases' | 'vehciles'
}

const driver = (driverName: string, driverMobile: string, driverIdcard: string, driverId = '') => ({
  driverName,
  driverMobile,
  driverIdcard,
  driverId,
})

const drivers = {
  渝A5J861: driver('张建国', '13800000004', '510112198506070018', '4001'),
  渝D2K309: driver('刘德明', '13800000006', '510212198203150039', '4002'),
  川A8M527: driver('谭建军', '13800000011', '510502197809120037', '4005'),
  渝D6H220: driver('罗小军', '13800000012', '500112199001230016', '4006'),
  川E3L905: driver('田永福', '13800000013', '510503198107080051', '4007'),
  渝C8Q156: driver('蒋明贵', '13900000061', '500226197906110018'),
  渝F3T720: driver('向世平', '13900000062', '500101198309250014'),
  渝G6P418: driver('何顺利', '13900000063', '500231198812040013'),
}
type Plate = keyof typeof drivers

export function seedPlans(now: Date) {
  const { trader, refinery, newcomer } = companies
  let vehicles = 1600
  const vehicle = (vehicleCode: Plate, more: Partial<PlanVehicle> = {}): PlanVehicle => ({
    id: String(++vehicles),
    vehicleCode,
    trailerCode: '',
    vehicleId: '',
    checkIndate: '2027-06-30',
    stowage: '30',
    status: 0,
    ...drivers[vehicleCode],
    ...more,
  })
  const weights = { status: 3, tare: '15.36', rough: '45.62', suttle: '30.260' } as const
  const agreedUnit = (company: Company, hours: number): PlanUnit => ({
    companyId: company.id,
    name: '陈志远',
    time: ago(now, { hours }),
  })

  const plan = (n: number, days: number, rows: PlanVehicle[], more: Partial<PickPlan> = {}): PickPlan => ({
    id: String(1200 + n),
    companyId: trader.id,
    createName: '李文静',
    createTime: ago(now, { days, hours: 2 }),
    category: 1,
    type: 1,
    addressId: '502',
    addressName: '涪陵沥青储备库',
    addressEntranceId: '',
    addressEntranceName: '',
    goodsId: '302',
    goodsNumber: String(30 * rows.length),
    vehicleNumber: String(rows.length),
    pickupCompanyId: refinery.id,
    pickupCompanyName: refinery.name,
    consignorCompanyId: trader.id,
    consignorCompanyName: trader.name,
    contactWay: '李文静 13800000001',
    address: '渝北区玉峰山镇环线路1号',
    planTime: ago(now, { days: days - 1 }).slice(0, 16),
    remark: '',
    units: [{ companyId: refinery.id }],
    toSign: [],
    change: 0,
    vehicles: rows,
    documents: [],
    ...more,
  })
  const harbour = {
    addressId: '501',
    addressName: '江北沥青码头',
    addressEntranceId: '5011',
    addressEntranceName: '川江沥运2号',
    goodsId: '303',
  }

  return {
    plans: [
      plan(1, 0, [vehicle('渝C8Q156'), vehicle('渝F3T720')], { ...harbour, launched: true }),
      // its signing hasn't been launched yet
      plan(2, 0, [vehicle('渝G6P418')]),
      plan(3, 1, [vehicle('渝D6H220'), vehicle('川E3L905')], {
        launched: true,
        units: [agreedUnit(newcomer, 4), { companyId: refinery.id }],
      }),
      plan(4, 1, [vehicle('川A8M527'), vehicle('渝D2K309'), vehicle('渝A5J861')], {
        launched: true,
        units: [agreedUnit(refinery, 6)],
        documents: [{ fileUrl: billUrl('plan', '1204') }],
      }),
      plan(5, 6, [vehicle('渝C8Q156')], { cancelled: true }),
      plan(6, 8, [vehicle('渝C8Q156', weights), vehicle('渝G6P418', weights)], {
        launched: true,
        units: [agreedUnit(refinery, 190)],
        documents: [
          {
            fileUrl: billUrl('plan', '1206'),
            eqbSignFlowId: 'F1206',
            eqbSignLinkUrl: signingUrl('plan', '1206'),
          },
          { fileUrl: billUrl('plan', '1206') },
        ],
      }),
      // goods that come in: the store has filed the plan, and the other company has to sign
      plan(7, 1, [vehicle('渝F3T720')], {
        category: 2,
        type: 3,
        companyId: refinery.id,
        createName: '陈志远',
        pickupCompanyId: trader.id,
        pickupCompanyName: trader.name,
        consignorCompanyId: refinery.id,
        consignorCompanyName: refinery.name,
        launched: true,
        units: [{ companyId: trader.id }],
        toSign: [trader.id],
      }),
      // changed after the store had agreed
      plan(8, 2, [vehicle('渝D6H220')], {
        launched: true,
        units: [{ companyId: refinery.id }],
        change: 1,
        goodsNumber: '35',
      }),
    ],
    changes: [
      {
        busId: '1208',
        kind: 'bases',
        createTime: ago(now, { hours: 5 }),
        content: [{ createName: '李文静', before: '出库数量：30吨', after: '出库数量：35吨' }],
      },
    ] as Change[],
    /** The filed vehicles, each with the company that has filed it. */
    backupVehicles: (Object.keys(drivers) as Plate[]).map((vehicleCode, i): BackupVehicle & { companyId: string } => ({
      id: String(1701 + i),
      companyId: trader.id,
      vehicleCode,
      trailerCode: i ? '' : '渝A2G18挂',
      driverName: drivers[vehicleCode].driverName,
      driverMobile: drivers[vehicleCode].driverMobile,
      driverIdcard: i === 7 ? undefined : drivers[vehicleCode].driverIdcard,
      defaultDriverId: drivers[vehicleCode].driverId,
      checkIndate: '2027-06-30',
      backupWay: (i % 3) + 1,
      createTime: ago(now, { days: 3 * i + 1 }),
    })),
  }
}
