import type { BackEndApp } from '../app'
import { baseOperations, forCustomers, pageOf, refusal, success } from '../baseApi'
import { productBySellerId } from '../catalogue'
import { ordersOf } from '../orders'
import { itemById, itemCategories, rootOf } from '../productItems'
import type { Customer } from '../seed/customers'
import type { World } from '../world'

const gone = { th: 'สินค้าที่เลิกจำหน่าย', en: 'No longer sold' }
const unknownProduct = { th: 'ไม่พบสินค้าในรายการ', en: 'This product is not on the list' }

/** The products that a customer has ordered before, but for those taken off the list since. */
export function boughtBeforeRoutes(app: BackEndApp, world: World) {
  /**
   * How often a product had been ordered when the customer took it off the list. The next order
   * makes the count differ, which brings the product back.
   */
  const removals = new Map<string, number>()
  const removalKey = ({ record }: Customer, id: string) => `${record.user_id}/${id}`

  function boughtBy(customer: Customer) {
    const earlier = world.boughtEarlier.get(customer.record.user_id) ?? []
    const times = new Map(earlier.map((id): [string, number] => [id, 1]))
    for (const { status, skus } of ordersOf(world, customer)) {
      if (status === 'CANCELLED') continue
      for (const { sellerSkuID } of skus) times.set(sellerSkuID, (times.get(sellerSkuID) ?? 0) + 1)
    }
    for (const [id, count] of times) {
      if (removals.get(removalKey(customer, id)) === count) times.delete(id)
    }
    return times
  }

  baseOperations(app, {
    'POST Orders/SearchFavItems': forCustomers((request) => {
      const { customer, values } = request
      const categories = itemCategories(world, request)
      const all = [...boughtBy(customer).keys()].map((item_id) => {
        const category = productBySellerId(world, item_id)?.category ?? world.categories[0]
        const { product_category_id, product_category_name } =
          categories[world.categories.indexOf(rootOf(category))]
        return {
          item_name: gone[request.language],
          ...itemById(item_id, world, request),
          item_id,
          product_category_id,
          product_category_name,
          product_subcategory_id: category.slug,
        }
      })
      const wanted = all.filter(
        ({ product_category_id }) =>
          !Number(values.category_id) || product_category_id === Number(values.category_id),
      )
      return success({
        ...pageOf(wanted, values),
        categories: categories.map(({ image_url, ...category }) => ({
          ...category,
          count: all.filter(
            ({ product_category_id }) => product_category_id === category.product_category_id,
          ).length,
        })),
      })
    }),

    'GET Orders/DeleteFavItem': forCustomers(({ customer, values, language }) => {
      const id = String(values.itemId)
      const times = boughtBy(customer).get(id)
      if (!times) return refusal(unknownProduct[language])
      removals.set(removalKey(customer, id), times)
      return success()
    }),
  })
}
