import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useDisclosure } from '../../../components/Shared/dialogs/useDisclosure'
import { ContentLoading } from '../../../components/Shared/page/ContentLoading'
import { images } from '../../../components/Shared/pictures/images'
import { DEFAULT_LOCATION } from '../../../core/config'
import type { MapRegion } from '../../../core/mapRegion'
import { useQuestion } from '../../../core/pressedCalls'
import type { ScreenProps } from '../../../core/routes'
import { timerAction, withinLimit } from '../../../core/timers'
import { Alert } from '../../../platform/alert'
import { askForLocation, findPosition } from '../../../platform/location'
import { MapView, type MapHandle, type Place } from '../../../platform/map'
import type { Position } from '../../../platform/position'
import { useLanguage, useStrings } from '../../../state/strings'
import { STREET_SPAN } from '../../address/locationInfo'
import { MapPin } from '../../address/MapPin'
import { searchText, type FoundPlace } from '../../address/mapSearch'
import { PlaceSearchDialog, SearchBarButton } from '../../address/PlaceSearchDialog'
import { logRegistrationStep } from './registrationSteps'
import { SignUpPage, withForm } from './SignUpPage'

const POSITION_LIMIT_MS = 5000
const TYPING_MS = 2000
const LEAST_LETTERS = 2

const around = ({ latitude, longitude }: Place): MapRegion => ({
  latitude,
  longitude,
  ...STREET_SPAN,
})

/**
 * Finds the position of the device. The time limit starts after the customer has given permission.
 */
async function findDevice() {
  const isAllowed = await askForLocation().catch(() => false)
  return isAllowed ? withinLimit(findPosition(), POSITION_LIMIT_MS) : undefined
}

const logPin = () => logRegistrationStep('SETUP_SHIPPING_ADDRESS', 'PIN_LOCATION')

function PinLocationStep({ navigation, route }: ScreenProps<'SignUpPinLocation'>) {
  const { form } = route.params
  const strings = useStrings()
  const map = useRef<MapHandle>(null)
  const [region, setRegion] = useState<MapRegion>()
  /** True once the pin has been placed by the device's position or by the customer. */
  const [isPinned, setIsPinned] = useState(false)
  const isDragged = useRef(false)
  const [isReady, setIsReady] = useState(false)
  const search = useDisclosure()

  const begin = useEffectEvent((position?: Position) => {
    // The customer may have searched for a place in the meantime.
    if (region) return
    setRegion(around(position ?? DEFAULT_LOCATION))
    if (position && !position.isRough) {
      setIsPinned(true)
      logPin()
    } else {
      Alert.alert('ไม่สามารถหาตำแหน่งปัจจุบันของคุณได้')
    }
  })
  useEffect(() => {
    let isOpen = true
    void findDevice().then((position) => isOpen && begin(position))
    return () => {
      isOpen = false
    }
  }, [])

  function choose({ geometry }: FoundPlace) {
    const { lat = 0, lng = 0 } = geometry?.location ?? {}
    const place = { latitude: lat, longitude: lng }
    search.close()
    map.current?.moveTo(place)
    setRegion(around(place))
    setIsPinned(true)
  }

  function goOn() {
    if (!region) return
    logRegistrationStep('SETUP_SHIPPING_ADDRESS', 'SUBMIT')
    navigation.navigate('SignUpFillAddress', { region, form })
  }

  return (
    <SignUpPage
      name="SignUpPinLocation"
      navigation={navigation}
      isViewReported={form.isPreRegistration}
      disableScrollView
      isButtonDisabled={!isPinned}
      onNext={goOn}
    >
      <SearchBarButton label={strings.deliverTo} onPress={search.open} />
      <View style={styles.map}>
        {region ? (
          <MapView
            ref={map}
            testID="location-map"
            accessibilityLabel={strings.address_at_pin}
            initialRegion={region}
            showsOwnPosition
            onReady={() => setIsReady(true)}
            onDrag={() => {
              isDragged.current = true
              // Until the map stops, `region` is the former place.
              setIsPinned(false)
            }}
            onRegionChangeComplete={(next) => {
              setRegion(next)
              if (isDragged.current) setIsPinned(true)
              logPin()
            }}
            style={StyleSheet.absoluteFill}
          />
        ) : (
          <ContentLoading />
        )}
        {isReady && <MapPin pinImage={images.icon.markerGreen} pinIconSize={80} />}
      </View>
      <PlaceSearch isVisible={search.isOpen} onChoose={choose} onClose={search.close} />
    </SignUpPage>
  )
}

interface PlaceSearchProps {
  isVisible: boolean
  onChoose: (place: FoundPlace) => void
  onClose: () => void
}

/** Searches for places after a pause in typing, or at once when the customer submits the search. */
function PlaceSearch({ isVisible, onChoose, onClose }: PlaceSearchProps) {
  const strings = useStrings()
  const language = useLanguage()
  const [text, setText] = useState('')
  const [places, setPlaces] = useState<FoundPlace[]>([])
  const question = useQuestion(searchText)
  const asked = useRef('')

  async function search() {
    if (text.length < LEAST_LETTERS) return
    asked.current = text
    const reply = await question.send({ query: text, language })
    if (reply?.data.results) setPlaces(reply.data.results)
  }

  // Do not repeat a search that was submitted: new results could move under the customer's finger.
  const searchTyped = useEffectEvent(() => {
    if (text !== asked.current) void search()
  })
  useEffect(() => timerAction(searchTyped, TYPING_MS), [text])

  return (
    <PlaceSearchDialog
      isVisible={isVisible}
      placeholder={strings.deliverTo}
      text={text}
      setText={setText}
      isSearching={question.isAsking}
      places={places.map((place, index) => ({
        key: place.reference ?? String(index),
        name: place.name,
        address: place.formatted_address,
        icon: place.icon,
        onPress: () => onChoose(place),
      }))}
      onSubmit={() => void search()}
      onClose={onClose}
      onBlur={() => logRegistrationStep('SETUP_SHIPPING_ADDRESS', 'SEARCH_LOCATION')}
    />
  )
}

/** The customer marks on a map where the orders of the new account are delivered. */
export const SignUpPinLocation = withForm(PinLocationStep)

const styles = StyleSheet.create({ map: { flex: 1 } })
