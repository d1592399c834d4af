import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'

import { images } from '../../components/Shared/pictures/images'
import { Typography } from '../../components/Shared/text/Typography'
import { palette, radii, shadows, spacing } from '../../components/Shared/tokens'
import type { MapRegion } from '../../core/mapRegion'
import { MapView } from '../../platform/map'
import type { MapHandle } from '../../platform/map'
import { useLanguage, useStrings } from '../../state/strings'
import { getLocationInfoFromRegion, STREET_SPAN } from './locationInfo'
import { searchText as searchPlaces } from './mapSearch'
import type { FoundPlace } from './mapSearch'

interface AddressMapPreviewProps {
  /** The map goes to what is found for it. */
  searchText: string
  /** Runs each time the map comes to rest. */
  onRegionChangeComplete?: (location: { lat: number; lng: number }) => void
  style?: StyleProp<ViewStyle>
}

const nowhere = { latitude: 0, longitude: 0, ...STREET_SPAN }

/** A small map under a fixed pin that names the place in its middle. */
export function AddressMapPreview({
  searchText,
  onRegionChangeComplete,
  style,
}: AddressMapPreviewProps) {
  const language = useLanguage()
  const strings = useStrings()
  const map = useRef<MapHandle>(null)
  const [isReady, setIsReady] = useState(false)
  const [label, setLabel] = useState('')

  const showPlace = useEffectEvent((place?: FoundPlace) => {
    if (!place) return
    const { lat = 0, lng = 0 } = place.geometry?.location ?? {}
    setLabel(place.formatted_address ?? '')
    map.current?.moveTo({ latitude: lat, longitude: lng })
  })
  useEffect(() => {
    if (!searchText) return
    void searchPlaces({ query: searchText, language }).then((reply) =>
      showPlace(reply?.data.results?.at(0)),
    )
  }, [searchText, language])

  async function settle(region: MapRegion) {
    const info = await getLocationInfoFromRegion(region, language)
    if (!info) return
    setLabel(info.userLocation?.formatted_address ?? '')
    onRegionChangeComplete?.({ lat: region.latitude, lng: region.longitude })
  }

  return (
    <View style={[styles.frame, style]}>
      <MapView
        ref={map}
        accessibilityLabel={strings.address_at_pin}
        initialRegion={nowhere}
        showsOwnPosition
        onReady={() => setIsReady(true)}
        onRegionChangeComplete={(region) => void settle(region)}
        style={styles.map}
      />
      {isReady && (
        <View style={styles.pin}>
          {label !== '' && (
            <Typography variant="body1" align="center" style={styles.label}>
              {label}
            </Typography>
          )}
          <Image source={images.icon.mapMarker} accessible={false} style={styles.marker} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { height: 96, borderRadius: radii.xl, overflow: 'hidden' },
  map: StyleSheet.absoluteFill,
  pin: {
    position: 'absolute',
    bottom: '50%',
    alignSelf: 'center',
    alignItems: 'center',
    gap: spacing[1],
    // The marker has a little room below its tip.
    transform: [{ translateY: 5 }],
    pointerEvents: 'none',
  },
  label: {
    maxWidth: 250,
    padding: spacing[2],
    borderRadius: radii.md,
    backgroundColor: palette.white,
    ...shadows[1],
  },
  marker: { width: 29, height: 46, resizeMode: 'contain' },
})
