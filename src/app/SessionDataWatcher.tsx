import { useEffect } from 'react'

import { useConversionParamsStore } from '../features/product/conversionParams'
import { useGetUnitResources } from '../features/product/unitResources'
import { useAppSelector, useIsSignedIn } from '../state/store'

/** Keeps the unit table in the language of the app; draws nothing. */
export function SessionDataWatcher() {
  const isSignedIn = useIsSignedIn()
  const lang = useAppSelector((state) => state.settings.langId)
  const { data: units } = useGetUnitResources(isSignedIn, { lang })

  useEffect(() => {
    if (units?.length) useConversionParamsStore.getState().setConversionParams(units)
  }, [units])

  return null
}
