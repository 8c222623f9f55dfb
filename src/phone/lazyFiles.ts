/*
 * A browser doesn't ask again for a module that failed to load: a screen that was opened without a connection would
 * stay broken until the app starts again. So the files of a module are fetched first, as often as it takes, and imported
 * once they lie in the browser's cache. The build puts `importLater` in front of every import() of the app.
 */

/** The files that have loaded or are loading. */
const files = new Map<string, Promise<unknown>>()

async function fetchScript(address: string) {
  const reply = await fetch(address)
  if (!reply.ok) throw new Error(`${reply.status} for ${address}`)
  await reply.arrayBuffer()
}

const addStyles = (address: string) =>
  new Promise((resolve, reject) => {
    const link = document.createElement('link')
    link.rel = 'stylesheet'
    link.href = address
    link.onload = resolve
    link.onerror = () => {
      link.remove()
      reject(new Error(`no styles from ${address}`))
    }
    document.head.append(link)
  })

function bring(file: string) {
  const known = files.get(file)
  if (known) return known
  const address = import.meta.env.BASE_URL + file
  // the page itself loads the first files
  const isInPage = !!document.querySelector(`link[href="${address}"], script[src="${address}"]`)
  const coming = isInPage ? Promise.resolve() : file.endsWith('.css') ? addStyles(address) : fetchScript(address)
  files.set(file, coming)
  coming.catch(() => files.delete(file))
  return coming
}

export async function importLater<Module>(load: () => Promise<Module>, needed: string[] = []) {
  await Promise.all(needed.map(bring))
  return load()
}
