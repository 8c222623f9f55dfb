import vue from '@vitejs/plugin-vue'
import { fileURLToPath } from 'node:url'
import type { Plugin } from 'vite'
import { defineConfig } from 'vitest/config'
import { localBackend } from './backend/vitePlugin.ts'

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

export default defineConfig({
  plugins: [vue(), localBackend(), stylesInPage],
  resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
  // unit tests know no deployment
  envDir: process.env.VITEST ? false : undefined,
  server: { port: Number(process.env.PORT) || 5173, host: true },
  build: { target: 'es2022', assetsInlineLimit: 0 },
  test: { include: ['{src,backend}/**/*.test.ts'] },
})
