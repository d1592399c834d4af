const waiting: (() => void)[] = []

function drawNext() {
  waiting.shift()?.()
  if (waiting.length > 0) requestAnimationFrame(drawNext)
}

/**
 * For what is drawn ahead piece by piece: each piece gets a frame of its own, whoever asks for it,
 * so that none of them holds up a scrolling finger.
 */
export function inOwnFrame(draw: () => void) {
  waiting.push(draw)
  if (waiting.length === 1) requestAnimationFrame(drawNext)
}
