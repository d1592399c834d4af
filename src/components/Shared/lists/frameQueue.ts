import { startTransition } from 'react'

const waiting: (() => void)[] = []

/** Long enough for a slow phone to show a piece and to answer the finger before the next one. */
const PAUSE_MS = 48

let isDrawing = false

function drawNext() {
  const draw = waiting.shift()
  isDrawing = draw !== undefined
  if (!draw) return
  startTransition(draw)
  setTimeout(drawNext, PAUSE_MS)
}

/**
 * For what is drawn ahead piece by piece: each piece gets frames of its own, whoever asks for it,
 * and React may spread it over several, so that none of them holds up a scrolling finger.
 */
export function inOwnFrame(draw: () => void) {
  waiting.push(draw)
  if (isDrawing) return
  isDrawing = true
  requestAnimationFrame(drawNext)
}
