import { useEffect, useRef } from 'react'

import { queryClient } from '../core/requests'
import { useModalManagerStore } from '../dialogs/modalStore'
import { useColdChainStore } from '../features/checkout/coldChainStore'
import { useConversionParamsStore } from '../features/product/conversionParams'
import { useGetUnitResources } from '../features/product/unitResources'
import { useAppSelector } from '../state/store'

/** Keeps what is cached in step with the signed-in customer; draws nothing. */
export function SessionDataWatcher() {
  useUnitTable()
  useCustomerChange()
  return null
}

/** The unit table follows the language. */
function useUnitTable() {
  const isSignedIn = useAppSelector((state) => Boolean(state.auths.authModel.is_success))
  const lang = useAppSelector((state) => state.settings.langId)
  const { data: units } = useGetUnitResources(isSignedIn, { lang })

  useEffect(() => {
    if (units?.length) useConversionParamsStore.getState().setConversionParams(units)
  }, [units])
}

/** Nobody sees what was asked for another customer. */
function useCustomerChange() {
  const email = useAppSelector((state) => state.auths.authModel.data.email)
  const lastEmail = useRef(email)

  useEffect(() => {
    if (!email) {
      useColdChainStore.getState().resetUseColdChainStore()
      useModalManagerStore.getState().resetUseModalManagerStore()
    } else if (email !== lastEmail.current) {
      // Drops replies that are still on their way too, and open screens ask again.
      void queryClient.resetQueries()
    }
    lastEmail.current = email
  }, [email])
}
