import { act, configure, fireEvent, screen, waitFor, within } from '@testing-library/react-native'
import { Dimensions } from 'react-native'

import { cartOf } from '../../../backend/cart'
import { productByGuid } from '../../../backend/catalogue'
import { createBackEnd } from '../../../backend/server'
import { useOpenToasts } from '../../components/Shared/dialogs/toastStore'
import { NavigationService } from '../../core/NavigationService'
import { forgetRecordedCalls, recordedCalls } from '../../platform/recorder'
import { resetAuthAction } from '../../state/auths'
import { updateSetting } from '../../state/settings'
import { store } from '../../state/store'
import { en } from '../../strings/texts'
import { openScreen, signInAs, startApp } from '../../testing'
import { useConversionParamsStore } from '../product/conversionParams'
import { ProductPicture } from '../product/ProductPicture'
import { Cart } from './Cart'
import { useCartStore } from './cartStore'

/** A mock, to see which lines are drawn. */
jest.mock('../product/ProductPicture', () => {
  const pictures = jest.requireActual<typeof import('../product/ProductPicture')>(
    '../product/ProductPicture',
  )
  return { ...pictures, ProductPicture: jest.fn(pictures.ProductPicture) }
})

const pork = 'pork-loin-pack-1-kg'
const rice = 'rice-bran-oil-bottle-1-l'
const chicken = 'chicken-breast-skinless-pack-1-kg'
const eggplant = 'purple-eggplant-bag-1-kg'

// A failed fetch of the cart is retried after 5 s on the fake clock.
configure({ asyncUtilTimeout: 10_000 })

const navigate = jest.fn()
let backEnd: ReturnType<typeof createBackEnd>

const restaurant = () => backEnd.world.customers[0]
const serversCart = () =>
  Object.fromEntries(
    cartOf(backEnd.world, restaurant()).map(({ guid, quantity }) => [guid, quantity]),
  )

/** Opens the cart with these quantities in it. */
async function openCart(lines: Record<string, number>, { isFetched = true } = {}) {
  await signInAs('restaurant')
  backEnd.world.carts.set(
    restaurant().record.user_id,
    Object.entries(lines).map(([guid, quantity]) => ({ guid, quantity })),
  )
  if (isFetched) await useCartStore.getState().fetchCart('en')
  openScreen('Cart', Cart, { navigation: { navigate } })
}

const button = (name: string, index = 0) => screen.getAllByRole('button', { name })[index]
const isSaved = (lines: Record<string, number>) =>
  waitFor(() => expect(serversCart()).toEqual(lines))
const canOrder = () => waitFor(() => expect(button(en.orderNow)).not.toBeDisabled())
const spinnerEnds = () =>
  waitFor(() => expect(screen.queryAllByLabelText(en.loading).length).toBe(0))
const toasts = () => useOpenToasts.getState().toasts.map(({ message }) => message)
const events = () => recordedCalls('analytics').map(({ args }) => args[0])

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] })
  backEnd = startApp()
  store.dispatch(resetAuthAction({ reset: true }))
  useOpenToasts.setState({ toasts: [] })
  useConversionParamsStore.setState({ conversionParams: [{ code: 'PACK', name: 'packs' }] })
  navigate.mockClear()
  forgetRecordedCalls()
})
afterEach(async () => {
  await act(async () => jest.runOnlyPendingTimers())
  jest.useRealTimers()
})

it('saves every change of a quantity on the server', async () => {
  await openCart({ [pork]: 2, [rice]: 3 })
  await canOrder()
  expect(events().filter((name) => name === 'view_cart')).toHaveLength(1)

  fireEvent.press(button(en.increaseQuantity))
  expect(screen.getAllByLabelText(en.quantity)[0]).toHaveProp('value', '3')
  expect(button(en.orderNow)).toBeDisabled()
  fireEvent.press(button(en.decreaseQuantity, 1))
  await isSaved({ [pork]: 3, [rice]: 2 })

  const field = screen.getAllByLabelText(en.quantity)[1]
  fireEvent.changeText(field, '12')
  fireEvent(field, 'blur')
  await isSaved({ [pork]: 3, [rice]: 12 })
  await canOrder()
  expect(events().filter((name) => name === 'view_cart')).toHaveLength(1)
})

/** Replaces fields in the replies of an address. */
function changeAnswers(address: string, fields: object) {
  const send = globalThis.fetch
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (input, init) => {
    const answer = await send(input, init)
    const isMeant = String(input instanceof Request ? input.url : input).includes(address)
    return isMeant ? Response.json({ ...(await answer.json()), ...fields }) : answer
  })
}

