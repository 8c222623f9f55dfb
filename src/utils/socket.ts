/*
 * The one socket of the app: through it, the loading site tells a driver with a queue ticket about their turn. A
 * dropped socket connects again, until the screen that has opened it stops it.
 */

interface Status {
  /** A dropped socket is connecting again. */
  isShow: boolean
  messge?: string
}

interface Listeners {
  /** Gets every frame that isn't empty, as it comes. */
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

/** Opens the socket. When the phone refuses it, nothing happens. */
function connect(address: string, listeners: Listeners) {
  drop()
  let ownSocket: WebSocket
  try {
    ownSocket = new WebSocket(address)
  } catch {
    return
  }
  socket = ownSocket
  clearInterval(retry)
  const givenUp = setTimeout(() => ownSocket.close(), timeOut)

  ownSocket.onopen = () => {
    clearTimeout(givenUp)
    listeners.open({ isShow: false })
    clearInterval(heartbeat)
    heartbeat = setInterval(() => websocetObj.sendMsg('心跳ing'), heartbeatEvery)
  }
  ownSocket.onmessage = ({ data }) => data && socket === ownSocket && listeners.message(data)
  // a close follows each error: the first of the two events starts the new attempts
  ownSocket.onerror = ownSocket.onclose = () => socket === ownSocket && reconnect(address, listeners)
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
  /** Connects, in place of any earlier socket, and reports to these listeners. */
  sokcet(address: string, listeners: Listeners) {
    clearInterval(retry)
    connect(address, listeners)
  },

  /** Sends a text if the socket is open. */
  sendMsg(text: string) {
    if (socket?.readyState === WebSocket.OPEN) socket.send(text)
  },

  /** Closes the socket for good. */
  stop() {
    clearInterval(retry)
    drop()
  },
}
