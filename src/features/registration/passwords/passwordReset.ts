import {
  changePasswordAction,
  resetPasswordAction,
  resetResetPasswordAction,
} from '../../../state/auths'
import type { PasswordResetTicket } from '../../../state/auths'
import { onCustomerChange } from '../../../state/customerChange'
import { ask } from '../../../state/operation'
import { store } from '../../../state/store'

interface PasswordReset {
  email: string
  ticket?: PasswordResetTicket
  /** The code that went to the e-mail address was accepted. */
  isProved?: boolean
}

/** Only the latest reset counts. Its ticket alone proves nothing: whoever knows the address gets it. */
let latest: PasswordReset | undefined
onCustomerChange(() => (latest = undefined))

export async function requestReset(email: string) {
  const reset: PasswordReset = { email }
  latest = reset
  const reply = await ask(resetPasswordAction({ email }))
  if (reply?.is_success) reset.ticket = reply.data
  store.dispatch(resetResetPasswordAction())
  return reply
}

export function proveReset(email: string) {
  if (latest?.email === email) latest.isProved = true
}

export const provedTicket = () => (latest?.isProved ? latest.ticket : undefined)

/** Sets the new password that a proved reset allows, once. */
export async function changePassword(
  { user_id, reset_password_token }: PasswordResetTicket,
  new_password: string,
) {
  const reply = await ask(
    changePasswordAction({ user_id, new_password, reset_password_code: reset_password_token }),
  )
  if (reply?.is_success) latest = undefined
  return reply
}
