import { AppState } from 'react-native'

/** A tick may come slightly early, and must still count. */
const TOLERANCE_MS = 50

/**
 * Calls `tick` at an interval until the returned function is called. Phones halt the timers of an
 * app in the background: when the app returns, the missed ticks are made up at once.
 */
export function startBackgroundTimer(tick: () => void, intervalMs: number) {
  const start = Date.now()
  let delivered = 0
  function deliver() {
    const due = Math.floor((Date.now() - start + TOLERANCE_MS) / intervalMs)
    for (; delivered < due; delivered += 1) tick()
  }

  const timer = setInterval(deliver, intervalMs)
  const returning = AppState.addEventListener('change', (state) => {
    if (state === 'active') deliver()
  })
  return () => {
    clearInterval(timer)
    returning.remove()
  }
}
