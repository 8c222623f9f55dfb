import type { Position } from './position'
import { choose } from './stack'

/** A point on the map, with what the map knows of it. */
export interface ChosenPlace extends Position {
  /** The whole address as one text. */
  address: string
  /** Town and street number, for records that keep the region by itself. */
  streetName: string
  /** The code of its district, and its name. */
  adcode: string
  districtName: string
}

/** Lets the user choose a point on the map; nothing when they go back. The map begins at this place, or where the phone is. */
export function chooseLocation(from?: Partial<Record<keyof Position, unknown>>): Promise<ChosenPlace | undefined> {
  const [longitude, latitude] = [Number(from?.longitude), Number(from?.latitude)]
  return choose('pages/public/chooseLocation/index', longitude && latitude ? { from: { longitude, latitude } } : {})
}
