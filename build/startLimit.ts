/*
 * Adds up the gzipped sizes of the page and the files that its HTML names, and stops the build
 * above 95 KB.
 */
import { gzipSync } from 'node:zlib'
import type { Plugin } from 'vite'

/** Fails the build if a phone must load too much before the first screen shows. */
export const startLimit: Plugin = {
  name: 'start-limit',
  apply: 'build',
  enforce: 'post',
  writeBundle(_, bundle) {
    const { 'index.html': page } = bundle
    if (page?.type !== 'asset') return
    const packed = (content: string | Uint8Array) => gzipSync(content).length / 1024
    // The quotes make the whole address match. A file that only other scripts import counts only
    // if the page names it too.
    const linked = Object.values(bundle).filter(({ fileName }) => String(page.source).includes(`"/${fileName}"`))
    const sizes = linked.map(file => packed(file.type === 'chunk' ? file.code : file.source))
    const size = sizes.reduce((sum, one) => sum + one, packed(page.source))
    if (size > 95) this.error(`the start takes ${size.toFixed(1)} KB, and may take 95: load something on use`)
  },
}
