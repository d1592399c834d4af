import { ConsentType } from '../core/customer'
import { logError } from '../core/log'
import { isSameId } from '../core/serverValues'
import { getChatUser, identifyChatUser, setChatUser, setChatUserProperties } from '../platform/chat'
import { deviceOs } from '../platform/device'
import type { UserRecord } from '../state/auths'
import { signedInId } from '../state/store'

const CHAT_COUNTRY_CODE = '+66'

const textOr = (value: unknown, fallback: string) => {
  const text = value === undefined || value === null ? '' : String(value)
  return text === '' ? fallback : text
}

/** The details of a customer that customer service sees beside the conversation. */
const chatUserProperties = (user: UserRecord) => ({
  isKeyAccount: textOr(user.is_key_account, 'false'),
  partner: textOr(user.partner, '-'),
  grade: textOr(user.grading?.grading_name, '-'),
  creditTerm: textOr(user.credit_term, '-'),
  isEndUser: textOr(user.is_end_user, '-'),
  restaurantId: textOr(user.user_id, '-'),
  marketingConsent: textOr(user.consent_policy_status, ConsentType.NO_POLICY),
  marketingConsentDate: textOr(user.consent_policy_date, ''),
  restoreId: textOr(user.restore_id, '-'),
  phone: textOr(user.info?.phone, '-'),
  platform: deviceOs().toUpperCase(),
})

export type ChatUserProperties = ReturnType<typeof chatUserProperties>

const failed = (label: string) => (error: unknown) => logError(label, error)

/** Tells the chat service who is writing, and which conversations are theirs. */
export function identifyCustomer(user: UserRecord) {
  try {
    setChatUser(
      {
        firstName: user.shop_name ?? null,
        lastName: '',
        email: user.email ?? '',
        phoneCountryCode: CHAT_COUNTRY_CODE,
        phone: user.info?.phone || user.info?.mobile || null,
      },
      failed('setUser Error : '),
    )
    setChatUserProperties(chatUserProperties(user), failed('setUserProperties error : '))
    identifyChatUser(
      String(user.user_id),
      user.restore_id ? String(user.restore_id) : null,
      failed('identifyUser error : '),
    )
  } catch (error) {
    logError('=== ERROR SET USER === : ', error)
  }
}

/**
 * Connects the signed-in customer with the restore id that the chat service has created, and
 * returns that id, if there is one.
 */
export async function adoptRestoreId() {
  const { externalId, restoreId } = await getChatUser()
  // A restore id opens all conversations of its customer, so the next customer must not get it.
  if (!externalId || !restoreId || !isSameId(externalId, signedInId())) return undefined
  setChatUserProperties({ restoreId }, failed('setUserProperties error : '))
  identifyChatUser(externalId, restoreId, failed('identifyUser error : '))
  return restoreId
}
