import { act, render, waitFor } from '@testing-library/react-native'
import { AppState } from 'react-native'
import { Provider } from 'react-redux'

import { cartOf } from '../../../backend/cart'
import { createBackEnd } from '../../../backend/server'
import { useOpenToasts } from '../../components/Shared/dialogs/toastStore'
import { onNetworkChange } from '../../platform/network'
import { resetAuthAction } from '../../state/auths'
import { updateSetting } from '../../state/settings'
import { store } from '../../state/store'
import { en, fillText } from '../../strings/texts'
import { startApp } from '../../testing'
import type { Sku } from '../product/sku'
import { useCartStore } from './cartStore'
import { CartSyncWatcher } from './CartSyncWatcher'
import { changeCartLine } from './changeCartLine'

jest.mock('../../platform/network', () => ({ onNetworkChange: jest.fn(() => () => {}) }))

const backEnd = createBackEnd()
const { world } = backEnd
const [restaurant, household] = world.customers
const requests: string[] = []

const pork: Sku = { guid: 'pork-loin-pack-1-kg' }
const chicken: Sku = { guid: 'chicken-breast-skinless-pack-1-kg' }
const cart = () => useCartStore.getState()
const quantities = () => cart().localCart.skus.map(({ quantity }) => quantity)

function signIn(customer: typeof restaurant) {
  const data = { ...customer.record, token: world.sessions.open(customer) }
  act(() => void store.dispatch(resetAuthAction({ is_success: true, data, messages: [] })))
}
const signOut = () => act(() => void store.dispatch(resetAuthAction({ reset: true })))
const tapPlus = (sku: Sku) => act(() => changeCartLine(sku, { action: 'ADD', quantity: 1 }))

beforeEach(() => {
  startApp(backEnd)
  jest.spyOn(console, 'info').mockImplementation((line: string) => void requests.push(line))
  world.carts.clear()
  world.disturbances.length = 0
  useOpenToasts.setState({ toasts: [] })
  useCartStore.setState({ debounceTime: 30 })
  render(
    <Provider store={store}>
      <CartSyncWatcher />
    </Provider>,
  )
  requests.length = 0
})
afterEach(() => {
  signOut()
  jest.restoreAllMocks()
})

it('fetches the cart when a customer signs in, in their language and with substitutes', async () => {
  world.carts.set(restaurant.record.user_id, [{ guid: pork.guid!, quantity: 3 }])
  expect(requests).toEqual([])
  signIn(restaurant)
  await waitFor(() => expect(quantities()).toEqual([3]))
  const [line] = cart().localCart.skus
  expect(line).toMatchObject({ name: 'Pork loin', quantity: 3 })
  expect(line.substitution?.length).toBeGreaterThan(0)

  act(() => void store.dispatch(updateSetting('langId', 'th')))
  await waitFor(() => expect(cart().localCart.skus[0].name).toBe('สันนอกหมู'))
})

it('sends quick taps together and takes the totals from the answer', async () => {
  signIn(restaurant)
  await waitFor(() => expect(cart().isInitial).toBe(true))
  await waitFor(() => expect(store.getState().loadedApi).toBe(true))
  requests.length = 0
  for (let tap = 0; tap < 3; tap += 1) tapPlus(pork)
  expect(quantities()).toEqual([3])
  await waitFor(() => expect(cart().localCart.summary.itemTotal).toBe(507))
  expect(requests).toEqual(['POST /api/order/shopping-cart'])
  expect(cartOf(world, restaurant)).toEqual([{ guid: pork.guid, quantity: 3 }])
  expect(cart()).toMatchObject({
    isCartLoading: false,
    localCart: { temporarySkus: [{ quantity: 3 }] },
  })
})

it('sends waiting changes when the app goes to the background', async () => {
  useCartStore.setState({ debounceTime: 60_000 })
  signIn(restaurant)
  tapPlus(pork)
  const [, onChange] = jest.mocked(AppState.addEventListener).mock.lastCall!
  onChange('background')
  await waitFor(() => expect(cartOf(world, restaurant)).toHaveLength(1))
})

it('fetches the cart again when the customer returns to the app after a while', async () => {
  signIn(restaurant)
  await waitFor(() => expect(store.getState().loadedApi).toBe(true))
  world.carts.set(restaurant.record.user_id, [{ guid: pork.guid!, quantity: 3 }])
  const [, onChange] = jest.mocked(AppState.addEventListener).mock.lastCall!
  requests.length = 0
  onChange('active')
  expect(requests).toEqual([])

  const { localCart, setCart } = cart()
  setCart({ ...localCart, updated: new Date(0).toISOString() })
  onChange('active')
  await waitFor(() => expect(quantities()).toEqual([3]))
})

it('fetches the cart again as soon as the phone is back online, if the last fetch failed', async () => {
  world.carts.set(restaurant.record.user_id, [{ guid: pork.guid!, quantity: 3 }])
  world.disturbances.push({ path: '/api/order/shopping-cart', effect: 'cut', times: 1 })
  signIn(restaurant)
  await waitFor(() => expect(cart().isFetchFailed).toBe(true))
  const [onChange] = jest.mocked(onNetworkChange).mock.lastCall!
  act(() => onChange({ isConnected: true }))
  await waitFor(() => expect(quantities()).toEqual([3]))
})

it('never mixes the carts of two customers when another one signs in', async () => {
  signIn(restaurant)
  tapPlus(pork)
  cart().setIsCartLoading(true)
  signIn(household)
  expect(cart()).toMatchObject({ isCartLoading: false, localCart: { skus: [] } })
  tapPlus(chicken)
  await waitFor(() => expect(cartOf(world, household)).toHaveLength(1))
  expect(cartOf(world, household)).toEqual([{ guid: chicken.guid, quantity: 1 }])
  expect(cartOf(world, restaurant)).toEqual([])
})

const post = { path: '/api/order/shopping-cart', method: 'POST', times: 1 }

it.each([
  ['could not be saved', () => void world.disturbances.push({ ...post, effect: 'cut' })],
  [
    'was refused',
    () => {
      const { products } = world
      world.products = products.filter(({ guid }) => guid !== pork.guid)
      return () => (world.products = products)
    },
  ],
])('tells the customer when a change %s', async (_, goWrong) => {
  signIn(restaurant)
  await waitFor(() => expect(store.getState().loadedApi).toBe(true))
  const mend = goWrong()
  tapPlus({ ...pork, name: 'Pork loin', sellingSize: 'Pack 1 kg' })
  expect(quantities()).toEqual([1])
  await waitFor(() => expect(quantities()).toEqual([]))
  mend?.()
  const message = fillText(en.notInCart, { products: 'Pork loin Pack 1 kg' })
  expect(useOpenToasts.getState().toasts).toMatchObject([{ message }])
})

it.each([401, 203])('stops loading and does not retry after status %i', async (status) => {
  signIn(restaurant)
  tapPlus(pork)
  await waitFor(() => expect(cart().localCart.temporarySkus).toHaveLength(1))
  if (status === 401) world.sessions.expire()
  else world.oldestServedVersion = '9.0.0'
  requests.length = 0
  await act(() => cart().fetchCart('en'))
  tapPlus(pork)
  await waitFor(() => expect(cart()).toMatchObject({ batchSkus: new Map(), isCartLoading: false }))
  await waitFor(() => expect(store.getState().loadedApi).toBe(true))
  expect(requests.map((request) => request.split(' ')[0])).toEqual(['GET', 'POST'])
  expect(quantities()).toEqual([2])
  world.oldestServedVersion = '0.0.0'
})
