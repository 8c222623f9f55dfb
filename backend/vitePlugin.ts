import type { Plugin } from 'vite'
import type { Backend, createBackend } from './backend'

/**
 * Runs the local back-end in the development server. Its code is loaded for each request, so that changes count at
 * once, without a reload of the page or loss of data.
 */
export function localBackend(): Plugin {
  return {
    name: 'local-backend',
    apply: 'serve',
    configureServer(server) {
      let backend: Backend | undefined
      let create: typeof createBackend | undefined

      async function current() {
        const module = await server.ssrLoadModule('/backend/backend.ts')
        if (module.createBackend !== create) {
          create = module.createBackend as typeof createBackend
          const former = backend
          backend = create(former?.world)
          former?.close()
        }
        return backend!
      }

      server.middlewares.use((req, res, next) => {
        // the app's own files; all other addresses can belong to the back-end
        if (/^\/(@|src\/|tests\/|node_modules\/|static\/|$|\?|index\.html)/.test(req.url ?? '')) return next()
        current()
          .then(async backend => {
            if (!(await backend.handle(req, res))) next()
          })
          .catch(next)
      })
      server.httpServer?.once('listening', () => {
        setTimeout(() => server.ssrLoadModule('/backend/logins.ts').then(({ listLogins }) => console.log(listLogins())))
      })
      server.httpServer?.on('upgrade', (req, socket, head) => {
        if (req.url?.startsWith('/ws/')) void current().then(backend => backend.upgrade(req, socket, head))
      })
    },
  }
}
