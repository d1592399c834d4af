import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native'
import { useEffect } from 'react'
import { AppState } from 'react-native'

import { cartOf } from '../../../backend/cart'
import type { Disturbance } from '../../../backend/disturbances'
import { ordersOf } from '../../../backend/orders'
import type { DeliveryAddress } from '../../../backend/seed/customers'
import { createBackEnd } from '../../../backend/server'
import { useOpenToasts } from '../../components/Shared/dialogs/toastStore'
import { CLOSE_LONG_LOADING } from '../../core/config'
import type { ScreenProps } from '../../core/routes'
import { Alert } from '../../platform/alert'
import { pressHardwareBack } from '../../platform/hardwareBack'
import * as keyboard from '../../platform/keyboard'
import { forgetRecordedCalls, recordedCalls } from '../../platform/recorder'
import { resetAuthAction } from '../../state/auths'
import { setNavigation } from '../../state/nav'
import { store } from '../../state/store'
import { setDefaultDeliveryAddressAction } from '../../state/users'
import { en, fillText } from '../../strings/texts'
import { openScreen, people, startApp } from '../../testing'
import { changeAddress } from '../address/addressChanges'
import { useCartStore } from '../cart/cartStore'
import { readDuePayments } from '../payments/duePayments'
import { usePaymentStore } from '../payments/paymentStore'
import { useConversionParamsStore } from '../product/conversionParams'
import { signIn } from '../registration/signIn'
import { ConfirmOrder } from './ConfirmOrder'

const pork = 'pork-loin-pack-1-kg'
const rice = 'rice-bran-oil-bottle-1-l'
/** Three of them bring a free product. */
const chicken = 'chicken-thighs-boneless-pack-1-kg'
/** A chilled product, which needs a delivery of its own. */
const ham = 'parma-ham-pack-100-g'

const navigate = jest.fn()
const goBack = jest.fn()
const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})

let backEnd: ReturnType<typeof createBackEnd>
let handPromoCode: (promoCode: string) => void
let goElsewhere: () => void
let comeBack: () => void

const customer = (who: keyof typeof people) =>
  backEnd.world.customers.find(({ record }) => record.email === people[who].email)!
const orders = (who: keyof typeof people = 'restaurant') => ordersOf(backEnd.world, customer(who))

const disturb = (...disturbances: Disturbance[]) => backEnd.world.disturbances.push(...disturbances)

/**
 * The checkout screen, with functions to pass it a promo code, to open another screen and to come
 * back.
 */
function CheckoutWithCodes(props: ScreenProps<'ConfirmOrder'>) {
  const { setParams, push, pop } = props.navigation
  useEffect(() => {
    handPromoCode = (promoCode) => act(() => setParams({ promoCode }))
    goElsewhere = () => act(() => push('ConfirmOrder'))
    comeBack = () => act(() => pop())
  }, [setParams, push, pop])
  return <ConfirmOrder {...props} />
}

async function openCheckout(
  guids: string[],
  { who = 'restaurant' as keyof typeof people, quantity = 2 } = {},
) {
  await signIn(people[who])
  const lines = guids.map((guid) => ({ guid, quantity }))
  backEnd.world.carts.set(customer(who).record.user_id, lines)
  await useCartStore.getState().fetchCart('en')
  openScreen('ConfirmOrder', CheckoutWithCodes, { navigation: { navigate, goBack } })
}

const press = async (name: string | RegExp) =>
  fireEvent.press((await screen.findAllByRole('button', { name }))[0])
const confirmButton = () => screen.findByRole('button', { name: en.confirmOrderButton })
const canConfirm = () =>
  waitFor(() =>
    expect(screen.getByRole('button', { name: en.confirmOrderButton })).not.toBeDisabled(),
  )

/** Presses the way on that the checkout offers beside the reason why nobody can order. */
async function overcome(reason: string, way: string) {
  expect(await screen.findByText(reason)).toBeOnTheScreen()
  expect(screen.queryByRole('button', { name: en.confirmOrderButton, disabled: false })).toBeNull()
  fireEvent.press(within(screen.getByTestId('checkout-footer')).getByText(way))
  await canConfirm()
}

const expectWithdrawn = (choice: string) =>
  expect(useOpenToasts.getState().toasts).toMatchObject([
    { message: fillText(en.choiceWithdrawn, { choice }) },
  ])

/** Chooses the first day and the first slot of each delivery. */
async function chooseDelivery({ isCold = false } = {}) {
  await screen.findByText(en.deliveryDate)
  const [day] = await screen.findAllByText(/^\d+$/)
  fireEvent.press(day)
  if (isCold) await press(en.gotIt)
  const slots = await screen.findAllByText(/^\d\d:00-\d\d:00$/)
  fireEvent.press(slots[0])
  if (isCold) fireEvent.press((await screen.findAllByText('08:00-11:00')).at(-1)!)
  await canConfirm()
}

