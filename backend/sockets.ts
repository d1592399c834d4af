import type { IncomingMessage, Server } from 'node:http'
import { WebSocketServer, type WebSocket } from 'ws'

type Door = (client: WebSocket, request: IncomingMessage) => void

/** Opens web sockets, each by how its path begins; whoever asks for another one is refused. */
export function serveSockets(server: Server, doors: Record<`/${string}`, Door>) {
  const sockets = new WebSocketServer({ noServer: true })
  server.on('upgrade', (request, socket, head) => {
    const [, open] = Object.entries(doors).find(([path]) => request.url?.startsWith(path)) ?? []
    if (!open) return socket.destroy()
    sockets.handleUpgrade(request, socket, head, (client) => open(client, request))
  })
  return { close: () => sockets.clients.forEach((client) => client.terminate()) }
}
