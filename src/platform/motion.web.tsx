import { createContext, use, useEffect, useLayoutEffect, useRef, type RefObject } from 'react'
import { View } from 'react-native'

import type * as phone from './motion'

/** Gestures need no root view in browsers. */
export const GestureHandlerRootView: typeof phone.GestureHandlerRootView = (view) => (
  <View {...view} />
)

const isStill = globalThis.matchMedia?.('(prefers-reduced-motion: reduce)').matches ?? false

export const useReducedMotion: typeof phone.useReducedMotion = () => isStill

/**
 * The HTML element of a view to animate. Undefined in tests, and when the customer wants reduced
 * motion.
 */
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

/** Animates a copy of the element, since React removes the element itself at once. */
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
  // For children that mount or unmount together with this component, `isMoving` is false: this
  // effect runs after theirs, and its cleanup runs before theirs.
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
