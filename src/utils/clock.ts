/** The milliseconds by which the back-end's clock is ahead of the phone's. Undefined if the page can't read it. */
let ahead: number | undefined

/** Sets the clock by the date of a reply, which has whole seconds. */
export function setClock(date: string | null) {
  const time = Date.parse(date ?? '')
  if (time) ahead = time - Date.now()
}

/** The present time by the back-end's clock, to compare with the times in its records. */
export const backendTime = () => Date.now() + (ahead ?? 0)
export const knowsBackendTime = () => ahead !== undefined
