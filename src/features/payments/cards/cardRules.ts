// Rules for card fields that can be checked without the server.

export type CardBrand = 'visa' | 'mastercard' | 'jcb'

/** The card brands that the gateway accepts, each with the pattern of its complete numbers. */
const brandPatterns: [CardBrand, RegExp][] = [
  ['visa', /^4(\d{12}|\d{15}|\d{18})$/],
  ['mastercard', /^(5[1-5]\d{2}|222[1-9]|22[3-9]\d|2[3-6]\d{2}|27[01]\d|2720)\d{12}$/],
  ['jcb', /^35\d{14}$/],
]

/** The brand of a complete card number. */
export const brandOf = (cardNumber: string): CardBrand | undefined =>
  brandPatterns.find(([, pattern]) => pattern.test(cardNumber))?.[0]

/** Checks the last digit of a card number, which is calculated from the others (Luhn). */
function hasRightCheckDigit(cardNumber: string): boolean {
  const sum = [...cardNumber].reverse().reduce((total, digit, place) => {
    const value = Number(digit) * (place % 2 === 0 ? 1 : 2)
    return total + (value > 9 ? value - 9 : value)
  }, 0)
  return sum % 10 === 0
}

/**
 * In groups of four digits, as printed on the card. A text with anything but digits is returned
 * unchanged.
 */
export const groupCardNumber = (cardNumber: string): string =>
  /^\d+$/.test(cardNumber) ? cardNumber.replace(/(\d{4})(?=\d)/g, '$1 ') : cardNumber

/** Puts the slash between month and year while they are typed. */
export function formatExpiry(typed: string): string {
  const digits = typed.replaceAll('/', '')
  return digits.length > 4 ? digits : (digits.match(/..?/g) ?? []).join('/')
}

/** The month and the four-digit year of "MM/YY"; 0 for a part that cannot be read. */
export function readExpiry(expired: string) {
  const digits = expired.replace('/', '')
  const century = Math.floor(new Date().getFullYear() / 100) * 100
  const year = Number.parseInt(digits.slice(2), 10)
  return {
    month: Number.parseInt(digits.slice(0, 2), 10) || 0,
    year: Number.isNaN(year) ? 0 : century + year,
  }
}

/** No bank issues a card for longer, so a later year is a typing mistake. */
const LONGEST_YEARS = 20

function isStillValid(expired: string, now: Date) {
  const { month, year } = readExpiry(expired)
  const monthsLeft = (year - now.getFullYear()) * 12 + month - (now.getMonth() + 1)
  return month >= 1 && month <= 12 && monthsLeft >= 0 && monthsLeft <= LONGEST_YEARS * 12
}

/** A card as the customer types it, with the spaces removed from `cardNumber`. */
export interface CardValues {
  cardNumber: string
  expired: string
  ccv: string
  name: string
}

type CardError =
  | 'cardNumberRequired'
  | 'cardNumberInValid'
  | `creditCard_${'expiry' | 'cvc' | 'name'}_require`
  | `creditCard_${'expiry' | 'cvc'}_invalid`

export type CardErrors = Partial<Record<keyof CardValues, CardError>>

/** The errors by field. Each is the key of its text in the string table. */
export function cardErrors({ cardNumber, expired, ccv, name }: CardValues, now: Date): CardErrors {
  const isCardNumber =
    cardNumber.length >= 16 &&
    cardNumber.length <= 19 &&
    brandOf(cardNumber) !== undefined &&
    hasRightCheckDigit(cardNumber)
  const isExpiry = /^\d\d\/\d\d$/.test(expired) && isStillValid(expired, now)

  const errors: CardErrors = {}
  if (!isCardNumber) errors.cardNumber = cardNumber ? 'cardNumberInValid' : 'cardNumberRequired'
  if (!isExpiry) errors.expired = `creditCard_expiry_${expired ? 'invalid' : 'require'}`
  if (!/^\d{3}$/.test(ccv)) errors.ccv = `creditCard_cvc_${ccv ? 'invalid' : 'require'}`
  if (!name.trim()) errors.name = 'creditCard_name_require'
  return errors
}
