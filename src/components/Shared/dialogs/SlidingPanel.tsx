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

/** In points, or in percent of the height of the screen. */
export type Stop = number | `${number}%`

export interface SlidingPanelProps extends ViewProps {
  /** From the lowest. Without them the panel is as high as what lies in it, or closed. */
  stops?: readonly Stop[]
  /** Where the panel belongs, as a place in `stops`. It starts at the lowest and slides there. */
  stopIndex: number
  /** The customer has let go of the handle; this stop was the nearest. */
  onDrag?: (stopIndex: number) => void
  onRest?: (stopIndex: number) => void
  /** Gets the place of the panel between its stops as it moves. */
  renderHandle?: (place: SharedValue<number>) => ReactNode
  /** In the middle of the screen when it is up, as on tablets. */
  isCentered?: boolean
  /** Nothing on the panel can be pressed or dragged. */
  isLeaving?: boolean
  ref?: Ref<View>
}

const SLIDING_MS = 250
/** For how long a panel would go on moving as it did when it was let go. */
const SWING_S = 0.2

/** Lies at the foot of its screen and slides between its stops. Only its handle drags it. */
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
  // What is wanted may change at any moment, and a drag leads to no other place than that.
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
    // What is still below the edge is cut off, or browsers would scroll the screen to it.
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
        {/* At a lower stop what lies in the panel ends at the edge of the screen. */}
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
