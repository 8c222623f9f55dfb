import { toNamed, type Value } from '@/records/record'
import { shows } from '@/utils/alike'
import { isFilled, isPositive, product, sum, toMoney } from '@/utils/amounts'
import { choiceOf, same } from '@/utils/codes'
import { omit } from '@/utils/fields'
import { textOf } from '@/utils/format'
import { at, faultInParts, required } from '@/utils/validate'
import type { MaintenanceUnit, ShopJob } from './shopJob'

/** A part in stock, in a list from which several can be chosen. */
export interface PartStockRow {
  partId: string
  partName?: string
  model?: string
  quantityUnitId?: string
  /** The number of pieces that are still available. */
  availableQuantity?: Value
}

/** An application for a repair or a service, as its form sends it. */
export interface MaintenanceForm {
  /** Missing for a new application. */
  id?: string
  /** 1 维修, 2 保养. */
  classify: Value
  vehicleId: string
  carNo: string
  driverId: string
  /** The vehicle's mileage in kilometres. */
  mileageNum: Value
  /** The id of the waybill on which it happened; empty without one. */
  dispatchId: string
  /** The time and place of the fault or of the wanted service. The time is to the minute. */
  faultTime: string
  faultAddress: string
  latitude: Value
  longitude: Value
  /** 1 普通, 2 紧急. */
  urgency: Value
  /** An entry of the dictionary `repair_maintain_type`. It is sent under both names. */
  type: Value
  repairMethod: Value
  unitId: string
  remark: string
  /** The addresses of the photos, as a list and as one text with commas. */
  fileAddList: string[]
  fileUrls: string
  /** The projects, without costs. */
  projects: Pick<MaintenanceProjectLine, 'id' | 'projectId' | 'quotePrice' | 'referencePrice' | 'projectIndex'>[]
}

/** A cost of a repair: a project with its part and the work. */
export interface MaintenanceProjectLine {
  id?: string
  projectId?: string
  projectName?: string
  /** The position of the project in the list of the unit, or -1. */
  projectIndex?: number
  partsName?: string
  /** The id of a part from stock. Empty for a part that was bought. */
  partsStockId?: string
  unitPrice?: Value
  num?: Value
  /** The cost of the parts: price times number. */
  feesAmount?: Value
  laborCost?: Value
  quotePrice?: Value
  referencePrice?: Value
  brand?: string
  model?: string
  serialNumber?: string
}

/** A repair or service of a vehicle. */
export interface MaintenanceRecord extends ShopJob {
  repairCode?: string
  /** 1 维修, 2 保养. */
  classify?: Value
  vehicleId?: string
  carNo?: string
  vehicleTypeName?: string
  driverId?: string
  /** The name of the driver. */
  name?: string
  mileageNum?: Value
  dispatchId?: string
  dispatchCode?: string
  faultTime?: string
  urgency?: Value
  type?: Value
  typeName?: string
  /** The kind of shop that does the work; see `shopWays`. */
  repairMethod?: Value
  remark?: string
  fileUrls?: string
  projects?: MaintenanceProjectLine[]
}

/** A record in a list. The names of its projects are one text. */
export type MaintenanceRow = Omit<MaintenanceRecord, 'projects'> & { projects?: string }

/** The filters of a list of repairs; empty text for all. */
export interface MaintenanceQuery {
  status: string
  classify: string
  auditStatus: string
  settlementPayType: string
  /** 1 today, 2 three days, 3 this week, 4 this month, 5 before. */
  refuelDateType: string
  applyBeginTime: string
  applyEndTime: string
  driverName: string
  carNo: string
  unitName: string
}

export type UnitForm = Record<'unitName' | 'unitAddress' | 'contacts' | 'contactsMobile', string> &
  Pick<MaintenanceUnit, 'longitude' | 'latitude'>

/** A project in the list of a unit. */
export interface UnitProject {
  id: string
  projectName?: string
}

/** The word for the kind: 维修 or 保养. */
export const classOf = ({ classify }: Pick<MaintenanceRecord, 'classify'>) => (same(classify, 1) ? '维修' : '保养')

const noCost = { id: '', projectId: '', quotePrice: '' as Value, referencePrice: '' as Value, projectIndex: -1 }

/** The form of a new application. Its photos are in a list of their own. */
export const newRepair = (classify: Value) => ({
  classify,
  vehicle: toNamed(),
  driver: toNamed(),
  waybill: toNamed(),
  mileageNum: '',
  faultTime: '',
  faultAddress: '',
  latitude: '',
  longitude: '',
  urgency: '1',
  type: '1',
  /** The name of the stored type, which may no longer be offered. */
  typeName: '',
  unitId: '',
  remark: '',
  projects: [noCost],
})

type RepairDraft = ReturnType<typeof newRepair>

