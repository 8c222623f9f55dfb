// Serves the built app with a local back-end, on the port in PORT.
import { existsSync } from 'node:fs'
import { runnerImport } from 'vite'

if (!existsSync('dist/index.html')) {
  console.error('Nothing is built yet: run "npm run build" first.')
  process.exit(1)
}
const load = async file => (await runnerImport(file, { configFile: false, logLevel: 'error' })).module
const { serve } = await load('./backend/serve.ts')
const { listLogins } = await load('./backend/logins.ts')
const { url } = await serve('dist', Number(process.env.PORT) || 4173)
console.log(`\n${url}\n\n${listLogins()}`)
