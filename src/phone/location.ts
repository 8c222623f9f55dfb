import { shallowRef } from 'vue'
import type { Position } from './position'

/** A point on the map with the text of its address. */
export interface ChosenPlace extends Position {
  address: string
}

/** What the map is asked for, while it lies over the screen. */
export const asked = shallowRef<{ from?: Position; answer: (place?: ChosenPlace) => void }>()

/** Lets the user choose a point on the map; nothing when they go back. The map begins there, or where the phone is. */
export const chooseLocation = (from?: Partial<Record<keyof Position, unknown>>) =>
  new Promise<ChosenPlace | undefined>(resolve => {
    const [longitude, latitude] = [Number(from?.longitude), Number(from?.latitude)]
    asked.value?.answer()
    asked.value = { from: longitude && latitude ? { longitude, latitude } : undefined, answer: resolve }
  })
