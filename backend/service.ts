import type { Buffer } from 'node:buffer'
import type { IncomingMessage } from 'node:http'
import type { QueueSocket } from './queueSocket'
import type { World } from './world/world'

/** A request with its whole body. */
export interface Request {
  method: string
  path: string
  query: URLSearchParams
  headers: IncomingMessage['headers']
  body: Buffer
}

export interface Reply {
  status?: number
  type: string
  body: string | Buffer
}

/** Answers the requests that belong to it, and gives undefined for all others. */
export type Service = (request: Request, world: World, tell?: QueueSocket['send']) => Reply | undefined
