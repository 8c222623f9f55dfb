import { shallowRef } from 'vue'

/** The photos that show over the whole screen, and the position of the first one. */
export const preview = shallowRef<{ urls: string[]; at: number }>()

/** Shows photos over the whole screen, beginning with the one at this position. */
export function previewImages(urls: string[], at = 0) {
  preview.value = { urls, at }
}
