import { CLOSE_LONG_LOADING } from './config'

/** Runs the action once after the delay. Call the result to cancel it before that. */
export function timerAction(action?: (() => void) | null, delayMs = 1000) {
  const timer = setTimeout(() => action?.(), delayMs)
  return () => clearTimeout(timer)
}

export const pause = (delayMs: number) =>
  new Promise<void>((resolve) => timerAction(resolve, delayMs))

/** The answer, or undefined when it takes longer than `limitMs`. */
export function withinLimit<Answer>(
  answer: Promise<Answer>,
  limitMs = CLOSE_LONG_LOADING,
): Promise<Answer | undefined> {
  return new Promise((resolve) => {
    const cancel = timerAction(() => resolve(undefined), limitMs)
    void answer.then((value) => {
      cancel()
      resolve(value)
    })
  })
}

/** Long enough for a server that answers. */
const SHORTEST_LOOK_MS = 5000

/**
 * For a change that is followed by a look after a failure, because perhaps only the answer was lost.
 * Call this before the change: then both together take little longer than one request, since the
 * customer waits for both.
 */
export function startPatience() {
  const end = Date.now() + CLOSE_LONG_LOADING + SHORTEST_LOOK_MS
  return <Answer>(look: Promise<Answer>) =>
    withinLimit(look, Math.max(end - Date.now(), SHORTEST_LOOK_MS))
}
