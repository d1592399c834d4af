export const LOCALES_CODE = { TH: 'th-TH', EN: 'en-EN' } as const
export const CURRENCY_CODE = { THB: 'THB', USD: 'USD' } as const

const currencySigns: Readonly<Record<string, string>> = { THB: '฿', USD: '$' }

/** An amount as the server sends it: numbers often come as texts, or not at all. */
export type Amount = number | string | null | undefined

function toNumber(value: Amount) {
  if (typeof value === 'string') return value.trim() === '' ? NaN : Number(value)
  return value ?? NaN
}

/** The price of a quantity, or undefined while the price of one piece is not known. */
export function priceOfQuantity(price: Amount, quantity: number) {
  const total = toNumber(price) * quantity
  return Number.isFinite(total) ? total : undefined
}

/** Fixed decimals with halves rounded away from zero, and commas between thousands. */
function group(value: number, decimals: number) {
  const magnitude = Math.abs(value)
  // Script engines round an exact half up or down, so make it a little larger first.
  const isExactHalf = (magnitude * 2 ** (decimals + 1)) % 2 === 1
  const text = (isExactHalf ? magnitude + 10 ** -(decimals + 1) : magnitude).toFixed(decimals)
  const [whole = '0', fraction] = text.split('.')
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, ',')
  const minus = value < 0 && Number(text) !== 0 ? '-' : ''
  return minus + grouped + (fraction ? `.${fraction}` : '')
}

/** An amount with two decimals and thousands commas. A value that is no number stays as it is. */
export function formatCurrency(value: number | string): string
export function formatCurrency(value: Amount): string | null | undefined
export function formatCurrency(value: Amount) {
  if (value === null || value === undefined) return value
  const amount = toNumber(value)
  return Number.isFinite(amount) ? group(amount, 2) : String(value)
}

/** Like `formatCurrency`, without decimals for whole baht. */
export function formatCurrencyReplaceZero(value?: Amount) {
  return formatCurrency(value ?? 0).replace(/\.00$/, '')
}

/** An amount with its currency sign, such as ฿5.00 or -฿5.00. */
export function priceFormat(amount: Amount = 0, sign = '฿') {
  const text = formatCurrency(amount ?? 0)
  return text.startsWith('-') ? `-${sign}${text.slice(1)}` : sign + text
}

/** An amount in baht, or a dash when it is not known: ฿0.00 would mean that nothing is to pay. */
export const priceOrDash = (amount: Amount) =>
  Number.isFinite(toNumber(amount)) ? priceFormat(amount) : '-'

export function numberFormatWithCurrency(amount: Amount = 0, currency: string = CURRENCY_CODE.THB) {
  return priceFormat(amount, currencySigns[currency.toUpperCase()] ?? '')
}

interface FractionDigits {
  minimumFractionDigits?: number
  maximumFractionDigits?: number
}

/**
 * A number with thousands commas and, by default, at most three decimals. Empty for any other
 * value.
 */
export function numberWithCommaFormat(value: Amount, options: FractionDigits = {}) {
  const amount = toNumber(value)
  if (!Number.isFinite(amount)) return ''
  const least = options.minimumFractionDigits ?? 0
  const most = options.maximumFractionDigits ?? Math.max(least, 3)
  const [whole = '', fraction = ''] = group(amount, most).split('.')
  const kept = fraction.slice(0, least) + fraction.slice(least).replace(/0+$/, '')
  return kept ? `${whole}.${kept}` : whole
}

export function numberWithFractionFormat(value: Amount) {
  return numberWithCommaFormat(value, { minimumFractionDigits: 2, maximumFractionDigits: 2 })
}

/** The currency style of a locale, as the device writes it. */
export function numberWithCurrencyFormat(
  value: number | string,
  locale: string = LOCALES_CODE.TH,
  currency: string = CURRENCY_CODE.THB,
) {
  return Number(value).toLocaleString(locale, { style: 'currency', currency })
}

/** Rounds baht to whole satang; halves go up. */
export function roundUp(value: number) {
  return Math.round(value * 100) / 100
}
