import { act, fireEvent, renderHook, screen, waitFor } from '@testing-library/react-native'
import { AppState } from 'react-native'

import { cartOf } from '../../../../backend/cart'
import { productByGuid } from '../../../../backend/catalogue'
import { moveOrder, ordersOf } from '../../../../backend/orders'
import type { createBackEnd } from '../../../../backend/server'
import { useOpenToasts } from '../../../components/Shared/dialogs/toastStore'
import { Alert } from '../../../platform/alert'
import { queryClient } from '../../../core/requests'
import { resetAuthAction } from '../../../state/auths'
import { store } from '../../../state/store'
import { en } from '../../../strings/texts'
import { openScreen, signInAs, startApp } from '../../../testing'
import { useAlcoholDisclaimerStore } from '../../product/disclaimer'
import { useCartStore } from '../cartStore'
import { Basket } from './Basket'
import { useReorderItems } from './useReorderItems'

const kale = 'Chinese kale, Bag 500 g'
const beer = 'Lager beer, Pack 6 pcs'

/** These timers stay real: only `Date` is faked. */
const timers = [
  'setTimeout',
  'clearTimeout',
  'setInterval',
  'clearInterval',
  'setImmediate',
  'nextTick',
  'queueMicrotask',
] as const
const navigate = jest.fn()
let backEnd: ReturnType<typeof createBackEnd>

const restaurant = () => backEnd.world.customers[0]
const serversCart = () => cartOf(backEnd.world, restaurant())
const product = (name: string) => screen.getByRole('checkbox', { name })
const toasts = () => useOpenToasts.getState().toasts.map(({ message }) => message)

async function openList(...bought: string[]) {
  await signInAs('restaurant')
  const { products, boughtEarlier, orders } = backEnd.world
  const ids = bought.map((guid) => products.find((each) => each.guid === guid)!.sellerSkuID)
  orders.length = 0
  boughtEarlier.set(restaurant().record.user_id, ids)
  await useCartStore.getState().fetchCart('en')
  openScreen('Basket', Basket, { navigation: { navigate } })
}

beforeEach(() => {
  backEnd = startApp()
  store.dispatch(resetAuthAction({ reset: true }))
  useOpenToasts.setState({ toasts: [] })
  useAlcoholDisclaimerStore.getState().resetAlcoholDisclaimerAccepted()
  navigate.mockClear()
})

it('adds a product to the cart when it is ticked, and removes it when the tick is removed', async () => {
  await openList('chinese-kale-bag-500-g')
  fireEvent.press(await screen.findByRole('checkbox', { name: kale }))
  expect(product(kale)).toBeChecked()
  await waitFor(() =>
    expect(serversCart()).toEqual([{ guid: 'chinese-kale-bag-500-g', quantity: 1 }]),
  )
  fireEvent.press(screen.getByRole('button', { name: en.increaseQuantity }))
  await waitFor(() => expect(serversCart()).toMatchObject([{ quantity: 2 }]))

  fireEvent.press(product(kale))
  expect(product(kale)).not.toBeChecked()
  await waitFor(() => expect(serversCart()).toEqual([]))
})

it('shows the cart’s price for a product that is in the cart, and after it was taken out', async () => {
  const guid = 'chinese-kale-bag-500-g'
  await openList(guid)
  fireEvent.press(await screen.findByRole('checkbox', { name: kale }))
  await waitFor(() => expect(serversCart()).toHaveLength(1))

  productByGuid(backEnd.world, guid)!.price = 99
  fireEvent.press(screen.getByRole('button', { name: en.increaseQuantity }))
  expect(await screen.findByText('฿99')).toBeOnTheScreen()
  expect(screen.getByText(/฿198/)).toBeOnTheScreen()

  fireEvent.press(product(kale))
  await waitFor(() => expect(serversCart()).toEqual([]))
  expect(screen.getByText('฿99')).toBeOnTheScreen()
})

describe('a list with another price than the cart', () => {
  const guid = 'chinese-kale-bag-500-g'

  async function openNewerList() {
    await openList(guid)
    fireEvent.press(await screen.findByRole('checkbox', { name: kale }))
    await waitFor(() => expect(serversCart()).toHaveLength(1))
    screen.unmount()
    productByGuid(backEnd.world, guid)!.price = 99
    queryClient.clear()
    openScreen('Basket', Basket, { navigation: { navigate } })
  }

  it('fetches the cart again', async () => {
    await openNewerList()
    expect(await screen.findByText('฿99')).toBeOnTheScreen()
    await waitFor(() =>
      expect(useCartStore.getState().localCart.skus[0].sellingPrice?.price).toBe(99),
    )
  })

  it('shows its own price when the product is taken out before the cart has answered', async () => {
    backEnd.world.disturbances.push({
      path: '/api/order/shopping-cart',
      method: 'GET',
      delayMs: 500,
    })
    await openNewerList()
    fireEvent.press(await screen.findByRole('checkbox', { name: kale }))
    await waitFor(() => expect(serversCart()).toEqual([]))
    expect(screen.getByText('฿99')).toBeOnTheScreen()
  })
})

