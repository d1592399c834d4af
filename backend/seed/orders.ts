import { roundToSatang } from '../catalogue'
import { addOrder, orderLine, type Order } from '../services/orders'
import type { Customer } from './customers'
import type { Product } from './products'

const HOUR_MS = 3_600_000
const DAY_MS = 24 * HOUR_MS
const DELIVERY_FEE = 64.2
const DELIVERY_FEE_VAT = 4.2

/** What each customer has ordered: days ago, and the places of the products in the range. */
const history: [userId: number, daysAgo: number, places: number[]][] = [
  [101, 44, [3, 20, 61]],
  [101, 38, [10, 33, 70, 95, 120]],
  [101, 33, [3, 20, 61, 62]],
  [101, 29, [5, 48]],
  [101, 25, [3, 21, 64, 101, 130, 141]],
  [101, 21, [8, 35, 72]],
  [101, 18, [3, 20, 61, 96]],
  [101, 14, [12, 40, 75, 110]],
  [101, 11, [3, 22, 66, 102]],
  [101, 8, [6, 31, 90]],
  [101, 5, [3, 20, 61, 97, 125]],
  [101, 1, [9, 36, 73, 105]],
  [102, 24, [4, 28, 55]],
  [102, 12, [2, 30, 57, 88]],
  [102, 3, [7, 26]],
  [103, 16, [3, 20, 61, 62, 95]],
  [103, 6, [10, 33, 70]],
]

/** Past orders of the customers, relative to the day on which the back end starts. */
export function pastOrders(customers: Customer[], products: Product[], now: number): Order[] {
  const orders: Order[] = []
  const midnight = Math.floor(now / DAY_MS) * DAY_MS

  const oldestFirst = [...history].sort(([, a], [, b]) => b - a)

  for (const [userId, daysAgo, places] of oldestFirst) {
    const customer = customers.find(({ record }) => record.user_id === userId)
    if (!customer) continue
    const at = (days: number, hour: number) =>
      new Date(midnight - (daysAgo - days) * DAY_MS + hour * HOUR_MS).toISOString()
    const skus = places.map((place, index) =>
      orderLine(products[place], 1 + ((place + index) % 4), customer),
    )
    const goods = skus.reduce((total, { price, quantity }) => total + price * quantity, 0)
    // The kitchen closed on one day, and the last order is still on its way.
    const isCancelled = daysAgo === 29
    const isDelivered = !isCancelled && daysAgo > 1
    const isPrePaid = !customer.record.credit_term

    addOrder(
      { orders },
      {
        buyerId: userId,
        status: isCancelled ? 'CANCELLED' : 'ACTIVE',
        paidType: isPrePaid ? 'PRE_PAID' : 'POST_PAID',
        paidAt: isCancelled || !isPrePaid ? undefined : at(0, 14),
        createdAt: at(0, 13.5),
        skus,
        summary: {
          grandTotal: roundToSatang(goods + DELIVERY_FEE),
          vatTotal: DELIVERY_FEE_VAT,
          shippingCost: DELIVERY_FEE - DELIVERY_FEE_VAT,
          discount: 0,
          promoCode: '',
          serviceFee: { totalExVat: 0 },
        },
        promoCode: null,
        buyer: { shippingAddress: customer.addresses[0].shipping_address.replace('::', ' ') },
        deliveryTimeSlot: { start: at(1, 2), end: at(1, 5) },
        coldChainDeliveryTimeSlot: null,
        deliveryStatus: isDelivered ? 'DELIVERED' : '',
        deliveredAt: isDelivered ? at(1, 3) : undefined,
        buyerRemark: '',
        boxType: 'REUSABLE',
      },
    )
  }
  return orders
}
