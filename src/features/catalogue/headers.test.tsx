import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { PropsWithChildren } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'

import { resetAuthAction } from '../../state/auths'
import { store, useAppSelector } from '../../state/store'
import { en } from '../../strings/texts'
import { people, startApp } from '../../testing'
import { useCartStore } from '../cart/cartStore'
import { signIn } from '../registration/signIn'
import { AutoCompleteSearchModal } from './search/AutoCompleteSearchModal'
import { SearchCartButtons } from './SearchCartButtons'

const { restaurant } = people
const navigation = { navigate: jest.fn(), replace: jest.fn() }
const initialMetrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
}
const inApp = {
  wrapper: ({ children }: PropsWithChildren) => (
    <SafeAreaProvider initialMetrics={initialMetrics}>
      <Provider store={store}>{children}</Provider>
    </SafeAreaProvider>
  ),
}

beforeEach(() => {
  startApp()
  store.dispatch(resetAuthAction({ reset: true }))
  navigation.navigate.mockClear()
})

it.each([
  ['asks a guest to sign up', { isSignedIn: false, isCartLoading: false }, 99, '99', 'SignUp'],
  ['opens the cart', { isSignedIn: true, isCartLoading: false }, 100, '99+', 'Cart'],
  ['waits while the cart is being saved', { isSignedIn: true, isCartLoading: true }, 1, '1', null],
])('the cart button %s', async (_, { isSignedIn, isCartLoading }, lines, count, route) => {
  if (isSignedIn) await signIn(restaurant)
  const skus = Array.from({ length: lines }, (__, index) => ({ guid: String(index), quantity: 2 }))
  useCartStore.getState().setSkus(skus)
  useCartStore.getState().setIsCartLoading(isCartLoading)
  render(<SearchCartButtons navigation={navigation} />, inApp)

  fireEvent.press(screen.getByRole('button', { name: `${en.cart} ${count}` }))
  expect(navigation.navigate.mock.calls).toEqual(route ? [[route]] : [])
})

it('searches for the whole text, even if it is submitted right after typing', () => {
  render(<SearchCartButtons navigation={navigation} />, inApp)
  fireEvent.press(screen.getByRole('button', { name: en.searchNormal }))
  const field = screen.getByLabelText(`${en.search}, ${en.skuId}`)
  act(() => {
    fireEvent.changeText(field, 'pork')
    fireEvent(field, 'submitEditing', { nativeEvent: { text: 'pork' } })
  })
  const params = { keyword: 'pork', search_type: 'KEYWORD' }
  expect(navigation.navigate.mock.calls).toEqual([['SearchProductResult', params]])
})

it('suggests products and categories of the older market', async () => {
  const setVisible = jest.fn()
  function Search() {
    const marketPlace = useAppSelector((state) => state.marketPlace)
    const search = { marketPlace, navigation, setVisible, strings: en }
    return <AutoCompleteSearchModal isVisible {...search} />
  }
  await signIn(restaurant)
  render(<Search />, inApp)

  fireEvent.changeText(screen.getByLabelText(en.search), 'pork')
  fireEvent.press(await screen.findByText('pork in Meat'))
  expect(navigation.navigate).toHaveBeenCalledWith('MarketSearchProductListItem', {
    typeInt: 2,
    itemObj: expect.objectContaining({ product_category_name: 'Meat' }),
  })
  expect(setVisible).toHaveBeenCalledWith(false)
})
