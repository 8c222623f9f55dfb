import { now, timeOf } from '@/utils/clock'

/* The days and hours for which a driver can queue, from the plan of a site's queue. */

export interface DaySlot {
  date: string
  /** From 1, Monday, to 7, Sunday. */
  dayNum: string
  week: string
}

export interface HourSlot {
  time: string
  disable: boolean
}

export interface Period {
  begin_time: string
  end_time: string
}

const dayNum = (day: ReturnType<typeof now>) => String(day.day() || 7)

/** Today, tomorrow and the day after, as far as the plan's dates or its weekdays allow. */
export function initData(window: Period | null | undefined, weekdays: string): DaySlot[] {
  return ['今天', '明天', '后天']
    .map((week, days) => ({ week, day: now().add(days, 'day') }))
    .filter(({ day }) =>
      window
        ? !day.isBefore(timeOf(window.begin_time)) && !day.isAfter(timeOf(window.end_time))
        : !weekdays || weekdays.split(',').includes(dayNum(day)),
    )
    .map(({ week, day }) => ({ date: day.format('YYYY-MM-DD'), dayNum: dayNum(day), week }))
}

const minutes = (time: string) => {
  const [hour, minute = 0] = time.split(':').map(Number)
  return hour * 60 + minute
}

/** The hours that begin while the site is open. The last one begins before midnight. */
export function initTime(begin: string, end: string, step = 1): HourSlot[] {
  const last = Math.min(minutes(end), minutes('23:59'))
  const slots: HourSlot[] = []
  for (let at = minutes(begin); at <= last; at += step * 60)
    slots.push({ time: `${String(Math.floor(at / 60)).padStart(2, '0')}:00`, disable: false })
  return slots
}

/** The end of the slot that begins at this hour. The last slot of a day ends at 24:00. */
export const endOfSlot = (time: string) => `${String(Number(time.split(':')[0]) + 1).padStart(2, '0')}:00`
