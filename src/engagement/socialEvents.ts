import { socialEventsSdk as sdk } from '../platform/socialEvents'
import { store } from '../state/store'

type Parameters = Record<string, string | number>

/** The customer to whom social events belong; without values for a guest. */
export function getUser() {
  const { is_success, data } = store.getState().auths.authModel
  if (!is_success || !data?.token) return { userId: undefined, res_email: undefined }
  return { userId: String(data.user_id), res_email: data.email }
}

function tagUser() {
  const { userId } = getUser()
  if (userId) sdk.setUserID(userId)
  else sdk.clearUserID()
}

export function logEvent(name: string) {
  tagUser()
  sdk.logEvent(name)
}

export function logEventWithParam(name: string, parameters: Parameters) {
  tagUser()
  sdk.logEvent(name, parameters)
}

export function logPurchase(amount: number, parameters?: Parameters) {
  tagUser()
  sdk.logPurchase(amount, 'THB', parameters)
}
