import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { RefreshControl } from 'react-native'

import { ordersOf } from '../../../backend/orders'
import { updateSetting } from '../../state/settings'
import { store } from '../../state/store'
import { updateStrings } from '../../state/strings'
import { en, th } from '../../strings/texts'
import { openScreen, signInAs, startApp } from '../../testing'
import { PromoCodeWallet } from './PromoCodeWallet'

let world: ReturnType<typeof startApp>['world']

beforeEach(async () => {
  world = startApp().world
  await signInAs('restaurant')
})

const open = () => openScreen('PromoCodeWallet', PromoCodeWallet)
const openTab = (name: string) => fireEvent.press(screen.getByRole('tab', { name }))
const pull = () => act(() => screen.UNSAFE_getByType(RefreshControl).props.onRefresh())

it('shows usable, expired and used codes', async () => {
  open()
  expect(await screen.findByText('฿100 off your order')).toBeOnTheScreen()
  expect(screen.getAllByText(en.inactivePromoCode)).toHaveLength(1)

  openTab(en.coupon_used)
  expect(screen.getByText('฿120 off around payday')).toBeOnTheScreen()
  expect(screen.getByText(/^Used at \d\d\/\d\d\/\d{4}$/)).toBeOnTheScreen()
  expect(screen.queryByText('฿100 off your order')).toBeNull()
})

it('shows the dates of a code in the customer’s language and in Thai time', async () => {
  const [promoCode] = world.promoCodes
  Object.assign(promoCode, { startDate: '2026-06-01T00:00:00Z', endDate: '2099-06-30T23:30:00Z' })
  store.dispatch(updateSetting('langId', 'th'))
  store.dispatch(updateStrings('th'))
  open()
  expect(await screen.findByText(promoCode.title.th)).toBeOnTheScreen()
  expect(screen.getByText(`${th.couponValidDate}: 01/06/2026 - 01/07/2099`)).toBeOnTheScreen()
})

it('shows no last day for a code without one', async () => {
  Object.assign(world.promoCodes[0], { startDate: '2026-06-01T00:00:00Z', endDate: undefined })
  open()
  expect(await screen.findByText(/: 01\/06\/2026 -$/)).toBeOnTheScreen()
})

it('stops refreshing when the requests end, and keeps the list if they fail', async () => {
  open()
  await screen.findByText('10% off')
  world.disturbances.push({ path: '/oms/promotion/*', effect: 'fail', times: 2 })
  pull()
  expect(screen.UNSAFE_getByType(RefreshControl).props.refreshing).toBe(true)
  await waitFor(() => expect(screen.UNSAFE_getByType(RefreshControl).props.refreshing).toBe(false))
  expect(screen.getByText('10% off')).toBeOnTheScreen()

  const [order] = ordersOf(world, world.customers[0])
  order.promoCode = { code: 'FRESH10' }
  pull()
  await waitFor(() => expect(screen.queryByText('10% off')).not.toBeOnTheScreen())
})

it('offers to try again when a list has never loaded', async () => {
  world.disturbances.push({ path: '/oms/promotion/promo-codes/wallets', effect: 'fail', times: 1 })
  open()
  await screen.findByRole('button', { name: en.tryAgain })
  openTab(en.coupon_used)
  expect(screen.getByText('฿120 off around payday')).toBeOnTheScreen()
  openTab(en.coupon_usable)
  fireEvent.press(screen.getByRole('button', { name: en.tryAgain }))
  expect(await screen.findByText('10% off')).toBeOnTheScreen()
})
