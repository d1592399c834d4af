import axios, { type AxiosResponse } from 'axios'

import {
  GOOGLE_SEARCH_API_AUTOCOMPLETE,
  GOOGLE_SEARCH_API_GEO_CODE,
  GOOGLE_SEARCH_API_NEAR_BY_SEARCH,
  GOOGLE_SEARCH_API_TEXT_SEARCH,
} from '../../core/config'
import { patience } from '../../core/http'
import { withSoundLists } from '../../core/lists'
import { logError } from '../../core/log'

export interface FoundPlace {
  formatted_address: string
  geometry: { location: { lat: number; lng: number } }
  /** The parts of the address. Only sent when searching by position. */
  address_components?: AddressComponent[]
  /** `name`, `icon` and `reference` are only sent when searching by name. */
  name?: string
  icon?: string
  reference?: string
}

interface AddressComponent {
  long_name: string
  types: string[]
}

/** A place that matches the typed text. */
export interface PlaceSuggestion {
  place_id: string
  description: string
  structured_formatting: { main_text: string; secondary_text?: string }
}

type SearchValues = Record<string, string | number>

/** Requests go directly to Google, so they must not carry the app's headers. */
const request =
  <Body = { results?: FoundPlace[] }>(address: string) =>
  async (params: SearchValues): Promise<AxiosResponse<Body>> => {
    const reply = await axios.get<Body>(address, { params, ...patience })
    return { ...reply, data: withSoundLists(reply.data) ?? ({} as Body) }
  }

/** Returns null instead of rejecting when a request fails. */
const quietly =
  <Body>(label: string, ask: (params: SearchValues) => Promise<AxiosResponse<Body>>) =>
  async (params: SearchValues) => {
    try {
      return await ask(params)
    } catch (error) {
      logError(label, error)
      return null
    }
  }

/** Finds positions for addresses, and addresses for positions. Rejects when the request fails. */
export const addressGeocoder = request(GOOGLE_SEARCH_API_GEO_CODE)

export const searchGeoCode = quietly('searchGeoCode', addressGeocoder)
export const searchText = quietly('searchText', request(GOOGLE_SEARCH_API_TEXT_SEARCH))
export const searchNearby = quietly('searchNearby', request(GOOGLE_SEARCH_API_NEAR_BY_SEARCH))
export const searchSuggestions = quietly(
  'searchSuggestions',
  request<{ predictions?: PlaceSuggestion[] }>(GOOGLE_SEARCH_API_AUTOCOMPLETE),
)
