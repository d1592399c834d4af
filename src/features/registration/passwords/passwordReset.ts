import { API_ENDPOINTS } from '../../../core/endpoints'
import { answered, refusalOf } from '../../../core/requests'
import { base } from '../../../core/services'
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

export interface ProvedReset {
  email: string
  ticket: PasswordResetTicket
}

export function provedReset(): ProvedReset | undefined {
  if (!latest?.isProved || !latest.ticket) return undefined
  return { email: latest.email, ticket: latest.ticket }
}

/** Sets the new password that a proved reset allows, once. */
export async function changePassword({ email, ticket }: ProvedReset, new_password: string) {
  const { user_id, reset_password_token } = ticket
  const outcome = await passwordChange(email, new_password, () =>
    ask(changePasswordAction({ user_id, new_password, reset_password_code: reset_password_token })),
  )
  if (outcome.isChanged) latest = undefined
  return outcome
}

/**
 * Sends a new password and says whether it holds. An answer can get lost, and what has been done is
 * refused the next time: before any failure the server is asked by signing in.
 */
export async function passwordChange(
  email: string,
  password: string,
  send: () => Promise<Reply<unknown>>,
) {
  const reply = await send()
  const isChanged = reply?.is_success || (await isPasswordOf(email, password))
  // As long as nobody knows, the refusal may be untrue.
  return { isChanged: isChanged === true, refusal: isChanged === false ? refusalOf(reply) : '' }
}

/** Nothing when the server does not answer. */
async function isPasswordOf(email: string, password: string) {
  const reply = await base.post<{ is_success?: boolean }>(API_ENDPOINTS.BASEAPI_AUTHS_AUTH, {
    email: email.trim(),
    password,
  })
  return answered(reply)?.is_success
}
