import { useEffect, useState } from 'react'
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'

import { radii } from '../../components/Shared/tokens'
import type { MapRegion } from '../../core/mapRegion'
import { useLanguage } from '../../state/strings'
import { STREET_SPAN } from './locationInfo'
import { LocationMapView } from './LocationMapView'
import { searchText as searchPlaces } from './mapSearch'

interface AddressMapPreviewProps {
  /** The address to search for. The map moves to the first result. */
  searchText: string
  /** Called each time the map stops moving, after a search or after a drag (`isByHand`). */
  onRegionChangeComplete?: (location: { lat: number; lng: number }, isByHand: boolean) => void
  style?: StyleProp<ViewStyle>
}

/** A small map that shows the result of a search, with the address at its centre. */
export function AddressMapPreview({
  searchText,
  onRegionChangeComplete,
  style,
}: AddressMapPreviewProps) {
  const language = useLanguage()
  const [found, setFound] = useState<{ region: MapRegion; address: string }>()

  useEffect(() => {
    if (!searchText) return
    let isWanted = true
    void searchPlaces({ query: searchText, language }).then((reply) => {
      const place = reply?.data.results?.at(0)
      if (!isWanted || !place) return
      const { lat = 0, lng = 0 } = place.geometry?.location ?? {}
      const region = { latitude: lat, longitude: lng, ...STREET_SPAN }
      setFound({ region, address: place.formatted_address ?? '' })
    })
    return () => {
      isWanted = false
    }
  }, [searchText, language])

  const report = ({ latitude, longitude }: MapRegion, isByHand: boolean) =>
    onRegionChangeComplete?.({ lat: latitude, lng: longitude }, isByHand)

  return (
    <LocationMapView
      lastRegion={found?.region}
      tooltipAddressText={found?.address}
      enableAddressTooltip
      addressTooltipBottomDistanceFromPin={50}
      onRegionChangeComplete={({ region }) => report(region, true)}
      onRegionChangeFromOutsideComplete={(region) => report(region, false)}
      style={[styles.frame, style]}
    />
  )
}

const styles = StyleSheet.create({ frame: { height: 96, borderRadius: radii.xl } })
