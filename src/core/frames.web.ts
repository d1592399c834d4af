import { notifyManager } from '@tanstack/react-query'

/** After this much drawing the rest waits for another frame. */
const BUDGET_MS = 4

const waiting: (() => void)[] = []
let isAsked = false

function drawWaiting() {
  isAsked = false
  const start = performance.now()
  do waiting.shift()?.()
  while (waiting.length > 0 && performance.now() - start < BUDGET_MS)
  if (waiting.length > 0) askForFrame()
}

function askForFrame() {
  if (isAsked) return
  isAsked = true
  // A page in the background has no frames.
  if (document.hidden) setTimeout(drawWaiting, 0)
  else requestAnimationFrame(drawWaiting)
}

/**
 * Does a piece of drawing at the start of a frame. Between frames many small pieces would follow
 * each other, and while a customer scrolls the browser shows nothing new until all are done.
 */
export function inNextFrame(draw: () => void) {
  waiting.push(draw)
  askForFrame()
}

document.addEventListener('visibilitychange', () => {
  if (document.hidden && isAsked) setTimeout(drawWaiting, 0)
})

// React draws here when it finds this function at its start, and replies of the server come in here.
Object.assign(globalThis, { setImmediate: inNextFrame })
notifyManager.setScheduler(inNextFrame)
