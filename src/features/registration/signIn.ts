import { isConnectionLost } from '../../dialogs/modalStore'
import { reportSignIn } from '../../engagement/session'
import { addToAccountList, removeAccountList, setActiveAccount } from '../../state/accounts'
import { authAction, resetAuthAction } from '../../state/auths'
import type { SignInPayload } from '../../state/auths'
import { registerAction, unRegisterAction } from '../../state/notification'
import { ask } from '../../state/operation'
import { store } from '../../state/store'

export type SignInResult =
  | { status: 'signedIn' }
  /** The server's words, if it had any; none when it did not answer. */
  | { status: 'refused'; message?: string }
  /** The connection is lost, and the customer sees that already. */
  | { status: 'offline' }

/** Whoever opens the sign-in form is signed out first. */
export function endSession() {
  store.dispatch(unRegisterAction())
  store.dispatch(resetAuthAction({}))
}

/** Signs in, and tells everybody who has to know. */
export async function signIn(payload: SignInPayload): Promise<SignInResult> {
  const { dispatch } = store
  const reply = await ask(authAction(payload))
  if (!reply) return { status: isConnectionLost() ? 'offline' : 'refused' }
  if (!reply.is_success) {
    dispatch(resetAuthAction({}))
    return { status: 'refused', message: reply.messages?.[0] }
  }

  const user = reply.data
  const { fcmToken } = store.getState().auths
  dispatch(registerAction({ ...fcmToken, user_id: user.user_id }))
  // The same customer may be among the saved accounts already.
  dispatch(removeAccountList(reply))
  dispatch(addToAccountList(reply))
  dispatch(setActiveAccount(reply))
  reportSignIn(user, 'login')
  return { status: 'signedIn' }
}
