import { notifyManager } from '@tanstack/react-query'

/** After this much drawing the rest waits for its next turn. */
const BUDGET_MS = 4
/** So long after its last movement a page counts as scrolling. */
const STILL_AFTER_MS = 300

const waiting: (() => void)[] = []
let isAsked = false
let lastScrolledAt = -Infinity

const channel = new MessageChannel()
channel.port1.onmessage = drawWaiting
document.addEventListener('scroll', () => (lastScrolledAt = performance.now()), true)

function drawWaiting() {
  isAsked = false
  const start = performance.now()
  try {
    do waiting.shift()?.()
    while (waiting.length > 0 && performance.now() - start < BUDGET_MS)
  } finally {
    // Also when a piece fails, the others have their turn.
    if (waiting.length > 0) askForTurn()
  }
}

function askForTurn() {
  if (isAsked) return
  isAsked = true
  const isScrolling = performance.now() - lastScrolledAt < STILL_AFTER_MS
  if (isScrolling) requestAnimationFrame(drawWaiting)
  else channel.port2.postMessage(undefined)
}

/**
 * Does a piece of drawing soon. While a page scrolls, each frame takes in a little: the browser
 * would show nothing new before all that waits is done.
 */
export function drawInTurn(draw: () => void) {
  waiting.push(draw)
  askForTurn()
}

// React draws here when it finds this function at its start, and replies of the server come in here.
Object.assign(globalThis, { setImmediate: drawInTurn })
notifyManager.setScheduler(drawInTurn)
