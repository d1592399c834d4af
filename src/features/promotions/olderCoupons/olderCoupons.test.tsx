import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'

import type { PageName } from '../../../core/routes'
import { setNavigation } from '../../../state/nav'
import { store } from '../../../state/store'
import { en } from '../../../strings/texts'
import { signInAs, startApp } from '../../../testing'
import { Coupon } from './Coupon'
import { MyCouponsScreen } from './MyCouponsScreen'
import { PromoCodeLegacyScreen } from './PromoCodeLegacyScreen'

const goBack = jest.fn()
const navigation = { goBack } as never
const open = (page: ReactNode) => render(<Provider store={store}>{page}</Provider>)
const goTo = (routeName: PageName) => act(() => void store.dispatch(setNavigation({ routeName })))

let backEnd: ReturnType<typeof startApp>

beforeEach(async () => {
  backEnd = startApp()
  goBack.mockClear()
  await signInAs('restaurant')
})

it('lists unused and used coupons while its route is open', async () => {
  goTo('Coupon')
  open(<Coupon navigation={navigation} />)
  expect(await screen.findByText('RIMKLONG100')).toBeOnTheScreen()
  expect(screen.getAllByText(en.expired).length).toBeGreaterThan(1)
  fireEvent.press(screen.getByRole('tab', { name: en.couponUse }))
  expect(await screen.findByText('PAYDAY120')).toBeOnTheScreen()
  expect(screen.getByText(en.dated_use)).toBeOnTheScreen()
  goTo('Market')
  expect(screen.toJSON()).toBeNull()
})

it('can load the coupons again after a failure', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  backEnd.world.disturbances.push({
    path: '/baseapi/Promotions/GetPromoCodes',
    effect: 'fail',
    times: 1,
  })
  goTo('Coupon')
  open(<Coupon navigation={navigation} />)
  fireEvent.press(await screen.findByRole('button', { name: en.tryAgain }))
  expect(await screen.findByText('RIMKLONG100')).toBeOnTheScreen()
})

it('has a second list, which shows the smallest order amount for each coupon', async () => {
  open(<MyCouponsScreen navigation={navigation} />)
  expect(await screen.findByText('RIMKLONG100')).toBeOnTheScreen()
  expect(screen.getByText(`${en.minimumOrderTotal} 1000 ${en.baht}`)).toBeOnTheScreen()
})

describe('the promo code of the older checkout', () => {
  const carts = [{ item: { item_id: 1, item_price: 1200 }, quantity: 1 }]
  const info = { totalCartWithVat: 1200, carts, isGrand: true }
  const chosen = () => store.getState().promotions.promoCodeModel

  beforeEach(() => {
    goTo('PromoCode')
    open(<PromoCodeLegacyScreen navigation={navigation} route={{ params: { info } as never }} />)
  })

  const apply = (code: string) => {
    fireEvent.changeText(screen.getByLabelText(en.enterPromoCode), code)
    fireEvent.press(screen.getByLabelText(en.apply))
  }

  it('is chosen from the wallet, if the order amount is large enough', async () => {
    const dear = await screen.findByRole('button', { name: `${en.apply} KITCHEN300` })
    expect(dear).toBeDisabled()
    fireEvent.press(screen.getByRole('button', { name: `${en.apply} RIMKLONG100` }))
    expect(chosen()).toMatchObject({ promo_code: 'RIMKLONG100', data: { source: 'Basket' } })
    expect(goBack).toHaveBeenCalledTimes(1)
  })

  it('can be typed: the page shows the discount, or why there is none', async () => {
    expect(screen.getByLabelText(en.apply)).toBeDisabled()
    apply('NONSENSE')
    expect(await screen.findByText('No such code')).toBeOnTheScreen()
    fireEvent.press(screen.getByRole('button', { name: en.ok }))

    apply('FRESH10')
    expect(await screen.findByText('You get 120.00 baht discount')).toBeOnTheScreen()
    expect(chosen()).toMatchObject({ promo_code: 'FRESH10', data: { source: 'master' } })
    await waitFor(() => expect(goBack).toHaveBeenCalled())
  })
})
