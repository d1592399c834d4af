import { isAxiosError } from 'axios'

import { ErrorType, reportCrash } from '../../engagement/crashReporting'
import { addressGeocoder, type FoundPlace } from './mapSearch'

type FoundLocation = Partial<FoundPlace['geometry']['location']>

/** Where an address lies; an empty record when nobody knows. It fails when the geocoder does. */
export async function getLocationFromAddress(address: string): Promise<FoundLocation> {
  try {
    const { data } = await addressGeocoder({ address })
    return data.results?.[0]?.geometry?.location ?? {}
  } catch (error) {
    // The address and the key are in the request, so the report has no more than the kind of failure.
    const { code, status } = isAxiosError(error) ? error : { code: 'UNKNOWN', status: undefined }
    reportCrash(`Geocoder error: ${JSON.stringify({ code, status })}`, ErrorType.HANDLED)
    throw error
  }
}
