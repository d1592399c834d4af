import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { cartOf } from '../../../backend/cart'
import { createBackEnd } from '../../../backend/server'
import { useOpenToasts } from '../../components/Shared/dialogs/toastStore'
import { NavigationService } from '../../core/NavigationService'
import { forgetRecordedCalls, recordedCalls } from '../../platform/recorder'
import { resetAuthAction } from '../../state/auths'
import { store } from '../../state/store'
import { en } from '../../strings/texts'
import { startApp } from '../../testing'
import { useConversionParamsStore } from '../product/conversionParams'
import { useAlcoholDisclaimerStore } from '../product/disclaimer'
import type { Sku } from '../product/sku'
import { AddToCartControl } from './AddToCartControl'
import { useCartStore } from './cartStore'
import { PromotionToast, type PromotionToastData } from './PromotionToast'

const pork: Sku = {
  guid: 'pork-loin-pack-1-kg',
  sellerSkuID: '100118',
  name: 'Pork loin',
  sellingUnit: 'PACK',
  conversionUnit: 'GRAM',
  conversionVolume: 1000,
  sellingPrice: { price: 169, priceExVAT: 169, type: 'PUBLIC' },
}
const wine: Sku = { ...pork, labels: [{ name: 'alcohol' }] }

const backEnd = createBackEnd()
const { world } = backEnd
const [restaurant, household] = world.customers
const quantityOnServer = () => cartOf(world, restaurant)[0]?.quantity
const shownQuantity = () => screen.getByLabelText(en.quantity).props.value
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))
const toasts = () => useOpenToasts.getState().toasts
const sentEvents = () =>
  recordedCalls('analytics')
    .map(({ args }) => args[0])
    .filter((name) => name === 'add_to_cart' || name === 'remove_from_cart')

function open(control: Parameters<typeof AddToCartControl>[0], customer = restaurant) {
  const data = { ...customer.record, token: world.sessions.open(customer) }
  store.dispatch(resetAuthAction({ is_success: true, data, messages: [] }))
  render(<AddToCartControl {...control} />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  })
}

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] })
  jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {})
  startApp(backEnd)
  world.carts.clear()
  store.dispatch(resetAuthAction({ reset: true }))
  useAlcoholDisclaimerStore.setState({ alcoholAccepted: false })
  useConversionParamsStore.setState({ conversionParams: [{ code: 'PACK', name: 'packs' }] })
  useOpenToasts.setState({ toasts: [] })
  forgetRecordedCalls()
})
afterEach(() => {
  jest.useRealTimers()
  jest.restoreAllMocks()
})

it('adds a product to the cart, changes its quantity and removes it', async () => {
  open({ sku: pork })
  press(en.addToCart)
  press(en.increaseQuantity)
  press(en.increaseQuantity)
  expect(shownQuantity()).toBe('3')
  expect(screen.getByText(/Total 507 Baht$/)).toBeOnTheScreen()
  await waitFor(() => expect(quantityOnServer()).toBe(3))

  const type = (text: string) => {
    fireEvent.changeText(screen.getByLabelText(en.quantity), text)
    fireEvent(screen.getByLabelText(en.quantity), 'blur')
  }
  type('120000')
  expect(shownQuantity()).toBe('99999')
  type('2')
  press(en.decreaseQuantity)
  press(en.decreaseQuantity)
  expect(screen.getByText(en.addToCart)).toBeOnTheScreen()
  await waitFor(() => expect(quantityOnServer()).toBeUndefined())
  expect(sentEvents()).toEqual([
    ...Array(4).fill('add_to_cart'),
    ...Array(3).fill('remove_from_cart'),
  ])
})

it.each([
  ['1.5', '1'],
  ['3,5', '3'],
  ['1,500', '1500'],
])('reads a typed quantity of "%s" as %s whole units', (text, units) => {
  open({ sku: pork })
  press(en.addToCart)
  press(en.increaseQuantity)
  fireEvent.changeText(screen.getByLabelText(en.quantity), text)
  fireEvent(screen.getByLabelText(en.quantity), 'blur')
  expect(shownQuantity()).toBe(units)
})

// On phones a text field keeps its focus while a button is pressed, and gets no blur event when its
// screen closes.
it('uses a typed quantity before the field has lost focus: for the next step and when the screen closes', async () => {
  open({ sku: pork })
  press(en.addToCart)
  fireEvent.changeText(screen.getByLabelText(en.quantity), '25')
  press(en.increaseQuantity)
  expect(shownQuantity()).toBe('26')
  fireEvent.changeText(screen.getByLabelText(en.quantity), '30')
  screen.unmount()
  await waitFor(() => expect(quantityOnServer()).toBe(30))
})

