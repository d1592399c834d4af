import assert from 'node:assert/strict'
import { test, type TestContext } from 'node:test'

import { startBackEnd } from '../backend/server'
import { routes } from '../src/core/routes'
import { th as texts } from '../src/strings/texts'
import { startApp, type System } from './phones/phone'
import { unpaidOrder, waitUntil } from './waysToPay'

const screens = Object.keys(routes).filter((name) => name !== 'ChangeUserPassword')
const linkTo = (screen: string) => `morvella://navigation/${screen}`

/** A phone on which the first customer has just signed in, with one product in the cart. */
async function signIn(run: TestContext, system: System) {
  const backEnd = await startBackEnd()
  run.after(() => backEnd.close())
  const { world } = backEnd
  const [customer] = world.customers
  const { record, password } = customer
  world.carts.set(record.user_id, [{ guid: 'carrots-bag-1-kg', quantity: 2 }])

  const phone = startApp({ backEnd, system })
  await phone.press(texts.introMessage5)
  await phone.press(texts.orderAllYouNeedNow)
  await phone.press(texts.login)
  await phone.type(texts.email, record.email)
  await phone.type(texts.password, password)
  await phone.press(texts.login)
  await phone.see(texts.menu)
  // The cart's count and the chat button show that the code after the first screen has run.
  await phone.see(`${texts.cart} 1`)
  await phone.see(texts.chatWithUs)
  return { backEnd, world, customer, phone }
}

/** Runs the app as it is built for phones, without any code for browsers. */
for (const system of ['android', 'ios'] satisfies System[]) {
  test(`${system}: the app signs in, opens every screen, starts again and signs out`, async (run) => {
    const { backEnd, phone } = await signIn(run, system)
    // Each link waits for the one before.
    for (const name of [...screens, 'ChangeUserPassword']) phone.follow(linkTo(name))
    await phone.see(texts.user_old_password)
    phone.end()
    assert.deepEqual(phone.complaints, [])

    // A phone can lose the secure storage, which holds the keys, and still have the encrypted files.
    const files = structuredClone(phone.memory.files)
    const keyless = startApp({ backEnd, system, memory: { files, keys: new Map() } })
    await keyless.see(texts.login)
    keyless.end()
    assert.deepEqual(keyless.complaints, [])

    const link = linkTo('ChangeUserPassword')
    const next = startApp({ backEnd, system, memory: phone.memory, link })
    await next.see(texts.user_old_password)
    assert.deepEqual(next.complaints, [])
    await next.press(texts.menu)
    await next.press(texts.logout)
    await next.restarted()
  })

  test(`${system}: a message that comes behind another app waits for the customer`, async (run) => {
    const { world, customer, phone } = await signIn(run, system)
    const order = unpaidOrder(world, customer)
    phone.follow(linkTo('PaymentBank'))
    await phone.see(texts.bankSection1)
    await phone.leave()
    order.status = 'CANCELLED'
    // The customer only glances at the app, which asks at once what has become of the order.
    phone.comeBack()
    await phone.leave()
    assert.deepEqual(phone.alerts, [])
    phone.comeBack()
    await phone.alerted(texts.cancelledOrder)
    assert.deepEqual(phone.complaints, [])
  })

  test(`${system}: the system ends the app in the middle of a payment`, async (run) => {
    const { backEnd, world, customer, phone } = await signIn(run, system)
    unpaidOrder(world, customer)
    const charge = { path: '/api/payment/payments/omise/charge', delayMs: 200, times: 1 }
    world.disturbances = [charge]
    phone.follow(linkTo('PaymentCreditCard'))
    await phone.press(texts.confirmPayment)
    await waitUntil('the charge', () => charge.times === 0)
    phone.end()
    await waitUntil('the payment', () => world.payments.length > 0)

    const link = linkTo('PaymentBank')
    const next = startApp({ backEnd, system, memory: phone.memory, link })
    await next.see(texts.noPayment1)
    assert.equal(world.payments.length, 1)
    assert.deepEqual([...phone.complaints, ...next.complaints], [])
  })
}

test('android: everything reacts as before in a window made anew', async (run) => {
  const { phone } = await signIn(run, 'android')
  for (const endsOldAfter of [undefined, () => phone.see(texts.menu)]) {
    await phone.press(texts.menu)
    await phone.renewWindow({ endsOldAfter })
    // The chat button hides while the menu is open.
    await phone.see(texts.chatWithUs)
    await phone.press(`${texts.cart} 1`)
    await phone.see(texts.orderNow)
    phone.follow(linkTo('ChangeUserPassword'))
    await phone.see(texts.user_old_password)
  }
  await phone.renewWindow({ newLink: linkTo('ChangeUserPassword') })
  await phone.see(texts.user_old_password)
  assert.deepEqual(phone.complaints, [])
})
