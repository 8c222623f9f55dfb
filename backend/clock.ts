/** A moment as it travels: Beijing time, YYYY-MM-DD HH:mm:ss. */
export const moment = (date: Date) =>
  new Date(date.getTime() + 8 * 60 * 60_000).toISOString().slice(0, 19).replace('T', ' ')

/** The date of a moment that travels. */
export const dateOf = (moment: string) => new Date(`${moment.replace(' ', 'T')}+08:00`)

export const day = (date: Date) => moment(date).slice(0, 10)

/** A moment before another one, or after it with negative numbers. */
export const ago = (now: Date, { days = 0, hours = 0, minutes = 0 }) =>
  moment(new Date(now.getTime() - ((days * 24 + hours) * 60 + minutes) * 60_000))
