import type { ORDER_STATUES } from '../../src/core/config'
import { signedIn, type BackEndApp } from '../app'
import { sellingPriceFor } from '../catalogue'
import type { Texts } from '../seed/categories'
import type { Customer } from '../seed/customers'
import type { Product } from '../seed/products'
import { containers, type Container } from '../seed/units'
import type { World } from '../world'

/** The instants at which a delivery begins and ends, as ISO texts. */
export interface DeliveryWindow {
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
  /** Under this number the base API knows the order. */
  legacyPOID: number
  /** Orders from before there were customer orders have none. */
  customerOrder?: { documentNo: string; url: string }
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
  buyerRemark: string
  boxType: string
}

export const orderLine = (product: Product, quantity: number, customer?: Customer): OrderLine => {
  const { price, originalPrice } = sellingPriceFor(product, customer)
  return {
    guid: product.guid,
    sellerSkuID: product.sellerSkuID,
    nameLanguage: product.name,
    sellingSizeLanguage: product.sellingSize,
    sellingUnitNameLanguage: containers[product.sellingUnit.toLowerCase() as Container],
    quantity,
    price,
    originalPrice,
  }
}

/** What an order has once it is stored. */
type Numbered = 'guid' | 'legacyPOID' | 'customerOrder'

/** Stores an order under the next number. */
export function addOrder({ orders }: Pick<World, 'orders'>, order: Omit<Order, Numbered>): Order {
  const legacyPOID = 70_001 + orders.length
  const guid = `order-${legacyPOID}`
  const stored = {
    guid,
    legacyPOID,
    customerOrder: {
      documentNo: `CO${order.createdAt.slice(2, 7).replace('-', '')}-${legacyPOID}`,
      url: `/documents/customer-orders/${guid}`,
    },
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

export function orderRoutes(app: BackEndApp, world: World) {
  app.get('/api/order/orders', (c) => {
    const orders = ordersOf(world, signedIn(c))
    if (c.req.query('sort') === 'createdAt:asc') orders.reverse()
    const limit = Math.max(1, Number(c.req.query('limit')) || 20)
    const currentPage = Math.max(1, Number(c.req.query('page')) || 1)
    const { origin } = new URL(c.req.url)
    const records = orders
      .slice((currentPage - 1) * limit, currentPage * limit)
      .map(({ customerOrder, ...order }) => ({
        ...order,
        customerOrder: customerOrder && {
          ...customerOrder,
          url: new URL(customerOrder.url, origin).href,
        },
      }))
    return c.json({ records, currentPage, totalPage: Math.ceil(orders.length / limit) })
  })
}
