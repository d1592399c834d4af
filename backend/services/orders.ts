import { getFormatDate } from '../../src/core/dates'
import { signedIn, type BackEndApp, type Language } from '../app'
import { baseOperations, forCustomers, refusal, success } from '../baseApi'
import { roundToSatang } from '../catalogue'
import { isDelivered, missingLines, ordersOf, type Order } from '../orders'
import type { Customer } from '../seed/customers'
import type { World } from '../world'
import { documentAddress, documentRoutes, documentsOf } from './orderDocuments'

export function orderRoutes(app: BackEndApp, world: World) {
  app.get('/api/order/orders', (c) => {
    const orders = ordersOf(world, signedIn(c))
    if (c.req.query('sort') === 'createdAt:asc') orders.reverse()
    const limit = Math.max(1, Number(c.req.query('limit')) || 20)
    const currentPage = Math.max(1, Number(c.req.query('page')) || 1)
    const records = orders
      .slice((currentPage - 1) * limit, currentPage * limit)
      .map(({ documentKey, missing: _missing, customerOrder, ...order }) => ({
        ...order,
        customerOrder: customerOrder && {
          ...customerOrder,
          url: documentAddress(c, documentKey, 'customerOrder'),
        },
      }))
    return c.json({ records, currentPage, totalPage: Math.ceil(orders.length / limit) })
  })

  deliveryRoutes(app, world)
  documentRoutes(app, world)
}

const unknownOrder = { th: 'ไม่พบคำสั่งซื้อ', en: 'There is no such order' }

/** What the base API tells about an order, which it finds by `legacyPOID`. */
function deliveryRoutes(app: BackEndApp, world: World) {
  const orderById = (customer: Customer, id: unknown) =>
    ordersOf(world, customer).find(({ legacyPOID }) => String(legacyPOID) === String(id))

  const missingItems = (order: Order, language: Language) =>
    missingLines(order).map((line) => ({
      item_name: line.nameLanguage[language],
      cn: line.quantity,
      unit_name: line.sellingUnitNameLanguage[language],
      pack_size: line.sellingSizeLanguage[language],
      price_qty: roundToSatang(line.price * line.quantity),
    }))

  baseOperations(app, {
    'GET Pos/GetPoDetail/:id': forCustomers(({ c, customer, id, language }) => {
      const order = orderById(customer, id)
      return order
        ? success({ items: { po_id: order.legacyPOID, files: documentsOf(c, order) } })
        : refusal(unknownOrder[language])
    }),
    'GET Orders/GetIncompleteByPo': forCustomers(({ customer, values, language }) => {
      const order = orderById(customer, values.po_id)
      if (!order) return refusal(unknownOrder[language])
      const incompleteitem = missingItems(order, language)
      const is_show_refund = incompleteitem.length > 0 && Boolean(order.paidAt)
      return success({ is_show_refund, incompleteitem })
    }),
    'GET Orders/GetListIncomplete': forCustomers(({ customer, language }) =>
      success({
        items: ordersOf(world, customer).flatMap((order) => missingItems(order, language)),
      }),
    ),
    /** Only the latest delivery counts: missing products of older ones are no news. */
    'GET Orders/CheckIncomplete': forCustomers(({ customer }) => {
      const order = ordersOf(world, customer).find(isDelivered)
      return success({
        total: order ? missingLines(order).length : 0,
        received_date: order && getFormatDate(order.deliveredAt, 'en', 'DD/MM/YYYY'),
      })
    }),
  })
}
