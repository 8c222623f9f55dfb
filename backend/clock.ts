/** A moment as it travels: local time, YYYY-MM-DD HH:mm:ss. */
export function moment(date: Date) {
  const two = (n: number) => String(n).padStart(2, '0')
  const day = [date.getFullYear(), two(date.getMonth() + 1), two(date.getDate())].join('-')
  return `${day} ${[date.getHours(), date.getMinutes(), date.getSeconds()].map(two).join(':')}`
}

export const day = (date: Date) => moment(date).slice(0, 10)

/** A moment before another one, or after it with negative numbers. */
export const ago = (now: Date, { days = 0, hours = 0, minutes = 0 }) =>
  moment(new Date(now.getTime() - ((days * 24 + hours) * 60 + minutes) * 60_000))
