import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useReducedMotion } from 'react-native-reanimated'

import { palette } from '../../../../components/Shared/tokens'
import { isSwitchedOn } from '../../../../core/remoteConfig'
import { timerAction } from '../../../../core/timers'
import { isTablet } from '../../../../platform/device'

const WAIT_MS = 1500

/** Confetti over the open screen, while the back office has it switched on. */
export function ConfettiOverlay({ isFocused = false }: { isFocused?: boolean }) {
  const [isShown, setIsShown] = useState(false)
  const isStill = useReducedMotion()

  useEffect(() => {
    if (!isFocused) return
    let isStillFocused = true
    const cancel = timerAction(async () => {
      const isWanted = await isSwitchedOn('confetti_feature_flag')
      if (isStillFocused) setIsShown(isWanted)
    }, WAIT_MS)
    return () => {
      isStillFocused = false
      cancel()
      setIsShown(false)
    }
  }, [isFocused])

  if (!isShown || isStill) return null
  return (
    <View style={[styles.overlay, isTablet() && styles.tablet]} aria-hidden testID="confetti">
      {pieces.map((piece, index) => (
        <Animated.View key={index} style={[styles.piece, piece]} />
      ))}
    </View>
  )
}

const colours = [palette.primary, palette.secondary, palette.sideCar, palette.crusta, palette.ocean]

/**
 * Position and rotation grow by 37 and 70, which have no common divisor, so that no pattern shows.
 */
const pieces = Array.from({ length: 40 }, (_, index) => ({
  left: `${(index * 37) % 100}%` as const,
  backgroundColor: colours[index % colours.length],
  animationName: {
    from: { top: '-5%', transform: [{ rotate: '0deg' }] },
    to: { top: '105%', transform: [{ rotate: `${360 + ((index * 70) % 360)}deg` }] },
  },
  animationDuration: `${2500 + ((index * 313) % 1500)}ms` as const,
  animationDelay: `${(index * 173) % 2500}ms` as const,
  animationTimingFunction: 'linear' as const,
  animationIterationCount: 'infinite' as const,
}))

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  tablet: { top: 50, left: '5%', right: '5%', bottom: undefined, height: '90%' },
  piece: { position: 'absolute', top: '-5%', width: 8, height: 14, borderRadius: 2 },
})
