// The two sockets behind the service's port.
import type { IncomingMessage, Server } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer, type WebSocket } from 'ws'
import type { Shared } from '../frame/shared'
import { chatSocket } from './chat'
import { notificationSocket } from './notifications'

/** One open connection. `origin`: the address under which the client reached the service. */
export type Connection = { send: (frame: unknown) => void; origin: string }

/** What a socket does with each frame, and when the connection is gone. */
export type SocketHandler = (connection: Connection) => {
  receive: (frame: Record<string, unknown>) => void
  closed?: () => void
}

const MOST_BYTES = 1024 * 1024

function readFrame(text: string): Record<string, unknown> | null {
  try {
    const frame: unknown = JSON.parse(text)
    return typeof frame === 'object' && frame !== null ? { ...frame } : null
  } catch {
    return null
  }
}

/** Connections that stand and carry nothing any more, as in a lift. */
const silent = new WeakSet<WebSocket>()

function serveSocket(handler: SocketHandler) {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: MOST_BYTES })
  sockets.on('connection', (socket: WebSocket, request: IncomingMessage) => {
    const origin = `http://${request.headers.host ?? 'localhost'}`
    const send = (frame: unknown) => {
      if (!silent.has(socket)) socket.send(JSON.stringify(frame))
    }
    const { receive, closed } = handler({ origin, send })
    socket.on('message', (data) => {
      if (silent.has(socket)) return
      const frame = readFrame(String(data))
      try {
        if (frame) receive(frame)
      } catch (error) {
        // One odd frame must not end the service for everybody.
        console.error(error)
      }
    })
    socket.on('error', () => socket.terminate())
    if (closed) socket.on('close', closed)
  })
  return sockets
}

export type Sockets = ReturnType<typeof openSockets>

export function openSockets(server: Server, shared: Shared) {
  const doors = {
    notifications: { path: '/notifications', isOpen: true, sockets: serveSocket(notificationSocket(shared)) },
    chat: { path: '/chat-socket', isOpen: true, sockets: serveSocket(chatSocket(shared)) },
  }
  const disconnect = (name: keyof typeof doors) => doors[name].sockets.clients.forEach((socket) => socket.terminate())

  server.on('upgrade', (request: IncomingMessage, stream: Duplex, head: Buffer) => {
    // Whoever goes away meanwhile must not end the service for everybody, nor an address that is none.
    stream.on('error', () => stream.destroy())
    const [pathname = ''] = (request.url ?? '').split('?')
    const door = Object.values(doors).find(({ path }) => path === pathname.replace(/\/$/, ''))
    if (!door?.isOpen) return stream.end(`HTTP/1.1 ${door ? '503 Service Unavailable' : '404 Not Found'}\r\n\r\n`)
    door.sockets.handleUpgrade(request, stream, head, (socket) => door.sockets.emit('connection', socket, request))
  })

  return {
    /** A closed door ends its connections and lets nobody in. */
    open(name: keyof typeof doors, isOpen: boolean) {
      doors[name].isOpen = isOpen
      if (!isOpen) disconnect(name)
    },
    /** Who is connected isn't heard any more, and hears nothing. Those who come later do. */
    silence: (name: keyof typeof doors) => doors[name].sockets.clients.forEach((socket) => silent.add(socket)),
    close() {
      disconnect('notifications')
      disconnect('chat')
    },
  }
}
