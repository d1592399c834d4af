import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { ContentLoading } from '../../components/Shared/page/ContentLoading'
import { DEFAULT_ADDRESS, DEFAULT_LOCATION } from '../../core/config'
import { isRegionValid, type MapRegion } from '../../core/mapRegion'
import { askForLocation, findPosition } from '../../platform/location'
import { MapView, type MapHandle } from '../../platform/map'
import { useLanguage, useStrings } from '../../state/strings'
import { getLocationInfoFromRegion, STREET_SPAN, type MapLocationReport } from './locationInfo'
import { MapPin, type MapPinProps } from './MapPin'
import type { FoundPlace } from './mapSearch'

interface LocationMapViewProps extends Omit<MapPinProps, 'address'> {
  initialRegion?: MapRegion
  /** The place to show. Another value moves the map there. */
  lastRegion?: MapRegion
  /** The address to show for `lastRegion`. */
  tooltipAddressText?: string
  /** A still map of `initialRegion`. */
  mapViewOnly?: boolean
  disableAnimate?: boolean
  /** Called when the customer begins to move the map. A lookup follows once the map has stopped. */
  onDrag?: () => void
  /** Called with true when the lookup of an address starts, and with false when it ends. */
  setIsLoading?: (isLoading: boolean) => void
  onInitialComplete?: (report: MapLocationReport) => void
  /** Called after each drag, once the address has been looked up. */
  onRegionChangeComplete?: (report: MapLocationReport) => void
  onRegionChangeFromOutsideComplete?: (region: MapRegion) => void
  style?: StyleProp<ViewStyle>
}

/** A map under a fixed pin, with the address at the pin. */
export function LocationMapView({ mapViewOnly = false, ...props }: LocationMapViewProps) {
  const strings = useStrings()
  if (!mapViewOnly) return <MovableMap {...props} />
  const { initialRegion, tooltipAddressText = '', style, ...pin } = props
  return (
    <View style={[styles.frame, style]}>
      {isRegionValid(initialRegion) && (
        <MapView
          isStill
          accessibilityLabel={strings.address_at_pin}
          initialRegion={initialRegion}
          style={styles.map}
        />
      )}
      <MapPin {...pin} address={tooltipAddressText} />
    </View>
  )
}

const defaultRegion: MapRegion = { ...DEFAULT_LOCATION, ...STREET_SPAN }

interface Start {
  region: MapRegion
  /** The customer allows the app to use the device's location. */
  isAllowed: boolean
}

/**
 * The place to start with: the wanted one, else the device's location, else the default location.
 */
async function findStart(wanted?: MapRegion): Promise<Start> {
  // An error while asking counts as "not allowed".
  const isAllowed = await askForLocation().catch(() => false)
  if (isRegionValid(wanted)) return { region: wanted, isAllowed }
  const position = isAllowed ? await findPosition() : undefined
  if (!position) return { region: defaultRegion, isAllowed }
  const { latitude, longitude } = position
  return { region: { latitude, longitude, ...STREET_SPAN }, isAllowed }
}

const isSamePlace = (one: MapRegion, other?: MapRegion) =>
  one.latitude === other?.latitude && one.longitude === other.longitude

function MovableMap({
  initialRegion,
  lastRegion,
  tooltipAddressText = '',
  disableAnimate = false,
  onDrag,
  setIsLoading,
  onInitialComplete,
  onRegionChangeComplete,
  onRegionChangeFromOutsideComplete,
  style,
  ...pin
}: LocationMapViewProps) {
  const strings = useStrings()
  const language = useLanguage()
  const map = useRef<MapHandle>(null)
  const [wanted] = useState(initialRegion)
  const [start, setStart] = useState<MapRegion>()
  const [address, setAddress] = useState('')
  const isDragging = useRef(false)
  /**
   * `centre` is the centre of the map, `lastAddressed` the last centre for which an address was
   * found.
   */
  const centre = useRef<MapRegion>(undefined)
  const lastAddressed = useRef<MapRegion>(undefined)
  /** Counts drags, searches and moves. A reply that belongs to an earlier one is dropped. */
  const turn = useRef(0)

  /** Looks up the address of a region. Returns undefined if the map has moved on meanwhile. */
  async function lookUp(region: MapRegion, ownTurn: number) {
    const info = await getLocationInfoFromRegion(region, language)
    return ownTurn === turn.current ? { place: info?.userLocation } : undefined
  }

  function take(
    region: MapRegion,
    place?: FoundPlace,
    formatted_address = place?.formatted_address ?? '',
  ): MapLocationReport {
    centre.current = region
    if (formatted_address) lastAddressed.current = region
    setAddress(formatted_address)
    return { location_data: place, formatted_address, region }
  }

  const begin = useEffectEvent(async ({ region, isAllowed }: Start) => {
    // The customer has already searched for a place while the device's location was being
    // determined.
    if (centre.current) return
    const ownTurn = (turn.current += 1)
    centre.current = region
    setStart(region)
    setIsLoading?.(true)
    const found = await lookUp(region, ownTurn)
    if (!found) return
    const isNamedByUs = region === defaultRegion && !(isAllowed && found.place)
    const ownName = isNamedByUs ? DEFAULT_ADDRESS[language] : undefined
    onInitialComplete?.(take(region, found.place, ownName))
    setIsLoading?.(false)
  })
  useEffect(() => {
    void findStart(wanted).then(begin)
  }, [wanted])

  function drag() {
    if (isDragging.current) return
    isDragging.current = true
    turn.current += 1
    onDrag?.()
  }

  async function settle(region: MapRegion) {
    if (!isDragging.current || !isRegionValid(region)) return
    isDragging.current = false
    const ownTurn = turn.current
    centre.current = region
    setIsLoading?.(true)

    const found = await lookUp(region, ownTurn)
    if (!found) return
    onRegionChangeComplete?.(take(region, found.place))

    // There is no address here, for example in the sea: move the map back to the last place that
    // had one.
    const earlier = lastAddressed.current
    const fallBack = !found.place && earlier ? await lookUp(earlier, ownTurn) : undefined
    if (ownTurn !== turn.current) return
    if (earlier && fallBack?.place) {
      onRegionChangeComplete?.(take(earlier, fallBack.place))
      map.current?.moveTo(earlier, !disableAnimate)
    }
    setIsLoading?.(false)
  }

  const follow = useEffectEvent((place?: MapRegion) => {
    if (!isRegionValid(place) || isSamePlace(place, centre.current)) return
    // The map may report the end of a drag only after the search.
    isDragging.current = false
    turn.current += 1
    const { latitudeDelta, longitudeDelta } = centre.current ?? place
    const region = { ...place, latitudeDelta, longitudeDelta }
    centre.current = region
    lastAddressed.current = region
    setAddress(tooltipAddressText)
    setIsLoading?.(false)
    if (start) map.current?.moveTo(region, !disableAnimate)
    else setStart(region)
    onRegionChangeFromOutsideComplete?.(region)
  })
  useEffect(() => follow(lastRegion), [lastRegion])

  return (
    <View style={[styles.frame, style]}>
      {start ? (
        <MapView
          ref={map}
          testID="location-map"
          accessibilityLabel={strings.address_at_pin}
          initialRegion={start}
          onDrag={drag}
          onRegionChangeComplete={(region) => void settle(region)}
          style={styles.map}
        />
      ) : (
        <ContentLoading style={styles.belowPin} />
      )}
      <MapPin {...pin} address={address} />
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  map: StyleSheet.absoluteFill,
  belowPin: { ...StyleSheet.absoluteFill, top: '50%' },
})
