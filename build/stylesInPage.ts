import type { Plugin } from 'vite'

/** Puts the styles of the first screens into the page itself, so that it paints without another request. */
export const stylesInPage: Plugin = {
  name: 'styles-in-page',
  apply: 'build',
  enforce: 'post',
  transformIndexHtml: {
    order: 'post',
    handler: (html, { bundle = {} }) =>
      html.replace(/<link rel="stylesheet"[^>]*href="\/([^"]+)">/g, (link, file) => {
        const sheet = bundle[file]
        return sheet?.type === 'asset' ? `<style>${sheet.source}</style>` : link
      }),
  },
}
