import type { WebSocket } from 'ws'

export interface Push {
  messageId: string
  notification: { title: string; body: string }
  /** Every value is a text. */
  data: Record<string, string>
}

/**
 * The state of the app when a push arrives. In the background or closed, the customer taps the
 * push.
 */
export type AppState = 'front' | 'background' | 'closed'

/** Stands in for the outside service that brings pushes to devices, which it knows by a token. */
export class PushService {
  #running = new Map<string, (found: AppState, push: Push | null) => void>()
  #tappedWhileClosed = new Map<string, Push>()
  #followers = new Map<string, Set<string>>()

  follow(token: string, topic: string) {
    this.#followers.set(topic, (this.#followers.get(topic) ?? new Set()).add(token))
  }

  unfollow(token: string, topic: string) {
    this.#followers.get(topic)?.delete(token)
  }

  followersOf = (topic: string): string[] => [...(this.#followers.get(topic) ?? [])]

  deliver(token: string, found: AppState, push: Push) {
    if (found === 'closed') this.#tappedWhileClosed.set(token, push)
    else this.#running.get(token)?.(found, push)
  }

  /**
   * Connects an app that has just started. Sends at once the push that has started it (null if
   * none), and later every new push.
   */
  serve = (socket: WebSocket, token: string) => {
    const send = (found: AppState, push: Push | null) =>
      socket.send(JSON.stringify({ found, push }))
    this.#running.set(token, send)
    socket.on('close', () => {
      if (this.#running.get(token) === send) this.#running.delete(token)
    })
    send('closed', this.#tappedWhileClosed.get(token) ?? null)
    this.#tappedWhileClosed.delete(token)
  }
}
