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
import { store } from '../../state/store'
import { setDefaultDeliveryAddressAction } from '../../state/users'
import { en, fillText } from '../../strings/texts'
import { openScreen, people, startApp } from '../../testing'
import { changeAddress } from '../address/addressChanges'
import { useCartStore } from '../cart/cartStore'
import { usePaymentStore } from '../payments/paymentStore'
import { useConversionParamsStore } from '../product/conversionParams'
import { signIn } from '../registration/signIn'
import { ConfirmOrder } from './ConfirmOrder'

const pork = 'pork-loin-pack-1-kg'
const rice = 'rice-bran-oil-bottle-1-l'
/** Travels in the cooled van. */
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

/** The screen, to which a promo code can be handed as the list of codes does it. */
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

const expectWithdrawn = (choice: string) =>
  expect(useOpenToasts.getState().toasts).toMatchObject([
    { message: fillText(en.choiceWithdrawn, { choice }) },
  ])

/** The first day with two good slots, and the first slot of each delivery. */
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
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] })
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
  // What the last press has set going ends before the next test.
  await act(async () => jest.runOnlyPendingTimers())
  jest.useRealTimers()
})

/** Many servers write null for a text, a list or a record with nothing in it. */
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
  it('is placed also when the validation has null for whatever is empty', async () => {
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
  ] as const)('%s is placed once and leads on', async (_, who, guids, { next, ...more }) => {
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
    // The checkout is over; the emptied cart is fetched meanwhile.
    expect(screen.getByTestId('order-placed')).toBeOnTheScreen()
    await act(() => jest.advanceTimersByTimeAsync(5900))
    expect(navigate).not.toHaveBeenCalled()
    act(() => jest.advanceTimersByTime(100))
    expect(navigate.mock.calls).toEqual([[next]])
    expect(useCartStore.getState().localCart.skus).toEqual([])
    expect(usePaymentStore.getState().haveUpdate).toBe(true)
  })

  it('empties the cart also for who has left the checkout meanwhile', async () => {
    const before = orders().length
    await openCheckout([pork])
    await chooseDelivery()
    fireEvent.press(await confirmButton())
    screen.unmount()
    await waitFor(() => expect(useCartStore.getState().localCart.skus).toEqual([]))
    expect(orders()).toHaveLength(before + 1)
  })

  it('leads the next customer nowhere when its answer comes late', async () => {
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

  it('is not placed for the next customer, whose cart may hold the same', async () => {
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

  it('carries remark, box, promo code and tax invoice', async () => {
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

  it('has a promo code only until the customer removes it, and again when it is chosen anew', async () => {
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
  it.each(refusals)('%i is explained, and nothing is ordered', async (_, provoke, text, button) => {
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

  it('of a time that is taken by now lets the customer choose another', async () => {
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

  it('of a total that nobody has seen: the customer sees the new one first', async () => {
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

  it('of tax details is said, and the same press orders nothing later', async () => {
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

  it('leads to the orders when there is one', async () => {
    const before = orders().length
    await openCheckout([pork])
    await chooseDelivery()
    disturb({ ...creation, effect: 'dropAnswer' })
    fireEvent.press(await confirmButton())
    await waitFor(() => expect(navigate.mock.calls).toEqual([['OrderHistory']]))
    expect(usePaymentStore.getState().haveUpdate).toBe(true)
    expect(orders()).toHaveLength(before + 1)
  })

  it.each(['cut', 'fail', 'silent'] as const)(
    'lets the customer order again when there is none (%s)',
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

  it('is not taken for an order when the session has ended', async () => {
    await openCheckout([pork])
    await chooseDelivery()
    disturb({ ...creation, effect: 'cut' })
    fireEvent.press(await confirmButton())
    backEnd.world.sessions.expire()
    await screen.findByText(en.contactCustomerServiceDescription)
    expect(navigate).not.toHaveBeenCalled()
  })

  it.each([
    ['lost', 'cut'],
    ['refused', undefined],
  ] as const)('is no order when somebody else has emptied the cart (%s)', async (_, effect) => {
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

  it('counts no more once a later press was refused', async () => {
    await openCheckout([pork])
    await chooseDelivery()
    disturb({ ...creation, effect: 'cut' })
    fireEvent.press(await confirmButton())
    await press(en.ok)
    await canConfirm()
    backEnd.world.now = () => Date.now() + 20 * 86_400_000
    fireEvent.press(await confirmButton())
    await screen.findByText(/code 4001/)
    // The order that follows is somebody else's business.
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

  it('is cleared up as soon as the server can be reached again', async () => {
    const before = orders().length
    await openCheckout([pork])
    await chooseDelivery()
    disturb({ ...creation, effect: 'dropAnswer' }, { ...cartFetch, effect: 'cut' })
    fireEvent.press(await confirmButton())
    await screen.findByText(en.contactCustomerServiceDescription)
    expect(navigate).not.toHaveBeenCalled()

    backEnd.world.disturbances.length = 0
    await press(en.ok)
    await waitFor(() => expect(navigate).toHaveBeenCalledWith('OrderHistory'))
    expect(navigate).not.toHaveBeenCalledWith('Cart')
    expect(orders()).toHaveLength(before + 1)
  })
})

describe('another address', () => {
  /** Chosen on another screen while the checkout stays open below. */
  async function moveTo(address: Partial<DeliveryAddress>, ...disturbances: Disturbance[]) {
    await openCheckout([pork], { who: 'household' })
    await chooseDelivery()
    const other = Object.assign(customer('household').addresses[1], address)
    // The answer gets lost: the address is another one all the same.
    const lost = { path: '*/SetDefaultDeliveryAddress', effect: 'dropAnswer', times: 1 } as const
    disturb(lost, ...disturbances)
    await act(() => changeAddress(setDefaultDeliveryAddressAction({ Id: other.id })))
  }
  const nakhonPathom = { province_id: 73, district_id: 7301, sub_district_id: 730101 }
  const phuket = { province_id: 83, district_id: 8301, sub_district_id: 830101 }

  it('is the one that the screen goes by from then on', async () => {
    await moveTo({ ...nakhonPathom, shipping_address: '7, Ratchamankha Road' })
    expect(await screen.findByText(en.deliveryDateZoneS.title, { exact: false })).toBeOnTheScreen()
    expect(await screen.findByText('7, Ratchamankha Road')).toBeOnTheScreen()
    expect(navigate).not.toHaveBeenCalled()
  })

  it('is not ordered to while the screen does not know it', async () => {
    await moveTo(
      { shipping_address: '7, Ratchamankha Road' },
      // Once for whoever has changed it, and once for the checkout.
      { path: '*/GetListDeliveryAddress', effect: 'fail', times: 2 },
    )
    expect(await screen.findByRole('button', { name: en.tryAgain })).toBeOnTheScreen()
    expect(await confirmButton()).toBeDisabled()
    await press(en.tryAgain)
    expect(await screen.findByText('7, Ratchamankha Road')).toBeOnTheScreen()
    await canConfirm()
  })

  it.each([
    ['where nobody delivers', phuket],
    ['that no map knows', { lat: 0, lng: 0 }],
  ])('%s leads back to the cart, which says so', async (_, address) => {
    await moveTo(address)
    await waitFor(() => expect(navigate).toHaveBeenCalledWith('Cart'))
  })
})

describe('before the order', () => {
  it('asks again when a date or a slot that failed is pressed again', async () => {
    await openCheckout([pork])
    const [day] = await screen.findAllByText(/^\d+$/)
    disturb({ path: '*/delivery-time-slots', effect: 'fail', times: 1 })
    fireEvent.press(day)
    // Nobody knows yet whether there will be one delivery or two.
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

  it('says that days or slots could not be loaded, and loads them on demand', async () => {
    disturb({ path: '*/delivery-dates', effect: 'fail', times: 1 })
    disturb({ path: '*/delivery-time-slots', effect: 'page', times: 1 })
    await openCheckout([pork])
    await press(en.tryAgain)
    fireEvent.press((await screen.findAllByText(/^\d+$/))[0])
    await press(en.tryAgain)
    expect(await screen.findAllByText(/^\d\d:00-\d\d:00$/)).not.toHaveLength(0)
    expect(navigate).not.toHaveBeenCalled()
  })

  it('lets a day go that has passed while the customer was away', async () => {
    await openCheckout([pork])
    await chooseDelivery()
    jest.setSystemTime(Date.now() + 86_400_000)
    const listeners = jest.mocked(AppState.addEventListener).mock.calls
    act(() => listeners.forEach(([, listener]) => listener('active')))
    await waitFor(() => expect(screen.queryByText('08:00-11:00')).not.toBeOnTheScreen())
    await waitFor(() => expectWithdrawn(en.deliveryDate))
    await chooseDelivery()
  })

  it('says so when the chosen box is not to be had any more', async () => {
    await openCheckout([pork])
    await chooseDelivery()
    fireEvent.press(screen.getByRole('radio', { name: new RegExp(en.useBoxPlastic) }))
    await canConfirm()
    expect(useOpenToasts.getState().toasts).toEqual([])

    Object.assign(customer('restaurant').record.info!, { area_code: 'S' })
    fireEvent.press(screen.getAllByText(/^\d\d:00-\d\d:00$/)[1])
    await waitFor(() => expectWithdrawn(en.deliveryBoxType))
  })

  it('takes a removed product out, or gives it back when that fails', async () => {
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

  it('orders what the cart holds by now when the customer has been there', async () => {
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

  it('goes to the cart when there is nothing to deliver, and on the back button', async () => {
    await openCheckout([pork])
    await screen.findByText(en.deliveryDate)
    expect(pressHardwareBack()).toBe(true)
    backEnd.world.carts.clear()
    fireEvent.press((await screen.findAllByText(/^\d+$/))[0])
    await waitFor(() => expect(navigate.mock.calls).toEqual([['Cart'], ['Cart']]))
  })

  it('lets the summary scroll along on a phone that lies on its side', async () => {
    const windowHeight = jest.spyOn(keyboard, 'useWindowHeight').mockReturnValue(320)
    await openCheckout([pork])
    await chooseDelivery()
    const content = within(screen.getByTestId('screen-content'))
    expect(content.getByRole('button', { name: en.confirmOrderButton })).toBeOnTheScreen()
    expect(content.getByText(en.shippingCost)).toBeOnTheScreen()
    windowHeight.mockRestore()
  })

  it('folds the open details away on the back button, and keeps what was chosen', async () => {
    await openCheckout([pork])
    await chooseDelivery()
    await press(en.moreSummaryDetail)
    expect(screen.getByText(en.shippingCost)).toBeOnTheScreen()
    act(() => void pressHardwareBack())
    expect(screen.queryByText(en.shippingCost)).toBeNull()
    expect(navigate).not.toHaveBeenCalled()
    await canConfirm()
  })

  it('keeps an order from being placed with a useless promo code, and says so each time', async () => {
    // Only a code that applies has to be named.
    rewriteAnswers('/shopping-cart/validate', (key, value) => (key === 'code' ? '' : value))
    await openCheckout([pork])
    await chooseDelivery()
    for (const code of ['SONGKRAN15', 'KITCHEN300', 'KITCHEN300']) {
      handPromoCode(code)
      fireEvent.press(await screen.findByText(en.promoCodeApplyFailed))
      expect(screen.queryByText(en.promoCodeApplyFailed)).toBeNull()
    }
    expect(await confirmButton()).toBeDisabled()
    await press(en.promoCodeClear)
    await canConfirm()
  })

  it('reads the customer of the sign-in when their record cannot be loaded', async () => {
    disturb({ path: '*/UserAuth', effect: 'fail' })
    await openCheckout([pork], { who: 'household' })
    await chooseDelivery()
    expect(screen.getByRole('button', { name: en.changeAddress })).toBeOnTheScreen()
  })
})
