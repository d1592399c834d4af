import { isSameId } from '../../../core/serverValues'
import { resetAuthAction } from '../../../state/auths'
import { store } from '../../../state/store'
import { leaveServices, startSession, type Session } from '../signIn'

/**
 * Signs the new customer in. Another customer who is still signed in, for example after opening an
 * invitation link, is signed out first.
 */
export function enterAsNewCustomer(session: Session) {
  const { is_success, data } = store.getState().auths.authModel
  if (is_success && isSameId(data.user_id, session.data.user_id)) return
  leaveServices()
  startSession(session, 'registration')
  store.dispatch(resetAuthAction(session))
}