it('adds alcohol only after the notice is accepted, and only once', async () => {
  await openList('lager-beer-pack-6-pcs')
  fireEvent.press(await screen.findByRole('checkbox', { name: beer }))
  expect(product(beer)).not.toBeChecked()

  act(() => useAlcoholDisclaimerStore.getState().setAlcoholDisclaimerAccepted(true))
  expect(product(beer)).toBeChecked()
  fireEvent.press(product(beer))
  fireEvent.press(product(beer))
  await waitFor(() => expect(serversCart()).toMatchObject([{ quantity: 1 }]))
})

it('asks to accept the notice for a substitute that is alcohol, too', async () => {
  productByGuid(backEnd.world, 'lager-beer-pack-6-pcs')!.stock = 0
  await openList('lager-beer-pack-6-pcs')
  fireEvent.press((await screen.findAllByRole('button', { name: en.substitute.addToCart }))[0])
  expect(useAlcoholDisclaimerStore.getState().waitingAdd).toBeDefined()
  act(() => useAlcoholDisclaimerStore.getState().setAlcoholDisclaimerAccepted(true))
  expect(await screen.findByLabelText(en.quantity)).toBeOnTheScreen()
})

it('adds the typed number of a substitute, even before the field loses focus', async () => {
  await openList('purple-eggplant-bag-1-kg')
  const add = () => screen.getAllByRole('button', { name: en.substitute.addToCart })
  await waitFor(() => expect(add().length).toBeGreaterThan(0))
  const cards = add().length
  fireEvent.press(add()[0])
  fireEvent.changeText(await screen.findByLabelText(en.quantity), '12')
  expect(add()).toHaveLength(cards + 1)
  fireEvent.press(add()[cards])
  await waitFor(() => expect(serversCart()).toMatchObject([{ quantity: 12 }]))
})

it('reloads the stock when the app was open overnight', async () => {
  const stocked = productByGuid(backEnd.world, 'chinese-kale-bag-500-g')!
  stocked.stock = 0
  await openList('chinese-kale-bag-500-g')
  expect(await screen.findByRole('checkbox', { name: kale })).toBeDisabled()

  stocked.stock = undefined
  jest.useFakeTimers({ now: Date.now() + 8 * 3_600_000, doNotFake: [...timers] })
  const listeners = jest.mocked(AppState.addEventListener).mock.calls
  act(() => listeners.forEach(([, tell]) => tell('active')))
  await waitFor(() => expect(product(kale)).toBeEnabled())
  jest.useRealTimers()
})

it('removes a product from the list, but keeps it when the server did not remove it', async () => {
  await openList('chinese-kale-bag-500-g', 'lager-beer-pack-6-pcs')
  await screen.findByRole('checkbox', { name: kale })

  async function remove() {
    fireEvent.press(screen.getAllByRole('button', { name: en.removeProduct })[0])
    fireEvent.press(screen.getByRole('button', { name: en.confirmDeleteReorder.confirm }))
    await waitFor(() => expect(toasts()).toHaveLength(1))
  }
  backEnd.world.disturbances.push({ path: '*/DeleteFavItem', effect: 'fail', times: 1 })
  await remove()
  expect(toasts()).toEqual([en.error])
  expect(product(kale)).toBeOnTheScreen()

  // The reply to the removal is lost: only the list tells whether the product was removed.
  backEnd.world.disturbances.push(
    { path: '*/DeleteFavItem', effect: 'dropAnswer', times: 1 },
    { path: '*/SearchFavItems', effect: 'cut', times: 1 },
  )
  for (const text of [en.error, en.favDeleteSuccess]) {
    act(() => useOpenToasts.setState({ toasts: [] }))
    await remove()
    expect(toasts()).toEqual([text])
  }
  expect(screen.queryByRole('checkbox', { name: kale })).toBeNull()
  expect(screen.queryByText('Vegetables')).toBeNull()
  expect(product(beer)).toBeOnTheScreen()
})

