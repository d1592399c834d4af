import { DELIVERY_FEE, FREE_DELIVERY_FROM, VAT_RATE } from '../cart'
import { roundToSatang } from '../catalogue'
import { addOrder, addressText, orderLine, type Order, type OrderLine } from '../orders'
import { DAY_MS, HOUR_MS } from '../time'
import type { Customer } from './customers'
import type { Product } from './products'
import type { PromoCode } from './promoCodes'

/** What was unusual about a past order. Without a story, it arrived complete and at full price. */
type Story = 'cancelled' | 'short' | 'on its way' | 'before customer orders' | 'with a code'

/** What each customer has ordered: days ago, and the places of the products in the range. */
const history: [userId: number, daysAgo: number, places: number[], story?: Story][] = [
  [101, 44, [3, 20, 61], 'before customer orders'],
  [101, 38, [10, 33, 70, 95, 120]],
  [101, 33, [3, 20, 61, 62]],
  [101, 29, [5, 48], 'cancelled'],
  [101, 25, [3, 21, 64, 101, 130, 141]],
  [101, 21, [8, 35, 72]],
  [101, 18, [3, 20, 61, 96], 'with a code'],
  [101, 14, [12, 40, 75, 110]],
  [101, 11, [3, 22, 66, 102], 'short'],
  [101, 8, [6, 31, 90], 'cancelled'],
  [101, 5, [3, 20, 61, 97, 125]],
  [101, 1, [9, 36, 73, 105], 'on its way'],
  [102, 24, [4, 28, 55], 'cancelled'],
  [102, 12, [2, 30, 57, 88], 'short'],
  [102, 3, [7, 26], 'with a code'],
  [103, 16, [3, 20, 61, 62, 95], 'with a code'],
  [103, 13, [5, 21, 64, 101]],
  [103, 9, [12, 40, 75, 110]],
  [103, 6, [10, 33, 70]],
  [103, 3, [3, 22, 66, 102]],
]

function summaryOf(skus: OrderLine[], promoCode?: PromoCode): Order['summary'] {
  const sumOf = (amount: 'price' | 'priceExVAT') =>
    skus.reduce((sum, line) => sum + line[amount] * line.quantity, 0)
  const goods = sumOf('priceExVAT')
  const discount = promoCode?.volume ?? 0
  const shippingCost = goods < FREE_DELIVERY_FROM ? DELIVERY_FEE : 0
  const vat = (sumOf('price') - goods) * (1 - discount / goods) + shippingCost * VAT_RATE
  return {
    grandTotal: roundToSatang(goods - discount + shippingCost + vat),
    vatTotal: roundToSatang(vat),
    shippingCost,
    discount,
    promoCode: promoCode?.code ?? '',
    serviceFee: { totalExVat: 0 },
  }
}

/** Past orders of the customers, relative to the day on which the back end starts. */
export function pastOrders(
  customers: Customer[],
  products: Product[],
  promoCodes: PromoCode[],
  now: number,
): Order[] {
  const orders: Order[] = []
  const paydayCode = promoCodes.find(({ guid }) => guid === 'promo-code-payday')
  const midnight = Math.floor(now / DAY_MS) * DAY_MS

  const oldestFirst = [...history].sort(([, a], [, b]) => b - a)

  for (const [userId, daysAgo, places, story] of oldestFirst) {
    const customer = customers.find(({ record }) => record.user_id === userId)
    if (!customer) continue
    const at = (days: number, hour: number) =>
      new Date(midnight - (daysAgo - days) * DAY_MS + hour * HOUR_MS).toISOString()
    const skus = places.map((place, index) =>
      orderLine(products[place], 1 + ((place + index) % 4), customer),
    )
    const isCancelled = story === 'cancelled'
    const isDelivered = !isCancelled && story !== 'on its way'
    const isPrePaid = !customer.record.credit_term
    const promoCode = story === 'with a code' ? paydayCode : undefined

    const order = addOrder(
      { orders },
      {
        buyerId: userId,
        status: isCancelled ? 'CANCELLED' : 'ACTIVE',
        paidType: isPrePaid ? 'PRE_PAID' : 'POST_PAID',
        paidAt: isCancelled || !isPrePaid ? undefined : at(0, 14),
        createdAt: at(0, 13.5),
        skus,
        summary: summaryOf(skus, promoCode),
        promoCode: promoCode ? { code: promoCode.code } : null,
        buyer: { shippingAddress: addressText(customer.addresses[0].shipping_address) },
        deliveryTimeSlot: { start: at(1, 2), end: at(1, 5) },
        coldChainDeliveryTimeSlot: null,
        deliveryStatus: isDelivered ? 'DELIVERED' : story === 'on its way' ? 'DELIVERING' : '',
        deliveredAt: isDelivered ? at(1, 3) : undefined,
        buyerRemark: story === 'short' ? customer.addresses[0].delivery_remark : '',
        boxType: 'REUSABLE',
      },
    )
    if (story === 'short') order.missing = { [skus[0].guid]: 1 }
    if (story === 'before customer orders') order.customerOrder = undefined
  }
  return orders
}
