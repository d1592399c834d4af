import { randomBytes } from 'node:crypto'

import type { ORDER_STATUES } from '../src/features/payments/orders/orderStatuses'
import type { Texts } from './app'
import { sellingPriceFor } from './catalogue'
import type { Customer } from './seed/customers'
import type { Product } from './seed/products'
import { containers, type Container } from './seed/units'
import type { World } from './world'

/** The instants at which a delivery begins and ends, as ISO texts. */
interface DeliveryWindow {
  start: string
  end: string
}

export interface OrderLine {
  guid: string
  sellerSkuID: string
  nameLanguage: Texts
  sellingSizeLanguage: Texts
  sellingUnitNameLanguage: Texts
  quantity: number
  /** Of one unit, with VAT. */
  price: number
  priceExVAT: number
  originalPrice: number
}

/** Amounts in baht. */
export interface OrderSummary {
  grandTotal: number
  vatTotal: number
  shippingCost: number
  discount: number
  /** The code that was used, or an empty text. */
  promoCode: string
  serviceFee: { totalExVat: number }
}

/** An order as it is kept, and as its customer gets it. */
export interface Order {
  guid: string
  buyerId: number
  /** ACTIVE from the creation on; nobody has to pay for a cancelled one. */
  status: (typeof ORDER_STATUES)[keyof typeof ORDER_STATUES]
  paidType: 'PRE_PAID' | 'POST_PAID'
  /** When it was paid; missing while it is not. */
  paidAt?: string
  /** The order's number in the base API. */
  legacyPOID: number
  /** Missing in orders that are older than this kind of document. */
  customerOrder?: { documentNo: string }
  /** A secret in the addresses of the order's documents, which open without signing in. */
  documentKey: string
  createdAt: string
  skus: OrderLine[]
  summary: OrderSummary
  promoCode: { code: string } | null
  buyer: { shippingAddress: string }
  deliveryTimeSlot: DeliveryWindow | null
  coldChainDeliveryTimeSlot: DeliveryWindow | null
  /** Empty until the order is on its way. */
  deliveryStatus: '' | 'DELIVERING' | 'DELIVERED'
  deliveredAt?: string
  /** How many of a product did not arrive, by its `guid`. */
  missing: Record<string, number>
  buyerRemark: string
  boxType: string
}

/** A stored address as one readable text: without the `::`, and with a space after each comma. */
export const addressText = (address = '') => address.replace('::', ' ').replace(/,(?=\S)/g, ', ')

export const orderLine = (product: Product, quantity: number, customer?: Customer): OrderLine => {
  const { price, priceExVAT, originalPrice } = sellingPriceFor(product, customer)
  return {
    guid: product.guid,
    sellerSkuID: product.sellerSkuID,
    nameLanguage: product.name,
    sellingSizeLanguage: product.sellingSize,
    sellingUnitNameLanguage: containers[product.sellingUnit.toLowerCase() as Container],
    quantity,
    price,
    priceExVAT,
    originalPrice,
  }
}

/** The fields that `addOrder` fills in. */
type Numbered = 'guid' | 'legacyPOID' | 'customerOrder' | 'documentKey' | 'missing'

/** Stores an order under the next number. */
export function addOrder({ orders }: Pick<World, 'orders'>, order: Omit<Order, Numbered>): Order {
  const legacyPOID = 70_001 + orders.length
  const stored = {
    guid: `order-${legacyPOID}`,
    legacyPOID,
    customerOrder: {
      documentNo: `CO${order.createdAt.slice(2, 7).replace('-', '')}-${legacyPOID}`,
    },
    documentKey: randomBytes(12).toString('hex'),
    missing: {},
    ...order,
  }
  orders.push(stored)
  return stored
}

/** The orders of a customer, newest first. */
export const ordersOf = ({ orders }: World, { record }: Customer): Order[] =>
  orders
    .filter(({ buyerId }) => buyerId === record.user_id)
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt))

/** What was ordered and did not arrive. */
export const missingLines = ({ skus, missing }: Order): OrderLine[] =>
  skus.flatMap((line) => (missing[line.guid] ? [{ ...line, quantity: missing[line.guid] }] : []))

export const isDelivered = ({ deliveryStatus }: Order) => deliveryStatus === 'DELIVERED'

/** A step of an order on its way to the customer. */
export type OrderStep = Partial<Pick<Order, 'status' | 'deliveryStatus' | 'missing'>>

export function moveOrder({ now }: World, order: Order, step: OrderStep): Order {
  Object.assign(order, step)
  order.deliveredAt = isDelivered(order)
    ? (order.deliveredAt ?? new Date(now()).toISOString())
    : undefined
  return order
}
