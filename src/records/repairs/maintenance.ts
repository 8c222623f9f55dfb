import { storage } from '@/phone/storage'
import type { Value } from '@/records/record'
import { isFilled, product, sum, toMoney } from '@/utils/amounts'
import { same } from '@/utils/codes'
import type { MaintenanceUnit, ShopJob } from './shopJob'

/** A part in stock, where several can be chosen at once. */
export interface PartStockRow {
  partId: string
  partName?: string
  model?: string
  quantityUnitId?: string
  /** How many may still be taken. */
  availableQuantity?: Value
}

/** What a new application for a repair, or for a service, sends. */
export interface MaintenanceForm {
  /** Only of a record that is changed. */
  id?: string
  /** 1 维修, 2 保养. */
  classify: Value
  vehicleId: string
  carNo: string
  driverId: string
  /** The vehicle's mileage in kilometres. */
  mileageNum: Value
  /** The waybill that it belongs to, if any. */
  dispatchId: string
  /** Day and minute, and place, of the fault or of the wanted service. */
  faultTime: string
  faultAddress: string
  latitude: Value
  longitude: Value
  /** 1 普通, 2 紧急. */
  urgency: Value
  /** An entry of the dictionary `repair_maintain_type`, under two names. */
  type: Value
  repairMethod: Value
  unitId: string
  remark: string
  /** The addresses of the photos, as a list and joined by commas. */
  fileAddList: string[]
  fileUrls: string
  /** No costs are known yet: they go out as they came, or as an empty one. */
  projects: Pick<MaintenanceProjectLine, 'id' | 'projectId' | 'quotePrice' | 'referencePrice' | 'projectIndex'>[]
}

/** One cost of a repair: a project with its part and the work. */
export interface MaintenanceProjectLine {
  id?: string
  projectId?: string
  projectName?: string
  /** Its place among the projects of the unit, -1 for none. */
  projectIndex?: number
  partsName?: string
  /** The part in stock, unless it was bought for this. */
  partsStockId?: string
  unitPrice?: Value
  num?: Value
  /** The parts: their price times their number. */
  feesAmount?: Value
  laborCost?: Value
  quotePrice?: Value
  referencePrice?: Value
  brand?: string
  model?: string
  serialNumber?: string
}

/** One repair or service of one vehicle. */
export interface MaintenanceRecord extends ShopJob {
  repairCode?: string
  /** 1 维修, 2 保养. */
  classify?: Value
  vehicleId?: string
  carNo?: string
  vehicleTypeName?: string
  driverId?: string
  /** The driver's. */
  name?: string
  mileageNum?: Value
  dispatchId?: string
  dispatchCode?: string
  faultTime?: string
  urgency?: Value
  type?: Value
  typeName?: string
  /** Who does the work; see `shopWays`. */
  repairMethod?: Value
  remark?: string
  fileUrls?: string
  projects?: MaintenanceProjectLine[]
}

/** A record in a list, with the names of its projects as one text. */
export type MaintenanceRow = Omit<MaintenanceRecord, 'projects'> & { projects?: string }

/** Which records a list shows: an empty text filters nothing. */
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

/** A project that a unit offers. */
export interface UnitProject {
  id: string
  projectName?: string
}

/** 维修 or 保养. */
export const classOf = ({ classify }: Pick<MaintenanceRecord, 'classify'>) => (same(classify, 1) ? '维修' : '保养')

const noCost = { id: '', projectId: '', quotePrice: '' as Value, referencePrice: '' as Value, projectIndex: -1 }

/** An application as its form begins it. The photos are held by their list. */
export const newRepair = (classify: Value) => ({
  classify,
  vehicle: { id: '', name: '' },
  driver: { id: '', name: '' },
  waybill: { id: '', name: '', vehicleId: '' },
  mileageNum: '',
  faultTime: '',
  faultAddress: '',
  latitude: '',
  longitude: '',
  urgency: '1',
  type: '1',
  unitId: '',
  remark: '',
  projects: [noCost],
})