it('drops a half-typed quantity when the customer signs out', () => {
  open({ sku: pork })
  press(en.addToCart)
  fireEvent.changeText(screen.getByLabelText(en.quantity), '25')
  act(() => void store.dispatch(resetAuthAction({ reset: true })))
  expect(useCartStore.getState().localCart.skus).toEqual([])
})

it('limits the plus button to the stock, but not a typed quantity', () => {
  open({ sku: { ...pork, remainingAmount: 2 } })
  press(en.addToCart)
  expect(screen.getByText('Only 2 packs left')).toBeOnTheScreen()
  press(en.increaseQuantity)
  expect(screen.getByRole('button', { name: en.increaseQuantity })).toBeDisabled()
  fireEvent.changeText(screen.getByLabelText(en.quantity), '5')
  fireEvent(screen.getByLabelText(en.quantity), 'blur')
  expect(shownQuantity()).toBe('5')
})

it.each<[string, Parameters<typeof AddToCartControl>[0], string]>([
  ['out of stock', { sku: { ...pork, remainingAmount: 0 } }, en.out_of_stock],
  ['without a price', { sku: { ...pork, sellingPrice: undefined } }, en.addToCart],
])('does not sell a product %s', (_, control, label) => {
  open(control)
  expect(screen.getByRole('button', { name: label })).toBeDisabled()
})

it('offers substitutes in the search when a product is out of stock', () => {
  const onToggleModal = jest.fn()
  const sku = { ...pork, remainingAmount: 0, hasAvailableSubstitute: true }
  open({ sku, fromPage: 'Search', onToggleModal })
  press(en.substitute.modal.button)
  expect(onToggleModal).toHaveBeenCalledWith(true, sku)
})

it('sends guests to the registration', () => {
  open({ sku: pork })
  act(() => void store.dispatch(resetAuthAction({ reset: true })))
  expect(screen.toJSON()).toBeNull()
  const data = { ...restaurant.record, is_not_in_area: false }
  act(() => void store.dispatch(resetAuthAction({ is_success: false, data, messages: [] })))
  press(en.addToCart)
  expect(NavigationService.navigate).toHaveBeenCalledWith('SignUp')
  expect(useCartStore.getState().localCart.skus).toEqual([])
})

it('adds alcohol to a restaurant’s cart only after the alcohol notice is accepted', () => {
  open({ sku: wine })
  press(en.addToCart)
  expect(useCartStore.getState().localCart.skus).toEqual([])
  act(() => useAlcoholDisclaimerStore.getState().setAlcoholDisclaimerAccepted(true))
  expect(shownQuantity()).toBe('1')
  expect(sentEvents()).toEqual([])
  screen.unmount()

  useAlcoholDisclaimerStore.setState({ alcoholAccepted: false })
  open({ sku: wine }, household)
  press(en.addToCart)
  expect(shownQuantity()).toBe('1')
})

describe('the promotion toast', () => {
  it('appears once after several presses, and opens the promotion', async () => {
    open({ sku: pork })
    await act(() => useCartStore.getState().fetchCart('en'))
    press(en.addToCart)
    press(en.increaseQuantity)
    act(() => jest.advanceTimersByTime(900))
    expect(toasts()).toEqual([])
    await waitFor(() => expect(toasts()).toHaveLength(1))

    const [{ id, data }] = toasts()
    render(
      <Provider store={store}>
        <PromotionToast id={id} data={data as PromotionToastData} />
      </Provider>,
    )
    fireEvent.press(screen.getByText(/^Save 10% when you buy 3 more/))
    fireEvent.press(screen.getByText(/^Save 10% when you buy 3 more/))
    expect(jest.mocked(NavigationService.navigate).mock.calls).toEqual([
      ['PostDetail', { postId: 'promotion-pork-weeks' }],
    ])
  })

  it('does not appear when the change was not saved', async () => {
    world.disturbances.push({ path: '/api/order/*', method: 'POST', effect: 'cut' })
    open({ sku: pork })
    press(en.addToCart)
    await act(async () => jest.advanceTimersByTimeAsync(5000))
    expect(toasts().filter(({ type }) => type === 'PROMOTION')).toEqual([])
  })
})
