import { useEffect, useImperativeHandle, useRef, useState, type ComponentProps } from 'react'
import {
  View,
  type GestureResponderEvent,
  type NativeTouchEvent,
  type ViewStyle,
} from 'react-native'
import Svg, { Circle, Path, Rect } from 'react-native-svg'

import type { MapRegion } from '../core/mapRegion'
import { findPosition } from './location.web'
import type * as phone from './map'
import { drawGround, placeAt, pointOf, shownRegion, type MapWindow } from './mapGround'

export type Place = phone.Place
export type MapHandle = phone.MapHandle
export type MapViewProps = phone.MapViewProps

const DOUBLE_TAP_MS = 300
const WHEEL_REST_MS = 200

/** How much the map shows, in degrees of latitude: from a doorway to all of Greater Bangkok. */
const CLOSEST = 0.0001
const FARTHEST = 0.6

function zoom(region: MapRegion, factor: number): MapRegion {
  const latitudeDelta = Math.min(FARTHEST, Math.max(CLOSEST, region.latitudeDelta * factor))
  const change = latitudeDelta / region.latitudeDelta
  return { ...region, latitudeDelta, longitudeDelta: region.longitudeDelta * change }
}

/**
 * The map for browsers, which have no outside map service: it draws streets and water that are made
 * up. The customer can drag, pinch, wheel and double-click it. It calls the same handlers as the
 * phone's map.
 */
export const MapView: typeof phone.MapView = ({
  initialRegion,
  isStill = false,
  showsOwnPosition = false,
  onReady,
  onDrag,
  onRegionChangeComplete,
  accessibilityLabel,
  style,
  testID,
  ref,
}) => {
  const [size, setSize] = useState<{ width: number; height: number }>()
  const [region, setRegion] = useState(initialRegion)
  // The region after the latest event. `region` is older while several events come between two
  // renders.
  const newest = useRef(initialRegion)
  const gesture = useRef<Gesture>({ touches: [], hasMoved: false, lastTap: 0 })
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined)

  const measures = size ?? unmeasured

  function show(next: MapRegion) {
    newest.current = next
    setRegion(next)
  }

  const report = () => onRegionChangeComplete?.(shownRegion({ ...newest.current, ...measures }))

  useImperativeHandle(ref, () => ({
    moveTo({ latitude, longitude }) {
      show({ ...newest.current, latitude, longitude })
      report()
    },
  }))

  function move({ nativeEvent }: GestureResponderEvent) {
    const touches = touchesOf(nativeEvent)
    const [before, now] = [spanOf(gesture.current.touches), spanOf(touches)]
    const isSameHand = gesture.current.touches.length === touches.length
    const isStillThere = now.x === before.x && now.y === before.y && now.width === before.width
    gesture.current.touches = touches
    if (!isSameHand || isStillThere) return

    gesture.current.hasMoved = true
    onDrag?.()
    const window = { ...newest.current, ...measures }
    const dragged = placeAt(window, before.x - now.x, before.y - now.y)
    const factor = before.width && now.width ? before.width / now.width : 1
    show(zoom({ ...newest.current, ...dragged }, factor))
  }

  function release({ nativeEvent: { timestamp } }: GestureResponderEvent) {
    const { hasMoved, lastTap } = gesture.current
    gesture.current = { touches: [], hasMoved: false, lastTap: hasMoved ? 0 : timestamp }
    const isDoubleTap = !hasMoved && timestamp - lastTap < DOUBLE_TAP_MS
    if (isDoubleTap) show(zoom(newest.current, 0.5))
    if (hasMoved || isDoubleTap) report()
  }

  function wheel({ deltaY }: { deltaY: number }) {
    show(zoom(newest.current, Math.exp(Math.max(-60, Math.min(60, deltaY)) / 150)))
    clearTimeout(rest.current)
    rest.current = setTimeout(report, WHEEL_REST_MS)
  }

  const hands: ComponentProps<typeof View> & { onWheel: typeof wheel } = {
    onStartShouldSetResponder: () => true,
    onResponderTerminationRequest: () => false,
    onResponderGrant({ nativeEvent }) {
      gesture.current = { ...gesture.current, touches: touchesOf(nativeEvent), hasMoved: false }
    },
    onResponderMove: move,
    onResponderRelease: release,
    onResponderTerminate: release,
    onWheel: wheel,
  }

  return (
    <View
      accessibilityRole="image"
      accessibilityLabel={accessibilityLabel}
      testID={testID}
      {...(!isStill && hands)}
      onLayout={({ nativeEvent: { layout } }) => {
        setSize({ width: layout.width, height: layout.height })
        if (!size) onReady?.()
      }}
      style={[styles.view, !isStill && styles.movable, style]}
    >
      {size && size.height > 0 && (
        <Ground window={{ ...region, ...size }} showsOwnPosition={showsOwnPosition} />
      )}
    </View>
  )
}

