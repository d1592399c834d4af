import { isSameId } from '../../core/serverValues'
import type { CartPromotionSummary } from '../product/promotions'
import type { Sku } from '../product/sku'

/** A request without a reply after this time counts as failed. */
export const ANSWER_WAIT_MS = 15_000

/** A product in the cart. */
export interface CartSku extends Sku {
  guid: string
  /** Units in the cart, never 0. */
  quantity: number
}

/** Amounts in baht. */
export interface CartTotals {
  promotionDiscount: number
  discount: number
  itemTotal: number
  shippingCost: number
  total: number
  totalVat: number
  vatTotal: number
  additionalFee: number
  /** A text about the delivery fee, shown to the customer. */
  shippingCostNote?: string
}

/** The customer's cart. */
export interface ShoppingCart {
  /** The lines that the customer sees and edits. */
  skus: CartSku[]
  /** The lines in the server's last reply to changes. */
  temporarySkus: CartSku[]
  /** An amount that is missing is unknown. */
  summary: Partial<CartTotals>
  promotion: CartPromotionSummary
  langId: string
  /** When the server's last reply came, as ISO text. */
  updated: string
}

export interface CartSkuChange {
  /** Adds units to a line, removes units, or sets the quantity. */
  action: 'ADD' | 'REMOVE' | 'REPLACE'
  guid: string
  quantity: number
}

/** Changes that the server has not been sent yet: one for each product. */
export type CartChanges = ReadonlyMap<string, CartSkuChange>

export function emptyCart(): ShoppingCart {
  return {
    langId: 'th',
    skus: [],
    temporarySkus: [],
    summary: {
      promotionDiscount: 0,
      discount: 0,
      itemTotal: 0,
      shippingCost: 0,
      total: 0,
      totalVat: 0,
      vatTotal: 0,
      additionalFee: 0,
    },
    promotion: { freeSkus: [] },
    updated: new Date().toISOString(),
  }
}

/** How many units of a product the lines hold. */
export function quantityIn(lines: readonly CartSku[], guid: string | undefined) {
  return lines.find((line) => isSameId(line.guid, guid))?.quantity ?? 0
}

type CartLine = Pick<CartSku, 'guid' | 'quantity'>

/** True when both hold the same products in the same quantities, in whatever order. */
export function hasSameLines(lines: readonly CartLine[], others: readonly CartLine[]) {
  const quantities = new Map(others.map(({ guid, quantity }) => [String(guid), quantity]))
  return (
    lines.length === others.length &&
    lines.every(({ guid, quantity }) => quantities.get(String(guid)) === quantity)
  )
}

/** True when products in both lists have the same price. Missing prices are ignored. */
export function hasSamePrices(lines: readonly CartSku[], others: readonly CartSku[]) {
  const prices = new Map(
    others.map(({ guid, sellingPrice }) => [String(guid), sellingPrice?.price]),
  )
  return lines.every(({ guid, sellingPrice }) => {
    const price = sellingPrice?.price
    const other = prices.get(String(guid))
    return !price || !other || Number(price) === Number(other)
  })
}

/** The quantity after a change. */
export function changedQuantity(
  quantity: number,
  { action, quantity: units }: Pick<CartSkuChange, 'action' | 'quantity'>,
) {
  if (action === 'REPLACE') return units
  return Math.max(0, action === 'ADD' ? quantity + units : quantity - units)
}

/** The lines with a product at its new quantity; 0 takes it out. Other lines stay as they are. */
export function withLine(lines: CartSku[], changed: CartSku): CartSku[] {
  const isChanged = (line: CartSku) => isSameId(line.guid, changed.guid)
  const { quantity } = changed
  if (!lines.some(isChanged)) return quantity > 0 ? [...lines, changed] : lines
  if (quantity === 0) return lines.filter((line) => !isChanged(line))
  return quantity > 0
    ? lines.map((line) => (isChanged(line) ? { ...line, quantity } : line))
    : lines
}

/**
 * Merges a change into the waiting one for the same product. When units added and removed cancel
 * out, nothing is left to send.
 */
export function withChange(changes: CartChanges, change: CartSkuChange): CartChanges {
  const guid = String(change.guid)
  const folded = foldedChange(changes.get(guid), change)
  const next = new Map(changes)
  if (folded) next.set(guid, folded)
  else next.delete(guid)
  return next
}

function foldedChange(waiting: CartSkuChange | undefined, change: CartSkuChange) {
  if (!waiting || change.action === 'REPLACE') return change
  if (waiting.action === 'REPLACE') {
    return { ...waiting, quantity: changedQuantity(waiting.quantity, change) }
  }
  const steps = signedUnits(waiting) + signedUnits(change)
  if (steps === 0) return undefined
  const action: CartSkuChange['action'] = steps > 0 ? 'ADD' : 'REMOVE'
  return { ...change, action, quantity: Math.abs(steps) }
}

const signedUnits = ({ action, quantity }: CartSkuChange) =>
  action === 'REMOVE' ? -quantity : quantity

/**
 * The server's lines with the waiting changes applied. A product that is not in the server's cart
 * yet is taken from the lines that the customer sees.
 */
export function withChanges(lines: CartSku[], changes: CartChanges, shown: CartSku[]): CartSku[] {
  return [...changes.values()].reduce((result, change) => {
    const record = [...result, ...shown].find(({ guid }) => isSameId(guid, change.guid))
    const quantity = changedQuantity(quantityIn(result, change.guid), change)
    return record ? withLine(result, { ...record, quantity }) : result
  }, lines)
}
