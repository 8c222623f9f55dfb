import { build } from 'vite'
import { testBuild } from './app'

/** Builds the app and the page of widgets once for all tests. */
export default async function () {
  await build({
    logLevel: 'error',
    // the tests don't use this machine's settings
    envDir: false,
    build: { outDir: testBuild, rolldownOptions: { input: ['index.html', 'tests/widgets/index.html'] } },
  })
}
