import { QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { createBackEnd } from '../../../backend/server'
import { NavigationService } from '../../core/NavigationService'
import { queryClient } from '../../core/requests'
import { forgetRecordedCalls, recordedCalls } from '../../platform/recorder'
import { resetAuthAction, type UserRecord } from '../../state/auths'
import { store } from '../../state/store'
import { en } from '../../strings/texts'
import { signInAs, startApp } from '../../testing'
import { AccountMenuDrawer } from './AccountMenuDrawer'

const backEnd = createBackEnd()
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {})
const closeDrawer = jest.fn()

const openDrawer = () =>
  render(
    <Provider store={store}>
      <QueryClientProvider client={queryClient}>
        <AccountMenuDrawer navigation={{ closeDrawer }} />
      </QueryClientProvider>
    </Provider>,
  )
const change = (fields: Partial<UserRecord>) =>
  act(async () => {
    const session = store.getState().auths.authModel
    store.dispatch(resetAuthAction({ ...session, data: { ...session.data, ...fields } }))
  })
const row = (name: string) => screen.queryByRole('button', { name })

beforeEach(() => {
  startApp(backEnd)
  navigate.mockClear()
})

it('shows a restaurant its menu, and opens the screens', async () => {
  await signInAs('restaurant')
  openDrawer()
  expect(await screen.findByRole('button', { name: en.uploadInvoice })).toBeOnTheScreen()
  expect(row(en.shippingAddressSetting)).toBeNull()

  forgetRecordedCalls()
  fireEvent.press(row(en.myCoupon)!)
  fireEvent.press(row(en.mySetting)!)
  fireEvent.press(row(en.accountSetting)!)
  expect(navigate.mock.calls.flat()).toEqual(['PromoCodeWallet', 'Setting', 'Account'])
  expect(closeDrawer).toHaveBeenCalledTimes(3)
  expect(recordedCalls('analytics').map(({ args }) => args)).toEqual([
    ['select_nav', { action: 'select_menu_my_coupon' }],
    ['switch_account', {}],
  ])
})

it('shows a household the addresses, but no invoice upload', async () => {
  await signInAs('household')
  openDrawer()
  expect(row(en.shippingAddressSetting)).toBeOnTheScreen()
  await waitFor(() => expect(queryClient.isFetching()).toBe(0))
  expect(row(en.uploadInvoice)).toBeNull()
})

it('shows the customer who is signed in and their credit balance', async () => {
  await signInAs('restaurant')
  openDrawer()
  await change({ cn_balance: 1234.5, credit_term: 0, shop_name: '' })
  expect(screen.getAllByText('restaurant@morvella.example')).toHaveLength(2)
  expect(screen.getByText('1,234.50 Baht')).toBeOnTheScreen()
  fireEvent.press(screen.getByText(en.refund))
  expect(navigate).toHaveBeenCalledWith('CreditNote')

  await change({ cn_balance: undefined, credit_term: 30 })
  expect(screen.getByText('0 Baht')).toBeOnTheScreen()
  expect(screen.queryByText(en.refund)).toBeNull()

  await change({ token: undefined })
  expect(row(en.logout)).toBeNull()
})
