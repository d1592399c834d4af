import type { UserRecord } from '../state/auths'
import { dateTime } from './dates'

export const customer = {
  RESTAURANT: 0,
  END_USER: 1,
  /** A restaurant that registers with an invitation code. */
  RESTAURANT_REF_CODE: 2,
} as const
export type CustomerType = (typeof customer)[keyof typeof customer]

/** Taxed as a person or as a company; households are always persons. */
export const tax_type = { INDIVIDUAL: 0, COMPANY: 1 } as const
export type TaxType = (typeof tax_type)[keyof typeof tax_type]

/** The kinds of number that can identify a taxpayer. */
export const IdentitiesTypes = {
  THAI_ID_CARD: 'THAI_ID_CARD',
  PASSPORT: 'PASSPORT',
  COMPANY_NUMBER: 'COMPANY_NUMBER',
} as const
export type IdentitiesTypes = (typeof IdentitiesTypes)[keyof typeof IdentitiesTypes]

/** The customer's answer to marketing messages. */
export const ConsentType = {
  OPT_OUT: 'OPT-OUT',
  /** The question was closed without an answer. */
  PENDING: 'PENDING',
  ACCEPT: 'ACCEPT',
  NO_POLICY: 'NO-POLICY',
} as const
export type ConsentType = (typeof ConsentType)[keyof typeof ConsentType]

/** An account is suspended from `suspend_date` on, and never without that date. */
export function isSuspended({ suspend_date }: Pick<UserRecord, 'suspend_date'>, now = dateTime()) {
  return Boolean(suspend_date) && dateTime(suspend_date).isBefore(now)
}
