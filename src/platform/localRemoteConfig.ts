import { backEndAddress } from './backEnd'
import type * as phone from './remoteConfig'

let fetched: Record<string, string> = {}
let active: Record<string, string> = {}
let fetchedAt = -Infinity

/** The remote configuration of the local back end, for builds without a real Firebase project. */
export const localRemoteConfig: typeof phone.remoteConfig = {
  async fetch(expirySeconds) {
    if (Date.now() - fetchedAt < expirySeconds * 1000) return
    const reply = await fetch(`${backEndAddress}/remote-config`)
    if (!reply.ok) throw new Error(`Remote configuration: ${reply.status}`)
    fetched = await reply.json()
    fetchedAt = Date.now()
  },
  async fetchAndActivate() {
    await localRemoteConfig.fetch(30)
    const isNew = active !== fetched
    active = fetched
    return isNew
  },
  getAll: () => active,
  getString: (key) => active[key] ?? '',
}
