import { en, th } from '../../strings/texts'
import { lowStockMessage, stockState, unitConversion, type Sku, type UnitResource } from './sku'

const units: UnitResource[] = [
  {
    code: 'G',
    name: 'g',
    conversions: [{ minVolume: 1000, rate: 0.001, targetUnit: { name: 'kg' } }],
  },
  {
    code: 'TRAY',
    name: 'tray',
    conversions: [
      { minVolume: 0, rate: 1000, targetUnit: { name: 'eggs' } },
      { minVolume: 5, rate: 1, targetUnit: { name: 'boxes' } },
    ],
  },
  { code: 'G', name: 'a second record of the code' },
]

it.each([
  ['from the smallest volume of a rule', 'G', 500, 3, '1.50 kg'],
  ['below every rule', 'G', 500, 1, '500.00 g'],
  ['of 0', 'G', 500, 0, '0.00 g'],
  ['with the last rule that applies', 'TRAY', 1, 6, '6.00 boxes'],
  ['with the first rule when only that applies', 'TRAY', 1, 4, '4000.00 eggs'],
  ['of one measuring unit each', 'G', undefined, 2, '2.00 g'],
  ['whose measure is sent as null', 'G', null, 2, '2.00 g'],
  ['in an unknown unit', 'BUNCH', 1, 2, '2.00'],
])('measures a quantity %s', (_, conversionUnit, conversionVolume, defaultCounting, text) => {
  expect(unitConversion({ conversionUnit, conversionVolume, defaultCounting }, units)).toBe(text)
})

it.each([
  ['is not tracked', undefined, 99, {}],
  ['is sent as null', null, 99, {}],
  ['is used up', 0, 0, { isOutOfStock: true }],
  ['is used up and sent as text', '0', 0, { isOutOfStock: true }],
  ['runs low', 9, 8, { isLow: true }],
  ['runs low and is all in the cart', 3, 3, { isLow: true, isAtLimit: true }],
  ['is plenty', 10, 9, {}],
])('stock that %s', (_, remainingAmount, quantity, expected) => {
  const none = { isOutOfStock: false, isLow: false, isAtLimit: false }
  expect(stockState({ remainingAmount } as Sku, quantity)).toEqual({ ...none, ...expected })
})

it.each([
  ['more than is left when the quota status is "NONE"', 'NONE', false],
  ['only what is left when the quota status is null', null, true],
])('lets a customer order %s', (_, quotaLimitStatus, isAtLimit) => {
  const state = stockState({ remainingAmount: 5, quotaLimitStatus }, 7)
  expect(state).toEqual({ isOutOfStock: false, isLow: isAtLimit, isAtLimit })
})

it('tells how much is left, even if the unit has no name', () => {
  const sku: Sku = { remainingAmount: 4, sellingUnit: 'TRAY' }
  expect(lowStockMessage(sku, units, en)).toBe('Only 4 tray left')
  expect(lowStockMessage(sku, [], en)).toBe('Only 4 left')
  expect(lowStockMessage(sku, [], th)).not.toMatch(/undefined|\$/)
  expect(lowStockMessage({ ...sku, remainingAmount: 40 }, units, en)).toBe('')
})
