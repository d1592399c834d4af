import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { createStore } from 'redux'

import type { UserRecord } from '../../state/auths'
import { store, useAppSelector } from '../../state/store'

/** Draws its children as this customer would see them on the market home. */
export function AsCustomer({ user, children }: { user: Partial<UserRecord>; children: ReactNode }) {
  // Only the language can change while the gallery is open.
  const strings = useAppSelector((current) => current.strings)
  const state = store.getState()
  const customersStore = createStore(() => ({
    ...state,
    strings,
    nav: { routeName: 'Market' },
    auths: {
      ...state.auths,
      authModel: {
        is_success: true,
        data: { ...state.auths.authModel.data, is_not_in_area: false, ...user },
      },
    },
  }))
  return <Provider store={customersStore}>{children}</Provider>
}