it('shows no total when the server sends none', async () => {
  changeAnswers('shopping-cart?', { summary: null })
  await openCart({ [pork]: 2 })
  await canOrder()
  expect(screen.queryByText('฿0.00')).toBeNull()
})

it('enables the order button without waiting for the recommendations', async () => {
  const path = '/api/order/shopping-cart/recommendations'
  backEnd.world.disturbances.push({ path, effect: 'silent', times: 9 })
  await openCart({ [pork]: 2 })
  const openedAt = Date.now()
  await canOrder()
  expect(Date.now() - openedAt).toBeLessThan(500)
})

it('shows the recommendations in the new language when the customer changes it', async () => {
  await openCart({ [pork]: 2 })
  expect(await screen.findByText('You may also like')).toBeOnTheScreen()
  act(() => void store.dispatch(updateSetting('langId', 'th')))
  expect(await screen.findByText('สินค้าที่คุณอาจสนใจ')).toBeOnTheScreen()
})

it('redraws only the line whose quantity changes', async () => {
  await openCart({ [pork]: 2, [rice]: 3, [chicken]: 3 })
  await canOrder()
  const drawn = jest.mocked(ProductPicture)
  drawn.mockClear()
  fireEvent.press(button(en.increaseQuantity))
  await isSaved({ [pork]: 3, [rice]: 3, [chicken]: 3 })
  await canOrder()
  expect(new Set(drawn.mock.calls.map(([{ sku }]) => sku.guid))).toEqual(new Set([pork]))
})

it.each([
  ['its trash button', () => fireEvent.press(button(en.removeProduct))],
  ['the minus button at 1', () => fireEvent.press(button(en.decreaseQuantity))],
  [
    'clearing the quantity field',
    () => {
      const [field] = screen.getAllByLabelText(en.quantity)
      fireEvent.changeText(field, '')
      fireEvent(field, 'blur')
    },
  ],
])('asks before a line is removed with %s', async (_, askForRemoval) => {
  await openCart({ [pork]: 1 })
  askForRemoval()
  fireEvent.press(button(en.deleteProductConfirmationCancelButton))
  expect(screen.getByLabelText(en.quantity)).toHaveProp('value', '1')

  askForRemoval()
  fireEvent.press(button(en.deleteProductConfirmationRemoveButton))
  await isSaved({})
  expect(await screen.findByText(en.cartEmpty)).toBeOnTheScreen()
  fireEvent.press(button(en.navigateToMarket))
  expect(navigate).toHaveBeenCalledWith('Market')
})

it.each<[string, (world: typeof backEnd.world) => void, string]>([
  ['whose address is complete', () => {}, 'ConfirmOrder'],
  ['without any address', () => (restaurant().addresses = []), 'ConfirmOrder'],
  [
    'without a list of addresses',
    () => changeAnswers('GetListDeliveryAddress', { data: null }),
    'ConfirmOrder',
  ],
  [
    'whose address has no place on the map',
    () => (restaurant().addresses[0] = { ...restaurant().addresses[0], lat: 0, lng: 0 }),
    'PinLocation',
  ],
])('takes a customer %s to the next screen', async (_, prepare, route) => {
  // With an order on its way, no place on the map would be needed.
  backEnd.world.orders.length = 0
  prepare(backEnd.world)
  await openCart({ [pork]: 2 })
  expect(button(en.orderNow)).toBeDisabled()
  await canOrder()
  fireEvent.press(button(en.orderNow))
  expect(navigate.mock.calls).toEqual([[route]])
})

