/*
 * Checks how `websocetObj` keeps a connection alive, using a fake socket class and fake timers.
 * The tests start a connection with listeners, then open, break or refuse sockets through `Line`
 * and move the clock on. `Line.lines` holds the sockets in the order they were made, so its length
 * counts the connections and `last()` is the newest. This static state is shared, so it is reset
 * before each test, and the connection is stopped afterwards.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { websocetObj } from './socket'

/** A socket that the test opens and breaks. */
class Line {
  static OPEN = 1
  static lines: Line[] = []
  static refused = false
  readyState = 0
  sent: string[] = []
  onopen?: () => void
  onmessage?: (event: { data: string }) => void
  onerror?: () => void
  onclose?: () => void
  constructor(readonly address: string) {
    // Throws before the socket is listed, so refused attempts don't show in `Line.lines`.
    if (Line.refused) throw new Error('refused')
    Line.lines.push(this)
  }
  open() {
    this.readyState = Line.OPEN
    this.onopen?.()
  }
  /**
   * Fires both events, as browsers do; the tests expect one status report for the pair.
   */
  fail() {
    this.readyState = 3
    this.onerror?.()
    this.onclose?.()
  }
  send = (text: string) => this.sent.push(text)
  close() {
    this.readyState = 3
    this.onclose?.()
  }
}

const listeners = () => ({ message: vi.fn(), status: vi.fn(), open: vi.fn() })
const last = () => Line.lines.at(-1)!

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('WebSocket', Line)
  Line.lines = []
  Line.refused = false
})
afterEach(() => websocetObj.stop())

test('an open socket sends a heartbeat, and hands frames on as they come', () => {
  const heard = listeners()
  websocetObj.sokcet('ws://a/7', heard)
  vi.advanceTimersByTime(59_000)
  expect(last().sent).toEqual([])
  last().open()
  last().onmessage!({ data: '' })
  last().onmessage!({ data: '{"type":"pick1"}' })
  vi.advanceTimersByTime(60_000)
  expect(last().sent).toEqual(['心跳ing', '心跳ing'])
  expect(heard.message.mock.calls).toEqual([['{"type":"pick1"}']])
})

test('a dropped socket connects again after five seconds, however often it drops', () => {
  const heard = listeners()
  websocetObj.sokcet('ws://a/7', heard)
  last().open()
  // Only the first of these sockets was opened. Eight drops also exceed the five attempts after
  // which refused connections are given up.
  for (let n = 1; n <= 8; n++) {
    last().fail()
    expect(heard.status).toHaveBeenCalledTimes(n)
    vi.advanceTimersByTime(5_000)
    expect(Line.lines).toHaveLength(n + 1)
  }
  last().open()
  vi.advanceTimersByTime(60_000)
  expect(Line.lines).toHaveLength(9)
  expect(heard.open).toHaveBeenCalledTimes(2)
})

test('a connection without an answer is ended after a minute, and tried again', () => {
  websocetObj.sokcet('ws://a/7', listeners())
  // A minute for the attempt and five seconds of waiting make 65 seconds.
  vi.advanceTimersByTime(64_000)
  expect(Line.lines).toHaveLength(1)
  vi.advanceTimersByTime(1_000)
  expect(Line.lines).toHaveLength(2)
})

test('after five refused attempts the socket stays closed', () => {
  const heard = listeners()
  websocetObj.sokcet('ws://a/7', heard)
  last().open()
  Line.refused = true
  last().fail()
  // At five seconds apart, the fifth attempt falls at 25 seconds.
  vi.advanceTimersByTime(26_000)
  Line.refused = false
  vi.advanceTimersByTime(60_000)
  expect(Line.lines).toHaveLength(1)
  expect(heard.status).toHaveBeenCalledOnce()
})

test('a socket that was replaced or stopped reports nothing more', () => {
  const [first, second] = [listeners(), listeners()]
  websocetObj.sokcet('ws://a/7', first)
  last().open()
  websocetObj.sokcet('ws://a/8', second)
  expect(first.status).not.toHaveBeenCalled()
  last().fail()
  websocetObj.stop()
  // Well past the five seconds after which the drop would have brought a third socket.
  vi.advanceTimersByTime(60_000)
  expect(Line.lines).toHaveLength(2)
  expect(second.status).toHaveBeenCalledOnce()
})
