import { useEffect, useEffectEvent, useState, type ReactNode, type Ref } from 'react'
import { StyleSheet, useWindowDimensions, View, type ViewProps } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, {
  Easing,
  Extrapolation,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

import { palette, radii } from '../tokens'

/** A height at which a panel rests: in points, or in percent of the screen's height. */
export type Stop = number | `${number}%`

export interface SlidingPanelProps extends ViewProps {
  /**
   * The heights at which the panel rests, lowest first. Without them, it is either closed or as
   * high as its content.
   */
  stops?: readonly Stop[]
  /**
   * The stop to which the panel slides, as an index of `stops`. A new panel starts at the lowest
   * stop.
   */
  stopIndex: number
  /** Called with the nearest stop when the customer lets go of the handle. */
  onDrag?: (stopIndex: number) => void
  onRest?: (stopIndex: number) => void
  /**
   * Draws the handle. `place` is the position of the panel between its stops, and changes as it
   * moves.
   */
  renderHandle?: (place: SharedValue<number>) => ReactNode
  /** Puts an open panel in the middle of the screen, as on tablets. */
  isCentered?: boolean
  /** True while the panel closes: nothing on it can be pressed or dragged. */
  isLeaving?: boolean
  ref?: Ref<View>
}

const SLIDING_MS = 250
/**
 * When the customer lets go of the handle, the nearest stop is taken from where the panel would be
 * after this time at the same speed.
 */
const SWING_S = 0.2

/**
 * A panel at the bottom of its screen that slides between its stops. Only its handle can be
 * dragged.
 */
export function SlidingPanel({
  stops,
  stopIndex,
  onDrag,
  onRest,
  renderHandle = () => <Handle />,
  isCentered = false,
  isLeaving = false,
  style,
  children,
  ...panel
}: SlidingPanelProps) {
  const screen = useWindowDimensions()
  const [height, setHeight] = useState(screen.height)
  const [restsAt, setRestsAt] = useState<number>()
  const [drags, setDrags] = useState(0)
  const place = useSharedValue(0)
  const heldAt = useSharedValue(0)

  const shares = stops?.map((stop) => heightOf(stop, screen.height)) ?? [0, 1]
  const way = isCentered ? screen.height : height
  const shown = shares.map((share) => (way * share) / shares[shares.length - 1])
  const places = shown.map((_, index) => index)

  const rest = useEffectEvent((index: number) => {
    setRestsAt(index)
    onRest?.(index)
  })
  // Slides the panel to `stopIndex` whenever that changes, and back to it after every drag.
  useEffect(() => {
    const tellRest = () => rest(stopIndex)
    place.set(
      withTiming(
        stopIndex,
        { duration: SLIDING_MS, easing: Easing.out(Easing.cubic) },
        (hasArrived) => {
          if (hasArrived) scheduleOnRN(tellRest)
        },
      ),
    )
  }, [place, stopIndex, drags])

  function letGo(nearest?: number) {
    setDrags((count) => count + 1)
    if (nearest !== undefined) onDrag?.(nearest)
  }

  const drag = Gesture.Pan()
    .enabled(!isLeaving)
    .withTestId('sheet-handle')
    .onStart(() => {
      heldAt.set(interpolate(place.get(), places, shown))
      scheduleOnRN(setRestsAt, undefined)
    })
    .onUpdate(({ translationY }) =>
      place.set(interpolate(heldAt.get() - translationY, shown, places, Extrapolation.CLAMP)),
    )
    .onEnd(({ translationY, velocityY }, isDone) => {
      const reached = heldAt.get() - translationY - velocityY * SWING_S
      const distances = shown.map((stop) => Math.abs(stop - reached))
      scheduleOnRN(letGo, isDone ? distances.indexOf(Math.min(...distances)) : undefined)
    })

  const slid = useAnimatedStyle(() => ({
    transform: [{ translateY: way - interpolate(place.get(), places, shown, Extrapolation.CLAMP) }],
  }))

  return (
    // Cuts off the part of the panel below the edge of the screen. Otherwise browsers would scroll
    // to it.
    <View pointerEvents="box-none" style={[styles.screen, isCentered && styles.centered]}>
      <Animated.View
        {...panel}
        pointerEvents={isLeaving ? 'none' : 'auto'}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={[styles.panel, stops && { height: stops[stops.length - 1] }, style, slid]}
      >
        {stops && (
          <GestureDetector gesture={drag}>
            <View>{renderHandle(place)}</View>
          </GestureDetector>
        )}
        {children}
        {/* At a lower stop, this space keeps the content of the panel above the edge of the screen.
         */}
        {restsAt === stopIndex && <View style={{ height: way - shown[stopIndex] }} />}
      </Animated.View>
    </View>
  )
}

const heightOf = (stop: Stop, screenHeight: number) =>
  typeof stop === 'number' ? stop : (parseFloat(stop) / 100) * screenHeight

const Handle = () => (
  <View style={styles.handle}>
    <View style={styles.bar} />
  </View>
)

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, overflow: 'hidden', justifyContent: 'flex-end' },
  centered: { alignItems: 'center', justifyContent: 'center' },
  panel: {
    maxHeight: '100%',
    borderTopLeftRadius: radii['2xl'],
    borderTopRightRadius: radii['2xl'],
    backgroundColor: palette.white,
  },
  handle: { alignItems: 'center', padding: 10 },
  bar: { width: 36, height: 4, borderRadius: 4, backgroundColor: palette.gray[200] },
})
