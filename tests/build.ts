import { build } from 'vite'
import { testBuild } from './app'

/** Builds the app once for all tests, with the page of widgets beside it. */
export default async function () {
  await build({
    logLevel: 'error',
    // whatever server this machine's builds are made for
    envDir: false,
    build: { outDir: testBuild, rolldownOptions: { input: ['index.html', 'tests/widgets/index.html'] } },
  })
}
