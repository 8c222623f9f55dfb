/** Brings a stored file. Its address may come from outside: only those of the web count as one. */
export async function download(address: string) {
  if (!/^https?:$/.test(new URL(address, location.href).protocol)) throw new Error(`no web address: ${address}`)
  const reply = await fetch(address, {
    // as the back-end's files have always been asked for
    headers: { accept: 'application/json' },
    signal: AbortSignal.timeout(60_000),
  })
  if (!reply.ok) throw new Error(`${reply.status} for ${address}`)
  return reply.blob()
}

/** What a stored file is called. */
export function nameOfFile(address: string) {
  const name = address
    .replace(/[?#].*/, '')
    .split('/')
    .at(-1)!
  try {
    return decodeURIComponent(name)
  } catch {
    // a percent sign of its own
    return name
  }
}
