import { useEffect, useState } from 'react'

import { remoteConfig } from '../platform/remoteConfig'
import { logError } from './log'

export { remoteConfig }

type FeatureFlag = 'enabled' | 'disabled'

/** Settings that the back office changes without a new build. */
export interface RemoteConfigValues {
  omsApp?: {
    status?: string
    /** Ids whose products need the alcohol disclaimer. */
    disclaimer?: { alcohol?: { matchIds?: string[] } }
  }
  confetti_feature_flag?: FeatureFlag
  refund_feature_flag?: FeatureFlag
  payment_flag?: { status?: FeatureFlag }
}

const CACHE_SECONDS = 30

/** Values of `_feature_flag` keys are plain words, all others are JSON. */
const readValue = (key: string, text: string) =>
  key.includes('_feature_flag') ? text : JSON.parse(text)

/** All values, or undefined when one of them is damaged or the service cannot be reached. */
export async function getAllRemoteValues(): Promise<RemoteConfigValues | undefined> {
  try {
    await remoteConfig.fetch(CACHE_SECONDS)
    if (!(await remoteConfig.fetchAndActivate())) console.info('Fetched data not activated')
    return Object.fromEntries(
      Object.entries(remoteConfig.getAll()).map(([key, text]) => [key, readValue(key, text)]),
    )
  } catch (error) {
    logError('getAllRemoteValues', error)
    return undefined
  }
}

/** Whether the back office has switched this flag on. False when the flag cannot be read. */
export async function isSwitchedOn(key: 'payment_flag' | `${string}_feature_flag`) {
  try {
    if (!(await remoteConfig.fetchAndActivate())) console.info('Fetched data not activated')
    const value: FeatureFlag | { status?: FeatureFlag } = readValue(
      key,
      remoteConfig.getString(key),
    )
    return (typeof value === 'string' ? value : value.status) === 'enabled'
  } catch (error) {
    logError(key, error)
    return false
  }
}

/**
 * The values at the time when the screen opens. `loading` becomes false also when they cannot be
 * read.
 */
export function useRemoteConfig(): RemoteConfigValues & { loading: boolean } {
  const [state, setState] = useState<RemoteConfigValues & { loading: boolean }>({ loading: true })

  useEffect(() => {
    let isMounted = true
    void getAllRemoteValues().then((values) => {
      if (isMounted) setState({ ...values, loading: false })
    })
    return () => {
      isMounted = false
    }
  }, [])

  return state
}