/** The form of a stored application. */
export function repairFields(repair: MaintenanceRecord): RepairDraft {
  const text = (field: keyof MaintenanceRecord) => textOf(repair[field])
  return {
    classify: repair.classify ?? '',
    vehicle: { id: text('vehicleId'), name: text('carNo') },
    driver: { id: text('driverId'), name: text('name') },
    waybill: { id: text('dispatchId'), name: text('dispatchCode') },
    mileageNum: text('mileageNum'),
    faultTime: text('faultTime'),
    faultAddress: text('faultAddress'),
    latitude: text('latitude'),
    longitude: text('longitude'),
    urgency: choiceOf(repair.urgency) || '1',
    type: choiceOf(repair.type) || '1',
    typeName: text('typeName'),
    unitId: text('unitId'),
    remark: text('remark'),
    projects: (repair.projects ?? []).map(({ projectId = '', quotePrice = '', referencePrice = '' }) => ({
      ...noCost,
      projectId,
      quotePrice,
      referencePrice,
    })),
  }
}

/** Whether a record is the application that this form has sent. */
export const isRepairOf = (repair: MaintenanceRecord, sent: MaintenanceForm) =>
  shows(repair, sent, 'classify', 'vehicleId', 'driverId', 'mileageNum', 'dispatchId') &&
  shows(repair, sent, 'faultTime', 'faultAddress', 'urgency', 'remark')

/** The kinds of shops in the words of a record. In choosers, the company's own shop has another name. */
const ways: Record<string, string> = { 1: '指定修理厂', 2: '内部维保', 3: '社会修理厂' }
export function wayOf({ repairMethod }: { repairMethod?: Value }) {
  const way = ways[repairMethod ?? '']
  return way && `(${way})`
}

type Cost = Pick<MaintenanceProjectLine, 'unitPrice' | 'num' | 'laborCost'>

/** The cost of the parts of a line, and below it the cost with the work, to the cent. */
export const partsFee = ({ unitPrice, num }: Cost) => toMoney(product(unitPrice, num))
export const lineTotal = (line: Cost) => toMoney(sum(product(line.unitPrice, line.num), line.laborCost))
export const linesTotal = (lines: Cost[]) => sum(...lines.map(lineTotal))

/** A line in the form, with all values as text. The facts of its part are left out, as another part can be chosen. */
export function costLine(line: MaintenanceProjectLine = {}) {
  const text = (
    field: 'projectId' | 'projectName' | 'partsName' | 'partsStockId' | 'unitPrice' | 'num' | 'laborCost',
  ) => textOf(line[field])
  return {
    ...omit(line, 'brand', 'model', 'serialNumber'),
    projectId: text('projectId'),
    projectName: text('projectName'),
    projectIndex: line.projectIndex ?? -1,
    partsName: text('partsName'),
    partsStockId: text('partsStockId'),
    unitPrice: text('unitPrice'),
    num: isPositive(line.num) ? text('num') : '',
    laborCost: text('laborCost'),
    quotePrice: line.quotePrice ?? 0,
    referencePrice: line.referencePrice ?? '',
  }
}
export type CostLine = ReturnType<typeof costLine>

/**
 * A line with its project as the unit offers it. A project that it doesn't offer goes, unless it is `kept` or the unit
 * lists no projects at all.
 */
export function offeredBy<Line extends CostLine>(projects: UnitProject[], line: Line, kept = false): Line {
  const projectIndex = projects.findIndex(({ id }) => same(id, line.projectId))
  if (projectIndex < 0 && (kept || !projects.length)) return { ...line, projectIndex }
  const { id: projectId = '', projectName = '' } = projects[projectIndex] ?? {}
  return { ...line, projectIndex, projectId, projectName }
}

/**
 * The fault in the first incomplete line. A price of 0 is allowed, as parts from stock cost nothing, and no project is
 * needed where the unit lists none.
 */
export const lineFault = (lines: MaintenanceProjectLine[], listsProjects = true) =>
  faultInParts(lines, number => [
    at('项目名称', ({ projectId }) => listsProjects && !projectId && `请选择第${number}个维修项目的项目名称`),
    at('配件名称', required('partsName', `请输入第${number}个维修项目的配件名称`)),
    at('单价', ({ unitPrice }) => !isFilled(unitPrice) && `请输入第${number}个维修项目的单价`),
    at('数量', ({ num }) => !isPositive(num) && `请输入第${number}个维修项目的数量`),
  ])

/** Empty filters, which show all records. */
export const anyRepair: MaintenanceQuery = {
  status: '',
  classify: '',
  auditStatus: '',
  settlementPayType: '',
  refuelDateType: '',
  applyBeginTime: '',
  applyEndTime: '',
  driverName: '',
  carNo: '',
  unitName: '',
}
