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

// The motions of the first screens. Browsers make them without the packages for the others, which
// they load later.

export { GestureHandlerRootView } from 'react-native-gesture-handler'
export { useReducedMotion } from 'react-native-reanimated'

interface SlidingProps extends ViewProps {
  /** Where it comes from, and where it goes again. */
  edge: 'top' | 'bottom'
  comingMs: number
  leavingMs: number
}

/** Fades in when it is drawn first, and out when it is drawn no longer. */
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

/** What comes or goes together with it does so at once. */
export const Steady = ({ children }: { children: ReactNode }) => (
  <LayoutAnimationConfig skipEntering skipExiting>
    {children}
  </LayoutAnimationConfig>
)

/** Swells once whenever its value grows. */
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