describe('without the server', () => {
  const breakCart = () =>
    backEnd.world.disturbances.push({ path: '/api/order/*', effect: 'cut', times: 1000 })

  it('shows an error instead of an empty cart, and the cart once it is loaded', async () => {
    breakCart()
    await openCart({ [pork]: 2 }, { isFetched: false })
    expect(await screen.findByText(en.error)).toBeOnTheScreen()
    expect(screen.queryByText(en.cartEmpty)).toBeNull()

    backEnd.world.disturbances.length = 0
    expect(await screen.findByText('Pork loin')).toBeOnTheScreen()
  })

  it('keeps the lines, shows the error once, and stops the spinner', async () => {
    await openCart({ [pork]: 2 })
    breakCart()
    await canOrder()
    await spinnerEnds()
    act(() => jest.advanceTimersByTime(60_000))
    expect(screen.getByText('Pork loin')).toBeOnTheScreen()
    expect(toasts()).toEqual([en.error])
  })

  it('shows an error when the addresses fail to load, and loads them again with "Try again"', async () => {
    const path = '/baseapi/Users/GetListDeliveryAddress'
    backEnd.world.disturbances.push({ path, effect: 'cut' })
    await openCart({ [pork]: 2 })
    await spinnerEnds()
    await waitFor(() => expect(toasts()).toEqual([en.error]))
    expect(screen.queryByRole('button', { name: en.orderNow })).toBeNull()

    backEnd.world.disturbances.length = 0
    fireEvent.press(button(en.tryAgain))
    await canOrder()
  })

  it('disables the order button while it is unknown whether a change was saved', async () => {
    await openCart({ [pork]: 2 })
    await canOrder()
    breakCart()
    fireEvent.press(button(en.increaseQuantity))
    await waitFor(() => expect(toasts()).toEqual([en.error]))
    expect(button(en.orderNow)).toBeDisabled()

    backEnd.world.disturbances.length = 0
    await canOrder()
    expect(screen.getByLabelText(en.quantity)).toHaveProp('value', '2')
  })
})

it('stops the spinner when the session has ended', async () => {
  jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {})
  await openCart({ [pork]: 2 })
  backEnd.world.sessions.expire()
  await waitFor(() => expect(NavigationService.navigate).toHaveBeenCalledWith('Login'))
  await spinnerEnds()
})

it('marks products that are short or out of stock, and replaces one with its substitute', async () => {
  productByGuid(backEnd.world, pork)!.stock = 4
  productByGuid(backEnd.world, eggplant)!.stock = 0
  await openCart({ [pork]: 4, [eggplant]: 3 })

  expect(screen.getByText('Only 4 packs left')).toBeOnTheScreen()
  expect(button(en.increaseQuantity)).toBeDisabled()
  expect(button(en.decreaseQuantity)).not.toBeDisabled()
  expect(screen.getByText(en.out_of_stock)).toBeOnTheScreen()
  expect(button(en.decreaseQuantity, 1)).toBeDisabled()

  fireEvent.press(button(en.substitute.replace))
  expect(toasts()).toEqual([en.substitute.toast.replaced])
  await waitFor(() => expect(serversCart()).not.toHaveProperty(eggplant))
  expect(Object.values(serversCart())).toEqual([4, 1])
})

it('offers no substitute that the customer may not buy', async () => {
  restaurant().record.is_end_user = true
  const lamb = productByGuid(backEnd.world, 'leg-of-lamb-piece-2-kg')!
  lamb.stock = 2
  await openCart({ [lamb.guid]: 2 })
  expect(useCartStore.getState().localCart.skus[0].substitution).toMatchObject([
    { sku: { name: 'Lamb rack', visibilityScope: 'B2B_ONLY' } },
  ])
  expect(screen.getByText('Leg of lamb')).toBeOnTheScreen()
  expect(screen.queryByText('Lamb rack')).toBeNull()
})

it('shows the status of promotions and their free products, and opens a promotion', async () => {
  jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {})
  await openCart({ [pork]: 4, [chicken]: 3 })
  expect(screen.getByText(/^Save 10% when you buy 1 more/)).toBeOnTheScreen()
  expect(within(screen.getByTestId('free-sku-list')).getByText('Light soy sauce')).toBeOnTheScreen()

  fireEvent.press(button(en.seePromotion))
  fireEvent.press(await screen.findByText('Buy 5, save 10%'))
  expect(NavigationService.navigate).toHaveBeenCalledWith('PostDetail', {
    postId: 'promotion-pork-weeks',
  })
  expect(events()).toContain('click_promotion_trigger')

  fireEvent.press(button(en.increaseQuantity))
  expect(await screen.findByText('Yay! You get discount 10%')).toBeOnTheScreen()
})

it('puts a notice in place of the order button while the account is being deleted', async () => {
  restaurant().accountStatus = 'IN_PROGRESS'
  await openCart({ [pork]: 1 })
  expect(await screen.findByText(en.accountDeletionInReview)).toBeOnTheScreen()
  expect(screen.queryByRole('button', { name: en.orderNow })).toBeNull()
})

it('can be ordered beside an open keyboard on a phone in landscape', async () => {
  const { width, height, ...window } = Dimensions.get('window')
  act(() => Dimensions.set({ window: { ...window, width: height, height: 390 } }))
  // `openScreen` fails where the first press would only close the keyboard.
  await openCart({ [pork]: 2 })
  await canOrder()
  act(() => Dimensions.set({ window: { ...window, width, height } }))
})
