import type { Value } from '@/records/record'
import { now, timeOf } from '@/utils/clock'
import { same } from '@/utils/codes'

/** A thing to look at in a check. */
export interface CheckItem {
  name?: string
  /** 1 合格, 0 不合格. */
  isEligible?: Value
}

/** The daily check of an own vehicle, before it drives. */
export interface DayCheck {
  id: string
  checkDay?: string
  vehicleId?: string
  vehicleCode?: string
  driverUserId?: string
  driverName?: string
  items?: CheckItem[]
  problem?: string
  answer?: string
  signUrl?: string
}

/** The driver and vehicle for a new check, which calendars and waybills hand over. */
export type CheckedVehicle = Partial<Pick<DayCheck, 'driverName' | 'driverUserId' | 'vehicleCode' | 'vehicleId'>>

export type DayCheckForm = Required<Omit<DayCheck, 'id'>>

/** The mark of a day in the calendar. */
export interface DayMark {
  checkDay?: string
  /** 1 已检查, 2 过期未检查, 3 当天未检查. */
  status?: Value
  checkId?: string
}

export const dayStates: Record<string, { word: string; color: string }> = {
  1: { word: '已检查', color: '#00b386' },
  2: { word: '过期未检查', color: '#ee3f3f' },
  3: { word: '当天未检查', color: '#f5a623' },
}

/** Whether today's check is still to be done. Only the month of today tells: without a mark, no vehicle has driven. */
export const isDueToday = (marks: DayMark[], month: string) =>
  now().format('YYYY-MM') === month &&
  (!marks.length || marks.some(({ status, checkDay }) => same(status, 3) && timeOf(checkDay).isSame(now(), 'day')))

export const isFine = ({ isEligible }: CheckItem) => same(isEligible, 1)

/** The days of a month in a calendar, in whole weeks from Monday. Days of other months are 0. */
export function daysOf(month: string) {
  const first = timeOf(`${month}-01`)
  const before = (first.day() + 6) % 7
  const days = [...Array<number>(before).fill(0), ...Array.from({ length: first.daysInMonth() }, (_, n) => n + 1)]
  return [...days, ...Array<number>((7 - (days.length % 7)) % 7).fill(0)]
}
