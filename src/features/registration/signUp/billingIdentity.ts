import { IdentitiesTypes, tax_type, type TaxType } from '../../../core/customer'
import { API_ENDPOINTS } from '../../../core/endpoints'
import type { ResponseEnvelope } from '../../../core/http'
import { useQuestion } from '../../../core/pressedCalls'
import { base } from '../../../core/services'
import type { SignUpForm } from '../../../core/signUpForm'

/** The name, number and address for the bills of a new customer, as typed in the form. */
export interface BillingIdentity {
  taxType: TaxType
  companyName: string
  firstName: string
  lastName: string
  isNonThaiNational: boolean
  /** The number of the company, the ID card or the passport. */
  number: string
  address: string
}

export const emptyIdentity: BillingIdentity = {
  taxType: tax_type.INDIVIDUAL,
  companyName: '',
  firstName: '',
  lastName: '',
  isNonThaiNational: false,
  number: '',
  address: '',
}

export const ID_LENGTH = 13
export const PASSPORT_LENGTH = 17

export function identitiesTypeOf({ taxType, isNonThaiNational }: BillingIdentity) {
  if (isNonThaiNational) return IdentitiesTypes.PASSPORT
  return taxType === tax_type.COMPANY
    ? IdentitiesTypes.COMPANY_NUMBER
    : IdentitiesTypes.THAI_ID_CARD
}

/** The billing fields in the form that the registration request needs. */
export function taxFieldsOf(identity: BillingIdentity) {
  const { taxType, companyName, firstName, lastName } = identity
  const isCompany = taxType === tax_type.COMPANY
  return {
    taxType,
    taxFirstName: firstName.trim(),
    taxLastName: lastName.trim(),
    taxName: (isCompany ? companyName : `${firstName.trim()} ${lastName.trim()}`).trim(),
    taxAddress: identity.address,
    taxIdentification: identity.number,
    isNonThaiNational: identity.isNonThaiNational,
    identitiesType: identitiesTypeOf(identity),
  } satisfies SignUpForm
}

/** The last of the 13 digits is a check digit, calculated from the others. */
export function isValidThaiNationalId(number?: string) {
  if (!number || !/^[0-9]{13}$/.test(number)) return false
  const digits = [...number].map(Number)
  const sum = digits.slice(0, 12).reduce((total, digit, index) => total + digit * (13 - index), 0)
  return (11 - (sum % 11)) % 10 === digits[12]
}

interface IdentityCheck {
  IdentitiesNumber: string
  IdentitiesType: IdentitiesTypes
}

/** When the server refuses a number, the reply contains `messages`. */
export const validateIdentifyService = (identity: IdentityCheck) =>
  base.post<ResponseEnvelope>(API_ENDPOINTS.BASEAPI_USERS_IDENTITIES_NUMBER, identity, {
    name: 'validateIdentifyService',
  })

export const useValidateIdentify = () => useQuestion(validateIdentifyService)
