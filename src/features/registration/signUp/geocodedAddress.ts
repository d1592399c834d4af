import { listOf } from '../../../core/lists'
import type { MapRegion } from '../../../core/mapRegion'
import { getLocationInfoFromRegion } from '../../address/locationInfo'

/** The parts of an address that the map has found. Each may be missing. */
export interface ParsedAddress {
  streetNumber?: string
  /** The province. */
  state?: string
  district?: string
  subDistrict?: string
  city?: string
}

const kinds: Record<string, { field: keyof ParsedAddress; words: string[] }> = {
  street_number: { field: 'streetNumber', words: [] },
  neighborhood: { field: 'city', words: ['Tombon', 'ตำบล'] },
  locality: { field: 'city', words: ['Tombon', 'ตำบล'] },
  administrative_area_level_1: { field: 'state', words: ['Chang Wat', 'จังหวัด'] },
  sublocality_level_1: { field: 'district', words: ['Khet', 'เขต'] },
  administrative_area_level_2: { field: 'district', words: ['Amphoe', 'อำเภอ'] },
  sublocality_level_2: { field: 'subDistrict', words: ['Khwaeng', 'แขวง'] },
}

/** Removes words such as "district" from an area's name, as our lists of areas do not have them. */
const nameWithout = (name: string, words: string[]) =>
  words.reduce((rest, word) => rest.replaceAll(word, ''), name).trim()

/** The parts of the address at a pin. Empty when the map finds nothing there. */
export async function parseGeocodeAddress(region: MapRegion, language: string) {
  const info = await getLocationInfoFromRegion(region, language)
  const parsed: ParsedAddress = {}
  for (const { types, long_name } of listOf(info?.userLocation?.address_components)) {
    for (const type of listOf(types)) {
      const kind = kinds[type]
      if (!kind || !long_name) continue
      const isCapital = kind.field === 'state' && long_name === 'Krung Thep Maha Nakhon'
      parsed[kind.field] = isCapital ? 'Bangkok' : nameWithout(long_name, kind.words)
    }
  }
  return parsed
}
