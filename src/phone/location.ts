import type { Position } from './position'
import { choose } from './stack'

/** A point on the map, with its address. */
export interface ChosenPlace extends Position {
  /** The whole address as one text. */
  address: string
  /** Town, street and number, for records that have a field of its own for the region. */
  streetName: string
  /** The code and name of the district. */
  adcode: string
  districtName: string
}

/**
 * Lets the user choose a point on the map, which opens at `from` or at the phone's position. Gives undefined when the
 * user goes back.
 */
export function chooseLocation(from?: Partial<Record<keyof Position, unknown>>): Promise<ChosenPlace | undefined> {
  const [longitude, latitude] = [Number(from?.longitude), Number(from?.latitude)]
  return choose('pages/public/chooseLocation/index', longitude && latitude ? { from: { longitude, latitude } } : {})
}
