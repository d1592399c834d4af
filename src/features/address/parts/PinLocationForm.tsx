import { useState } from 'react'
import { LayoutAnimation, Pressable, StyleSheet, View } from 'react-native'

import { useDisclosure } from '../../../components/Shared/dialogs/useDisclosure'
import { Button } from '../../../components/Shared/form/Button'
import { TitledTextArea } from '../../../components/Shared/form/TitledTextArea'
import { Touchable } from '../../../components/Shared/form/Touchable'
import { usePressLock } from '../../../components/Shared/form/usePressLock'
import { column } from '../../../components/Shared/page/column'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { isRegionValid, type MapRegion } from '../../../core/mapRegion'
import { dismissKeyboard } from '../../../platform/keyboard'
import { useStrings } from '../../../state/strings'
import type { MapLocationReport } from '../locationInfo'
import { LocationMapView } from '../LocationMapView'
import { LocationSearchModal } from '../LocationSearchModal'
import { SearchBarButton } from '../PlaceSearchDialog'
import { BottomActionPanel } from './BottomActionPanel'

export interface PinnedLocation {
  text_address: string
  /** A note for the driver; may be empty. */
  note: string
  region: MapRegion
}

interface PinLocationFormProps {
  /** The address or its areas are not known yet, so the pin cannot be saved. */
  isWaiting?: boolean
  /** The stored note for the driver. */
  storedNote?: string | null
  onSubmit: (pinned: PinnedLocation) => void
}

const TOGGLE_LOCK_MS = 200
/** In a lower map, the tooltip above the pin would not fit. */
const TOOLTIP_MAP_HEIGHT = 400

const slide = LayoutAnimation.create(150, 'easeInEaseOut', 'opacity')

/** The map with its pin, and below it the address and the note for the driver. */
export function PinLocationForm({ isWaiting = false, storedNote, onSubmit }: PinLocationFormProps) {
  const strings = useStrings()
  const [address, setAddress] = useState('')
  const [region, setRegion] = useState<MapRegion>()
  /** "Try again" starts a new map (`count` is its key) at the region of the last one. */
  const [attempt, setAttempt] = useState<{ count: number; from?: MapRegion }>({ count: 1 })
  const [typedNote, setNote] = useState<string>()
  const note = typedNote ?? storedNote ?? ''
  const [isLoading, setIsLoading] = useState(true)
  /** Kept apart from `isLoading`, for which the open panel changes its height, and with it the map. */
  const [isMoving, setIsMoving] = useState(false)
  const search = useDisclosure()
  const panel = useDisclosure()
  const once = usePressLock(TOGGLE_LOCK_MS)
  const [mapHeight, setMapHeight] = useState(Infinity)

  function pin({ formatted_address, region: found }: MapLocationReport) {
    setAddress(formatted_address)
    setRegion(found)
  }

  function pinFound(report: MapLocationReport) {
    search.close()
    pin(report)
  }

  function togglePanel() {
    LayoutAnimation.configureNext(slide)
    panel.toggle()
  }

  function lookUpAgain() {
    setAttempt({ count: attempt.count + 1, from: region })
    setRegion(undefined)
    setIsLoading(true)
  }

  function submit() {
    if (address && isRegionValid(region)) onSubmit({ text_address: address, note, region })
  }

  const continueButton =
    address === '' && !isLoading ? (
      <Button label={strings.tryAgain} isMain onPress={lookUpAgain} />
    ) : (
      <Button
        label={strings.continue}
        isMain
        // The address of a new place takes a moment, and until then the former one is known.
        isDisable={address === '' || isLoading || isMoving}
        onPress={submit}
      />
    )
  return (
    <View style={styles.form}>
      <SearchBarButton label={strings.search_location_placeholder} onPress={search.open} />
      <View
        onLayout={({ nativeEvent }) => setMapHeight(nativeEvent.layout.height)}
        style={styles.map}
      >
        <LocationMapView
          key={attempt.count}
          initialRegion={attempt.from}
          lastRegion={region}
          tooltipAddressText={address}
          enableAddressTooltip={mapHeight > TOOLTIP_MAP_HEIGHT}
          addressTooltipBottomDistanceFromPin={112}
          pinImage={images.icon.markerGreen}
          // A low map gets a smaller pin, whose top would otherwise be cut off.
          pinIconSize={Math.min(115, mapHeight / 2)}
          onDrag={() => setIsMoving(true)}
          setIsLoading={(isLookingUp) => {
            setIsMoving(false)
            setIsLoading(isLookingUp)
          }}
          onInitialComplete={pin}
          onRegionChangeComplete={pin}
          style={styles.map}
        />
      </View>
      <Touchable
        accessibilityLabel={panel.isOpen ? strings.close : strings.pinned_address}
        accessibilityState={{ expanded: panel.isOpen }}
        hitSlop={{ top: 24, bottom: 24 }}
        onPress={() => once(togglePanel)}
        style={styles.toggle}
      >
        <Icon name={panel.isOpen ? 'chevron-down' : 'chevron-up'} />
        {!panel.isOpen && (
          <Typography variant="title3" style={styles.toggleText}>
            {strings.pinned_address}
          </Typography>
        )}
      </Touchable>
      {panel.isOpen && (
        <BottomActionPanel
          isLoading={isLoading || isWaiting}
          renderBody={() => (
            <Pressable
              accessible={false}
              tabIndex={-1}
              onPress={dismissKeyboard}
              style={styles.body}
            >
              <TitledTextArea title={strings.pinned_address} text={address} numberOfLines={2} />
              <TitledTextArea
                title={strings.driver_can_easily_notice_from}
                placeholderText={strings.help_the_driver_to_get_there_faster}
                text={note}
                setText={setNote}
                style={styles.note}
              />
            </Pressable>
          )}
          renderBottomActionButton={() => continueButton}
        />
      )}
      {!panel.isOpen && !isWaiting && (
        <View style={styles.closing}>
          <View style={styles.next}>{continueButton}</View>
        </View>
      )}
      <LocationSearchModal
        isVisible={search.isOpen}
        region={region}
        onSubmit={pinFound}
        onSelectSuggestion={pinFound}
        onClose={search.close}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  form: { flex: 1 },
  map: { flex: 1 },
  toggle: {
    flexDirection: 'row',
    gap: spacing[2],
    alignItems: 'center',
    justifyContent: 'center',
    height: 30,
    backgroundColor: palette.white,
  },
  toggleText: { color: palette.gray[800] },
  closing: { backgroundColor: palette.white },
  next: { ...column, padding: spacing[4], paddingTop: spacing[2] },
  body: { gap: spacing[3] },
  note: { height: 140 },
})
