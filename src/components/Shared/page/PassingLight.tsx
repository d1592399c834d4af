import type { StyleProp, ViewStyle } from 'react-native'
import Animated, { useReducedMotion } from 'react-native-reanimated'

/** A light that moves across its parent from left to right, again and again. */
export function PassingLight({ style }: { style?: StyleProp<ViewStyle> }) {
  return useReducedMotion() ? null : <Animated.View style={[style, passing]} />
}

// A declared animation runs on the phone itself, so it stays smooth while the app is busy loading.
const passing = {
  animationName: {
    from: { transform: [{ translateX: '-100%' }] },
    to: { transform: [{ translateX: '100%' }] },
  },
  animationDuration: '1200ms',
  animationTimingFunction: 'linear',
  animationIterationCount: 'infinite',
} as const
