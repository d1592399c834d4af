/** @jest-environment node */
import type { CreatedOrder } from '../../src/features/checkout/checkoutRecords'
import { grantPromoCode } from '../promoCodes'
import { createBackEnd } from '../server'

const { app, world } = createBackEnd()
const [restaurant, household] = world.customers
const chicken = 'chicken-breast-skinless-pack-1-kg'

const tokens = new Map(world.customers.map((each) => [each, world.sessions.open(each)]))

async function ask(customer: typeof restaurant, path: string, body?: unknown) {
  const reply = await app.request(path, {
    method: body ? 'POST' : 'GET',
    headers: { Authorization: `Bearer ${tokens.get(customer)}` },
    body: body ? JSON.stringify(body) : undefined,
  })
  return { status: reply.status, body: await reply.json() }
}

/** Orders the same goods again, with a code. */
async function order(customer: typeof restaurant, promoCode: string) {
  const skus = [{ guid: chicken, quantity: 20 }]
  world.carts.set(customer.record.user_id, skus)
  const { dates } = (await ask(customer, '/api/order/delivery/delivery-dates')).body
  const slots = await ask(customer, `/api/order/delivery/delivery-time-slots?date=${dates[0].date}`)
  return ask(customer, '/api/order/orders', {
    skus,
    promoCode,
    promotions: [],
    deliveryTimeslot: slots.body.timeSlots[0],
    coldChainDeliveryTimeslot: null,
    boxType: 'REUSABLE',
    buyerRemark: '',
  })
}

const codesIn = async (list: 'wallet' | 'used', customer = restaurant): Promise<string[]> => {
  if (list === 'wallet') {
    const { promoCodes } = (await ask(customer, '/oms/promotion/promo-codes/wallets')).body
    return promoCodes.map(({ code }: { code: string }) => code)
  }
  const uses = (await ask(customer, '/oms/promotion/promo-code-transactions')).body
  return uses.map(({ promoCode }: { promoCode: { code: string } }) => promoCode.code)
}

const collect = (code: string) =>
  ask(restaurant, '/oms/promotion/promo-codes/wallets/add-promo-codes', { code })

it('takes a code once from each customer, and gives it back with a cancelled order', async () => {
  const code = 'RIMKLONG100'
  const first: CreatedOrder = (await order(restaurant, code)).body.orders[0]
  expect(first).toMatchObject({ summary: { discount: 100 }, promoCode: { code } })
  expect(await codesIn('used')).toContain(code)
  expect(await codesIn('wallet')).not.toContain(code)
  expect((await order(restaurant, code)).body).toMatchObject({ code: 4004 })
  expect((await collect(code)).status).toBe(400)
  expect((await order(household, code)).status).toBe(200)

  world.orders.find(({ guid }) => guid === first.guid)!.status = 'CANCELLED'
  expect(await codesIn('used')).not.toContain(code)
  expect(await codesIn('wallet')).toContain(code)
  expect((await order(restaurant, code)).status).toBe(200)
})

it('grants one code for each thing earned, which only its customer can use', async () => {
  const grant = (reason: string) =>
    grantPromoCode(world, restaurant, reason, 'STAMP', {
      title: { th: 'ลด ฿25', en: '฿25 off' },
      description: { th: 'ลด ฿25', en: '฿25 off' },
      discountType: 'FIXED',
      volume: 25,
    }).code
  const code = grant('mission-1')
  expect(grant('mission-1')).toBe(code)
  expect(grant('mission-2')).not.toBe(code)
  expect((await codesIn('wallet')).filter((each) => each === code)).toHaveLength(1)

  expect((await order(household, code)).body).toMatchObject({ code: 4004 })
  expect((await order(restaurant, code)).body.orders[0].summary.discount).toBe(25)
  expect((await order(restaurant, code)).body).toMatchObject({ code: 4004 })
})
