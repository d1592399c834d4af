import { randomUUID } from 'node:crypto'
import type { WebSocket } from 'ws'

import type { DatabaseTree, DatabaseValue, Window } from './databaseTree'

/** One request of a Firebase client: `r` numbers it, `a` names the action, `b` is its body. */
interface ClientRequest {
  r: number
  a: string
  b: {
    /** Path */
    p: string
    /** Data of a write */
    d: DatabaseValue
    /** Query: `l` children from the left or right end (`vf`) */
    q?: { l?: number; vf?: 'l' | 'r' }
    /** Tag that the client gave a query, so that answers find it */
    t?: number
  }
}

const windowOf = ({ q }: ClientRequest['b']): Window => ({
  limit: q?.l,
  side: q?.vf === 'r' ? 'last' : 'first',
})

/** Serves the realtime database to a Firebase client that uses this server as its emulator. */
export function serveDatabaseClient(socket: WebSocket, host = 'localhost', database: DatabaseTree) {
  const stops = new Map<string, () => void>()
  const send = (d: unknown) => socket.send(JSON.stringify({ t: 'd', d }))

  function listen({ p, t, ...body }: ClientRequest['b']) {
    let last: string | undefined
    const deliver = () => {
      const value = database.get(p, windowOf({ p, ...body }))
      const text = JSON.stringify(value)
      if (text === last) return
      last = text
      send({ a: 'd', b: { p, d: value, ...(t === undefined ? {} : { t }) } })
    }
    deliver()
    stops.get(`${p} ${t}`)?.()
    stops.set(`${p} ${t}`, database.listen(p, deliver))
  }

  function answer({ a, b }: ClientRequest): { s: string; d: unknown } {
    switch (a) {
      case 'q':
        listen(b)
        return { s: 'ok', d: {} }
      case 'n':
        stops.get(`${b.p} ${b.t}`)?.()
        stops.delete(`${b.p} ${b.t}`)
        return { s: 'ok', d: '' }
      case 'p':
        database.set(b.p, b.d)
        return { s: 'ok', d: '' }
      case 'm':
        database.merge(b.p, b.d as { [path: string]: DatabaseValue })
        return { s: 'ok', d: '' }
      case 'g':
        return { s: 'ok', d: database.get(b.p, windowOf(b)) }
      // Statistics and sign-in of the client, which nothing here depends on.
      case 's':
      case 'auth':
      case 'gauth':
      case 'unauth':
        return { s: 'ok', d: { auth: null } }
      default:
        return { s: 'unsupported', d: `Unknown action ${a}` }
    }
  }

  // A frame that is only a number says in how many pieces the next message comes; 0 keeps alive.
  let missingPieces = 0
  let message = ''
  socket.on('message', (data) => {
    const text = data.toString()
    if (missingPieces === 0 && /^\d+$/.test(text)) {
      missingPieces = Number(text)
      return
    }
    message += text
    missingPieces = Math.max(0, missingPieces - 1)
    if (missingPieces > 0) return

    const { t, d } = JSON.parse(message) as { t: string; d: ClientRequest }
    message = ''
    if (t === 'd') send({ r: d.r, b: answer(d) })
  })
  socket.on('close', () => stops.forEach((stop) => stop()))

  const handshake = { ts: Date.now(), v: '5', h: host, s: randomUUID() }
  socket.send(JSON.stringify({ t: 'c', d: { t: 'h', d: handshake } }))
}
