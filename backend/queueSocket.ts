import type { Buffer } from 'node:buffer'
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { type WebSocket, WebSocketServer } from 'ws'

/** The socket over which a driver with a queue ticket hears from the site. The heartbeat goes unanswered. */
export class QueueSocket {
  private server = new WebSocketServer({ noServer: true })
  private drivers = new Map<WebSocket, string>()

  upgrade(req: IncomingMessage, connection: Duplex, head: Buffer): boolean {
    const userId = /^\/ws\/socket\/(\w+)$/.exec(req.url ?? '')?.[1]
    if (!userId) return false
    this.server.handleUpgrade(req, connection, head, socket => {
      this.drivers.set(socket, userId)
      // what isn't a message ends its own connection, and nothing else
      socket.on('error', () => socket.terminate())
      socket.on('close', () => this.drivers.delete(socket))
    })
    return true
  }

  send(userId: string, message: { type: string; message?: unknown; entrance?: unknown }) {
    for (const [socket, id] of this.drivers) if (id === userId) socket.send(JSON.stringify(message))
  }

  /** Drops every connection, as a restart of the server does. */
  close() {
    for (const socket of this.drivers.keys()) socket.terminate()
  }
}
