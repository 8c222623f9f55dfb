import { CallFailed } from './request'

/** Calls whose reply never came, each with the question whether it took effect. */
const unanswered = new Map<string, () => Promise<boolean>>()

/** Sends what may take effect only once: if the reply to it was lost, the next try asks first whether it did. */
export async function sendOnce(name: string, isDone: () => Promise<boolean>, send: () => Promise<unknown>) {
  const wasDone = unanswered.get(name)
  if (wasDone) {
    const done = await wasDone()
    unanswered.delete(name)
    if (done) return
  }
  try {
    await send()
  } catch (failure) {
    if (failure instanceof CallFailed && !failure.answered) unanswered.set(name, isDone)
    throw failure
  }
}
