/** Moments as they travel: local time, YYYY-MM-DD HH:mm:ss. */
export function moment(date: Date) {
  const two = (n: number) => String(n).padStart(2, '0')
  const day = [date.getFullYear(), two(date.getMonth() + 1), two(date.getDate())].join('-')
  return `${day} ${[date.getHours(), date.getMinutes(), date.getSeconds()].map(two).join(':')}`
}

export const day = (date: Date) => moment(date).slice(0, 10)

/** A moment before (or with negative numbers after) another one. */
export const ago = (now: Date, { days = 0, hours = 0, minutes = 0 }) =>
  moment(new Date(now.getTime() - ((days * 24 + hours) * 60 + minutes) * 60_000))

/** The days of a time filter (1 today, 2 three days, 3 this week, 4 this month, 5 before), both included. */
export function spanOf(type: string, now: Date): [from: string, to: string] {
  const today = day(now)
  const monday = day(new Date(now.getTime() - ((now.getDay() + 6) % 7) * 86_400_000))
  const first = `${today.slice(0, 7)}-01`
  const spans: Record<string, [string, string]> = {
    1: [today, today],
    2: [ago(now, { days: 2 }).slice(0, 10), today],
    3: [monday, today],
    4: [first, today],
    5: ['', day(new Date(new Date(`${first}T00:00:00`).getTime() - 1))],
  }
  return spans[type] ?? ['', '9']
}
