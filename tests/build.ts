import { build } from 'vite'
import { testBuild } from './app'

/** Builds the app once for all tests, as it is released, and then the page of widgets into the same folder. */
export default async function () {
  for (const page of ['index.html', 'tests/widgets/index.html'])
    await build({
      logLevel: 'error',
      // the tests don't use this machine's settings
      envDir: false,
      build: { outDir: testBuild, emptyOutDir: page === 'index.html', rolldownOptions: { input: page } },
    })
}