beforeEach(async () => {
  jest.useFakeTimers({
    doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'],
    // A Wednesday: on Saturdays, the first day to choose is one on which the cooled van rests.
    now: new Date('2026-12-30T05:00:00Z'),
  })
  backEnd = startApp()
  store.dispatch(resetAuthAction({ reset: true }))
  usePaymentStore.setState({ haveUpdate: false })
  useOpenToasts.setState({ toasts: [] })
  useConversionParamsStore.setState({ conversionParams: [{ code: 'PACK', name: 'packs' }] })
  navigate.mockClear()
  goBack.mockClear()
  alert.mockClear()
})
afterEach(async () => {
  // Finish the work that the last press has started before the next test begins.
  await act(async () => jest.runOnlyPendingTimers())
  jest.useRealTimers()
})

/** Replaces empty texts, lists and records by null, as many servers send them. */
const nullIfEmpty = (_: string, value: unknown) =>
  value === '' || (typeof value === 'object' && Object.values(value ?? {}).every((v) => v === null))
    ? null
    : value

function rewriteAnswers(path: string, revive: typeof nullIfEmpty) {
  const send = globalThis.fetch
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (input, init) => {
    const answer = await send(input, init)
    const isMeant = (input instanceof Request ? input.url : String(input)).includes(path)
    return isMeant ? Response.json(JSON.parse(await answer.text(), revive)) : answer
  })
}

const cart = () => cartOf(backEnd.world, customer('restaurant'))

describe('an order', () => {
  it('is placed even if the validation sends null for empty values', async () => {
    const before = orders().length
    rewriteAnswers('/shopping-cart/validate', nullIfEmpty)
    await openCheckout([pork])
    await chooseDelivery()
    await press(en.moreSummaryDetail)
    fireEvent.press(await confirmButton())
    await screen.findByText(en.orderSuccessful)
    expect(orders()).toHaveLength(before + 1)
  })

  it.each([
    ['of a restaurant', 'restaurant', [pork, rice], { next: 'Payment' }],
    ['of a household with two deliveries', 'household', [rice, ham], { next: 'Payment' }],
    ['on credit', 'restaurant', [pork], { next: 'OrderHistory', creditTerm: 30 }],
  ] as const)('%s is placed only once', async (_, who, guids, { next, ...more }) => {
    const before = orders(who).length
    customer(who).record.credit_term = 'creditTerm' in more ? more.creditTerm : 0
    await openCheckout([...guids], { who })
    await chooseDelivery({ isCold: guids.some((guid) => guid === ham) })
    forgetRecordedCalls()

    const button = await confirmButton()
    fireEvent.press(button)
    fireEvent.press(button)
    fireEvent.press(screen.getByRole('button', { name: en.back }))
    expect(goBack).not.toHaveBeenCalled()
    await screen.findByText(en.orderSuccessful)
    expect(orders(who)).toHaveLength(before + 1)
    expect(
      orders(who)[0]
        .skus.map(({ guid }) => guid)
        .sort(),
    ).toEqual([...guids].sort())
    expect(cartOf(backEnd.world, customer(who))).toEqual([])
    const events = recordedCalls('analytics').map(({ args }) => args[0])
    expect(events.filter((name) => name === 'begin_checkout')).toHaveLength(1)

    pressHardwareBack()
    await press(next === 'Payment' ? en.goToPayment : en.viewOrderSummary)
    // `PlacedOrder` replaces the checkout, and the empty cart is fetched in the background.
    expect(screen.getByTestId('order-placed')).toBeOnTheScreen()
    await act(() => jest.advanceTimersByTimeAsync(5900))
    expect(navigate).not.toHaveBeenCalled()
    act(() => jest.advanceTimersByTime(100))
    expect(navigate.mock.calls).toEqual([[next]])
    expect(useCartStore.getState().localCart.skus).toEqual([])
    expect(usePaymentStore.getState().haveUpdate).toBe(true)
  })

  it('empties the cart even if the customer has left the checkout', async () => {
    const before = orders().length
    await openCheckout([pork])
    await chooseDelivery()
    fireEvent.press(await confirmButton())
    screen.unmount()
    await waitFor(() => expect(useCartStore.getState().localCart.skus).toEqual([]))
    expect(orders()).toHaveLength(before + 1)
  })

  it('is named if it is cancelled before the customer has seen a payment screen', async () => {
    await openCheckout([pork])
    await chooseDelivery()
    fireEvent.press(await confirmButton())
    await screen.findByText(en.orderSuccessful)
    const [order] = orders()
    order.status = 'CANCELLED'
    await readDuePayments()
    const words = `${en.paymentStateTimeout.description}\nOrder: ${order.customerOrder?.documentNo}`
    await waitFor(() => expect(alert.mock.calls).toEqual([[en.cancelledOrder, words]]))
  })

  it('opens no screen for the next customer when its reply comes late', async () => {
    const before = orders().length
    await openCheckout([pork])
    await chooseDelivery()
    disturb({ path: '/api/order/orders', method: 'POST', delayMs: 5000, times: 1 })
    fireEvent.press(await confirmButton())
    await waitFor(() => expect(backEnd.world.disturbances).toMatchObject([{ times: 0 }]))
    await act(() => signIn(people.household))
    await act(() => jest.advanceTimersByTimeAsync(5000))
    await waitFor(() => expect(orders()).toHaveLength(before + 1))
    await waitFor(() => expect(screen.queryByTestId('loading-overlay')).not.toBeOnTheScreen())
    expect(screen.queryByTestId('order-placed')).toBeNull()
    expect(navigate).not.toHaveBeenCalledWith('Payment')
  })

  it('is not placed for the next customer, even if their cart holds the same', async () => {
    const before = backEnd.world.orders.length
    const { record, password } = backEnd.world.customers[3]
    await openCheckout([pork])
    backEnd.world.carts.set(record.user_id, [...cart()])
    await chooseDelivery()
    disturb({ path: '*/validate', delayMs: 5000, times: 1 })
    fireEvent.press(await confirmButton())
    await act(() => signIn({ email: record.email, password }))
    await act(() => jest.advanceTimersByTimeAsync(5000))
    await waitFor(() => expect(screen.queryByTestId('loading-overlay')).not.toBeOnTheScreen())
    expect(backEnd.world.orders).toHaveLength(before)
  })

  it('contains the remark, the box, the promo code and the tax invoice', async () => {
    await openCheckout([pork], { quantity: 10 })
    await chooseDelivery()
    await press(en.remarkCurrentOrder)
    fireEvent.changeText(screen.getByLabelText(en.remark), 'Back door')
    await press(en.save)
    fireEvent.press(screen.getByRole('radio', { name: new RegExp(en.useBoxPlastic) }))
    await canConfirm()

    handPromoCode('RIMKLONG100')
    expect(await screen.findByText(en.promoCodeApplySuccessfully)).toBeOnTheScreen()
    await canConfirm()

    fireEvent.press(screen.getByRole('checkbox', { name: en.taxRequestTitle }))
    fireEvent.changeText(screen.getByLabelText(en.companyName), 'Baan Suan')
    fireEvent.changeText(screen.getByLabelText(en.companyNo), '0-1055-61000-01')
    fireEvent.press(await confirmButton())
    expect(alert).toHaveBeenCalledWith('', en.taxInvoiceIncomplete, expect.anything())
    expect(screen.getByText(en.pleaseFillCompanyTaxAddress)).toBeOnTheScreen()
    expect(screen.getByText(en.pleaseFillCompanyTaxIdentification)).toBeOnTheScreen()

    fireEvent.changeText(screen.getByLabelText(en.companyAddress), 'Lang Suan')
    fireEvent.changeText(screen.getByLabelText(en.companyNo), '0-1055-61000-01-3 and more 99')
    fireEvent.press(await confirmButton())
    await screen.findByText(en.orderSuccessful)
    expect(orders()[0]).toMatchObject({
      buyerRemark: 'Back door',
      boxType: 'REUSABLE',
      promoCode: { code: 'RIMKLONG100' },
    })
    expect(customer('restaurant').record.tax_info).toEqual({
      name: 'Baan Suan',
      address: 'Lang Suan',
      id: '0105561000013',
      type: 'company',
    })
  })

  it('loses a removed promo code, and takes it again when the customer chooses it again', async () => {
    await openCheckout([pork], { quantity: 10 })
    await chooseDelivery()
    handPromoCode('RIMKLONG100')
    await press(en.promoCodeClear)
    expect(await screen.findByText(en.applyPromoCode)).toBeOnTheScreen()

    handPromoCode('RIMKLONG100')
    expect(await screen.findByText('RIMKLONG100')).toBeOnTheScreen()
  })
})