/** A stored one as its form shows it. */
export function repairFields(repair: MaintenanceRecord): ReturnType<typeof newRepair> {
  const text = (field: keyof MaintenanceRecord) => String(repair[field] ?? '')
  return {
    classify: repair.classify ?? '',
    vehicle: { id: text('vehicleId'), name: text('carNo') },
    driver: { id: text('driverId'), name: text('name') },
    waybill: { id: text('dispatchId'), name: text('dispatchCode'), vehicleId: text('vehicleId') },
    mileageNum: text('mileageNum'),
    faultTime: text('faultTime'),
    faultAddress: text('faultAddress'),
    latitude: text('latitude'),
    longitude: text('longitude'),
    urgency: text('urgency'),
    type: text('type'),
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

/** Whether an application in a list may be the one that was sent. */
export const isRepairOf = (row: MaintenanceRow, sent: MaintenanceForm) =>
  same(row.classify, sent.classify) && row.carNo === sent.carNo && same(row.creater, storage.get('userId'))

/** Who does the work, as a record tells it: the company's own shop has another name there than where it is chosen. */
const ways: Record<string, string> = { 1: '指定修理厂', 2: '内部维保', 3: '社会修理厂' }
export function wayOf({ repairMethod }: { repairMethod?: Value }) {
  const way = ways[repairMethod ?? '']
  return way && `(${way})`
}

type Cost = Pick<MaintenanceProjectLine, 'unitPrice' | 'num' | 'laborCost'>

/** Its parts alone, and with the work, to the cent. */
export const partsFee = ({ unitPrice, num }: Cost) => toMoney(product(unitPrice, num))
export const lineTotal = (line: Cost) => toMoney(sum(product(line.unitPrice, line.num), line.laborCost))
export const linesTotal = (lines: Cost[]) => sum(...lines.map(lineTotal))

/** A line as its form holds it: all that is typed is text. What is told of its part isn't true of another one. */
export function costLine({ brand: _, model: __, serialNumber: ___, ...line }: MaintenanceProjectLine = {}) {
  const text = (
    field: 'projectId' | 'projectName' | 'partsName' | 'partsStockId' | 'unitPrice' | 'num' | 'laborCost',
  ) => String(line[field] ?? '')
  return {
    ...line,
    projectId: text('projectId'),
    projectName: text('projectName'),
    projectIndex: line.projectIndex ?? -1,
    partsName: text('partsName'),
    partsStockId: text('partsStockId'),
    unitPrice: text('unitPrice'),
    num: text('num'),
    laborCost: text('laborCost'),
    quotePrice: line.quotePrice ?? 0,
    referencePrice: line.referencePrice ?? '',
  }
}
export type CostLine = ReturnType<typeof costLine>

/** Another shop way has other parts. One of the own stock goes with its price, which is 0. */
export const withoutPart = <Line extends CostLine>(line: Line): Line => ({
  ...line,
  partsName: '',
  ...(line.partsStockId && { partsStockId: '', unitPrice: '' }),
})

/** Points a line at its project among those of another unit. One that it doesn't offer is gone. */
export function offeredBy<Line extends CostLine>(projects: UnitProject[], line: Line): Line {
  const projectIndex = projects.findIndex(({ id }) => same(id, line.projectId))
  const { id: projectId = '', projectName = '' } = projects[projectIndex] ?? {}
  return { ...line, projectIndex, projectId, projectName }
}

/** What the first line lacks, if any does. A price of 0 is one: parts from stock cost nothing. */
export function lineFault(lines: MaintenanceProjectLine[]) {
  for (const [i, { projectId, partsName, unitPrice, num }] of lines.entries()) {
    const line = `第${i + 1}个维修项目的`
    if (!projectId) return `请选择${line}项目名称`
    if (!partsName?.trim()) return `请输入${line}配件名称`
    if (!isFilled(unitPrice)) return `请输入${line}单价`
    if (!isFilled(num)) return `请输入${line}数量`
  }
}

/** What a list asks for that shows all records. */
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
