import type { IncomingMessage, Server } from 'node:http'
import { WebSocketServer, type WebSocket } from 'ws'

type SocketHandler = (client: WebSocket, request: IncomingMessage) => void

/** Accepts web sockets whose path begins like one of the `handlers`, and refuses all others. */
export function serveSockets(server: Server, handlers: Record<`/${string}`, SocketHandler>) {
  const sockets = new WebSocketServer({ noServer: true })
  server.on('upgrade', (request, socket, head) => {
    const [, open] = Object.entries(handlers).find(([path]) => request.url?.startsWith(path)) ?? []
    if (!open) return socket.destroy()
    sockets.handleUpgrade(request, socket, head, (client) => open(client, request))
  })
  return { close: () => sockets.clients.forEach((client) => client.terminate()) }
}
