import { useEffect, useRef, useState } from 'react'
import { FlatList, Image, StyleSheet, TextInput, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { Modal } from '../../components/Shared/dialogs/Modal'
import { Touchable } from '../../components/Shared/form/Touchable'
import { images } from '../../components/Shared/pictures/images'
import { Typography } from '../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../components/Shared/tokens'
import type { MapRegion } from '../../core/mapRegion'
import { useLanguage, useStrings } from '../../state/strings'
import { STREET_SPAN } from './locationInfo'
import type { MapLocationReport } from './locationInfo'
import { searchSuggestions, searchText } from './mapSearch'
import type { PlaceSuggestion } from './mapSearch'

interface LocationSearchModalProps {
  isVisible: boolean
  /** Where the map is: what is found takes its place and keeps its zoom. */
  region?: MapRegion
  onSubmit?: (report: MapLocationReport) => void
  onSelectSuggestion?: (report: MapLocationReport) => void
  onClose?: () => void
}

const TYPING_MS = 300
const LEAST_LETTERS = 2

/** Finds a place by what the customer types. */
export function LocationSearchModal({
  isVisible,
  region,
  onSubmit,
  onSelectSuggestion,
  onClose,
}: LocationSearchModalProps) {
  const strings = useStrings()
  const language = useLanguage()
  const [text, setText] = useState('')
  const suggestions = useSuggestions(text)
  /** Only the newest search of an open dialog may answer. */
  const turn = useRef(0)

  async function find(query: string): Promise<MapLocationReport | undefined> {
    const ownTurn = (turn.current += 1)
    const reply = await searchText({ query, language })
    const place = reply?.data.results?.at(0)
    if (!place || ownTurn !== turn.current) return undefined
    const { lat = 0, lng = 0 } = place.geometry?.location ?? {}
    return {
      location_data: place,
      formatted_address: place.formatted_address ?? '',
      region: { ...STREET_SPAN, ...region, latitude: lat, longitude: lng },
    }
  }

  async function submit() {
    const report = await find(text)
    if (report) onSubmit?.(report)
  }

  /** The point is that of its main part; the whole text stays as the address. */
  async function choose({ description, structured_formatting }: PlaceSuggestion) {
    const report = await find(structured_formatting.main_text)
    if (report) onSelectSuggestion?.({ ...report, formatted_address: description ?? '' })
  }

  function close() {
    turn.current += 1
    onClose?.()
  }

  return (
    <Modal visible={isVisible} animationType="fade" onRequestClose={close} testID="search-modal">
      <SafeAreaView style={styles.page}>
        <View style={styles.field}>
          <Touchable accessibilityLabel={strings.back} onPress={close} style={styles.button}>
            <Image source={images.icon.arrowLeft} accessible={false} style={styles.icon} />
          </Touchable>
          <TextInput
            accessibilityLabel={strings.search_location_placeholder}
            placeholder={strings.search_location_placeholder}
            placeholderTextColor={palette.placeholder}
            autoFocus
            autoCorrect={false}
            returnKeyType="search"
            submitBehavior="submit"
            value={text}
            onChangeText={setText}
            onSubmitEditing={() => void submit()}
            style={styles.input}
          />
          <Touchable
            accessibilityLabel={strings.searchNormal}
            onPress={() => void submit()}
            style={styles.button}
          >
            <Image source={images.icon.search} accessible={false} style={styles.icon} />
          </Touchable>
        </View>
        <FlatList
          data={suggestions}
          keyExtractor={({ place_id }) => place_id}
          keyboardShouldPersistTaps="handled"
          style={styles.list}
          renderItem={({ item }) => (
            <Touchable onPress={() => void choose(item)} style={styles.suggestion}>
              <Typography variant="title3" style={styles.name}>
                {item.structured_formatting.main_text}
              </Typography>
              <Typography variant="body1" style={styles.place}>
                {item.structured_formatting.secondary_text}
              </Typography>
            </Touchable>
          )}
        />
      </SafeAreaView>
    </Modal>
  )
}

/** Places that fit to what has been typed once the typing rests. */
function useSuggestions(text: string): PlaceSuggestion[] {
  const language = useLanguage()
  const [found, setFound] = useState<PlaceSuggestion[]>([])
  const isLongEnough = text.trim().length >= LEAST_LETTERS

  useEffect(() => {
    if (!isLongEnough) return
    let isWanted = true
    const rest = setTimeout(async () => {
      const reply = await searchSuggestions({ input: text, language })
      if (isWanted && reply) setFound(reply.data.predictions ?? [])
    }, TYPING_MS)
    return () => {
      isWanted = false
      clearTimeout(rest)
    }
  }, [text, isLongEnough, language])

  return isLongEnough ? found : []
}

interface SearchBarButtonProps {
  onSearchBarButtonPress: () => void
  style?: StyleProp<ViewStyle>
}

/** Looks like a search field, and opens the search. */
export function SearchBarButton({ onSearchBarButtonPress, style }: SearchBarButtonProps) {
  const strings = useStrings()
  return (
    <View style={[styles.strip, style]}>
      <Touchable onPress={onSearchBarButtonPress} style={styles.bar}>
        <Image source={images.icon.search} accessible={false} style={styles.smallIcon} />
        <Typography variant="footnote" style={styles.barText}>
          {strings.search_location_placeholder}
        </Typography>
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: spacing[4], backgroundColor: palette.white },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    maxWidth: 600,
    minHeight: 48,
    alignSelf: 'center',
    borderWidth: 1,
    borderColor: palette.geyser,
    borderRadius: radii.lg,
  },
  button: { width: 44, height: 46, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 24, height: 24, resizeMode: 'contain' },
  input: {
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    fontFamily: fonts.regular,
    fontSize: 16,
    color: palette.gray[800],
    outlineStyle: 'none' as 'solid',
  },
  list: { width: '100%', maxWidth: 600, alignSelf: 'center', marginTop: spacing[2] },
  suggestion: {
    justifyContent: 'center',
    minHeight: 56,
    paddingVertical: spacing[2],
    borderBottomWidth: 1,
    borderBottomColor: palette.separatedItem,
  },
  name: { color: palette.gray[800] },
  place: { color: palette.gray[500] },
  strip: {
    paddingHorizontal: spacing[4],
    paddingVertical: spacing[2],
    backgroundColor: palette.white,
  },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    width: '100%',
    minHeight: 50,
    paddingHorizontal: spacing[3],
    borderWidth: 2,
    borderColor: palette.lightGray,
    borderRadius: radii.lg,
  },
  smallIcon: { width: 16, height: 16, resizeMode: 'contain' },
  barText: { flex: 1, fontSize: 12, color: palette.gray[500] },
})
