import type { StyleProp, ViewStyle } from 'react-native'
import Animated, { useReducedMotion } from 'react-native-reanimated'

/** Passes over what it lies in from left to right, again and again. */
export function PassingLight({ style }: { style?: StyleProp<ViewStyle> }) {
  return useReducedMotion() ? null : <Animated.View style={[style, passing]} />
}

// Declared as a whole, the animation runs without the app's help, which is busy loading.
const passing = {
  animationName: {
    from: { transform: [{ translateX: '-100%' }] },
    to: { transform: [{ translateX: '100%' }] },
  },
  animationDuration: '1200ms',
  animationTimingFunction: 'linear',
  animationIterationCount: 'infinite',
} as const
