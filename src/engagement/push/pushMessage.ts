/** A push as either kit tells of it. */
export interface PushMessage {
  messageId?: string
  data?: { [name: string]: unknown }
  notification?: { title?: string; body?: string }
}

const done = new Set<string>()

/** Both kits can report the same push, and its banner can lead on before somebody taps it. */
export function isFirstTime(deed: string, { messageId, data }: PushMessage) {
  const identity = `${deed} ${messageId ?? JSON.stringify(data)}`
  if (done.has(identity)) return false
  done.add(identity)
  return true
}
