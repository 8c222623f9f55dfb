import { Buffer } from 'node:buffer'
import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Duplex } from 'node:stream'
import { answerOperation } from './operations'
import { QueueSocket } from './queueSocket'
import { sendFile } from './send'
import type { Request, Service } from './service'
import { bills } from './services/bills'
import { files } from './services/files'
import { map } from './services/map'
import { serverPages } from './services/pages'
import { pictures } from './services/pictures'
import { recognition } from './services/recognition'
import { seed } from './world/world'

const services: Service[] = [answerOperation, bills, files, map, serverPages, pictures, recognition]

/**
 * A back-end for the service table, for development, demonstration and tests. Each instance keeps its own data in
 * memory. Requests that no service answers are left to the server around it.
 */
export function createBackend(world = seed()) {
  const socket = new QueueSocket()
  const tell: QueueSocket['send'] = (userId, message) => socket.send(userId, message)
  return {
    world,
    socket,

    async handle(req: IncomingMessage, res: ServerResponse): Promise<boolean> {
      const url = new URL(req.url ?? '/', 'http://localhost')
      const chunks: Buffer[] = []
      try {
        if (req.method === 'POST') for await (const chunk of req) chunks.push(chunk)
      } catch {
        // the phone has lost its connection: no answer would reach it
        return true
      }
      const request: Request = {
        method: req.method ?? 'GET',
        path: decodeURIComponent(url.pathname),
        query: url.searchParams,
        headers: req.headers,
        body: Buffer.concat(chunks),
      }
      for (const service of services) {
        const reply = service(request, this.world, tell)
        if (!reply) continue
        const head = { 'content-type': reply.type, 'access-control-allow-origin': '*' }
        if (typeof reply.body === 'string') res.writeHead(reply.status ?? 200, head).end(reply.body)
        else sendFile(req, res, head, reply.body)
        return true
      }
      return false
    },

    upgrade: (req: IncomingMessage, connection: Duplex, head: Buffer) => socket.upgrade(req, connection, head),

    /** Starts again with the first data. */
    reset() {
      this.world = seed()
      socket.close()
    },

    close: () => socket.close(),
  }
}

export type Backend = ReturnType<typeof createBackend>
