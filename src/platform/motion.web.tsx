import { createContext, use, useEffect, useLayoutEffect, useRef, type RefObject } from 'react'
import { View } from 'react-native'

import type * as phone from './motion'

/** Gestures need no frame here. */
export const GestureHandlerRootView: typeof phone.GestureHandlerRootView = (view) => (
  <View {...view} />
)

const isStill = globalThis.matchMedia?.('(prefers-reduced-motion: reduce)').matches ?? false

export const useReducedMotion: typeof phone.useReducedMotion = () => isStill

/** What the browser draws for a view; in Node there is nothing that moves. */
const elementOf = ({ current }: RefObject<View | null>) => {
  const element = current as unknown as HTMLElement | null
  return isStill || !element?.animate ? undefined : element
}

const MovingContext = createContext({ current: true })

const away = {
  top: { opacity: 0, transform: 'translateY(-25px)' },
  bottom: { opacity: 0, transform: 'translateY(25px)' },
}

export const Sliding: typeof phone.Sliding = ({ edge, comingMs, leavingMs, ...view }) => {
  const ref = useRef<View>(null)
  const isMoving = use(MovingContext)

  useLayoutEffect(() => {
    const element = elementOf(ref)
    if (isMoving.current) element?.animate([away[edge], {}], comingMs)
    return () => {
      if (element) leave(element, away[edge], leavingMs, isMoving)
    }
  }, [edge, comingMs, leavingMs, isMoving])

  return <View ref={ref} {...view} />
}

/** The element itself is taken away at once: a copy goes in its place. */
function leave(
  element: HTMLElement,
  end: Keyframe,
  durationMs: number,
  isMoving: RefObject<boolean>,
) {
  if (!isMoving.current) return
  const { top, left, width } = element.getBoundingClientRect()
  const copy = element.cloneNode(true) as HTMLElement
  const place = { position: 'fixed', top: `${top}px`, left: `${left}px`, width: `${width}px` }
  Object.assign(copy.style, place, { zIndex: 9999 })
  copy.inert = true
  document.body.append(copy)
  copy.animate([{}, end], durationMs).onfinish = () => copy.remove()
}

export const Steady: typeof phone.Steady = ({ children }) => {
  const isMoving = useRef(false)
  // It runs after the effects of what comes with it, and before those of what goes with it.
  useLayoutEffect(() => {
    isMoving.current = true
    return () => {
      isMoving.current = false
    }
  }, [])
  return <MovingContext value={isMoving}>{children}</MovingContext>
}

export const Swelling: typeof phone.Swelling = ({ value, ...view }) => {
  const ref = useRef<View>(null)
  const lastValue = useRef(value)

  useEffect(() => {
    if (value > lastValue.current) {
      elementOf(ref)?.animate([{}, { transform: 'scale(1.2)' }, {}], 200)
    }
    lastValue.current = value
  }, [value])

  return <View ref={ref} {...view} />
}
