import { refusalOf } from '../../core/requests'
import { isConnectionLost } from '../../dialogs/modalStore'
import {
  reportSignIn,
  reportSignOut,
  signOutOfPages,
  type SignInRoad,
} from '../../engagement/session'
import { addToAccountList, removeAccountList, setActiveAccount } from '../../state/accounts'
import {
  authAction,
  resetAuthAction,
  type SignInPayload,
  type SignInReply,
} from '../../state/auths'
import { unRegisterAction } from '../../state/notification'
import { ask } from '../../state/operation'
import { store } from '../../state/store'

type SignInResult =
  | { status: 'signedIn' }
  /** The server's words, if it had any; none when it did not answer. */
  | { status: 'refused'; message?: string }
  /** The connection is lost, and the customer sees that already. */
  | { status: 'offline' }

/** The reply to a sign-in that succeeded. */
export type Session = Extract<SignInReply, { is_success: true }>

/** Leaves nothing of the present customer, if there is one, with outside services and web pages. */
export function leaveServices() {
  if (!store.getState().auths.authModel.is_success) return
  reportSignOut()
  void signOutOfPages()
}

/** Whoever opens the sign-in form is signed out first. */
export function endSession() {
  leaveServices()
  store.dispatch(unRegisterAction())
  store.dispatch(resetAuthAction({}))
}

export async function signIn(payload: SignInPayload): Promise<SignInResult> {
  const { dispatch } = store
  const reply = await ask(authAction(payload))
  if (!reply) return { status: isConnectionLost() ? 'offline' : 'refused' }
  if (!reply.is_success) {
    dispatch(resetAuthAction({}))
    return { status: 'refused', message: refusalOf(reply) }
  }

  startSession(reply, 'login')
  return { status: 'signedIn' }
}

/** Makes the customer the one of this device, and tells everybody who has to know. */
export function startSession(session: Session, road: SignInRoad) {
  const { dispatch } = store
  // The same customer may be among the saved accounts already.
  dispatch(removeAccountList(session))
  dispatch(addToAccountList(session))
  dispatch(setActiveAccount(session))
  reportSignIn(session.data, road)
}
