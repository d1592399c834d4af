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
  /**
   * `message` is the server's reason, if it gave one. It is missing when the server did not reply.
   */
  | { status: 'refused'; message?: string }
  /** The connection is lost. The network sheet already tells the customer. */
  | { status: 'offline' }

/** The reply to a sign-in that succeeded. */
export type Session = Extract<SignInReply, { is_success: true }>

/** Signs the present customer, if there is one, out of outside services and web pages. */
export function leaveServices() {
  if (!store.getState().auths.authModel.is_success) return
  reportSignOut()
  void signOutOfPages()
}

/** Ends the present session. The sign-in form does this when it opens. */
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

/** Makes this customer the active one on the device, and reports the sign-in. */
export function startSession(session: Session, road: SignInRoad) {
  const { dispatch } = store
  // The same customer may already be among the saved accounts.
  dispatch(removeAccountList(session))
  dispatch(addToAccountList(session))
  dispatch(setActiveAccount(session))
  reportSignIn(session.data, road)
}
