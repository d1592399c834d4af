import { backEndAddress } from './backEnd'
import type * as phone from './remoteConfig'

/** The service's own browser client needs a real project, so the local back end answers instead. */
let fetched: Record<string, string> = {}
let active: Record<string, string> = {}
let fetchedAt = -Infinity

export const remoteConfig: typeof phone.remoteConfig = {
  async fetch(expirySeconds) {
    if (Date.now() - fetchedAt < expirySeconds * 1000) return
    const reply = await fetch(`${backEndAddress}/remote-config`)
    if (!reply.ok) throw new Error(`Remote configuration: ${reply.status}`)
    fetched = await reply.json()
    fetchedAt = Date.now()
  },
  async fetchAndActivate() {
    await remoteConfig.fetch(30)
    const isNew = active !== fetched
    active = fetched
    return isNew
  },
  getAll: () => active,
  getString: (key) => active[key] ?? '',
}
