import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import type { createBackEnd } from '../../../../backend/server'
import { Alert } from '../../../platform/alert'
import { clearCart } from '../../../state/carts'
import { setNavigation } from '../../../state/nav'
import { store } from '../../../state/store'
import { en } from '../../../strings/texts'
import { openScreen, signInAs, startApp } from '../../../testing'
import { Favorite } from './Favorite'
import { LegacyBasket } from './LegacyBasket'

const navigate = jest.fn()
let backEnd: ReturnType<typeof createBackEnd>

beforeEach(async () => {
  backEnd = startApp()
  const { world } = backEnd
  const [customer] = world.customers
  const kale = world.products.find(({ guid }) => guid === 'chinese-kale-bag-500-g')!
  world.orders.length = 0
  world.boughtEarlier.set(customer.record.user_id, [kale.sellerSkuID])
  await signInAs('restaurant')
  navigate.mockClear()
})

it('removes a product from the list, but keeps it when the request fails', async () => {
  jest.spyOn(Alert, 'alert').mockImplementation((_title, _message, buttons) => {
    buttons?.find(({ text }) => text === en.ok)?.onPress?.()
  })
  openScreen('Favorite', Favorite, { navigation: { navigate } })
  const remove = await screen.findByRole('button', {
    name: `${en.removeProduct} Chinese kale Bag 500 g`,
  })

  backEnd.world.disturbances.push({ path: '*/DeleteFavItem', effect: 'fail', times: 1 })
  fireEvent.press(remove)
  expect(await screen.findByText(en.error)).toBeOnTheScreen()
  expect(screen.getByText('Chinese kale')).toBeOnTheScreen()

  backEnd.world.disturbances.push({ path: '*/DeleteFavItem', effect: 'dropAnswer', times: 1 })
  fireEvent.press(remove)
  expect(await screen.findByText(new RegExp(en.favDeleteSuccess))).toBeOnTheScreen()
  await waitFor(() => expect(screen.queryByText('Chinese kale')).not.toBeOnTheScreen())
})

it('orders the ticked products of the older basket', async () => {
  store.dispatch(clearCart())
  openScreen('Basket', LegacyBasket, { navigation: { navigate } })
  expect(screen.queryByText(en.basket)).toBeNull()

  act(() => void store.dispatch(setNavigation({ routeName: 'Basket' })))
  const product = await screen.findByRole('checkbox', { name: 'Chinese kale' })
  expect(screen.queryByRole('button', { name: en.startToOrder })).toBeNull()
  fireEvent.press(product)
  expect(screen.getByText('฿32.00')).toBeOnTheScreen()
  fireEvent.press(screen.getByRole('button', { name: en.startToOrder }))
  expect(navigate).toHaveBeenCalledTimes(1)

  fireEvent.press(screen.getByRole('checkbox', { name: 'Chinese kale' }))
  expect(store.getState().carts.skus).toEqual([])
})
