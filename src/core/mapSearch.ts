import axios from 'axios'
import type { AxiosResponse } from 'axios'

import {
  GOOGLE_SEARCH_API_GEO_CODE,
  GOOGLE_SEARCH_API_NEAR_BY_SEARCH,
  GOOGLE_SEARCH_API_TEXT_SEARCH,
} from './config'
import { logError } from './log'

export interface FoundPlace {
  formatted_address: string
  geometry: { location: { lat: number; lng: number } }
}

type SearchValues = Record<string, string | number>
type SearchReply = AxiosResponse<{ results: FoundPlace[] }>

/** Asks Google directly, so without the app's headers; null when no answer came. */
const search =
  (label: string, address: string) =>
  async (params: SearchValues): Promise<SearchReply | null> => {
    try {
      return await axios.get(address, { params })
    } catch (error) {
      logError(label, error)
      return null
    }
  }

export const searchText = search('searchText', GOOGLE_SEARCH_API_TEXT_SEARCH)
export const searchNearby = search('searchNearby', GOOGLE_SEARCH_API_NEAR_BY_SEARCH)
export const searchGeoCode = search('searchGeoCode', GOOGLE_SEARCH_API_GEO_CODE)
