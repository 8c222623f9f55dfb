import { createHash } from 'node:crypto'
import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'

/**
 * Packs the page and all scripts and styles into one file, and writes the worker that keeps them on the phone. Only the
 * worker of the PDF reader stays out.
 */
export const parcel: Plugin = {
  name: 'parcel',
  apply: 'build',
  enforce: 'post',
  writeBundle({ dir = 'dist' }, bundle) {
    if (!('index.html' in bundle)) return
    const names = Object.keys(bundle).filter(
      name => /^index\.html$|\.(js|css)$/.test(name) && !/pdf\.worker/.test(name),
    )
    const text = JSON.stringify(
      Object.fromEntries(names.map(name => [`/${name}`, readFileSync(join(dir, name), 'utf8')])),
    )
    const address = `/assets/parcel-${createHash('sha256').update(text).digest('hex').slice(0, 8)}.json`
    writeFileSync(join(dir, address), text)
    const worker = readFileSync(new URL('worker.js', import.meta.url), 'utf8')
    writeFileSync(join(dir, 'worker.js'), worker.replace('PARCEL', address))
  },
}
