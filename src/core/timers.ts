/** Runs the action once after the delay. Call the result to cancel it before that. */
export function timerAction(action?: (() => void) | null, delayMs = 1000) {
  const timer = setTimeout(() => action?.(), delayMs)
  return () => clearTimeout(timer)
}
