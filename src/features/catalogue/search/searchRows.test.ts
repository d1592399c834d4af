import { listRows } from '../../../components/Shared/lists/listRows'
import type { Sku } from '../../product/sku'
import { searchRows, substitutePairs, type SearchRow } from './searchRows'

const pork: Sku = { guid: 'pork', remainingAmount: 5 }
const ribs: Sku = { guid: 'ribs', remainingAmount: 0 }
const chicken: Sku = { guid: 'chicken', isSubstituteSku: true }

const shown = (skus: Sku[], ...sold: string[]) =>
  searchRows([], skus, new Set(sold)).map((row) => (row.kind === 'bar' ? 'bar' : row.sku.guid))

it.each([
  ['hides', 'while its main product is available', [pork, chicken], [], ['bar', 'pork']],
  [
    'shows',
    'once all stock of its main product is in the cart',
    [pork, chicken],
    ['pork-chicken'],
    ['bar', 'pork', 'chicken'],
  ],
  ['hides', 'if its main product is sold out', [ribs, chicken], ['ribs-chicken'], ['bar', 'ribs']],
  ['shows', 'without a main product before it', [chicken, pork], [], ['bar', 'chicken', 'pork']],
])('%s a substitute %s', (_, __, skus, sold, rows) => {
  expect(shown(skus, ...sold)).toEqual(rows)
})

it('gives as `previous` the product shown before, not a hidden one', () => {
  const kale: Sku = { guid: 'kale' }
  const rows = searchRows([kale], [pork, chicken, kale], new Set())
  expect(rows.map((row) => row.kind === 'product' && row.previous?.guid)).toEqual([
    false,
    undefined,
    false,
    undefined,
    'pork',
  ])
  expect(substitutePairs([pork, chicken, kale])).toEqual([{ key: 'pork-chicken', mainSku: pork }])
})

it('keeps the row objects when more products arrive', () => {
  const rowsOf = (skus: Sku[], ...known: ReturnType<typeof listRows<SearchRow>>) =>
    listRows(
      searchRows([], skus, new Set()),
      2,
      ({ kind }) => (kind === 'bar' ? 1 : undefined),
      known,
    )
  const kale: Sku = { guid: 'kale' }
  const [bar, full, half] = rowsOf([pork, ribs, kale])
  const grown = rowsOf([pork, ribs, kale, { guid: 'morning glory' }], bar, full, half)
  expect(grown[0]).toBe(bar)
  expect(grown[1]).toBe(full)
  expect(grown[2].items).toHaveLength(2)
})
