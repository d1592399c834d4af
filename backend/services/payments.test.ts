import { openAccount } from '../invoices'
import { ordersOf } from '../orders'
import { dueSum, endPayment, enterPayment, whyRefused, whyReturned } from '../payments'
import { createBackEnd } from '../server'
import { sendSlip } from '../testing'

const origin = 'http://back-end.test'
const { app, world } = createBackEnd()
const [restaurant, , onCredit] = world.customers

/**
 * Opens the payment page as a web view does: first the app's request that signs it in, then the
 * page with the cookie of that answer.
 */
async function openPage(token: string, cookie = '') {
  const address = `${origin}/en/webview/auth?redirectUrl=${origin}/en/user/payment`
  const headers = { client_type: 'webview', ...(token && { Authorization: `Bearer ${token}` }) }
  const signIn = await app.request(address, { headers: { ...headers, cookie } })
  const [session = ''] = signIn.headers.get('set-cookie')?.split(';') ?? []
  const page = await app.request(signIn.headers.get('location')!, { headers: { cookie: session } })
  return { session, text: await page.text() }
}

it('shows customers their own invoices, and a guest none of the customer before', async () => {
  const own = await openPage(world.sessions.open(onCredit))
  for (const { inv_running_number } of openAccount(world, onCredit).invoices) {
    expect(own.text).toContain(inv_running_number)
  }
  const other = await openPage(world.sessions.open(restaurant), own.session)
  expect(other.text).toContain('Nothing to pay')
  expect((await openPage('', own.session)).text).toContain('Please sign in')
})

it('does not redirect to another site', async () => {
  const address = `${origin}/webview/auth?redirectUrl=https://evil.test/user/payment`
  expect((await app.request(address)).status).toBe(404)
})

it('cancels an order that is not paid within 15 minutes, with its pending charge', async () => {
  const [order] = ordersOf(world, restaurant)
  Object.assign(order, { paidAt: undefined, createdAt: new Date(world.now()).toISOString() })
  const entry = { ...dueSum(world, restaurant), transactionId: 'T1', status: 'pending' } as const
  const payment = enterPayment(world, restaurant, { ...entry, road: 'card' })
  const inMinutes = async (minutes: number) => {
    world.now = () => Date.parse(order.createdAt) + minutes * 60_000
    await app.request('/remote-config')
    return [order.status, payment.status]
  }
  expect(await inMinutes(14.9)).toEqual(['ACTIVE', 'pending'])
  expect(await inMinutes(15)).toEqual(['CANCELLED', 'reversed'])
})

it('takes money for an invoice once, even when several ways to pay are tried together', async () => {
  const [order] = ordersOf(world, restaurant)
  const createdAt = new Date(world.now()).toISOString()
  Object.assign(order, { paidAt: undefined, status: 'ACTIVE', createdAt })
  const due = dueSum(world, restaurant)
  const asked = (sum = due) => whyRefused(world, restaurant, sum)
  expect(asked({ ...due, amount: due.amount - 1 })).toBe('PAYMENT_AMOUNT_CHANGED')

  const entry = { ...due, transactionId: 'T2', status: 'pending' } as const
  const slip = enterPayment(world, restaurant, { ...entry, road: 'slip' })
  expect(asked()).toBe('PAYMENT_DUPLICATED_CHARGE_FOR_PENDING_STATUS')
  const { text } = await openPage(world.sessions.open(restaurant))
  expect(text).toContain('We are checking your payment')
  expect(text).not.toMatch(/id="(card|qr|settle)"|will be cancelled/)
  world.now = () => Date.parse(createdAt) + 60 * 60_000
  await app.request('/remote-config')
  expect(order.status).toBe('ACTIVE')

  endPayment(world, slip, 'succeeded')
  endPayment(world, slip, 'failed')
  expect([slip.status, asked()]).toEqual(['succeeded', 'PAYMENT_DUPLICATED_CHARGE_FOR_PAID_STATUS'])
})

