import type { Buffer } from 'node:buffer'
import { existsSync, readFileSync, statSync } from 'node:fs'
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { extname, join, normalize } from 'node:path'
import { gzipSync } from 'node:zlib'
import { createBackend } from './backend'
import { sendFile } from './send'

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.mjs': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.json': 'application/json',
  '.png': 'image/png',
  '.mp3': 'audio/mpeg',
}
/** Files with another name in their address. Browsers ask for /favicon.ico if a page names no icon. */
const otherNames: Record<string, string> = { '/': 'index.html', '/favicon.ico': 'static/logo.svg' }
const packedFiles = new Map<string, Buffer>()

/** Sends a file of the built app, compressed if it is text. Files with a hash in their name are cached for good. */
function sendBuilt(root: string, req: IncomingMessage, res: ServerResponse) {
  const path = normalize(decodeURIComponent(new URL(req.url ?? '/', 'http://localhost').pathname))
  const file = join(root, otherNames[path] ?? path)
  if (!existsSync(file) || !statSync(file).isFile()) {
    res.writeHead(404).end()
    return
  }
  const type = types[extname(file)] ?? 'application/octet-stream'
  const cache = path.startsWith('/assets/') ? 'public, max-age=31536000, immutable' : 'no-cache'
  const head = { 'content-type': type, 'cache-control': cache }
  if (!/^text|json|svg/.test(type) || !/\bgzip\b/.test(String(req.headers['accept-encoding']))) {
    sendFile(req, res, head, readFileSync(file))
    return
  }
  const key = `${file} ${statSync(file).mtimeMs}`
  if (!packedFiles.has(key)) packedFiles.set(key, gzipSync(readFileSync(file)))
  res.writeHead(200, { ...head, 'content-encoding': 'gzip' }).end(packedFiles.get(key))
}

/** Serves a built app with its own local back-end, on a free port unless one is given. */
export async function serve(root: string, port = 0) {
  const backend = createBackend()
  const server = createServer((req, res) => {
    backend.handle(req, res).then(
      done => done || sendBuilt(root, req, res),
      error => {
        console.error(error)
        res.writeHead(500).end()
      },
    )
  })
  server.on('upgrade', (req, socket, head) => backend.upgrade(req, socket, head) || socket.destroy())
  await new Promise<void>(ready => server.listen(port, 'localhost', ready))
  const url = `http://localhost:${(server.address() as AddressInfo).port}`
  return {
    url,
    backend,
    close() {
      backend.close()
      server.closeAllConnections()
      server.close()
    },
  }
}
