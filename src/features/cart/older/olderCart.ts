import { isSameId } from '../../../core/serverValues'
import type { LocalCartLine } from '../../../state/carts'
import type { ProductItem } from '../../../state/productItem'

// The older cart: its products come from the base API, and its lines are stored on this device. The
// server can hold lines of its own, but no screen asks for them yet.

/** Fields that a product has in some of the base API's replies. */
export interface OlderItem extends ProductItem {
  item_description?: string
  universal_unit_name?: string
  /** How many universal units, such as kg, one selling unit holds. */
  universal_unit_ratio?: number | string
  universal_default_unit_group?: string
  item_order_in_advance?: number
  item_wholesale_min_qty?: number
  owner_item_sup_id?: number
  is_chill?: boolean
  product_type?: string
  packsize?: string
  cover_image?: string
  item_original_price?: number
  price_ex_vat?: number
  total_price_ex_vat?: number
  price_inc_vat?: number
  vat?: number | string
  item_is_vat?: boolean | number
}

export interface OlderLine extends LocalCartLine {
  item: OlderItem
}

interface OlderServerLine {
  item_id: ProductItem['item_id']
  product_type?: string
  qty?: number
  is_sale?: boolean
}

/**
 * Copies the server's fields for the pack size, the picture and the prices to the field names that
 * the app uses.
 */
export function getClientCartItemsFromServerCartItems(lines?: readonly OlderLine[]) {
  return (lines ?? []).map(({ item, ...line }) => ({
    ...line,
    item: {
      ...item,
      pack_size: item.packsize ?? item.pack_size,
      item_cover_image: item.cover_image ?? item.item_cover_image,
      item_original_price: item.price_ex_vat ?? item.item_original_price,
      item_price: item.total_price_ex_vat ?? item.item_price,
      item_price_inc_vat: item.price_inc_vat ?? item.item_price_inc_vat,
      item_original_price_inc_vat: item.price_inc_vat ?? item.item_original_price_inc_vat,
      item_is_vat: Number(item.vat) > 0 || item.item_is_vat,
    },
  }))
}

export function getCalculateCartPayloadByClientCarts(lines: readonly OlderLine[]) {
  return lines.map(({ item, quantity }) => ({
    item_id: item.item_id,
    item_name: item.item_name,
    qty: quantity || 0,
    product_type: item.product_type || 'Normal',
  }))
}

/** A product without a type is a normal one. */
const isOfType = (productType: string | undefined, type: string) =>
  (productType || 'Normal').toUpperCase() === type.toUpperCase()

export function getItemsFromCarts<Line extends OlderLine>(
  lines: readonly Line[] = [],
  type = 'Normal',
) {
  return lines.filter(({ item }) => isOfType(item.product_type, type))
}

export function getItemsSelectedFromCarts(lines?: readonly OlderLine[], type?: string) {
  return getItemsFromCarts(lines, type).filter(({ quantity }) => quantity > 0)
}

export function getItemsFromServerCarts(lines: readonly OlderServerLine[] = [], type = 'Normal') {
  return lines.filter(({ product_type }) => isOfType(product_type, type))
}

export function getItemsSelectedFromServerCarts(lines?: readonly OlderServerLine[], type?: string) {
  return getItemsFromServerCarts(lines, type).filter(({ qty = 0 }) => qty > 0)
}

export function getNotSellItems(lines: readonly OlderServerLine[] = []) {
  return lines.filter(({ is_sale, qty = 0 }) => !is_sale || qty < 1)
}

export function getSellingItems(lines: readonly OlderServerLine[]) {
  return lines.filter(({ is_sale }) => is_sale)
}

type ItemId = ProductItem['item_id']

export function getSelectItemIndex(lines: readonly OlderLine[], itemId: ItemId) {
  return lines.findIndex(({ item }) => isSameId(item.item_id, itemId))
}

/** Removes the line from the given list itself, not from a copy. */
export function removeItemFromCartByItemId(lines: OlderLine[], itemId: ItemId) {
  const index = getSelectItemIndex(lines, itemId)
  if (index >= 0) lines.splice(index, 1)
  return lines
}

interface Selection {
  carts?: OlderLine[]
  itemId: ItemId
  /** The quantity of a line that is selected again. */
  nextQty?: number
}

/** Deselects a line by setting its quantity to 0, or selects it again. */
export function toggleSelectItemInCarts({ carts = [], itemId, nextQty = 1 }: Selection) {
  const selected = getSelectItemIndex(carts, itemId)
  if (selected < 0) return carts
  return carts.map((line, index) =>
    index === selected ? { ...line, quantity: line.quantity > 0 ? 0 : nextQty } : line,
  )
}

interface Identified {
  item_id?: ItemId
}

const isIn = (list: readonly Identified[], { item_id }: Identified) =>
  list.some((other) => isSameId(item_id, other.item_id))

/** The items that are only in the first list. */
export function getUniqueCartItems<Item extends Identified>(
  items?: readonly Item[],
  others: readonly Identified[] = [],
) {
  return Array.isArray(items) ? items.filter((item: Item) => !isIn(others, item)) : []
}

/** The items that are in both lists, taken from the first. */
export function getSameCartItems<Item extends Identified>(
  items: readonly Item[] = [],
  others: readonly Identified[] = [],
) {
  return items.filter((item) => isIn(others, item))
}

/**
 * Products on the device, updated with the server's fields. Products that the server does not list
 * are left out.
 */
export function transformServerCartsToClientCarts(
  lines: readonly OlderLine[],
  serverLines: readonly OlderServerLine[],
) {
  return lines.flatMap(({ item }) => {
    const serverLine = serverLines.find(({ item_id }) => isSameId(item_id, item.item_id))
    return serverLine ? [{ item: { ...item, ...serverLine } }] : []
  })
}
