import { build } from 'vite'
import { testBuild } from './app'

/** Builds the app once for all tests. */
export default async function () {
  await build({ logLevel: 'error', build: { outDir: testBuild } })
}
