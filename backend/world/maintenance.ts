/*
 * Builds repair and service jobs of one carrier, dated back from `now`. For each job, `repair`
 * takes the shared job fields from documentsSince, then lays the vehicle, the fault and the
 * caller's overrides over them. `settled` supplies the bill and project lines, which only jobs
 * with status 4 or 5 have here.
 */
import type { MaintenanceForm, MaintenanceProjectLine } from '../../src/records/repairs/maintenance'
import { ago } from '../clock'
import { pictureUrl } from './files'
import { companies } from './people'
import { places } from './places'
import { documentsSince, type StoredJob } from './shopJobs'
import { projects } from './shops'
import { loadingPhoto } from './weighbills'

/**
 * The omitted fields are either left out of the stored record, such as carNo, or declared by
 * StoredJob or StoredRepair instead.
 */
type Kept = Omit<MaintenanceForm, 'id' | 'carNo' | 'repairMethod' | 'unitId' | 'fileAddList' | 'projects'>

/** A repair or a service. Vehicle, driver and waybill are stored by their ids. */
export interface StoredRepair extends StoredJob, Kept {
  projects: MaintenanceProjectLine[]
}

const photo = pictureUrl(loadingPhoto)

export function seedMaintenance(now: Date) {
  const repair = (
    id: string,
    days: number,
    createBy: '4' | '6',
    [status, auditStatus]: [Parameters<typeof documentsSince>[1]['status'], StoredJob['application']['auditStatus']],
    more: Partial<StoredRepair> & { remark?: string; why?: string } = {},
  ): StoredRepair => {
    // `why` is the remark for documentsSince, not the remark of the repair. It is taken out so
    // that it doesn't end up as a field of the record: job 6506 keeps its default remark about the
    // brakes.
    const { why, ...others } = more
    // The creator decides vehicle and driver together: user '4' gives 601 and 4001, user '6' gives
    // 602 and 4002.
    const [vehicleId, driverId] = createBy === '4' ? ['601', '4001'] : ['602', '4002']
    const { ringRoad } = places
    return {
      ...documentsSince(now, { companyId: companies.carrier.id, createBy, days, status, auditStatus, remark: why }),
      id,
      code: `WB${id}`,
      vehicleId,
      driverId,
      classify: 1,
      type: '1211010',
      urgency: 1,
      mileageNum: '182410.5',
      dispatchId: '',
      faultTime: ago(now, { days, hours: 2 }).slice(0, 16),
      faultAddress: ringRoad.name,
      latitude: ringRoad.latitude,
      longitude: ringRoad.longitude,
      remark: '刹车时有异响',
      fileUrls: photo,
      unitId: '',
      repairMethod: 0,
      projects: [],
      ...others,
    }
  }
  // `at` is an index into the shops' projects, so their order matters here.
  const line = (at: number, partsName: string, unitPrice: string, num: string, laborCost = '') => {
    const { id: projectId, projectName } = projects[at]
    return { projectId, projectName, partsName, unitPrice, num, laborCost, quotePrice: 0 }
  }
  // The amounts are passed in, not calculated, so they have to fit the lines: 85.5 * 4 + 120 +
  // 36.3 = 498.3, and a discount of 8.3 leaves 490. Negative hours move forward from the day of
  // the job, up to 20 hours, so `days` must be at least 1 for both times to lie in the past.
  const settled = (days: number, payable: string, discount: string, actualAmount: string): Partial<StoredRepair> => ({
    unitId: '6301',
    repairMethod: 1,
    bill: {
      payable,
      discount,
      actualAmount,
      settlementPayType: 1,
      settlementInvoicingType: 2,
      isFinishCheck: 1,
      processTime: ago(now, { days, hours: -3 }),
      checkCarTime: ago(now, { days, hours: -20 }),
      settlementRemark: '已试车，制动正常',
      settlementFileUrls: photo,
    },
    projects: [line(0, '前桥刹车片', '85.5', '4', '120'), line(3, '线束', '36.3', '1')],
  })
  // Clears the fault's remark and location, which `repair` would otherwise fill in for a service
  // too.
  const service = { classify: 2, type: '1211040', remark: '', faultAddress: '', latitude: '', longitude: '' }
  // Job 6510 replaces the lines from `settled` with one of its own, 640 * 2 = 1280, to match its
  // payable amount. The dispatchId of 6501 is the id of a waybill of the same vehicle.
  return {
    /** The newest first. */
    repairs: [
      repair('6501', 0, '4', [2, 2], { urgency: 2, dispatchId: '904' }),
      repair('6502', 0, '6', [2, 5], { ...service, unitId: '6302', repairMethod: 2 }),
      repair('6503', 1, '4', [3, 3], { unitId: '6301', repairMethod: 1 }),
      repair('6504', 3, '6', [4, 2], settled(3, '498.3', '8.3', '490.00')),
      repair('6505', 3, '4', [4, 5], settled(3, '498.3', '', '498.3')),
      repair('6506', 4, '4', [4, 1], { ...settled(4, '498.3', '0', '498.3'), why: '请补拍结算单' }),
      repair('6507', 4, '4', [1, 1], { ...service, why: '请注明保养项目' }),
      repair('6508', 5, '6', [6, 4], { why: '该车已安排报废，不再维修' }),
      repair('6509', 9, '4', [5, 3], settled(9, '498.3', '0', '498.3')),
      repair('6510', 30, '6', [5, 3], {
        ...settled(30, '1280', '80', '1200.00'),
        ...service,
        unitId: '6304',
        repairMethod: 3,
        projects: [line(5, '柴油机油 18L', '640', '2')],
      }),
    ],
  }
}
