import { StyleSheet } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import Animated, { useReducedMotion } from 'react-native-reanimated'

import { gradient } from './gradient'
import { radii } from './tokens'

interface ShimmerProps {
  /** The shape and size of what is still loading. */
  style?: StyleProp<ViewStyle>
}

/** A grey block in the place of content that is on its way, with a light passing over it. */
export function Shimmer({ style }: ShimmerProps) {
  const isStill = useReducedMotion()
  return (
    <Animated.View style={[styles.block, style]} aria-hidden>
      {!isStill && <Animated.View style={[styles.light, passing]} />}
    </Animated.View>
  )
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

const styles = StyleSheet.create({
  block: { overflow: 'hidden', borderRadius: radii.sm, backgroundColor: '#ECEEF0' },
  light: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    width: '100%',
    ...gradient(
      'linear-gradient(90deg, rgba(255, 255, 255, 0), rgba(255, 255, 255, 0.7), rgba(255, 255, 255, 0))',
    ),
  },
})
