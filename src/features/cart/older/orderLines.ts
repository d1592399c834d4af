import { ErrorType, reportCrash } from '../../../engagement/crashReporting'
import type { OlderItem, OlderLine } from './olderCart'
import type { PriceCheck, PromoItem } from './orderSummary'

const orderedItem = ({ item, quantity }: OlderLine) => ({
  item_id: item.item_id,
  item_qty: quantity,
  item_price: item.item_price,
  item_order_in_advance: item.item_order_in_advance,
  item_wholesale_min_qty: item.item_wholesale_min_qty,
  is_promo: false,
  is_vat: item.item_is_vat,
  po_item_price_id: 0,
})

/**
 * The lines in the form that an order sends. A line without a quantity is left out and reported as
 * a crash.
 */
export function createBarketNonVatePoes(
  lines: readonly OlderLine[],
  _isGrand?: boolean,
  _promo?: PromoItem | null,
) {
  return lines.flatMap((line) => {
    const { item, quantity } = line
    if (!(Number(quantity) > 0)) {
      reportCrash(`${item.item_id} quantity : ${quantity}`, ErrorType.HANDLED)
      return []
    }
    return {
      ...orderedItem(line),
      price_inc_vat: item.item_price_inc_vat,
      item_name: item.item_name,
      owner_item_sup_id: item.owner_item_sup_id,
      is_chill: item.is_chill,
      product_category_name: item.product_category_name,
      product_category_id: item.product_category_id,
    }
  })
}

/** All lines in the form that an order sends, with the promo as an extra line. */
export function createBarketPoes(
  lines: readonly OlderLine[],
  _isGrand?: boolean,
  promo?: PromoItem | null,
) {
  const { data } = promo ?? {}
  const promoLine = data && {
    item_id: data.item_id,
    item_qty: 1,
    item_price: data.item_price,
    item_order_in_advance: data.item_order_in_advance,
    item_wholesale_min_qty: data.item_wholesale_min_qty,
    is_promo: true,
    is_vat: false,
    po_item_price_id: 0,
  }
  return [...lines.map(orderedItem), ...(promoLine ? [promoLine] : [])]
}

const texts = [
  'item_name',
  'item_description',
  'unit_name',
  'pack_size',
  'product_category_name',
  'universal_unit_name',
] as const

/** The lines with names and units from a price check, which are in the customer's language. */
export function updateRecheckPriceLanguageItemCarts<Line extends OlderLine>(
  reply: PriceCheck | null | undefined,
  lines: readonly Line[],
): readonly Line[] {
  const items = reply?.data?.items
  if (!items?.length) return lines
  return lines.map((line) => {
    const current = items.find(({ item_id }) => item_id === line.item.item_id)
    const changed: Partial<OlderItem> = {}
    for (const field of texts) if (current?.[field]) changed[field] = current[field]
    return { ...line, item: { ...line.item, ...changed } }
  })
}
