import { isAxiosError } from 'axios'

import { ErrorType, reportCrash } from '../../engagement/crashReporting'
import { addressGeocoder, type FoundPlace } from './mapSearch'

type FoundLocation = Partial<FoundPlace['geometry']['location']>

/**
 * The position of an address, or an empty record when it is not found. Rejects when the geocoder
 * fails.
 */
export async function getLocationFromAddress(address: string): Promise<FoundLocation> {
  try {
    const { data } = await addressGeocoder({ address })
    return data.results?.[0]?.geometry?.location ?? {}
  } catch (error) {
    // Report only the kind of failure, because the request contains the address and the key.
    const { code, status } = isAxiosError(error) ? error : { code: 'UNKNOWN', status: undefined }
    reportCrash(`Geocoder error: ${JSON.stringify({ code, status })}`, ErrorType.HANDLED)
    throw error
  }
}
