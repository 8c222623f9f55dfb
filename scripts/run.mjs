// Runs a TypeScript file of the project: node scripts/run.mjs FILE
import { runnerImport } from 'vite'

await runnerImport(`./${process.argv[2]}`, { configFile: false, logLevel: 'error' })