/** The size of the map in tests, where nothing is measured: that of a phone. */
const unmeasured = { width: 390, height: 700 }

const styles: Record<string, ViewStyle & { touchAction?: string }> = {
  view: { overflow: 'hidden', backgroundColor: '#F1EFEA' },
  // Fingers move the map and not the page.
  movable: { touchAction: 'none' },
}

interface Gesture {
  touches: Touch[]
  hasMoved: boolean
  /** Time of the last tap that moved nothing. */
  lastTap: number
}

interface Touch {
  x: number
  y: number
}

/** A mouse has no list of touches. */
const touchesOf = (event: NativeTouchEvent): Touch[] =>
  (event.touches?.length ? event.touches : [event]).map(({ pageX, pageY }) => ({
    x: pageX,
    y: pageY,
  }))

/** The middle of one or two fingers, and how far they are apart. */
function spanOf([first = { x: 0, y: 0 }, second = first]: Touch[]) {
  return {
    x: (first.x + second.x) / 2,
    y: (first.y + second.y) / 2,
    width: Math.hypot(first.x - second.x, first.y - second.y),
  }
}

const colors = {
  ground: '#F1EFEA',
  park: '#CFE8C9',
  house: '#E5E1D8',
  water: '#A9D3E6',
  lane: '#FFFFFF',
  edge: '#D9D4C7',
  road: '#FCE3A4',
  roadEdge: '#E3BE66',
  highway: '#F9CF78',
}

interface GroundProps {
  window: MapWindow
  showsOwnPosition: boolean
}

function Ground({ window, showsOwnPosition }: GroundProps) {
  const { width, height } = window
  const { widths, ...ground } = drawGround(window)
  const street = (path: string, stroke: string, strokeWidth: number) =>
    path !== '' && (
      <Path
        d={path}
        fill="none"
        stroke={stroke}
        strokeWidth={strokeWidth}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    )
  return (
    <Svg width={width} height={height} pointerEvents="none">
      <Rect width={width} height={height} fill={colors.ground} />
      {ground.parks !== '' && <Path d={ground.parks} fill={colors.park} />}
      {ground.houses !== '' && <Path d={ground.houses} fill={colors.house} />}
      {street(ground.canals, colors.water, widths.canals)}
      {street(ground.lanes, colors.edge, widths.lanes + 1)}
      {street(ground.lanes, colors.lane, widths.lanes)}
      {street(ground.river, colors.water, widths.river)}
      {street(ground.streets, colors.edge, widths.streets + 1.5)}
      {street(ground.streets, colors.lane, widths.streets)}
      {street(ground.roads, colors.roadEdge, widths.roads + 1.5)}
      {street(ground.roads, colors.road, widths.roads)}
      {street(ground.highways, colors.roadEdge, widths.highways + 2)}
      {street(ground.highways, colors.highway, widths.highways)}
      <Path d={ground.sea} fill={colors.water} />
      {showsOwnPosition && <OwnPosition window={window} />}
    </Svg>
  )
}

function OwnPosition({ window }: { window: MapWindow }) {
  const [position, setPosition] = useState<phone.Place>()
  useEffect(() => {
    void findPosition().then(setPosition)
  }, [])
  if (!position) return null
  const { x, y } = pointOf(window, position)
  return <Circle cx={x} cy={y} r={7} fill="#2E7BE6" stroke="#FFFFFF" strokeWidth={3} />
}
