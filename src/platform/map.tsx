import { useImperativeHandle, useRef, type Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import MapOfPhone, { PROVIDER_GOOGLE } from 'react-native-maps'

import type { MapRegion } from '../core/mapRegion'

export interface Place {
  latitude: number
  longitude: number
}

export interface MapHandle {
  /** Puts a place into the middle. The zoom stays. */
  moveTo: (place: Place, isAnimated?: boolean) => void
}

export interface MapViewProps {
  initialRegion: MapRegion
  /** Shows a still picture that the customer cannot move. */
  isStill?: boolean
  showsOwnPosition?: boolean
  onReady?: () => void
  /**
   * Runs at least once when a finger moves the map, before `onRegionChangeComplete`. Until then, the
   * map may glide on by itself.
   */
  onDrag?: () => void
  /** Runs once the map has stopped, whether the customer or the app has moved it. */
  onRegionChangeComplete?: (region: MapRegion) => void
  accessibilityLabel?: string
  style?: StyleProp<ViewStyle>
  testID?: string
  ref?: Ref<MapHandle>
}

const MOVE_MS = 500

export function MapView({
  isStill = false,
  showsOwnPosition = false,
  onReady,
  onDrag,
  onRegionChangeComplete,
  ref,
  ...view
}: MapViewProps) {
  const map = useRef<MapOfPhone>(null)
  useImperativeHandle(ref, () => ({
    moveTo: ({ latitude, longitude }, isAnimated = true) =>
      map.current?.animateCamera(
        { center: { latitude, longitude } },
        { duration: isAnimated ? MOVE_MS : 0 },
      ),
  }))
  return (
    <MapOfPhone
      {...view}
      ref={map}
      provider={PROVIDER_GOOGLE}
      // A still picture costs an old phone far less than a live map.
      liteMode={isStill}
      pointerEvents={isStill ? 'none' : 'auto'}
      scrollEnabled={!isStill}
      zoomEnabled={!isStill}
      zoomTapEnabled={!isStill}
      rotateEnabled={!isStill}
      // The region of a tilted map does not lie around its middle, where the pin is.
      pitchEnabled={false}
      scrollDuringRotateOrZoomEnabled={!isStill}
      showsIndoors={false}
      showsUserLocation={showsOwnPosition}
      zoomControlEnabled={false}
      toolbarEnabled={false}
      loadingEnabled
      onMapReady={onReady}
      // Not `onPanDrag`: it does not run for a double tap, and may run for a touch that moves nothing.
      onRegionChangeStart={(_, { isGesture }) => {
        if (isGesture) onDrag?.()
      }}
      onRegionChangeComplete={onRegionChangeComplete}
    />
  )
}
