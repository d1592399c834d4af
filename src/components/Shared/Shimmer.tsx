import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import Animated, {
  cancelAnimation,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated'

import { radii } from './tokens'

const PASS_MS = 1200

interface ShimmerProps {
  /** The shape and size of what is still loading. */
  style?: StyleProp<ViewStyle>
}

/** A grey block in the place of content that is on its way, with a light passing over it. */
export function Shimmer({ style }: ShimmerProps) {
  const progress = useSharedValue(0)

  useEffect(() => {
    progress.value = withRepeat(withTiming(1, { duration: PASS_MS }), -1)
    return () => cancelAnimation(progress)
  }, [progress])

  const light = useAnimatedStyle(() => ({ left: `${progress.value * 200 - 100}%` }))

  return (
    <Animated.View style={[styles.block, style]} aria-hidden>
      <Animated.View style={[styles.light, light]} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  block: { overflow: 'hidden', borderRadius: radii.sm, backgroundColor: '#ECEEF0' },
  light: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    width: '100%',
    experimental_backgroundImage:
      'linear-gradient(90deg, rgba(255, 255, 255, 0), rgba(255, 255, 255, 0.7), rgba(255, 255, 255, 0))',
  },
})
