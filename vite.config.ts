import vue from '@vitejs/plugin-vue'
import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import { localBackend } from './backend/vitePlugin.ts'
import { parcel } from './build/parcel.ts'
import { pdfFiles } from './build/pdfFiles.ts'
import { startLimit } from './build/startLimit.ts'
import { stylesInPage } from './build/stylesInPage.ts'

export default defineConfig({
  plugins: [vue(), localBackend(), stylesInPage, startLimit, pdfFiles, parcel],
  resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
  // unit tests use no settings of this machine
  envDir: process.env.VITEST ? false : undefined,
  // neither the app nor its widgets use Vue's older way of writing components
  define: { __VUE_OPTIONS_API__: 'false' },
  server: { port: Number(process.env.PORT) || 5173, host: true },
  build: {
    // the README names them
    target: ['chrome106', 'safari15.5'],
    assetsInlineLimit: 0,
    rolldownOptions: {
      output: {
        // a phone fetches six files at a time: what many screens share lies together
        codeSplitting: {
          includeDependenciesRecursively: false,
          groups: [
            { name: 'start', tags: ['$initial'], priority: 1 },
            { name: 'widgets', test: /node_modules\/@?vant/ },
            { name: 'parts', test: /src\/(components|phone|records|utils)\//, minShareCount: 4 },
          ],
        },
      },
    },
  },
  test: { include: ['{src,backend}/**/*.test.ts'], env: { TZ: 'Asia/Shanghai' } },
})
