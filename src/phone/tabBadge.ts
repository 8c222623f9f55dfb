import { reactive } from 'vue'

/** The number on each tab, by its place; 0 shows none. */
export const badges = reactive([0, 0, 0, 0])