describe('a refusal', () => {
  const refusals: [code: number, provoke: () => void, text: string, button: string][] = [
    [
      4001,
      () => (backEnd.world.now = () => Date.now() + 20 * 86_400_000),
      `${en.contactCustomerServiceDescription} (code 4001)`,
      en.ok,
    ],
    [
      4004,
      () => (backEnd.world.promoCodes[0].quantity = 0),
      en.promoCodeUnApplyAble,
      en.promoCodeClear,
    ],
    [
      4006,
      () => backEnd.world.promotions.forEach((promotion) => (promotion.isFull = true)),
      en.promotionLimitationDescription,
      en.ok,
    ],
    [
      4009,
      () => (customer('restaurant').purchaseLimit = 100),
      en.increaseCreditLimit,
      en.submitDocuments,
    ],
    [
      4010,
      () => (backEnd.world.products.find(({ guid }) => guid === pork)!.stock = 3),
      'Only 3 packs left',
      en.reviewCart,
    ],
    [
      4012,
      () => backEnd.world.carts.set(101, [...cart(), { guid: rice, quantity: 1 }]),
      en.merge_cart_modal_title,
      en.gotIt,
    ],
  ]
  it.each(refusals)('with code %i is explained', async (_, provoke, text, button) => {
    const before = orders().length
    await openCheckout([pork], { quantity: 10 })
    await chooseDelivery()
    handPromoCode('RIMKLONG100')
    await screen.findByText(en.promoCodeApplySuccessfully)
    await canConfirm()

    provoke()
    fireEvent.press(await confirmButton())
    expect(await screen.findByText(text)).toBeOnTheScreen()
    expect(orders()).toHaveLength(before)
    expect(cart()).not.toEqual([])
    await press(button)
    await waitFor(() => expect(screen.queryByText(text)).not.toBeOnTheScreen())
  })

  it('of a delivery time that has been taken lets the customer choose another one', async () => {
    await openCheckout([pork])
    await chooseDelivery()
    const chosenDay = screen.getAllByText(/^\d+$/)[0].props.children
    backEnd.world.now = () => Date.now() + 86_400_000
    fireEvent.press(await confirmButton())
    await press(en.ok)
    await waitFor(() => expect(screen.queryByText(chosenDay)).not.toBeOnTheScreen())
    expect(screen.queryByRole('button', { name: en.confirmOrderButton })).not.toBeOnTheScreen()

    await chooseDelivery()
    fireEvent.press(await confirmButton())
    expect(await screen.findByText(en.orderSuccessful)).toBeOnTheScreen()
  })

  it('of an outdated total shows the customer the new one first', async () => {
    const before = orders().length
    await openCheckout([pork])
    await chooseDelivery()
    backEnd.world.products.find(({ guid }) => guid === pork)!.price += 0.25
    fireEvent.press(await confirmButton())
    expect(await screen.findByText(en.totalHasChanged)).toBeOnTheScreen()
    expect(orders()).toHaveLength(before)

    await press(en.ok)
    await canConfirm()
    fireEvent.press(await confirmButton())
    await screen.findByText(en.orderSuccessful)
    expect(orders()).toHaveLength(before + 1)
  })

  it.each(['fail', 'silent'] as const)(
    'of an outdated total is seen although one request is lost (%s)',
    async (effect) => {
      const before = orders().length
      await openCheckout([pork])
      await chooseDelivery()
      await canConfirm()
      backEnd.world.products.find(({ guid }) => guid === pork)!.price += 100
      disturb({ path: '*/validate', effect, times: 1 })
      fireEvent.press(await confirmButton())
      if (effect === 'silent') await act(() => jest.advanceTimersByTimeAsync(10_000))
      expect(await screen.findByText(en.totalHasChanged)).toBeOnTheScreen()
      expect(orders()).toHaveLength(before)
    },
  )

  it('of a promotion that has ended shows the customer the new total first', async () => {
    const before = orders().length
    await openCheckout([pork], { quantity: 10 })
    await chooseDelivery()
    await canConfirm()
    backEnd.world.promotions = []
    fireEvent.press(await confirmButton())
    expect(await screen.findByText(en.totalHasChanged)).toBeOnTheScreen()
    expect(orders()).toHaveLength(before)
  })

  it.each([
    ['names it first', 0, `${en.freeProductIsGone} Light soy sauce`],
    ['names a new total, too', 10, `${en.totalHasChanged} ${en.freeProductIsGone} Light soy sauce`],
  ])('of a free product that is gone %s', async (_, rise, notice) => {
    const before = orders().length
    await openCheckout([chicken], { quantity: 3 })
    await chooseDelivery()
    await canConfirm()
    backEnd.world.promotions = []
    backEnd.world.products.find(({ guid }) => guid === chicken)!.price += rise
    fireEvent.press(await confirmButton())
    expect(await screen.findByText(notice)).toBeOnTheScreen()
    expect(orders()).toHaveLength(before)

    await press(en.ok)
    await canConfirm()
    fireEvent.press(await confirmButton())
    expect(await screen.findByText(en.orderSuccessful)).toBeOnTheScreen()
  })

  it('of an address that another device has changed shows the customer the new one first', async () => {
    const before = orders('household').length
    await openCheckout([pork], { who: 'household' })
    await chooseDelivery()
    const { addresses } = customer('household')
    addresses.forEach((address, index) => (address.is_default = index === 1))
    addresses[1].shipping_address = '7, Ratchamankha Road'
    // One lost answer changes nothing.
    disturb({ path: '*/GetListDeliveryAddress', effect: 'fail', times: 1 })
    fireEvent.press(await confirmButton())
    const notice = `${en.addressHasChanged} 7, Ratchamankha Road`
    expect(await screen.findByText(notice)).toBeOnTheScreen()
    expect(orders('household')).toHaveLength(before)

    await press(en.ok)
    expect(await screen.findByText('7, Ratchamankha Road')).toBeOnTheScreen()
    await canConfirm()
    fireEvent.press(await confirmButton())
    await screen.findByText(en.orderSuccessful)
    expect(orders('household')[0].buyer.shippingAddress).toBe('7, Ratchamankha Road')
  })

  it.each(['*/validate', '*/GetListDeliveryAddress'])(
    'is better than an order that may differ from the screen (%s is silent)',
    async (path) => {
      const before = orders('household').length
      await openCheckout([pork], { who: 'household' })
      await chooseDelivery()
      disturb({ path, effect: 'silent', times: 2 })
      fireEvent.press(await confirmButton())
      await act(() => jest.advanceTimersByTimeAsync(CLOSE_LONG_LOADING + 5000))
      expect(await screen.findByText(en.orderNotSent)).toBeOnTheScreen()
      expect(orders('household')).toHaveLength(before)

      await press(en.ok)
      await canConfirm()
      fireEvent.press(await confirmButton())
      expect(await screen.findByText(en.orderSuccessful)).toBeOnTheScreen()
    },
  )

  it('is not caused by a very slow connection', async () => {
    await openCheckout([pork])
    await chooseDelivery()
    disturb({ path: '*', delayMs: 9000 })
    fireEvent.press(await confirmButton())
    // The checks before the order, then the order itself.
    await act(() => jest.advanceTimersByTimeAsync(9000))
    await act(() => jest.advanceTimersByTimeAsync(9000))
    expect(await screen.findByText(en.orderSuccessful)).toBeOnTheScreen()
  })

  it('of tax details is shown, and that press places no order', async () => {
    const before = orders().length
    await openCheckout([pork])
    await chooseDelivery()
    fireEvent.press(screen.getByRole('checkbox', { name: en.taxRequestTitle }))
    fireEvent.changeText(screen.getByLabelText(en.companyName), 'Baan Suan')
    fireEvent.changeText(screen.getByLabelText(en.companyAddress), 'Lang Suan')
    fireEvent.changeText(screen.getByLabelText(en.companyNo), '0105561000013')

    disturb({ path: '*/SaveTaxInvoice', effect: 'dropAnswer', times: 1 })
    fireEvent.press(await confirmButton())
    expect(await screen.findByText(en.error)).toBeOnTheScreen()
    await press(en.ok)
    expect(orders()).toHaveLength(before)

    await canConfirm()
    fireEvent.press(await confirmButton())
    await screen.findByText(en.orderSuccessful)
    expect(orders()).toHaveLength(before + 1)
  })
})

