/** A push as the push service and the kit for local notifications both report it. */
export interface PushMessage {
  messageId?: string
  data?: { [name: string]: unknown }
  notification?: { title?: string; body?: string }
}

const done = new Set<string>()

/**
 * True the first time that `deed` is done for a push. Both kits can report the same push, and its
 * banner can open a screen before the customer taps it.
 */
export function isFirstTime(deed: string, { messageId, data }: PushMessage) {
  const identity = `${deed} ${messageId ?? JSON.stringify(data)}`
  if (done.has(identity)) return false
  done.add(identity)
  return true
}
