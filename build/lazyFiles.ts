import type { Plugin } from 'vite'

/** Gives each import() of the app the list of files that it loads: see `src/phone/lazyFiles.ts`. */
export const lazyFiles: Plugin = {
  name: 'lazy-files',
  apply: 'build',
  enforce: 'pre',
  config: () => ({
    build: {
      modulePreload: {
        resolveDependencies: (file, others, { hostType }) =>
          hostType === 'js' ? [...new Set([file, ...others])] : others,
      },
    },
  }),
  load: id =>
    id === '\0vite/preload-helper.js'
      ? `export { importLater as __vitePreload } from '/src/phone/lazyFiles.ts'`
      : undefined,
}
