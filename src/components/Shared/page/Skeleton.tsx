import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View, type ViewStyle } from 'react-native'

import { palette } from '../tokens'

interface LoaderProps {
  active?: boolean
}

/** Runs through the values again and again, each step taking equally long. */
function useCycle(start: number, steps: number[], stepMs: number) {
  const [value] = useState(() => new Animated.Value(start))

  useEffect(() => {
    const cycle = Animated.loop(
      Animated.sequence(
        steps.map((toValue) =>
          Animated.timing(value, {
            toValue,
            duration: stepMs,
            easing: Easing.linear,
            useNativeDriver: false,
          }),
        ),
      ),
    )
    cycle.start()
    return () => cycle.stop()
  }, [value, steps, stepMs])

  return value
}

const thereAndBack = [1, 2, 0]
const peaks = [0, 1, 2]

/** Three dots, the large one running from left to right. */
export function Circle({ active = false }: LoaderProps) {
  const value = useCycle(0, thereAndBack, 350)
  if (!active) return null
  return (
    <View style={styles.container}>
      {peaks.map((peak) => {
        const scale = value.interpolate({
          inputRange: peaks,
          outputRange: peaks.map((point) => (point === peak ? 2.5 : 1)),
        })
        return <Animated.View key={peak} style={[styles.dot, { transform: [{ scale }] }]} />
      })}
    </View>
  )
}

const diamondSteps = [1, 2, 3, 4, 5, 6, 7]
const diamondSquares = [0, 1, 2, 3]

/** Four squares that turn over and fade out one after the other, and then fade in again. */
export function Diamond({ active = false }: LoaderProps) {
  const value = useCycle(0, diamondSteps, 200)
  if (!active) return null
  return (
    <View style={styles.container}>
      <View style={[styles.ground, styles.diamond]}>
        {diamondSquares.map((square) => {
          const turn = {
            inputRange: [square, square + 1, square + 3],
            extrapolate: 'clamp' as const,
          }
          const opacity = value.interpolate({ ...turn, outputRange: [1, 0, 1] })
          const rotateY = value.interpolate({ ...turn, outputRange: ['0deg', '180deg', '180deg'] })
          return (
            <Animated.View
              key={square}
              style={[styles.diamondSquare, { opacity, transform: [{ rotateY }] }]}
            />
          )
        })}
      </View>
    </View>
  )
}

const quadrilateralSteps = [0, 1, 2]

/** One square that turns over upwards, then sideways. */
export function Quadrilateral({ active = false }: LoaderProps) {
  const value = useCycle(0, quadrilateralSteps, 800)
  if (!active) return null
  const rotateX = value.interpolate({
    inputRange: [0, 1, 2],
    outputRange: ['0deg', '180deg', '180deg'],
  })
  const rotateY = value.interpolate({
    inputRange: [0, 1, 2],
    outputRange: ['0deg', '0deg', '180deg'],
  })
  return (
    <View style={styles.container}>
      <View style={styles.ground}>
        <Animated.View style={[styles.quadrilateral, { transform: [{ rotateX }, { rotateY }] }]} />
      </View>
    </View>
  )
}

/** Three bars; a light stretch passes from one to the next. */
export function Square({ active = false }: LoaderProps) {
  const value = useCycle(0, thereAndBack, 350)
  if (!active) return null
  const passing = <T extends string | number>(peak: number, usual: T, passed: T) => ({
    inputRange: peaks,
    outputRange: peaks.map((point) => (point === peak ? passed : usual)) as T[],
  })
  return (
    <View style={styles.container}>
      <View style={[styles.ground, styles.bars]}>
        {peaks.map((peak) => {
          const look: Animated.WithAnimatedValue<ViewStyle> = {
            backgroundColor: value.interpolate(passing(peak, '#000000', '#D3D3D3')),
            transform: [{ scaleY: value.interpolate(passing(peak, 1, 1.5)) }],
          }
          return <Animated.View key={peak} style={[styles.bar, look]} />
        })}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  container: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  dot: {
    width: 3,
    height: 3,
    margin: 5,
    borderRadius: 1.5,
    backgroundColor: palette.primary,
  },
  ground: { padding: 24, borderRadius: 6, backgroundColor: palette.gray[50] },
  diamond: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    width: 148,
    transform: [{ rotate: '45deg' }],
  },
  diamondSquare: { width: 50, height: 50, backgroundColor: palette.ocean },
  quadrilateral: { width: 40, height: 40, backgroundColor: palette.primary },
  bars: { flexDirection: 'row', gap: 8 },
  bar: { width: 15, height: 50 },
})
