import axios from 'axios'
import type { AxiosResponse } from 'axios'

import { patience } from '../../core/calls'
import {
  GOOGLE_SEARCH_API_AUTOCOMPLETE,
  GOOGLE_SEARCH_API_GEO_CODE,
  GOOGLE_SEARCH_API_NEAR_BY_SEARCH,
  GOOGLE_SEARCH_API_TEXT_SEARCH,
} from '../../core/config'
import { logError } from '../../core/log'

export interface FoundPlace {
  formatted_address: string
  geometry: { location: { lat: number; lng: number } }
}

/** What somebody who types may mean. */
export interface PlaceSuggestion {
  place_id: string
  description: string
  structured_formatting: { main_text: string; secondary_text?: string }
}

type SearchValues = Record<string, string | number>

/** Asks Google directly, so without the app's headers; null when no answer came. */
const search =
  <Body = { results: FoundPlace[] }>(label: string, address: string) =>
  async (params: SearchValues): Promise<AxiosResponse<Body> | null> => {
    try {
      return await axios.get(address, { params, ...patience })
    } catch (error) {
      logError(label, error)
      return null
    }
  }

export const searchText = search('searchText', GOOGLE_SEARCH_API_TEXT_SEARCH)
export const searchNearby = search('searchNearby', GOOGLE_SEARCH_API_NEAR_BY_SEARCH)
export const searchGeoCode = search('searchGeoCode', GOOGLE_SEARCH_API_GEO_CODE)
export const searchSuggestions = search<{ predictions?: PlaceSuggestion[] }>(
  'searchSuggestions',
  GOOGLE_SEARCH_API_AUTOCOMPLETE,
)
