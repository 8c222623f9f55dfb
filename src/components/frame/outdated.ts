import type { InjectionKey } from 'vue'

/**
 * How far the record around an action lags behind: it has changed, and is being read again, or that has failed. It still
 * shows, but its actions are those of its former state.
 */
export const outdatedKey: InjectionKey<() => 'loading' | 'failed' | undefined> = Symbol('outdated')
