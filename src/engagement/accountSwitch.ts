import { setActiveAccount, type SavedAccount } from '../state/accounts'
import { resetAuthAction } from '../state/auths'
import { store } from '../state/store'
import { reportSignIn, signOutOfPages } from './session'

/**
 * Signs in another customer who is saved on this phone. Resolves once pages of the web platform can
 * be opened, too.
 */
export async function switchAccount(account: SavedAccount): Promise<void> {
  // Reported before the session changes, because a later reset of the chat would remove the new
  // customer.
  reportSignIn(account.data, 'accountSwitch')
  const signedOut = signOutOfPages()
  store.dispatch(setActiveAccount(account))
  store.dispatch(resetAuthAction(account))
  await signedOut
}
