import vue from '@vitejs/plugin-vue'
import { readdirSync, readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { gzipSync } from 'node:zlib'
import type { Plugin } from 'vite'
import { defineConfig } from 'vitest/config'
import { localBackend } from './backend/vitePlugin.ts'
import { formBody } from './src/utils/formBody.ts'

/** Puts the styles of the first screens into the page itself: it paints as soon as it has come. */
const stylesInPage: Plugin = {
  name: 'styles-in-page',
  apply: 'build',
  enforce: 'post',
  transformIndexHtml: {
    order: 'post',
    handler: (html, { bundle = {} }) =>
      html.replace(/<link rel="stylesheet"[^>]*href="\/([^"]+)">/g, (link, file) => {
        const sheet = bundle[file]
        return sheet?.type === 'asset' ? `<style>${sheet.source}</style>` : link
      }),
  },
}

/** Gives each import() of the app its files first, itself among them: see `lazyFiles.ts`. */
const lazyFiles: Plugin = {
  name: 'lazy-files',
  apply: 'build',
  enforce: 'pre',
  config: () => ({
    build: {
      modulePreload: {
        resolveDependencies: (file, others, { hostType }) =>
          hostType === 'js' ? [...new Set([file, ...others])] : others,
      },
    },
  }),
  load: id =>
    id === '\0vite/preload-helper.js'
      ? `export { importLater as __vitePreload } from '/src/phone/lazyFiles.ts'`
      : undefined,
}

let server = ''
/** The page itself asks who is logged in, while the app is still loading. The request core takes up the reply. */
const firstCall: Plugin = {
  name: 'first-call',
  apply: 'build',
  configResolved: ({ env }) => void (server = env.VITE_SERVER ?? ''),
  transformIndexHtml(_, page) {
    if (page.path !== '/index.html') return
    const path = '/system/user/self'
    const { boundary, body } = formBody({})
    const children = `{
      const authorization = JSON.parse(localStorage.getItem('token'))
      const headers = { 'content-type': 'multipart/form-data; boundary=${boundary}', authorization }
      const call = { method: 'POST', headers, body: '${body}', signal: AbortSignal.timeout(60000) }
      const ask = () => fetch('${server}${path}', call).catch(() => {})
      if (authorization) self.firstCall = { path: '${path}', reply: ask() }
    }`
    return [{ tag: 'script', children, injectTo: 'head-prepend' }]
  },
}

/** What a phone must load before it shows anything stays small, however many screens there are. */
const startLimit: Plugin = {
  name: 'start-limit',
  apply: 'build',
  enforce: 'post',
  writeBundle(_, bundle) {
    const { 'index.html': page } = bundle
    if (page?.type !== 'asset') return
    const packed = (content: string | Uint8Array) => gzipSync(content).length / 1024
    const linked = Object.values(bundle).filter(({ fileName }) => String(page.source).includes(`"/${fileName}"`))
    const sizes = linked.map(file => packed(file.type === 'chunk' ? file.code : file.source))
    const size = sizes.reduce((sum, one) => sum + one, packed(page.source))
    if (size > 95) this.error(`the start takes ${size.toFixed(1)} KB, and may take 95: load something on use`)
  },
}

/** What the reader of PDFs asks for by name: tables of Chinese letters, fonts, decoders of pictures. */
const pdfFiles: Plugin = {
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

export default defineConfig({
  plugins: [vue(), localBackend(), stylesInPage, lazyFiles, firstCall, startLimit, pdfFiles],
  resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
  // unit tests know no deployment
  envDir: process.env.VITEST ? false : undefined,
  server: { port: Number(process.env.PORT) || 5173, host: true },
  build: { target: 'es2022', assetsInlineLimit: 0 },
  test: { include: ['{src,backend}/**/*.test.ts'] },
})
