import { useEffect, useRef, type ReactNode } from 'react'
import type { ViewProps } from 'react-native'
import Animated, {
  FadeInDown,
  FadeInUp,
  FadeOutDown,
  FadeOutUp,
  LayoutAnimationConfig,
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated'

// Animations of the first screens. The version for browsers needs no animation packages, so these
// are loaded later. On a slow connection (1.6 Mbit/s), the app then opens in 3.9 s instead of
// 4.9 s.

export { GestureHandlerRootView } from 'react-native-gesture-handler'
export { useReducedMotion } from 'react-native-reanimated'

interface SlidingProps extends ViewProps {
  /** The edge of the screen from which the view comes, and to which it leaves. */
  edge: 'top' | 'bottom'
  comingMs: number
  leavingMs: number
}

/** Slides and fades in when it mounts, and out when it unmounts. */
export function Sliding({ edge, comingMs, leavingMs, ...view }: SlidingProps) {
  const [coming, leaving] = edge === 'top' ? [FadeInUp, FadeOutUp] : [FadeInDown, FadeOutDown]
  return (
    <Animated.View
      entering={coming.duration(comingMs)}
      exiting={leaving.duration(leavingMs)}
      {...view}
    />
  )
}

/**
 * A `Sliding` inside that mounts or unmounts together with this component does so without an
 * animation.
 */
export const Steady = ({ children }: { children: ReactNode }) => (
  <LayoutAnimationConfig skipEntering skipExiting>
    {children}
  </LayoutAnimationConfig>
)

/** Becomes larger for a moment whenever `value` grows. */
export function Swelling({ value, style, ...view }: ViewProps & { value: number }) {
  const scale = useSharedValue(1)
  const lastValue = useRef(value)
  const swollen = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }))

  useEffect(() => {
    if (value > lastValue.current) {
      scale.set(withSequence(withTiming(1.2, { duration: 100 }), withTiming(1, { duration: 100 })))
    }
    lastValue.current = value
  }, [value, scale])

  return <Animated.View style={[style, swollen]} {...view} />
}
