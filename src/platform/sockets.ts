// Connections over which a server speaks by itself, in frames of JSON.
import { onFront } from './front'
import { withoutNulls } from './json'
import { log } from './log'
import { watchNetwork } from './network'

export type SocketOptions<Frame> = {
  /** After so many failures in a row it is tried once a minute only. */
  retries: number
  /** Milliseconds before each try until then. */
  pause?: number
  /** Keeps the connection alive: sent every `pingEvery` milliseconds while it is open. */
  ping?: object
  pingEvery?: number
  /** The server answers pings: a connection over which two of them, and all else, were met with silence is given up. */
  isAnswering?: boolean
  onOpen?: () => void
  /** There is no connection; told again after each try that failed. */
  onClose?: () => void
  /** Gets each frame once, in the order in which they came. */
  onFrame: (frame: Frame) => void
}

const MINUTE = 60_000

/** What a text holds as JSON. Plain values and other texts are no frames. */
function readFrame(text: string) {
  try {
    const frame = JSON.parse(text)
    return typeof frame === 'object' ? withoutNulls(frame) : null
  } catch {
    return null
  }
}

/** Keeps a connection to an address until `close` is called; from then on no handler is. */
export function openSocket<Frame extends object>(address: string, options: SocketOptions<Frame>) {
  const { retries, pause = 5000, ping, pingEvery = 10_000, isAnswering, onOpen, onClose, onFrame } = options
  let current: WebSocket | undefined
  let failures = 0
  let retry: ReturnType<typeof setTimeout> | undefined
  let pings: ReturnType<typeof setInterval> | undefined
  /** Pings since the server was heard last. */
  let unanswered = 0

  /** Answers whether there was a connection to send it on. */
  function send(frame: object) {
    if (current?.readyState !== WebSocket.OPEN) return false
    current.send(JSON.stringify(frame))
    return true
  }

  function connect() {
    // A build that names no server has no connection.
    if (!address) return
    const socket = new WebSocket(address)
    current = socket
    socket.onopen = () => {
      // Android opens a connection also after it was closed, if it was still being made.
      if (socket !== current) return socket.close()
      failures = 0
      keepAlive()
      onOpen?.()
    }
    socket.onmessage = ({ data }) => {
      if (socket !== current) return
      unanswered = 0
      const frame = readFrame(data)
      if (frame) onFrame(frame)
    }
    // Comes after an error too.
    socket.onclose = ({ code }) => {
      if (socket !== current) return
      log.debug('ERROR: a socket closed', code)
      reconnect(pause)
    }
  }

  function keepAlive() {
    let last = Date.now()
    unanswered = 0
    pings = setInterval(() => {
      // So late, the app slept: the connection may have ended, and still look open.
      if (Date.now() - last > 2 * MINUTE) return renew()
      // It may look open in a lift, too.
      if (isAnswering && unanswered >= 2) return renew()
      last = Date.now()
      unanswered += 1
      if (ping) send(ping)
    }, pingEvery)
  }

  function disconnect() {
    clearTimeout(retry)
    clearInterval(pings)
    const socket = current
    current = undefined
    socket?.close()
  }

  function reconnect(delay: number) {
    disconnect()
    retry = setTimeout(connect, failures < retries ? delay : MINUTE)
    failures += 1
    onClose?.()
  }

  function renew() {
    failures = 0
    reconnect(0)
  }

  let isOnline = true
  const stopWatching = watchNetwork((isConnected) => {
    const isBack = isConnected && !isOnline
    isOnline = isConnected
    if (!isBack) return
    // Phones may not notice that a connection ended with its network.
    renew()
  })
  const stopFollowing = onFront(() => {
    if (current?.readyState !== WebSocket.OPEN) renew()
  })

  connect()
  return {
    send,
    close() {
      stopWatching()
      stopFollowing()
      disconnect()
    },
  }
}
