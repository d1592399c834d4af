/** @jest-environment node */
import { ordersOf } from '../orders'
import { createBackEnd } from '../server'

function openBackEnd() {
  const { app, world } = createBackEnd()
  const customer = world.customers[0]
  const headers = { Authorization: `Bearer ${world.sessions.open(customer)}`, lang_id: 'en' }
  const read = async (path: string) => (await app.request(path, { headers })).json()
  const filesOf = async (order: { legacyPOID: number }): Promise<{ type: string; url: string }[]> =>
    (await read(`/baseapi/Pos/GetPoDetail/${order.legacyPOID}`)).data.items.files
  return { app, world, customer, read, filesOf }
}

/** The amounts of a page from top to bottom, as numbers. */
const amountsOf = (page: string) =>
  [...page.matchAll(/>(-?)฿([\d,.]+)</g)].map(([, minus, digits]) =>
    Number(minus + digits.replaceAll(',', '')),
  )
const sumOf = (amounts: number[]) => amounts.reduce((sum, amount) => sum + amount, 0)

it('pages through the orders, newest first', async () => {
  const { read, world, customer } = openBackEnd()
  const pages = await Promise.all(
    [1, 2, 3].map((page) => read(`/api/order/orders?page=${page}&limit=5`)),
  )
  expect(pages.map(({ records }) => records.length)).toEqual([5, 5, 2])
  expect(pages.map(({ currentPage, totalPage }) => [currentPage, totalPage])).toEqual([
    [1, 3],
    [2, 3],
    [3, 3],
  ])
  const guids = pages.flatMap(({ records }) => records.map(({ guid }: { guid: string }) => guid))
  expect(guids).toEqual(ordersOf(world, customer).map(({ guid }) => guid))
})

it('shows right sums on every document, also with a box and a code, in both languages', async () => {
  const { app, world, customer, filesOf } = openBackEnd()
  const [order] = ordersOf(world, customer)
  Object.assign(order.summary, { discount: 50, serviceFee: { totalExVat: 27.1 } })
  order.summary.grandTotal += 29 - 53.5

  for (const each of ordersOf(world, customer)) {
    for (const { type, url } of await filesOf(each)) {
      for (const address of [url, url.replace('/en/', '/')]) {
        const page = await (await app.request(address)).text()
        const amounts = amountsOf(page)
        const total = amounts.at(-2)
        const lines = amounts.slice(0, type === 'creditNote' ? 1 : each.skus.length)
        if (type === 'creditNote') {
          expect(total).toBe(lines[0])
        } else {
          const sums = amounts.slice(lines.length, -2)
          expect(sums[0]).toBeCloseTo(sumOf(lines))
          expect(sumOf(sums)).toBeCloseTo(each.summary.grandTotal)
          expect(total).toBe(each.summary.grandTotal)
        }
      }
    }
  }
})

it('shows documents to whoever has their address, and orders to their customer alone', async () => {
  const { app, world, read, filesOf } = openBackEnd()
  const [other] = ordersOf(world, world.customers[1])
  expect(await read(`/baseapi/Pos/GetPoDetail/${other.legacyPOID}`)).toMatchObject({
    is_success: false,
  })
  expect(await read(`/api/billing/receipts?inv-id=${other.legacyPOID}`)).toEqual({
    is_success: true,
    receipts: [],
  })
  const [own] = ordersOf(world, world.customers[0])
  const [{ url }] = await filesOf(own)
  expect((await app.request(url)).status).toBe(200)
  expect((await app.request(url.replace(own.documentKey, own.guid))).status).toBe(404)
})

it('credits missing products once /control/orders has marked an order as delivered', async () => {
  const { app, world, customer, read, filesOf } = openBackEnd()
  const [order] = ordersOf(world, customer)
  const move = (step: object) =>
    app.request(`/control/orders/${order.legacyPOID}`, {
      method: 'PATCH',
      body: JSON.stringify(step),
    })
  const types = async () => (await filesOf(order)).map(({ type }) => type)
  expect(await types()).toEqual(['purchaseOrder', 'invoice', 'receipt'])

  await move({ deliveryStatus: 'DELIVERED', missing: { [order.skus[1].guid]: 2 } })
  expect(await types()).toEqual(['purchaseOrder', 'invoice', 'receipt', 'creditNote'])
  const { price, nameLanguage } = order.skus[1]
  const missing = await read(`/baseapi/Orders/GetIncompleteByPo?po_id=${order.legacyPOID}`)
  expect(missing.data).toMatchObject({
    is_show_refund: true,
    incompleteitem: [{ item_name: nameLanguage.en, cn: 2, price_qty: price * 2 }],
  })
  expect((await read('/baseapi/Orders/CheckIncomplete')).data.total).toBe(1)
})
