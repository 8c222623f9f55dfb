/** How far the back-end's clock is ahead of the phone's, in milliseconds. Unknown where the page may not read it. */
let ahead: number | undefined

/** Takes the time of a reply, which the back-end writes in whole seconds. */
export function setClock(date: string | null) {
  const time = Date.parse(date ?? '')
  if (time) ahead = time - Date.now()
}

/** The time by the back-end's clock: what its records tell is compared with this. */
export const backendTime = () => Date.now() + (ahead ?? 0)
export const knowsBackendTime = () => ahead !== undefined
