import { timeLimit } from '@/phone/timeLimit'

/** Fetches a stored file. Its address may come from outside, so only web addresses are fetched. */
export async function download(address: string) {
  if (!/^https?:$/.test(new URL(address, location.href).protocol)) throw new Error(`no web address: ${address}`)
  const reply = await fetch(address, {
    // the back-end expects this header for files, too
    headers: { accept: 'application/json' },
    signal: timeLimit(60_000),
  })
  if (!reply.ok) throw new Error(`${reply.status} for ${address}`)
  return reply.blob()
}

/** The name of a stored file, from its address. */
export function nameOfFile(address: string) {
  const name = address
    .replace(/[?#].*/, '')
    .split('/')
    .at(-1)!
  try {
    return decodeURIComponent(name)
  } catch {
    // the name holds a percent sign that encodes nothing
    return name
  }
}
