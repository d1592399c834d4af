import type { MapRegion } from '../../core/mapRegion'
import { searchGeoCode, type FoundPlace } from './mapSearch'

/** A place on the map with its address. */
export interface MapLocationReport {
  /** Undefined when no place was found. */
  location_data?: FoundPlace
  formatted_address: string
  region: MapRegion
}

/** In degrees: a few streets around the point. */
export const STREET_SPAN = { latitudeDelta: 0.0045, longitudeDelta: 0.0045 }

/** The address at the centre of a region, or undefined when the lookup failed. */
export async function getLocationInfoFromRegion(
  { latitude, longitude }: Pick<MapRegion, 'latitude' | 'longitude'>,
  language = 'th',
) {
  const reply = await searchGeoCode({ address: `${latitude},${longitude}`, language })
  const result = reply?.data
  return result?.results && { result, userLocation: result.results.at(0) }
}
