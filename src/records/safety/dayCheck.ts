import dayjs from 'dayjs'
import type { Value } from '@/records/record'
import { same } from '@/utils/codes'

/** One thing that is looked at. */
export interface CheckItem {
  name?: string
  /** 1 合格, 0 不合格. */
  isEligible?: Value
}

/** The check of an own vehicle before it drives, one for each day. */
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

/** Whose check is made, as the calendar and the waybills hand it over. */
export type CheckedVehicle = Partial<Pick<DayCheck, 'driverName' | 'driverUserId' | 'vehicleCode' | 'vehicleId'>>

export type DayCheckForm = Required<Omit<DayCheck, 'id'>>

/** What a calendar shows of a day. */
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

export const isFine = ({ isEligible }: CheckItem) => same(isEligible, 1)

/** The days that a calendar shows of a month, whole weeks from Monday on: 0 for those of other months. */
export function daysOf(month: string) {
  const first = dayjs(`${month}-01`)
  const before = (first.day() + 6) % 7
  const days = [...Array<number>(before).fill(0), ...Array.from({ length: first.daysInMonth() }, (_, n) => n + 1)]
  return [...days, ...Array<number>((7 - (days.length % 7)) % 7).fill(0)]
}