it('continues from a page that failed to load, and keeps the pages before it', async () => {
  const answer = globalThis.fetch
  let lookups = 0
  globalThis.fetch = async (input, init) => {
    const { pathname } = new URL(input instanceof Request ? input.url : String(input))
    if (pathname === '/api/product/skus' && ++lookups === 2) throw new TypeError('No connection')
    return answer(input, init)
  }
  await openList('chinese-kale-bag-500-g', 'lager-beer-pack-6-pcs')

  const tryAgain = await screen.findByRole('button', { name: en.tryAgain })
  expect(product(kale)).toBeOnTheScreen()
  expect(screen.queryByRole('checkbox', { name: beer })).toBeNull()
  fireEvent.press(tryAgain)
  expect(await screen.findByRole('checkbox', { name: beer })).toBeOnTheScreen()
  expect(product(kale)).toBeOnTheScreen()
  expect(screen.queryByRole('button', { name: en.tryAgain })).toBeNull()
})

it('misses no product when another one is removed while pages are still loading', async () => {
  await signInAs('restaurant')
  const { products, boughtEarlier, orders } = backEnd.world
  const vegetables = products.filter(({ category }) => category.parent?.slug === 'vegetables')
  const bought = vegetables.slice(0, 60)
  orders.length = 0
  const ids = bought.map(({ sellerSkuID }) => sellerSkuID)
  boughtEarlier.set(restaurant().record.user_id, ids)
  const categoryData = [{ product_category_id: 1, count: 60 }]
  const { result, rerender } = renderHook(useReorderItems, {
    initialProps: { categoryData, langId: 'en', userId: '101' } as Parameters<
      typeof useReorderItems
    >[0],
  })

  const send = globalThis.fetch
  let pages = 0
  globalThis.fetch = async (input, init) => {
    const { pathname } = new URL(input instanceof Request ? input.url : String(input))
    if (pathname.endsWith('/SearchFavItems') && ++pages === 2) {
      const { guid, sellerSkuID } = bought[0]
      boughtEarlier.set(restaurant().record.user_id, ids.slice(1))
      act(() =>
        rerender({
          categoryData,
          langId: 'en',
          userId: '101',
          deleteList: [{ guid, sellerSkuID }],
        }),
      )
    }
    return send(input, init)
  }
  await waitFor(() => expect(result.current.isFetching).toBe(false))
  const found = result.current.favData.map(({ guid }) => guid)
  expect(found.sort()).toEqual(
    bought
      .slice(1)
      .map(({ guid }) => guid)
      .sort(),
  )
})

it('does not show an empty list while products are still loading', async () => {
  await signInAs('restaurant')
  const categoryData = [{ product_category_id: 1, count: 1 }]
  const seen: boolean[] = []
  renderHook(() => {
    seen.push(useReorderItems({ categoryData, langId: 'en', userId: '1' }).isFetching)
  })
  await waitFor(() => expect(seen.at(-1)).toBe(false))
  expect(seen.indexOf(false)).toBe(seen.length - 1)
})

it('shows a notice of an incomplete delivery, but not again on the day of "don’t ask me again"', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
  await signInAs('restaurant')
  const [order] = ordersOf(backEnd.world, restaurant())
  const missing = { [order.skus[0].guid]: 1 }
  moveOrder(backEnd.world, order, { deliveryStatus: 'DELIVERED', missing })

  const first = openScreen('Basket', Basket, { navigation: { navigate } })
  await waitFor(() => expect(alert).toHaveBeenCalledTimes(1))
  const [title, message, buttons] = alert.mock.calls[0]
  expect(title).toBe(en.incompletedTitle)
  expect(message).toContain(`| 1 ${en.items}`)
  const press = (text: string) => buttons?.find((button) => button.text === text)?.onPress?.()
  press(en.seeDetails)
  expect(navigate).toHaveBeenCalledWith('OrderHistory')
  press(en.dontAskMeAgain)
  first.unmount()

  openScreen('Basket', Basket, { navigation: { navigate } })
  await screen.findAllByRole('checkbox')
  expect(alert).toHaveBeenCalledTimes(1)
})

it.each([
  ['a guest', false, 'SignUp'],
  ['a customer who has bought nothing', true, 'Market'],
])('offers %s the next step', async (_, isSignedIn, target) => {
  if (isSignedIn) await openList()
  else openScreen('Basket', Basket, { navigation: { navigate } })
  fireEvent.press(await screen.findByRole('button', { name: en.addProduct }))
  expect(navigate).toHaveBeenCalledWith(target)
})
