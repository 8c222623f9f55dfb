/** Ends a call after this time. Older browsers lack `AbortSignal.timeout`. */
export function timeLimit(time: number) {
  const limit = new AbortController()
  setTimeout(() => limit.abort(), time)
  return limit.signal
}