describe('a lost answer', () => {
  const creation = { path: '/api/order/orders', method: 'POST', times: 1 } as const
  const cartFetch = { path: '/api/order/shopping-cart', method: 'GET' } as const

  it('opens the list of orders when the order was placed', async () => {
    const before = orders().length
    await openCheckout([pork])
    await chooseDelivery()
    disturb({ ...creation, effect: 'dropAnswer' })
    fireEvent.press(await confirmButton())
    await waitFor(() => expect(navigate.mock.calls).toEqual([['OrderHistory']]))
    expect(usePaymentStore.getState().haveUpdate).toBe(true)
    expect(orders()).toHaveLength(before + 1)
    // The ordered products are not said to be missing from the cart.
    expect(useOpenToasts.getState().toasts).toEqual([])
  })

  it.each(['cut', 'fail', 'silent'] as const)(
    'lets the customer order again when no order was placed (%s)',
    async (effect) => {
      const before = orders().length
      await openCheckout([pork])
      await chooseDelivery()
      disturb({ ...creation, effect })
      fireEvent.press(await confirmButton())
      if (effect === 'silent') await act(() => jest.advanceTimersByTimeAsync(CLOSE_LONG_LOADING))
      await screen.findByText(en.contactCustomerServiceDescription)
      expect(orders()).toHaveLength(before)
      await press(en.ok)
      await canConfirm()
      fireEvent.press(await confirmButton())
      await screen.findByText(en.orderSuccessful)
      expect(orders()).toHaveLength(before + 1)
    },
  )

  it('is not treated as an order when the session has ended', async () => {
    await openCheckout([pork])
    await chooseDelivery()
    disturb({ ...creation, effect: 'cut', delayMs: 1000 })
    fireEvent.press(await confirmButton())
    await waitFor(() => expect(backEnd.world.disturbances).toMatchObject([{ times: 0 }]))
    backEnd.world.sessions.expire()
    await act(() => jest.advanceTimersByTimeAsync(1000))
    await screen.findByText(en.contactCustomerServiceDescription)
    expect(navigate).not.toHaveBeenCalled()
  })

  it.each([
    ['lost', 'cut'],
    ['refused', undefined],
  ] as const)('is no order when another device emptied the cart (%s)', async (_, effect) => {
    await openCheckout([pork])
    await chooseDelivery()
    disturb({ path: '*/validate', delayMs: 1000, times: 1 })
    if (effect) disturb({ ...creation, effect })
    fireEvent.press(await confirmButton())
    backEnd.world.carts.delete(customer('restaurant').record.user_id)
    await act(() => jest.advanceTimersByTimeAsync(1000))
    await waitFor(() => expect(navigate.mock.calls).toEqual([['Cart']]))
    expect(screen.queryByText(en.contactCustomerServiceDescription)).toBeNull()
  })

  it('leads to the order, too, when the phone has sent the request twice', async () => {
    await openCheckout([pork])
    await chooseDelivery()
    const send = globalThis.fetch
    jest.spyOn(globalThis, 'fetch').mockImplementation(async (input, init) => {
      const request = new Request(input, init)
      const isOrder = request.method === 'POST' && request.url.includes('/api/order/orders')
      if (isOrder) await send(request.clone())
      return send(request)
    })
    disturb({ ...cartFetch, effect: 'cut' })
    fireEvent.press(await confirmButton())
    // The second request finds no cart to order, so the server refuses it.
    await press(en.gotIt)
    expect(goBack).toHaveBeenCalled()
    screen.unmount()
    store.dispatch(setNavigation({ routeName: 'Cart' }))

    backEnd.world.disturbances.length = 0
    await act(() => useCartStore.getState().fetchCart('en'))
    await waitFor(() => expect(navigate.mock.calls).toEqual([['OrderHistory']]))
  })

  it.each([
    ['answered', undefined, 'Payment'],
    ['found in the list', 'dropAnswer', 'OrderHistory'],
  ] as const)('is no longer looked for once the next order is %s', async (_, effect, next) => {
    await openCheckout([pork])
    await chooseDelivery()
    disturb({ ...creation, effect: 'fail' })
    fireEvent.press(await confirmButton())
    await press(en.ok)
    await canConfirm()
    if (effect) disturb({ ...creation, effect })
    fireEvent.press(await confirmButton())
    if (!effect) await press(en.goToPayment)
    await act(() => jest.advanceTimersByTimeAsync(6000))
    await waitFor(() => expect(navigate.mock.calls).toEqual([[next]]))
    screen.unmount()

    // The cart is empty now, and the customer may look at it.
    store.dispatch(setNavigation({ routeName: 'Cart' }))
    await act(() => useCartStore.getState().fetchCart('en'))
    await act(() => jest.advanceTimersByTimeAsync(10_000))
    expect(navigate.mock.calls).toEqual([[next]])
  })

  it.each([
    ['leads to it from the cart', 'Cart', [['OrderHistory']]],
    ['disturbs nobody on another screen', 'Market', []],
  ] as const)(
    'of a customer who has left the checkout %s, once the server can be reached',
    async (_, routeName, opened) => {
      await openCheckout([pork])
      await chooseDelivery()
      disturb({ ...creation, effect: 'dropAnswer' }, { ...cartFetch, effect: 'cut' })
      fireEvent.press(await confirmButton())
      await screen.findByText(en.contactCustomerServiceDescription)
      screen.unmount()
      store.dispatch(setNavigation({ routeName }))

      backEnd.world.disturbances.length = 0
      await act(() => useCartStore.getState().fetchCart('en'))
      await act(() => jest.advanceTimersByTimeAsync(10_000))
      expect(navigate.mock.calls).toEqual(opened)
    },
  )

  it('does not concern the next customer', async () => {
    await openCheckout([pork])
    await chooseDelivery()
    disturb({ ...creation, effect: 'cut' })
    fireEvent.press(await confirmButton())
    await screen.findByText(en.contactCustomerServiceDescription)
    await act(async () => void store.dispatch(resetAuthAction({ reset: true })))
    screen.unmount()
    store.dispatch(setNavigation({ routeName: 'Cart' }))
    await signIn(people.household)
    await act(() => useCartStore.getState().fetchCart('en'))
    await act(() => jest.advanceTimersByTimeAsync(10_000))
    expect(navigate).not.toHaveBeenCalled()
  })

  it.each([
    ['', () => {}],
    [
      ', also while that list cannot be loaded',
      () => disturb({ path: '/api/order/orders', method: 'GET', effect: 'fail' }),
    ],
    [
      ', also when it went to a new address',
      () => (customer('restaurant').addresses[0].shipping_address = '7, Ratchamankha Road'),
    ],
  ])('leads to the list with the order of another device%s', async (_, meanwhile) => {
    await openCheckout([pork])
    await chooseDelivery()
    meanwhile()
    const [order] = orders()
    backEnd.world.orders.push({
      ...order,
      guid: 'other-device',
      createdAt: new Date(backEnd.world.now()).toISOString(),
    })
    backEnd.world.carts.delete(customer('restaurant').record.user_id)
    fireEvent.press(await confirmButton())
    await waitFor(() => expect(navigate.mock.calls).toEqual([['OrderHistory']]))
  })

  it('no longer matters once a later order was refused', async () => {
    await openCheckout([pork])
    await chooseDelivery()
    disturb({ ...creation, effect: 'cut' })
    fireEvent.press(await confirmButton())
    await press(en.ok)
    await canConfirm()
    backEnd.world.now = () => Date.now() + 20 * 86_400_000
    fireEvent.press(await confirmButton())
    await screen.findByText(/code 4001/)
    // An order from another device, which must not be treated as this one.
    const [order] = orders()
    backEnd.world.orders.push({
      ...order,
      guid: 'later',
      createdAt: new Date(backEnd.world.now()).toISOString(),
    })
    backEnd.world.carts.delete(customer('restaurant').record.user_id)
    await act(() => useCartStore.getState().fetchCart('en'))
    await waitFor(() => expect(navigate.mock.calls).toEqual([['Cart']]))
  })

  it('is resolved as soon as the server can be reached again', async () => {
    const before = orders().length
    await openCheckout([pork])
    await chooseDelivery()
    disturb({ ...creation, effect: 'dropAnswer' }, { ...cartFetch, effect: 'cut' })
    fireEvent.press(await confirmButton())
    await screen.findByText(en.contactCustomerServiceDescription)
    expect(navigate).not.toHaveBeenCalled()

    backEnd.world.disturbances.length = 0
    await press(en.ok)
    // Several signs lead to the order, but only once.
    await act(() => jest.advanceTimersByTimeAsync(10_000))
    expect(navigate.mock.calls).toEqual([['OrderHistory']])
    expect(orders()).toHaveLength(before + 1)
  })
})

