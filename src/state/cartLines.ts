import { pushArray, sortBy } from '../core/lists'
import { isSameId } from '../core/serverValues'
import { compareThai } from '../core/thaiSort'
import type { LocalCartLine } from './carts'
import type { ProductCategory } from './masters'
import type { ProductItem } from './productItem'

type Items = readonly ProductItem[] | null
type Lines = readonly LocalCartLine[] | null

/** The cart lines of one category, in the order of their names. */
export interface CategorySection {
  /** Empty for products without a category. */
  product_category_id: string
  seqno: number
  product_category_name?: string
  data: LocalCartLine[]
}

// `_findItem` and `hasCartItem` also compare the type of an item id: 3 is not "3".

export function _findItem(itemId: ProductItem['item_id'], items?: Items) {
  return items?.find((item) => item.item_id === itemId) ?? null
}

export function hasCartItem(lines?: Lines, item?: ProductItem | null) {
  const line = item && lines?.find((each) => each.item.item_id === item.item_id)
  return line
    ? { is_added: true, quantity: line.quantity, item_id: line.item.item_id }
    : { is_added: false, quantity: 0, item_id: 0 }
}

/** Always empty: product tiles never show the quantities of the older cart. */
export function mapCartItem(_line?: { item?: ProductItem; carts?: Lines }) {
  return { is_added: false, quantity: 0, item_id: 0 }
}

export function getCartItemIds(lines: readonly LocalCartLine[]) {
  return lines.map(({ item }) => ({ item_id: item.item_id }))
}

/** A line of quantity 0 for each item that is not in the cart. */
export function convertItemToExitsCarts(lines?: Lines, items?: Items): LocalCartLine[] {
  return (items ?? [])
    .filter((item) => !hasCartItem(lines, item).is_added)
    .map((item) => ({ item, quantity: 0 }))
}

/**
 * Leaves out products that are sold to chosen customers only, unless this customer is one of them.
 */
export function filterPrivate(items?: Items) {
  return (items ?? []).filter(
    (item) => Number(item.res_is_private_only) !== 1 || Number(item.is_private_only) === 1,
  )
}

/** Both lists in one, each item once. */
export function mergeLastOrderWithHistory(items?: Items, history?: Items) {
  const seen = new Set<ProductItem['item_id']>()
  return pushArray(items, history).filter(
    ({ item_id }) => !seen.has(item_id) && Boolean(seen.add(item_id)),
  )
}

export function hasHistoryItem(history: Items | undefined, item: ProductItem) {
  return !!history?.some(({ item_id }) => isSameId(item_id, item.item_id))
}

/** Adds the item to `history` itself, not to a copy. */
export function updateHistoryUtil(history: ProductItem[] | null | undefined, item: ProductItem) {
  if (!history) return [item]
  history.push(item)
  return history
}

/** The place of a category in the list of categories; 0 when it has none. */
export function mapSeqNo(categoryId: unknown, categories?: readonly ProductCategory[] | null) {
  const category = categories?.find((each) => isSameId(each.product_category_id, categoryId))
  return category?.seqno ?? 0
}

function groupByCategory(lines: readonly LocalCartLine[]) {
  const groups = new Map<string, LocalCartLine[]>()
  for (const line of lines) {
    const id = String(line.item.product_category_id ?? '')
    groups.set(id, [...(groups.get(id) ?? []), line])
  }
  const order = ([id]: [string, unknown]) => (id === '' ? Infinity : Number(id))
  return [...groups].sort((a, b) => (order(a) === order(b) ? 0 : order(a) - order(b)))
}

/**
 * The cart, followed by products that the customer could order again (with quantity 0), grouped by
 * category.
 */
export function groupByCateCarts(
  carts?: Lines,
  favourites?: Items,
  history?: Items,
  categories?: readonly ProductCategory[] | null,
) {
  const candidates = mergeLastOrderWithHistory(filterPrivate(favourites), history)
  const orderList = [...(carts ?? []), ...convertItemToExitsCarts(carts, candidates)]
  const sections = groupByCategory(orderList).map(
    ([product_category_id, lines]): CategorySection => ({
      product_category_id,
      seqno: mapSeqNo(product_category_id, categories),
      product_category_name: lines.find(({ item }) => item.product_category_name)?.item
        .product_category_name,
      data: [...lines].sort((a, b) =>
        compareThai(a.item.item_name_key ?? '', b.item.item_name_key ?? ''),
      ),
    }),
  )
  const sorted = sortBy(sections, 'seqno')
  return {
    orderList,
    categoryList: sorted.map(({ data, ...category }) => category),
    sectionList: categories?.length ? sorted : sections,
  }
}

export function groupByCateCartFavs(...lists: Parameters<typeof groupByCateCarts>) {
  return groupByCateCarts(...lists).sectionList
}

/** A copy of the lines with the item's new quantity; 0 removes it. Nothing is added. */
export function updateCartUtil(lines: readonly LocalCartLine[], change: LocalCartLine) {
  const isChanged = (line: LocalCartLine) => isSameId(line.item.item_id, change.item.item_id)
  if (change.quantity === 0) return lines.filter((line) => !isChanged(line))
  return lines.map((line) => ({
    ...line,
    quantity: isChanged(line) ? change.quantity : line.quantity,
  }))
}

export const getPrice = (item: ProductItem) => item.item_price
export const getPriceSave = getPrice
export const getPriceIncSave = (item: ProductItem) => item.item_price_inc_vat
/** The selling price with VAT. */
export const displayItemPrice = getPriceIncSave
export const displayBasketPrice = getPriceIncSave
/** The price before the discount, with VAT. */
export const displayPrice = (item: ProductItem) => item.item_original_price_inc_vat
