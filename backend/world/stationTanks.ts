import type { QzPot } from '../../src/records/money/qzRefuel'
import { stations } from './catalogues'

const tanks = (i: number, ...numbers: string[]) =>
  numbers.map((number, n): QzPot & { station: string } => ({
    id: String(6001 + i * 10 + n),
    number,
    station: stations[i].name,
  }))

/** The tanks of the skid-mounted stations. The third station has none yet. */
export const stationTanks = [...tanks(0, '1#罐', '2#罐', '3#罐（车用尿素）'), ...tanks(1, '1#罐')]

export const isTankOf = (station: string | undefined, id: string) =>
  stationTanks.some(tank => tank.id === id && tank.station === station)
