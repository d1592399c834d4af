import axios, { isAxiosError } from 'axios'

import { patience } from '../../core/calls'
import { GOOGLE_SEARCH_API_GEO_CODE } from '../../core/config'
import { ErrorType, reportCrash } from '../../engagement/crashReporting'
import type { FoundPlace } from './mapSearch'

/** Finds places for written addresses. */
export const addressGeocoder = {
  async from(address: string): Promise<{ results?: FoundPlace[] }> {
    const reply = await axios.get(GOOGLE_SEARCH_API_GEO_CODE, { params: { address }, ...patience })
    return reply.data
  },
}

export type FoundLocation = Partial<FoundPlace['geometry']['location']>

/** Where an address lies; an empty record when nobody knows. It fails when the geocoder does. */
export async function getLocationFromAddress(address: string): Promise<FoundLocation> {
  try {
    const { results } = await addressGeocoder.from(address)
    return results?.[0]?.geometry?.location ?? {}
  } catch (error) {
    // The address and the key are in the request, so the report has no more than the kind of failure.
    const { code, status } = isAxiosError(error) ? error : { code: 'UNKNOWN', status: undefined }
    reportCrash(`Geocoder error: ${JSON.stringify({ code, status })}`, ErrorType.HANDLED)
    throw error
  }
}