describe('another address', () => {
  /** Changes the default address while the checkout is open. */
  async function moveTo(address: Partial<DeliveryAddress>, ...disturbances: Disturbance[]) {
    await openCheckout([pork], { who: 'household' })
    await chooseDelivery()
    const other = Object.assign(customer('household').addresses[1], address)
    // The reply gets lost, but the address has changed on the server.
    const lost = { path: '*/SetDefaultDeliveryAddress', effect: 'dropAnswer', times: 1 } as const
    disturb(lost, ...disturbances)
    await act(() => changeAddress(setDefaultDeliveryAddressAction({ Id: other.id })))
  }
  const nakhonPathom = { province_id: 73, district_id: 7301, sub_district_id: 730101 }
  const phuket = { province_id: 83, district_id: 8301, sub_district_id: 830101 }

  it('is shown at once, with its delivery dates', async () => {
    await moveTo({ ...nakhonPathom, shipping_address: '7, Ratchamankha Road' })
    expect(await screen.findByText(en.deliveryDateZoneS.title, { exact: false })).toBeOnTheScreen()
    expect(await screen.findByText('7, Ratchamankha Road')).toBeOnTheScreen()
    expect(navigate).not.toHaveBeenCalled()
  })

  it('blocks the order until it is loaded', async () => {
    await moveTo(
      { shipping_address: '7, Ratchamankha Road' },
      // `changeAddress` and the checkout each load the list.
      { path: '*/GetListDeliveryAddress', effect: 'fail', times: 2 },
    )
    await overcome(en.addressNotLoaded, en.tryAgain)
    expect(screen.getByText('7, Ratchamankha Road')).toBeOnTheScreen()
  })

  it('outside the delivery area sends the customer back to the cart, which tells why', async () => {
    await moveTo(phuket)
    await waitFor(() => expect(navigate).toHaveBeenCalledWith('Cart'))
  })

  it('blocks the order until it has a place on the map, and leads to the map', async () => {
    await moveTo({ lat: 0, lng: 0 })
    expect(await screen.findByText(en.addressNotOnMap)).toBeOnTheScreen()
    expect(await confirmButton()).toBeDisabled()
    await press(en.markOnMap)
    expect(navigate.mock.calls).toEqual([['PinLocation']])

    const [home] = customer('household').addresses
    await act(() => changeAddress(setDefaultDeliveryAddressAction({ Id: home.id })))
    await canConfirm()
  })
})

