import { startTransition } from 'react'

const urgent: (() => void)[] = []
const waiting: (() => void)[] = []

/** After this time the next piece is drawn even if the phone is still busy. */
const PATIENCE_MS = 150

/** Browsers without `requestIdleCallback` wait for `PAUSE_MS` instead. */
const isIdleTold = 'requestIdleCallback' in globalThis
const PAUSE_MS = 48

const whenIdle = (next: () => void) =>
  isIdleTold ? requestIdleCallback(next, { timeout: PATIENCE_MS }) : setTimeout(next, PAUSE_MS)

let isDrawing = false

function drawNext() {
  const draw = urgent.shift() ?? waiting.shift()
  isDrawing = draw !== undefined
  if (!draw) return
  startTransition(draw)
  whenIdle(drawNext)
}

/**
 * For content that is drawn ahead of time, piece by piece. Each piece waits until the phone is
 * idle, and React may spread it over several frames, so that scrolling stays smooth. Urgent pieces
 * come before the others.
 */
export function inOwnFrame(draw: () => void, isUrgent = false) {
  const queue = isUrgent ? urgent : waiting
  queue.push(draw)
  if (isDrawing) return
  isDrawing = true
  whenIdle(drawNext)
}
