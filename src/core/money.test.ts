import {
  formatCurrency,
  formatCurrencyReplaceZero,
  numberFormatWithCurrency,
  numberWithCommaFormat,
  numberWithFractionFormat,
  priceFormat,
} from './money'

it.each([
  [formatCurrency(1234.5), '1,234.50'],
  [formatCurrency('-1234567.891'), '-1,234,567.89'],
  [formatCurrency(0), '0.00'],
  [formatCurrency(1.125), '1.13'],
  [formatCurrency(-1.125), '-1.13'],
  [formatCurrency(1.005), '1.00'],
  [formatCurrency(999.999), '1,000.00'],
  [formatCurrency('abc'), 'abc'],
  [formatCurrency(''), ''],
  [formatCurrency(null), null],
  [formatCurrencyReplaceZero(1000.004), '1,000'],
  [formatCurrencyReplaceZero(1000.5), '1,000.50'],
  [formatCurrencyReplaceZero(undefined), '0'],
  [priceFormat(), '฿0.00'],
  [priceFormat(-5), '-฿5.00'],
  [numberFormatWithCurrency(-1234.56), '-฿1,234.56'],
  [numberFormatWithCurrency(-999.99), '-฿999.99'],
  [numberFormatWithCurrency(-0.001), '฿0.00'],
  [numberFormatWithCurrency(99.5, 'usd'), '$99.50'],
  [numberWithCommaFormat(1234.5678), '1,234.568'],
  [numberWithCommaFormat('2000'), '2,000'],
  [numberWithCommaFormat(0.5, { maximumFractionDigits: 0 }), '1'],
  [numberWithCommaFormat('abc'), ''],
  [numberWithFractionFormat(1234.5), '1,234.50'],
])('writes an amount (case %#)', (text, expected) => {
  expect(text).toBe(expected)
})
