import { englishOf, thaiOf, together, type Texts } from './textPairs'
import { accountTexts } from './texts/account'
import { addressesTexts } from './texts/addresses'
import { cartTexts } from './texts/cart'
import { catalogueTexts } from './texts/catalogue'
import { checkoutTexts } from './texts/checkout'
import { consentTexts } from './texts/consent'
import { landingTexts } from './texts/landing'
import { noticesTexts } from './texts/notices'
import { ordersTexts } from './texts/orders'
import { paymentsTexts } from './texts/payments'
import { promotionsTexts } from './texts/promotions'
import { registrationTexts } from './texts/registration'
import { rewardsTexts } from './texts/rewards'
import { sharedTexts } from './texts/shared'
import { signInTexts } from './texts/signIn'
import { verificationTexts } from './texts/verification'

const pairs = together(
  sharedTexts,
  noticesTexts,
  accountTexts,
  landingTexts,
  signInTexts,
  registrationTexts,
  consentTexts,
  addressesTexts,
  verificationTexts,
  catalogueTexts,
  cartTexts,
  checkoutTexts,
  paymentsTexts,
  ordersTexts,
  promotionsTexts,
  rewardsTexts,
)

const englishOnly = {
  'market_promotion_Restaurant supplies.': 'Promotion',
  removeAndReturnToReorderPage: 'Remove and Return to reorder page.',
}

const thaiOnly = {
  cardNumber: 'เลขบัตร',
  register_branch_required: 'ระบุจำนวน',
  register_pay_required: 'ระบุยอดสั่งซื้อเฉลี่ย',
  /** By two-digit month number. */
  months: {
    '01': 'มกราคม',
    '02': 'กุมภาพันธ์',
    '03': 'มีนาคม',
    '04': 'เมษายน',
    '05': 'พฤษภาคม',
    '06': 'มิถุนายน',
    '07': 'กรกฏาคม',
    '08': 'สิงหาคม',
    '09': 'กันยายน',
    '10': 'ตุลาคม',
    '11': 'พฤษจิกายน',
    '12': 'ธันวาคม',
  },
}

/** Every text of the app in one language; a few keys exist in one language only. */
export type Strings = Texts<typeof pairs> & Partial<typeof englishOnly & typeof thaiOnly>

export const en: Strings = Object.assign(englishOf(pairs), englishOnly)
export const th: Strings = Object.assign(thaiOf(pairs), thaiOnly)

/**
 * Replaces the placeholders in a text, such as "${price}", with values. Values must already be
 * formatted. A placeholder without a value stays as it is.
 */
export function fillText(text: string, values: Record<string, string | number>): string {
  return text.replace(/\$(?:\{(\w+)\}|(\w+))/g, (placeholder, braced?: string, bare?: string) => {
    const name = braced ?? bare ?? ''
    return Object.hasOwn(values, name) ? String(values[name]) : placeholder
  })
}
