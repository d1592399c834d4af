import { useEffect, useRef } from 'react'

import type { DragHandlers, ScrollHandler } from './dragEvents'

export type { DragHandlers, ScrollHandler }

const STILL_AFTER_MS = 150

/**
 * Browsers report only that a list scrolls. So a drag begins where the list last stood still, and
 * ends when the list has stood still for `STILL_AFTER_MS`.
 */
export function useDragEvents(handlers: DragHandlers): DragHandlers {
  const latest = useRef(handlers)
  const restingPlace = useRef({ x: 0, y: 0 })
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)

  useEffect(() => {
    latest.current = handlers
  })
  useEffect(() => () => clearTimeout(timer.current), [])

  const onScroll: ScrollHandler = (event) => {
    latest.current.onScroll?.(event)
    const { x, y } = event.nativeEvent.contentOffset
    const at = (contentOffset: { x: number; y: number }) => ({
      ...event,
      nativeEvent: { ...event.nativeEvent, contentOffset },
    })
    if (timer.current === undefined) latest.current.onScrollBeginDrag?.(at(restingPlace.current))
    clearTimeout(timer.current)
    timer.current = setTimeout(() => {
      timer.current = undefined
      restingPlace.current = { x, y }
      latest.current.onScrollEndDrag?.(at({ x, y }))
    }, STILL_AFTER_MS)
  }

  return { onScroll }
}

const SHORTEST_DRAG = 5

/** The nearest element around `place` that scrolls sideways. */
function rowAround(place: HTMLElement | null): HTMLElement | undefined {
  if (!place || place.matches('input, textarea')) return undefined
  const isRow =
    place.scrollWidth > place.clientWidth && /auto|scroll/.test(getComputedStyle(place).overflowX)
  return isRow ? place : rowAround(place.parentElement)
}

// Lets a mouse drag a row sideways as a finger does: most mice have no other way to scroll it.
globalThis.document?.addEventListener('mousedown', (event) => {
  const { button, clientX: start, target, defaultPrevented: isTaken } = event
  if (isTaken || button !== 0 || !(target instanceof HTMLElement)) return
  const row = rowAround(target)
  if (!row) return
  const { scrollLeft } = row
  const listening = new AbortController()
  const { signal } = listening
  let isDragged = false

  const drag = ({ clientX }: MouseEvent) => {
    isDragged ||= Math.abs(clientX - start) >= SHORTEST_DRAG
    if (!isDragged) return
    // With scroll snapping, the row would jump back to its last page during the drag.
    row.style.scrollSnapType = 'none'
    row.scrollLeft = scrollLeft + start - clientX
  }
  const end = () => {
    listening.abort()
    if (!isDragged) return
    row.style.scrollSnapType = ''
    // The browser reports a click where the drag ends, but the customer has not pressed anything
    // there.
    const ignore = (event: MouseEvent) => event.stopPropagation()
    window.addEventListener('click', ignore, true)
    setTimeout(() => window.removeEventListener('click', ignore, true))
  }
  window.addEventListener('mousemove', drag, { signal })
  window.addEventListener('mouseup', end, { signal })
  window.addEventListener('dragstart', (event) => event.preventDefault(), { signal })
})
