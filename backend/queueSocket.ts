import type { Buffer } from 'node:buffer'
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { type WebSocket, WebSocketServer } from 'ws'

/** The socket through which a loading site tells a driver with a ticket about their turn. Heartbeats get no answer. */
export class QueueSocket {
  private server = new WebSocketServer({ noServer: true })
  private drivers = new Map<WebSocket, string>()

  upgrade(req: IncomingMessage, connection: Duplex, head: Buffer): boolean {
    const userId = /^\/ws\/socket\/(\w+)$/.exec(req.url ?? '')?.[1]
    if (!userId) return false
    this.server.handleUpgrade(req, connection, head, socket => {
      this.drivers.set(socket, userId)
      // a broken frame ends only its own connection
      socket.on('error', () => socket.terminate())
      socket.on('close', () => this.drivers.delete(socket))
    })
    return true
  }

  send(userId: string, message: { type: string; message?: unknown; entrance?: unknown }) {
    for (const [socket, id] of this.drivers) if (id === userId) socket.send(JSON.stringify(message))
  }

  /** Closes all connections, as a restart of the server does. */
  close() {
    for (const socket of this.drivers.keys()) socket.terminate()
  }
}
