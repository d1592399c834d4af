import { startTransition } from 'react'

const urgent: (() => void)[] = []
const waiting: (() => void)[] = []

/** A phone that is busy all the time draws on nevertheless. */
const PATIENCE_MS = 150

/** Not every browser tells when it has nothing to do. */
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
 * For what is drawn ahead piece by piece: each piece waits until nothing else is to be done, whoever
 * asks for it, and React may spread it over several frames, so that none of them holds up a scrolling
 * finger. Urgent ones come before the others.
 */
export function inOwnFrame(draw: () => void, isUrgent = false) {
  const queue = isUrgent ? urgent : waiting
  queue.push(draw)
  if (isDrawing) return
  isDrawing = true
  whenIdle(drawNext)
}
