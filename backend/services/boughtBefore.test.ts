/** @jest-environment node */
import { addOrder, ordersOf } from '../orders'
import { createBackEnd } from '../server'

function openBackEnd(place: number) {
  const { app, world } = createBackEnd()
  const customer = world.customers[place]
  const headers = { Authorization: `Bearer ${world.sessions.open(customer)}`, lang_id: 'en' }
  const ask = async (path: string, body?: object) => {
    const request = body && { method: 'POST', body: JSON.stringify(body) }
    return (await app.request(path, { headers, ...request })).json()
  }
  const listOf = async (category_id: string | number, current_page: number | null = null) =>
    (await ask('/baseapi/Orders/SearchFavItems', { category_id, current_page, page_size: 50 })).data
  const remove = (id: string) => ask(`/baseapi/Orders/DeleteFavItem?itemId=${id}`)
  return { world, customer, ask, listOf, remove }
}

it('lists what a customer has bought, page by page, and its products', async () => {
  const { ask, listOf } = openBackEnd(0)
  const { categories } = await listOf('all')
  const [largest] = categories
  expect(largest.count).toBeGreaterThan(50)

  const pages = [
    await listOf(largest.product_category_id, 1),
    await listOf(largest.product_category_id, 2),
  ]
  const ids: string[] = pages.flatMap(({ items }) =>
    items.map(({ item_id }: { item_id: string }) => item_id),
  )
  expect(new Set(ids).size).toBe(largest.count)

  const query = `sellerSkuId=${ids.slice(0, 50).join(',')}&limit=100`
  const { records } = await ask(`/api/product/skus?${query}`)
  expect(records.length).toBeGreaterThan(45)
})

it('keeps a product off the list until its customer orders it again', async () => {
  const { world, customer, listOf, remove } = openBackEnd(1)
  const [order] = ordersOf(world, customer)
  const id = order.skus[0].sellerSkuID
  const isListed = async () =>
    (await listOf('all')).items.some(({ item_id }: { item_id: string }) => item_id === id)
  expect(await isListed()).toBe(true)

  expect((await remove(id)).is_success).toBe(true)
  expect(await isListed()).toBe(false)
  expect((await remove(id)).is_success).toBe(false)

  addOrder(world, order)
  expect(await isListed()).toBe(true)
})
