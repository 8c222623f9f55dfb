/*
 * The one socket of the app: over it a driver with a queue ticket hears from the loading site. It comes back by
 * itself after a drop, for as long as the screen that opened it wants it.
 */

interface Status {
  /** A dropped connection is being taken up again. */
  isShow: boolean
  messge?: string
}

interface Listeners {
  /** Every frame that holds anything, as it came. */
  message: (text: string) => void
  status: (status: Status) => void
  open: (status: Status) => void
}

const heartbeatEvery = 30_000
const retryEvery = 5_000
const mostRefusals = 5
const timeOut = 60_000

let socket: WebSocket | undefined
let heartbeat: ReturnType<typeof setInterval> | undefined
let retry: ReturnType<typeof setInterval> | undefined

function drop() {
  clearInterval(heartbeat)
  const former = socket
  socket = undefined
  former?.close()
}

/** Tells whether the phone has taken the request; the connection itself comes later. */
function connect(address: string, listeners: Listeners) {
  drop()
  let mine: WebSocket
  try {
    mine = new WebSocket(address)
  } catch {
    return
  }
  socket = mine
  clearInterval(retry)
  const givenUp = setTimeout(() => mine.close(), timeOut)

  mine.onopen = () => {
    clearTimeout(givenUp)
    listeners.open({ isShow: false })
    clearInterval(heartbeat)
    heartbeat = setInterval(() => websocetObj.sendMsg('心跳ing'), heartbeatEvery)
  }
  mine.onmessage = ({ data }) => data && socket === mine && listeners.message(data)
  // an error is followed by a close: the first of them begins the new attempts
  mine.onerror = mine.onclose = () => socket === mine && reconnect(address, listeners)
}

function reconnect(address: string, listeners: Listeners) {
  clearInterval(retry)
  drop()
  listeners.status({ isShow: true, messge: '扫描头服务正在连接...' })
  let refusals = 0
  retry = setInterval(() => {
    if (++refusals > mostRefusals) clearInterval(retry)
    else connect(address, listeners)
  }, retryEvery)
}

export const websocetObj = {
  /** Connects, in place of any connection before. Everything that follows is told to the listeners. */
  sokcet(address: string, listeners: Listeners) {
    clearInterval(retry)
    connect(address, listeners)
  },

  /** Sends a text, if the connection is open. */
  sendMsg(text: string) {
    if (socket?.readyState === WebSocket.OPEN) socket.send(text)
  },

  /** Ends the connection for good. */
  stop() {
    clearInterval(retry)
    drop()
  },
}
