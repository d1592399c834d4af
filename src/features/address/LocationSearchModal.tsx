import { useEffect, useState } from 'react'

import type { MapRegion } from '../../core/mapRegion'
import { useQuestion } from '../../core/pressedCalls'
import { useLanguage, useStrings } from '../../state/strings'
import { STREET_SPAN, type MapLocationReport } from './locationInfo'
import { searchSuggestions, searchText, type PlaceSuggestion } from './mapSearch'
import { PlaceSearchDialog } from './PlaceSearchDialog'

interface LocationSearchModalProps {
  isVisible: boolean
  /** The region of the map. A found place keeps its zoom. */
  region?: MapRegion
  onSubmit?: (report: MapLocationReport) => void
  onSelectSuggestion?: (report: MapLocationReport) => void
  onClose?: () => void
}

const TYPING_MS = 300
const LEAST_LETTERS = 2

/** Searches for a place by name or address. */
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
  const search = useQuestion(searchText)

  async function find(query: string): Promise<MapLocationReport | undefined> {
    const reply = await search.send({ query, language })
    const place = reply?.data.results?.at(0)
    if (!place) return undefined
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

  /**
   * Suggestions have no position: search for the main text to get one, and keep the whole text as
   * the address.
   */
  async function choose({ description, structured_formatting }: PlaceSuggestion) {
    const report = await find(structured_formatting.main_text)
    if (report) onSelectSuggestion?.({ ...report, formatted_address: description ?? '' })
  }

  function close() {
    search.withdraw()
    onClose?.()
  }

  return (
    <PlaceSearchDialog
      isVisible={isVisible}
      placeholder={strings.search_location_placeholder}
      text={text}
      setText={setText}
      places={suggestions.map((suggestion) => ({
        key: suggestion.place_id,
        name: suggestion.structured_formatting.main_text,
        address: suggestion.structured_formatting.secondary_text,
        onPress: () => void choose(suggestion),
      }))}
      isSearching={search.isAsking}
      onSubmit={() => void submit()}
      onClose={close}
    />
  )
}

/** Suggested places for the typed text, loaded when the customer pauses typing. */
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
