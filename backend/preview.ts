import { existsSync } from 'node:fs'
import { listLogins } from './logins'
import { serve } from './serve'

/* Serves the built app with a local back-end, on the port in PORT. */

if (!existsSync('dist/index.html')) throw new Error('Nothing is built yet: run "npm run build" first.')
const { url } = await serve('dist', Number(process.env.PORT) || 4173)
console.log(`\n${url}\n\n${listLogins()}`)
