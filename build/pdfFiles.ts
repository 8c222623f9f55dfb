import { readdirSync, readFileSync } from 'node:fs'
import type { Plugin } from 'vite'

/** Copies the files that the reader of PDFs loads by name: tables of Chinese letters, fonts, decoders of pictures. */
export const pdfFiles: Plugin = {
  name: 'pdf-files',
  apply: 'build',
  generateBundle() {
    for (const folder of ['cmaps', 'standard_fonts', 'wasm'])
      for (const name of readdirSync(`node_modules/pdfjs-dist/${folder}`)) {
        const source = readFileSync(`node_modules/pdfjs-dist/${folder}/${name}`)
        this.emitFile({ type: 'asset', fileName: `pdf/${folder}/${name}`, source })
      }
  },
}
