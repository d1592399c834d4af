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
