import { API_ENDPOINTS } from '../../../core/endpoints'
import { answered, refusalOf } from '../../../core/requests'
import { base } from '../../../core/services'
import { startPatience } from '../../../core/timers'
import {
  changePasswordAction,
  resetPasswordAction,
  resetResetPasswordAction,
  type PasswordResetTicket,
} from '../../../state/auths'
import { onCustomerChange } from '../../../state/customerChange'
import { ask, type Reply } from '../../../state/operation'
import { store } from '../../../state/store'

interface PasswordReset {
  email: string
  ticket?: PasswordResetTicket
  /** True once the customer has entered the code sent to `email`. */
  isProved?: boolean
}

/**
 * The latest reset; earlier ones are dropped. A ticket alone proves nothing, because the server
 * gives it to anyone who knows the e-mail address.
 */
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

export interface ProvedReset {
  email: string
  ticket: PasswordResetTicket
}

export function provedReset(): ProvedReset | undefined {
  if (!latest?.isProved || !latest.ticket) return undefined
  return { email: latest.email, ticket: latest.ticket }
}

/** Sets the new password. Each reset with a confirmed code allows this once. */
export async function changePassword({ email, ticket }: ProvedReset, new_password: string) {
  const { user_id, reset_password_token } = ticket
  const outcome = await passwordChange(email, new_password, () =>
    ask(changePasswordAction({ user_id, new_password, reset_password_code: reset_password_token })),
  )
  if (outcome.isChanged) latest = undefined
  return outcome
}

/**
 * Sends a new password and finds out whether it is now valid. If the reply is lost, the password
 * may have changed, and the server refuses the same change a second time. So before reporting a
 * failure, this signs in with the new password to check.
 */
export async function passwordChange(
  email: string,
  password: string,
  send: () => Promise<Reply<unknown>>,
) {
  const inTime = startPatience()
  const reply = await send()
  const isChanged = reply?.is_success || (await inTime(isPasswordOf(email, password)))
  // If the sign-in got no reply either, the refusal may be wrong: do not show it.
  return { isChanged: isChanged === true, refusal: isChanged === false ? refusalOf(reply) : '' }
}

/** True when the server accepts this password, undefined when it does not reply. */
async function isPasswordOf(email: string, password: string) {
  const reply = await base.post<{ is_success?: boolean }>(API_ENDPOINTS.BASEAPI_AUTHS_AUTH, {
    email: email.trim(),
    password,
  })
  return answered(reply)?.is_success
}
