import { shallowRef } from 'vue'

/** The photos that lie over the whole screen, if any, and the one that shows first. */
export const preview = shallowRef<{ urls: string[]; at: number }>()

/** Shows photos over the whole screen, the one at this place first. */
export function previewImages(urls: string[], at = 0) {
  preview.value = { urls, at }
}
