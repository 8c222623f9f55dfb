/*
 * Checks over real HTTP and socket connections how the server answers ranges and survives clients
 * that misbehave. One server for the folder "public" starts on a free port before the first test,
 * is shared by all of them and closes after the last. A test that brought it down would therefore
 * fail those behind it.
 */
import { once } from 'node:events'
import { request } from 'node:http'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { serve } from './serve'

let server: Awaited<ReturnType<typeof serve>>
beforeAll(async () => void (server = await serve('public')))
afterAll(() => server.close())

const video = '/upload/video/1.mp4'
const whole = async () => new Uint8Array(await (await fetch(server.url + video)).arrayBuffer())

test.each([
  ['bytes=0-1', 0, 2],
  ['bytes=5-', 5, undefined],
  ['bytes=-3', -3, undefined],
  ['bytes=2-999999999', 2, undefined],
])('a player that asks for %s of a video gets only that part', async (range, from, to) => {
  // The whole file is the yardstick, so the test holds no size: with "bytes=-3" and 1000 bytes,
  // the reply must equal the slice from -3 and name "bytes 997-999/1000".
  const all = await whole()
  const reply = await fetch(server.url + video, { headers: { range } })
  expect(reply.status).toBe(206)
  expect(new Uint8Array(await reply.arrayBuffer())).toEqual(all.slice(from, to))
  const start = from < 0 ? all.length + from : from
  expect(reply.headers.get('content-range')).toBe(`bytes ${start}-${(to ?? all.length) - 1}/${all.length}`)
})

test('a range behind the end of a file is refused', async () => {
  const reply = await fetch(server.url + video, { headers: { range: 'bytes=999999999-' } })
  expect(reply.status).toBe(416)
})

test('an upload that breaks off leaves no message', async () => {
  const told = vi.spyOn(console, 'error').mockImplementation(() => {})
  const upload = request(`${server.url}/file/upload`, { method: 'POST', headers: { 'content-length': 1000 } })
  // Destroying the request raises an error on this side, too, which would fail the run without a
  // listener.
  upload.on('error', () => {})
  // Four of the 1000 announced bytes leave the server waiting for the rest.
  upload.write('half')
  await new Promise(resolve => setTimeout(resolve, 50))
  upload.destroy()
  await new Promise(resolve => setTimeout(resolve, 50))
  expect(told).not.toHaveBeenCalled()
  told.mockRestore()
})

test('a broken frame ends its socket, and the server keeps running', async () => {
  const headers = {
    connection: 'Upgrade',
    upgrade: 'websocket',
    'sec-websocket-version': '13',
    'sec-websocket-key': 'dGhlIHNhbXBsZSBub25jZQ==',
  }
  const asked = request(`${server.url}/ws/socket/4`, { headers }).end()
  const [, socket] = await once(asked, 'upgrade')
  socket.write(Uint8Array.of(0xff, 0xff, 0xff))
  // Without resume nobody reads the socket, and a socket with unread data may never report its
  // close.
  await once(socket.resume(), 'close')
  expect((await fetch(`${server.url}/favicon.ico`)).status).toBe(200)
})
