import { Buffer } from 'node:buffer'
import type { IncomingMessage, OutgoingHttpHeaders, ServerResponse } from 'node:http'

/** Sends a file, or the part that was asked for: some phones play videos only from a server that can send parts. */
export function sendFile(req: IncomingMessage, res: ServerResponse, head: OutgoingHttpHeaders, file: Buffer) {
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(req.headers.range ?? '') ?? []
  const size = file.length
  if (!from && !to) {
    res.writeHead(200, { ...head, 'accept-ranges': 'bytes', 'content-length': size }).end(file)
    return
  }
  // a range without a start asks for the last bytes
  const start = from ? Number(from) : Math.max(size - Number(to), 0)
  const end = from && to ? Math.min(Number(to), size - 1) : size - 1
  if (start > end) {
    res.writeHead(416, { 'content-range': `bytes */${size}` }).end()
    return
  }
  const part = file.subarray(start, end + 1)
  res
    .writeHead(206, { ...head, 'content-range': `bytes ${start}-${end}/${size}`, 'content-length': part.length })
    .end(part)
}
