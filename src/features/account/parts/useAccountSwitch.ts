import { useState } from 'react'

import type { ScreenProps } from '../../../core/routes'
import { switchAccount } from '../../../engagement/accountSwitch'
import { useHardwareBack } from '../../../platform/hardwareBack'
import type { SavedAccount } from '../../../state/accounts'
import { ask } from '../../../state/operation'
import { store } from '../../../state/store'
import { languageOf } from '../../../state/strings'
import { userAuthAction } from '../../../state/users'
import { loadMarketAhead } from '../../market/home/contentPage'

const SWITCH_MS = 3100

/** Goes over to another saved account and, once its market has been fetched, on to there. */
export function useAccountSwitch(navigation: ScreenProps<'Account'>['navigation']) {
  const [isSwitching, setIsSwitching] = useState(false)
  useHardwareBack(() => true, isSwitching)

  async function activeRes(account: SavedAccount) {
    setIsSwitching(true)
    void switchAccount(account)
    void fetchMarket()
    await new Promise((resolve) => setTimeout(resolve, SWITCH_MS))
    if (navigation.isFocused()) navigation.navigate('Market')
    setIsSwitching(false)
  }

  return { isSwitching, activeRes }
}

/** The market depends on the customer's record, and the saved one may be old. */
async function fetchMarket() {
  const refreshed = await ask(userAuthAction())
  const { auths, settings } = store.getState()
  const user = refreshed?.data ?? auths.authModel.data
  loadMarketAhead(user, languageOf(settings.langId ?? 'th'))
}
