import { useEffect, useEffectEvent, type RefObject } from 'react'
import type { ScrollView } from 'react-native'

const steps: Record<string, number> = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 }
const SHORTEST_DRAG = 40
/**
 * After a page has turned, the wheel is ignored for this time: one turn of a wheel sends many
 * events.
 */
const WHEEL_PAUSE_MS = 400

/** Arrow keys, the wheel and a dragging mouse turn the pages of a horizontal scroll view. */
export function usePageTurning(
  pages: RefObject<ScrollView | null>,
  isActive: boolean,
  turnBy: (step: number) => void,
): void {
  const turn = useEffectEvent(turnBy)

  useEffect(() => {
    const node: HTMLElement | undefined = pages.current?.getScrollableNode()
    if (!isActive || !node?.addEventListener) return
    const listening = new AbortController()
    const { signal } = listening
    let turnedAt = 0
    let pressedAt: number | undefined

    const onKey = (event: KeyboardEvent) => {
      const step = steps[event.key]
      if (!step) return
      event.preventDefault()
      turn(step)
    }
    const onWheel = ({ deltaX, deltaY, timeStamp }: WheelEvent) => {
      // The browser itself handles a wheel that scrolls sideways.
      if (Math.abs(deltaY) <= Math.abs(deltaX) || timeStamp - turnedAt < WHEEL_PAUSE_MS) return
      turnedAt = timeStamp
      turn(Math.sign(deltaY))
    }
    const onPress = (event: MouseEvent) => {
      // Otherwise the browser would drag the picture or select the text.
      event.preventDefault()
      pressedAt = event.clientX
    }
    const onRelease = ({ clientX }: MouseEvent) => {
      const way = clientX - (pressedAt ?? clientX)
      pressedAt = undefined
      if (Math.abs(way) >= SHORTEST_DRAG) turn(-Math.sign(way))
    }
    window.addEventListener('keydown', onKey, { signal })
    node.addEventListener('wheel', onWheel, { signal, passive: true })
    node.addEventListener('mousedown', onPress, { signal })
    window.addEventListener('mouseup', onRelease, { signal })
    return () => listening.abort()
  }, [pages, isActive])
}
