// Runs a TypeScript file of the project: node scripts/run.mjs FILE
import { fileURLToPath } from 'node:url'
import { runnerImport } from 'vite'

const alias = { '@': fileURLToPath(new URL('../src', import.meta.url)) }
await runnerImport(`./${process.argv[2]}`, { configFile: false, logLevel: 'error', resolve: { alias } })
