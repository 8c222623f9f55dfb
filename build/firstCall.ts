import type { Plugin } from 'vite'
import { formBody } from '../src/utils/formBody.ts'

/** The back-end's address. */
let server = ''

/** Lets the page ask for the user while the app is still loading. The request core takes up the reply. */
export const firstCall: Plugin = {
  name: 'first-call',
  apply: 'build',
  configResolved: ({ env }) => void (server = env.VITE_SERVER ?? ''),
  transformIndexHtml(_, page) {
    if (page.path !== '/index.html') return
    const path = '/system/user/self'
    const { boundary, body } = formBody({})
    const children = `{
      const authorization = JSON.parse(localStorage.getItem('token'))
      const headers = { 'content-type': 'multipart/form-data; boundary=${boundary}', authorization }
      const call = { method: 'POST', headers, body: '${body}', signal: AbortSignal.timeout(60000) }
      const ask = () => fetch('${server}${path}', call).catch(() => {})
      if (authorization) self.firstCall = { path: '${path}', reply: ask() }
    }`
    return [{ tag: 'script', children, injectTo: 'head-prepend' }]
  },
}
