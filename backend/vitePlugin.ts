import type { Plugin } from 'vite'
import type { Backend, createBackend } from './backend'

/**
 * Runs the local back-end inside the development server. Its code is loaded for each request, so that a
 * change answers at once; the page and the data stay.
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
        // the app's own files: everything else may be the back-end's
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
