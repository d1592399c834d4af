import { withDescendants, type Category } from './categories'
import type { Product } from './products'

/** Nobody sells this product any more, but it stays on the lists of those who bought it. */
const GONE = '100000'

/**
 * What customers bought in orders that are no longer kept: sellers' ids of products, by the
 * customer's id. The restaurant bought about half of the range, the household two products.
 */
export function boughtEarlier(categories: Category[], range: Product[]): Map<number, string[]> {
  const vegetables = withDescendants(categories[0])
  const forRestaurant = range.filter(
    ({ category, labels }, place) =>
      vegetables.includes(category) || labels.includes('ALCOHOL') || place % 3 === 0,
  )
  const forHousehold = range.filter(({ guid }) =>
    ['yellowfin-tuna-pack-300-g', 'hokkaido-scallops-pack-500-g'].includes(guid),
  )
  const idsOf = (products: Product[]) => [...products.map(({ sellerSkuID }) => sellerSkuID), GONE]
  return new Map([
    [101, idsOf(forRestaurant)],
    [102, idsOf(forHousehold)],
  ])
}
