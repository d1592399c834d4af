import { type CustomerType, customer } from '../../../core/customer'
import { digitsIn } from '../../../core/digits'
import { API_ENDPOINTS } from '../../../core/endpoints'
import type { ResponseEnvelope } from '../../../core/http'
import { useQuestion } from '../../../core/pressedCalls'
import { base } from '../../../core/services'

/**
 * The digits of a phone number, at most ten. Phones fill in their own number, and people paste
 * theirs, as "+66 81 …".
 */
export const phoneDigits = (typed: string) =>
  digitsIn(typed)
    .replace(/^660?(?=[1-9]\d{8}$)/, '0')
    .slice(0, 10)

/**
 * Gives "+66812345678" for "0812345678" and for "812345678", and undefined for anything that is not
 * a Thai mobile number.
 */
export function internationalNumber(typed: string) {
  const [, number] = /^0(\d{9})$|^([1-9]\d{8})$/.exec(typed)?.filter(Boolean) ?? []
  return number && `+66${number}`
}

interface PhoneCheck {
  type?: CustomerType
  phone: string
}

/** When the server refuses a phone number, the reply contains `messages`. */
export const validatePhoneNumberService = ({ type, phone }: PhoneCheck) =>
  base.get<ResponseEnvelope<unknown>>(
    API_ENDPOINTS.BASEAPI_USERS_VALIDATE_PHONE,
    { isEndUser: type === customer.END_USER, phone },
    { name: 'validatePhoneNumberService' },
  )

export const useValidatePhoneNumber = () => useQuestion(validatePhoneNumberService)
