import { replaceEqualDeep } from '@tanstack/react-query'

import type { ResponseEnvelope } from '../core/http'
import { onSignIn } from '../core/session'
import { ApiActionTypes } from './actionTypes'
import { initialState } from './initialState'
import type { FcmRegistration } from './notification'
import { operations, post, type ActionOf, type ModelsOf, type ServerReply } from './operation'

/** The customer's points grade. */
export interface UserGrading {
  grading_id: number
  grading_name: string
  grading_from_name?: string
  grading_to_name: string
  accum_point: number
  current_point: number
  pending_point: number
  current_accum_point: number
  point_to_achieve: number
  level_unlock_value: number
  level_unlock_percent?: number
  level_unlock_title?: string
  level_unlock_sub_title?: string
}

export interface TaxInvoice {
  name?: string
  /** The tax id. */
  id?: string
  address?: string
  /** "company" marks a company. */
  type?: string
}

interface ShopInfo {
  contact_name?: string
  phone?: string
  mobile?: string
  remark?: string
  street?: string
  res_address_bill?: string
  country_id?: number
  countryname?: string
  privince_id?: number
  privincename?: string
  area_id?: number
  areaname?: string
  area_code?: string
  subdistrict_id?: number
  subdistrictname?: string
  fulladdress?: string
}

/** The invitation that a customer can share. */
export interface Referrer {
  referrer_code?: string
  message_to_shared?: string
  title?: string
  sub_title?: string
}

/** The signed-in customer as the server describes them; a guest has only an area and a grade. */
export interface UserRecord {
  user_id?: number
  email?: string
  /** Session token of the base API and the services. */
  token?: string
  api_token?: string
  /** Token of the web platform's pages. */
  usertoken?: string
  shop_name?: string
  /** True for a household, false for a business. */
  is_end_user?: boolean
  is_key_account?: boolean
  is_not_in_area?: boolean
  is_private_only?: boolean
  is_hidden_price?: boolean
  is_membership?: boolean
  /** The partner who brought the customer. */
  partner?: string
  is_email_verified?: boolean
  is_accept_policy?: boolean
  has_ordered?: boolean
  has_address_bill?: boolean
  /** May change the delivery address in its older form. The server's own spelling. */
  is_show_delievery_address?: boolean
  /** May ask for a tax invoice and change its details. */
  is_show_company?: boolean
  /** Prefers the reusable delivery box. */
  use_basket?: boolean
  /** Credit days; above 0 for a credit customer. */
  credit_term?: number
  /** Credit-note balance. */
  cn_balance?: number
  /** From when on the account is suspended; null once an overdue balance was settled. */
  suspend_date?: string | null
  is_show_suspenddate_notify?: boolean
  consent_policy_status?: string
  consent_policy_date?: string
  privacy_policy_status?: string
  /** The id under which the chat service keeps the customer's conversations. */
  restore_id?: string
  tax_info?: TaxInvoice
  settings?: { key: string; value: string }[]
  is_disable_email?: boolean | number | string
  pdf_lang?: string | null
  last_login_date?: string
  registered_date?: string
  referrer?: Referrer
  info?: ShopInfo
  grading: UserGrading
}

/** A sign-in reply: nobody is signed in unless `is_success` is true. */
export type SignInReply = ServerReply<UserRecord>

/** The session. Its `data` always carries a grade, also for a guest. */
export type AuthModel = Partial<ResponseEnvelope<UserRecord>> & { data: UserRecord }

export interface SignInPayload {
  email: string
  password: string
  fcm_token?: string | null
}

export interface PasswordResetTicket {
  user_id: number
  reset_password_token: string
}

interface NewPassword {
  user_id: number
  reset_password_code: string
  new_password: string
}

export const auths = operations(
  {
    auth: { type: 'AUTHS_AUTH', send: signIn, resets: false },
    resetPassword: {
      type: 'AUTHS_RESETPASSWORD',
      send: post<{ email: string }, PasswordResetTicket>,
    },
    changePassword: { type: 'AUTHS_CHANGEPASSWORD', send: post<NewPassword, unknown> },
  },
  initialState.auths,
)