describe('before the order', () => {
  it('loads a missing address again by itself when the customer goes on', async () => {
    disturb({ path: '*/GetListDeliveryAddress', effect: 'cut', times: 1 })
    await openCheckout([pork])
    await chooseDelivery()
  })

  it('says above the button that the prices are missing, and loads them', async () => {
    await openCheckout([pork])
    const [day] = await screen.findAllByText(/^\d+$/)
    fireEvent.press(day)
    disturb({ path: '*/validate', effect: 'fail', times: 1 })
    const [slot] = await screen.findAllByText(/^\d\d:00-\d\d:00$/)
    fireEvent.press(slot)
    await overcome(en.pricesNotLoaded, en.tryAgain)

    // The second time, the former prices still show.
    disturb({ path: '*/validate', effect: 'fail', times: 1 })
    goElsewhere()
    await act(() => useCartStore.getState().fetchCart('en'))
    backEnd.world.carts.set(101, [{ guid: pork, quantity: 5 }])
    await act(() => useCartStore.getState().fetchCart('en'))
    comeBack()
    await overcome(en.pricesNotLoaded, en.tryAgain)
  })

  it('leads to a product that cannot be delivered', async () => {
    await openCheckout([pork, rice])
    backEnd.world.products.find(({ guid }) => guid === pork)!.stock = 0
    fireEvent.press((await screen.findAllByText(/^\d+$/))[0])
    fireEvent.press((await screen.findAllByText(/^\d\d:00-\d\d:00$/))[0])
    expect(await screen.findByText(en.unavailable_product_to_deliver)).toBeOnTheScreen()
    expect(await confirmButton()).toBeDisabled()
    await press(en.seeSummaryDetails)
    await press(en.removeProduct)
    await canConfirm()
  })

  it('loads slots or the validation again when the same date or slot is pressed after a failure', async () => {
    await openCheckout([pork])
    const [day] = await screen.findAllByText(/^\d+$/)
    disturb({ path: '*/delivery-time-slots', effect: 'fail', times: 1 })
    fireEvent.press(day)
    // Both deliveries show the error, since only the reply tells whether there are one or two.
    expect(await screen.findAllByText(en.error)).toHaveLength(2)
    fireEvent.press(day)

    disturb({ path: '*/validate', effect: 'fail', times: 1 })
    const [slot] = await screen.findAllByText(/^\d\d:00-\d\d:00$/)
    fireEvent.press(slot)
    await screen.findByTestId('loading-overlay')
    await waitFor(() => expect(screen.queryByTestId('loading-overlay')).not.toBeOnTheScreen())
    expect(screen.queryByText(en.confirmOrderButton)).toBeNull()
    fireEvent.press(slot)
    await canConfirm()
  })

  it('shows an error when days or slots fail to load, and loads them with "Try again"', async () => {
    disturb({ path: '*/delivery-dates', effect: 'fail', times: 1 })
    disturb({ path: '*/delivery-time-slots', effect: 'page', times: 1 })
    await openCheckout([pork])
    await press(en.tryAgain)
    fireEvent.press((await screen.findAllByText(/^\d+$/))[0])
    await press(en.tryAgain)
    expect(await screen.findAllByText(/^\d\d:00-\d\d:00$/)).not.toHaveLength(0)
    expect(navigate).not.toHaveBeenCalled()
  })

  it('deselects a day that has passed while the customer was away', async () => {
    await openCheckout([pork])
    await chooseDelivery()
    jest.setSystemTime(Date.now() + 86_400_000)
    const listeners = jest.mocked(AppState.addEventListener).mock.calls
    act(() => listeners.forEach(([, listener]) => listener('active')))
    await waitFor(() => expect(screen.queryByText('08:00-11:00')).not.toBeOnTheScreen())
    await waitFor(() => expectWithdrawn(en.deliveryDate))
    await chooseDelivery()
  })

  it('tells the customer when the chosen box is no longer offered', async () => {
    await openCheckout([pork])
    await chooseDelivery()
    fireEvent.press(screen.getByRole('radio', { name: new RegExp(en.useBoxPlastic) }))
    await canConfirm()
    expect(useOpenToasts.getState().toasts).toEqual([])

    Object.assign(customer('restaurant').record.info!, { area_code: 'S' })
    fireEvent.press(screen.getAllByText(/^\d\d:00-\d\d:00$/)[1])
    await waitFor(() => expectWithdrawn(en.deliveryBoxType))
  })

  it('removes a product from the order, or shows it again when that fails', async () => {
    await openCheckout([pork, rice])
    await chooseDelivery()
    disturb({ path: '/api/order/shopping-cart', method: 'POST', effect: 'cut', times: 1 })
    await press(en.removeProduct)
    expect(await confirmButton()).toBeDisabled()
    await canConfirm()
    expect(screen.getByText('Delivery product 2 item(s)')).toBeOnTheScreen()

    await press(en.removeProduct)
    expect(await screen.findByText('Delivery product 1 item(s)')).toBeOnTheScreen()
    await press(en.removeProduct)
    expect(navigate.mock.calls).toEqual([['Cart']])
  })

  it('validates the cart again when the customer has changed it on another screen', async () => {
    await openCheckout([pork])
    await chooseDelivery()
    expect(screen.getByText('2 packs')).toBeOnTheScreen()
    goElsewhere()
    backEnd.world.carts.set(101, [{ guid: pork, quantity: 5 }])
    await act(() => useCartStore.getState().fetchCart('en'))
    comeBack()
    expect(await screen.findByText('5 packs')).toBeOnTheScreen()
    await canConfirm()
  })

  it('opens the cart when there is nothing to deliver, and on the back button', async () => {
    await openCheckout([pork])
    await screen.findByText(en.deliveryDate)
    expect(pressHardwareBack()).toBe(true)
    backEnd.world.carts.clear()
    fireEvent.press((await screen.findAllByText(/^\d+$/))[0])
    await waitFor(() => expect(navigate.mock.calls).toEqual([['Cart'], ['Cart']]))
  })

  it('puts the summary into the scrolling content on a phone in landscape', async () => {
    const windowHeight = jest.spyOn(keyboard, 'useWindowHeight').mockReturnValue(320)
    await openCheckout([pork])
    await chooseDelivery()
    const content = within(screen.getByTestId('screen-content'))
    expect(content.getByRole('button', { name: en.confirmOrderButton })).toBeOnTheScreen()
    expect(content.getByText(en.shippingCost)).toBeOnTheScreen()
    windowHeight.mockRestore()
  })

  it('closes the open details on the back button, and keeps the choices', async () => {
    await openCheckout([pork])
    await chooseDelivery()
    await press(en.moreSummaryDetail)
    expect(screen.getByText(en.shippingCost)).toBeOnTheScreen()
    act(() => void pressHardwareBack())
    expect(screen.queryByText(en.shippingCost)).toBeNull()
    expect(navigate).not.toHaveBeenCalled()
    await canConfirm()
  })

  it('blocks the order while a promo code does not apply, and shows the error each time', async () => {
    // Servers may leave out a code that does not apply.
    rewriteAnswers('/shopping-cart/validate', (key, value) => (key === 'code' ? '' : value))
    await openCheckout([pork])
    await chooseDelivery()
    for (const code of ['SONGKRAN15', 'KITCHEN300', 'KITCHEN300']) {
      handPromoCode(code)
      fireEvent.press(await screen.findByText(en.promoCodeApplyFailed))
      expect(screen.queryByText(en.promoCodeApplyFailed)).toBeNull()
    }
    await overcome('KITCHEN300: Only from ฿5,000', en.promoCodeClear)
  })

  it('uses the customer’s record from the sign-in when a new one cannot be loaded', async () => {
    disturb({ path: '*/UserAuth', effect: 'fail' })
    await openCheckout([pork], { who: 'household' })
    await chooseDelivery()
    expect(screen.getByRole('button', { name: en.changeAddress })).toBeOnTheScreen()
  })
})
