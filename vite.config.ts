import vue from '@vitejs/plugin-vue'
import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import { localBackend } from './backend/vitePlugin.ts'

export default defineConfig({
  plugins: [vue(), localBackend()],
  resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
  server: { port: Number(process.env.PORT) || 5173, host: true },
  build: { target: 'es2022', assetsInlineLimit: 0 },
  test: { include: ['{src,backend}/**/*.test.ts'] },
})