export const { authAction } = auths.actions
export const { resetPasswordAction, resetResetPasswordAction } = auths.actions
export const { changePasswordAction, resetChangePasswordAction } = auths.actions
export const { authSaga, watchAuthSaga } = auths.sagas
export const { resetPasswordSaga, watchResetPasswordSaga } = auths.sagas
export const { changePasswordSaga, watchChangePasswordSaga } = auths.sagas

export const authSagas = auths.watchers()

/**
 * Throws without a reply, and also when a successful reply contains no customer. The session then
 * stays as it is, and the request ends in its error action.
 */
async function signIn(path: string, payload: SignInPayload): Promise<SignInReply> {
  const reply = await post<SignInPayload, UserRecord>(path, payload)
  if (!reply || (reply.is_success && !reply.data?.user_id)) {
    throw new Error('No reply to the sign-in')
  }
  return reply
}

/** The session of a guest. */
export function initAuthData(): AuthModel {
  return initialState.auths.authModel
}

/** Makes a record the session; one without `is_success`, such as `{reset: true}`, signs out. */
export function resetAuthAction(record: Partial<SignInReply> | { reset: true }) {
  const isSession = 'is_success' in record && record.is_success != null
  return auths.success.auth(isSession ? record : initAuthData())
}

/** Keeps the notice of an expired session, or an empty record once it has been dealt with. */
export function authTokenAction(notice: Partial<ResponseEnvelope<unknown>>) {
  return { type: 'AUTHS_AUTH_TOKEN_SUCCESS' as const, dataRes: notice }
}

/** Keeps the last registration of this device's push token. */
export function fcmAction(registration: FcmRegistration) {
  return { type: 'FCM_TOKEN_SUCCESS' as const, dataRes: registration }
}

interface AuthsState extends ModelsOf<typeof auths> {
  authModel: AuthModel
  authToken: Partial<ResponseEnvelope<unknown>>
  fcmToken: Partial<FcmRegistration>
}

type AuthsAction =
  ActionOf<typeof auths> | ReturnType<typeof authTokenAction> | ReturnType<typeof fcmAction>

export function authsReducer(
  state: AuthsState = initialState.auths,
  action: AuthsAction,
): AuthsState {
  switch (action.type) {
    case ApiActionTypes.AUTHS_AUTH_SUCCESS: {
      if (!action.dataRes) return state
      const authModel = sessionOf(action.dataRes)
      // Every sign-in and sign-out ends here, so the device always stores the same session. While
      // nobody is signed in, nothing is written: in a browser, the stored session may be that of
      // another tab.
      if (authModel.is_success || state.authModel.is_success) onSignIn(authModel)
      // A refreshed record is usually equal. Keeping the old object then saves drawing the screens
      // again.
      return { ...state, authModel: replaceEqualDeep(state.authModel, authModel) }
    }
    case 'AUTHS_AUTH_TOKEN_SUCCESS':
      return { ...state, authToken: action.dataRes }
    case 'FCM_TOKEN_SUCCESS':
      return { ...state, fcmToken: action.dataRes }
    default:
      return auths.reducer(state, action)
  }
}

/** Gives every session a grade, also that of a refused sign-in. */
function sessionOf(record: Partial<SignInReply> & { reset?: unknown }): AuthModel {
  const reply = record.reset === true || record.reset === 1 ? {} : record
  const grading = reply.data?.grading ?? initialState.auths.authModel.data.grading
  return { ...reply, data: { ...reply.data, grading } }
}

export function get_auths({ auths }: { auths?: AuthsState }): AuthsState {
  return auths ?? initialState.auths
}

/** The grade and points of the customer; all 0 for a guest. */
export function get_authsGrading(state: { auths?: AuthsState }): UserGrading {
  return get_auths(state).authModel.data.grading
}
