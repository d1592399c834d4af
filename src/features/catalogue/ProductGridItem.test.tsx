import { fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { cartOf } from '../../../backend/cart'
import { createBackEnd } from '../../../backend/server'
import { useOpenToasts } from '../../components/Shared/dialogs/toastStore'
import { resetAuthAction } from '../../state/auths'
import type { ProductItem } from '../../state/productItem'
import { store } from '../../state/store'
import { en } from '../../strings/texts'
import { signInAs, startApp } from '../../testing'
import { useCartStore } from '../cart/cartStore'
import { useAlcoholDisclaimerStore } from '../product/disclaimer'
import { ProductGridItem } from './ProductGridItem'

const backEnd = createBackEnd()
const { world } = backEnd
const { sellerSkuID, guid } = world.products[0]
const item: ProductItem = {
  item_id: Number(sellerSkuID),
  item_name: 'Lettuce',
  item_price_inc_vat: 1099.5,
  product_category_id: 9,
  // The base API sends its flags as 0 or 1.
  is_weight: 0,
  isdealed: 0,
  is_partner_item: 0,
}
const navigation = { navigate: jest.fn() }
const add = () => fireEvent.press(screen.getByRole('button', { name: en.addToCart }))
const older = () => store.getState().carts.skus.map(({ quantity }) => quantity)
const toasts = () => useOpenToasts.getState().toasts.map(({ message }) => message)
const draw = (fields?: Partial<ProductItem>) =>
  render(<ProductGridItem item={{ ...item, ...fields }} navigation={navigation} />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  })

beforeEach(() => {
  startApp(backEnd)
  world.carts.clear()
  world.disturbances.length = 0
  store.dispatch(resetAuthAction({ reset: true }))
  useAlcoholDisclaimerStore.setState({ alcoholAccepted: false, alcoholMatchIds: ['9'] })
  useOpenToasts.setState({ toasts: [] })
  navigation.navigate.mockClear()
})

it('sends a guest to the registration, and opens the product', () => {
  draw({ res_is_private_only: 1 })
  expect(screen.getByText('1,099.50')).toBeOnTheScreen()
  add()
  expect(navigation.navigate).toHaveBeenLastCalledWith('SignUp')
  expect(older()).toEqual([])
  fireEvent.press(screen.getByText('Lettuce'))
  expect(navigation.navigate).toHaveBeenLastCalledWith(
    'ProductDetail',
    expect.objectContaining({ item_id: item.item_id }),
  )
})

it('shows no price that is unknown or hidden from the customer', async () => {
  draw({ item_price_inc_vat: undefined, unit_name: 'bag' })
  expect(screen.queryByText(/Baht/)).toBeNull()
  screen.unmount()
  const { authModel } = store.getState().auths
  const data = { ...authModel.data, is_hidden_price: true }
  store.dispatch(resetAuthAction({ is_success: true, messages: [], data }))
  draw()
  expect(screen.queryByText('1,099.50')).toBeNull()
})

it('adds one unit to the older cart and to the shopping cart, alcohol after the notice', async () => {
  await signInAs('restaurant')
  draw()
  add()
  expect(toasts()).toEqual([])
  expect(useAlcoholDisclaimerStore.getState()).toMatchObject({ isInvalid: true })
  useAlcoholDisclaimerStore.getState().setAlcoholDisclaimerAccepted(true)

  await waitFor(() => expect(toasts()).toEqual([en.substitute.toast.added]))
  expect(older()).toEqual([1])
  const inCart = { guid, quantity: 1 }
  expect(useCartStore.getState().localCart.skus).toEqual([expect.objectContaining(inCart)])
  await waitFor(() => expect(cartOf(world, world.customers[0])).toHaveLength(1))
})

it('shows an error when a product could not be added', async () => {
  await signInAs('household')
  draw()
  world.disturbances.push({ path: '/api/product/skus*', effect: 'cut' })
  add()
  await waitFor(() => expect(toasts()).toEqual([en.error]))
  expect(useCartStore.getState().localCart.skus).toEqual([])
})
