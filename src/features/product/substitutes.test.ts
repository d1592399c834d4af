import type { Sku, SubstituteEntry } from './sku'
import { isSubstitutionShown, mergeSubstitutesWithSkus, transformSubstitution } from './substitutes'

it('gives each product the substitutes with its own id', () => {
  const skus: Sku[] = [{ sellerSkuID: 10 }, { sellerSkuID: '10' }, { sellerSkuID: 12 }]
  const entry = (sellerSkuID: number, guid: string): SubstituteEntry => ({
    sellerSkuID,
    sku: { guid },
  })
  const [a, b, c] = [entry(10, 'a'), entry(10, 'b'), entry(11, 'c')]

  const merged = mergeSubstitutesWithSkus(skus, [[a], [b, c]])
  expect(merged.map(({ substitution }) => substitution)).toEqual([[a, b], [], []])
  expect(mergeSubstitutesWithSkus(skus, [])).toBe(skus)
  expect(mergeSubstitutesWithSkus(undefined, [[a]])).toEqual([])
})

it('copies the translated texts of a substitute, and drops substitutes that are out of stock', () => {
  const reply = {
    groupSubstituteSkus: [
      [
        { sku: { name: 'Own', languages: [{ name: null, sellingSize: 'Pack 1 kg' }] } },
        { sku: { name: 'Gone', remainingAmount: '0' } as unknown as Sku },
        {},
      ],
    ],
  }
  const names = (ignoreOutOfStock: boolean) =>
    transformSubstitution(reply, ignoreOutOfStock).groupSubstituteSkus[0].map(({ sku }) => sku.name)
  expect(names(true)).toEqual(['Own'])
  expect(names(false)).toEqual(['Own', 'Gone'])
  expect(transformSubstitution(reply, true).groupSubstituteSkus[0][0].sku.sellingSize).toBe(
    'Pack 1 kg',
  )
  expect(transformSubstitution(null, true).groupSubstituteSkus).toEqual([])
})

it.each([
  [5, 5, true],
  [5, 4, false],
  [5, undefined, false],
  [undefined, 5, false],
  [0, 5, false],
])(
  'with %s left and %s in the cart, substitutes are shown: %s',
  (remainingAmount, quantity, isShown) => {
    const lines = quantity ? [{ guid: 'pork', quantity }] : []
    expect(isSubstitutionShown({ guid: 'pork', remainingAmount }, lines)).toBe(isShown)
  },
)