describe('a second order, placed on another device', () => {
  const { app, world } = createBackEnd()
  const [{ record }] = world.customers
  const [first, second] = ordersOf(world, world.customers[0])
  const unpaid = () => ({ status: 'ACTIVE', paidAt: undefined, createdAt: now() }) as const
  const now = () => new Date(world.now()).toISOString()
  const page = `/kbankapp?user_id=${record.user_id}&lang_id=en`

  /** The K PLUS page with a way to press its button. */
  async function open(reply = app.request(page)) {
    const text = await (await reply).text()
    const fields = [...text.matchAll(/name="(\w+)" value="([^"]*)"/g)].map(([, ...field]) => field)
    const body = new URLSearchParams(fields).toString()
    const headers = { 'Content-Type': 'application/x-www-form-urlencoded' }
    return { text, press: () => open(app.request(page, { method: 'POST', headers, body })) }
  }

  beforeEach(() => {
    world.payments.length = 0
    Object.assign(first, unpaid())
    Object.assign(second, { status: 'CANCELLED' })
  })

  it('changes the sum, which is paid only after the customer has seen it', async () => {
    const shown = await open()
    Object.assign(second, unpaid())
    const both = await shown.press()
    expect(both.text).toContain('The amount has changed')
    second.status = 'CANCELLED'
    const again = await both.press()
    expect(again.text).toContain('The order has been cancelled')
    expect(world.payments).toEqual([])
    const due = dueSum(world, world.customers[0])
    await again.press()
    expect(world.payments).toMatchObject([due])
  })

  it('can be paid in every way while a slip for the first one is under review', async () => {
    const [customer] = world.customers
    const headers = { Authorization: `Bearer ${world.sessions.open(customer)}` }
    const shown = async () => {
      const reply = await app.request('/baseapi/Payments/GetPayments', { headers })
      const { payments, pending_slip } = (await reply.json()).data
      const ids = payments.items.map(({ id }: { id: number }) => id)
      return [ids, payments.isslipuploaded, pending_slip.has_pending_slip]
    }
    Object.assign(record, { cn_balance: 100, suspend_date: '2020-01-01' })
    const slipSum = dueSum(world, customer)
    const slip = sendSlip(world, customer)
    expect(await shown()).toEqual([[first.legacyPOID], true, true])

    Object.assign(second, unpaid())
    expect(await shown()).toEqual([[second.legacyPOID], false, true])
    expect((await open()).text).toContain('Pay with K PLUS')
    // The slip has used the credit.
    const sum = dueSum(world, customer)
    expect(sum.amount).toBe(second.summary.grandTotal)
    expect(whyRefused(world, customer, slipSum)).toMatch('PENDING')
    expect(whyRefused(world, customer, sum)).toBeUndefined()
    enterPayment(world, customer, {
      ...sum,
      transactionId: 'C1',
      road: 'card',
      status: 'succeeded',
    })
    expect(await shown()).toEqual([[first.legacyPOID], true, true])
    expect(record).toMatchObject({ cn_balance: 100, suspend_date: '2020-01-01' })

    endPayment(world, slip, 'succeeded')
    expect(await shown()).toEqual([[], false, false])
    expect(record).toMatchObject({ cn_balance: 0, suspend_date: null })
  })

  it.each(['CANCELLED', 'VOID'] as const)('returns money for a %s order', (status) => {
    const sum = dueSum(world, world.customers[0])
    first.status = status
    expect(whyReturned(world, world.customers[0], sum)).toBe('PAYMENT_ORDER_CANCELLED')
  })

  it('keeps no money for an order that is cancelled during the review of its slip', () => {
    const [customer] = world.customers
    Object.assign(record, { cn_balance: 100 })
    Object.assign(second, unpaid())
    const both = sendSlip(world, customer)
    first.status = 'CANCELLED'
    endPayment(world, both, 'succeeded')
    expect([first.paidAt, second.paidAt]).toEqual([undefined, expect.any(String)])
    expect(record.cn_balance).toBe(first.summary.grandTotal)

    Object.assign(second, unpaid())
    const one = sendSlip(world, customer)
    second.status = 'VOID'
    endPayment(world, one, 'succeeded')
    expect([one.status, second.paidAt]).toEqual(['reversed', undefined])
    expect(record.cn_balance).toBe(first.summary.grandTotal)
  })

  it('does not stop the money for a QR code that was shown before', async () => {
    const headers = { Authorization: `Bearer ${world.sessions.open(world.customers[0])}` }
    await app.request('/baseapi/Payments/CreateThaiQrCodePayment', { method: 'POST', headers })
    Object.assign(second, unpaid())
    await app.request(`/control/qr-money/${record.user_id}`, { method: 'POST' })
    expect([first.paidAt, second.paidAt]).toEqual([expect.any(String), undefined])
  })
})
