import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'

import { createBackEnd } from '../../../backend/server'
import { useOpenToasts } from '../../components/Shared/dialogs/toastStore'
import { dateTime } from '../../core/dates'
import type { ScreenProps } from '../../core/routes'
import { updateSetting } from '../../state/settings'
import { store } from '../../state/store'
import { updateStrings } from '../../state/strings'
import { en, th } from '../../strings/texts'
import { signInAs, startApp } from '../../testing'
import { PromoCodeListItem } from './parts/PromoCodeListItem'
import { PromoCode } from './PromoCode'
import {
  useGetPromoCodeTransactions,
  usePostCollectPromocode,
  useQueryCheckPromocodeInWallet,
  useQueryPromoCodeDetail,
  viewPromoCode,
} from './promoCodes'

const guid = 'promo-code-market'
const navigate = jest.fn()

let backEnd: ReturnType<typeof createBackEnd>
const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>{children}</Provider>
)

beforeEach(async () => {
  backEnd = startApp()
  useOpenToasts.setState({ toasts: [] })
  navigate.mockClear()
  await signInAs('household')
})

describe('a code', () => {
  const now = dateTime('2026-06-10T10:00:00Z')
  const detail = {
    code: 'FRESH10',
    guid,
    title: { th: 'ลด 10%' },
    status: 'ACTIVE',
    endDate: '2026-06-10T10:00:00Z',
    remainingQuantity: 1,
  }

  it.each([
    ['ends this instant', {}, { isExpired: false, isAvailable: true }],
    [
      'ended a moment ago',
      { endDate: '2026-06-10T09:59:59Z' },
      { isExpired: true, isAvailable: false },
    ],
    ['has no end', { endDate: undefined }, { isExpired: false, isAvailable: true }],
    ['has null as its end', { endDate: null }, { isExpired: false, isAvailable: true }],
    ['has an invalid end date', { endDate: 'soon' }, { isExpired: true }],
    ['says nothing of its quantity', { remainingQuantity: undefined }, { isAvailable: false }],
    ['is used up', { remainingQuantity: 0 }, { isExpired: false, isAvailable: false }],
    ['is active in small letters', { status: 'active' }, { isAvailable: false }],
  ])('that %s', (_, fields, expected) => {
    expect(viewPromoCode({ ...detail, ...fields }, 'th', now)).toMatchObject(expected)
  })

  it('has a title in the customer’s language, or none', () => {
    expect(viewPromoCode(detail, 'th', now).title).toBe('ลด 10%')
    expect(viewPromoCode(detail, 'en', now).title).toBe('')
  })
})

describe('collecting a code', () => {
  const request = {
    code: 'MARKET80',
    isParentCode: true,
    buyerID: '102',
    promoCodeGuid: guid,
  } as const
  const collector = () =>
    renderHook(
      () => ({
        detail: useQueryPromoCodeDetail({ promoCodeGuid: guid }, 'en'),
        wallet: useQueryCheckPromocodeInWallet({ promoCodeGuid: guid }),
        collect: usePostCollectPromocode(),
      }),
      { wrapper },
    ).result
  const toasts = () => useOpenToasts.getState().toasts.map(({ message }) => message)

  it.each([
    ['adds it to the wallet and updates the screens that show it', undefined],
    ['does so even if the reply is lost', 'dropAnswer'],
  ] as const)('%s', async (_, effect) => {
    if (effect) backEnd.world.disturbances.push({ path: '*/add-promo-codes', effect, times: 1 })
    const result = collector()
    await waitFor(() => expect(result.current.wallet.data?.promoCode).toEqual({}))
    await waitFor(() => expect(result.current.detail.data).toMatchObject({ isAvailable: true }))

    await act(() => result.current.collect.send(request))
    await waitFor(() => expect(result.current.wallet.data?.promoCode).toMatchObject({ guid }))
    expect(toasts()).toEqual([en.post_image.promocode.toast.collected_successfully])
  })

  it('shows the next customer nothing', async () => {
    const result = collector()
    const send = globalThis.fetch
    const waiting: (() => void)[] = []
    globalThis.fetch = async (input, init) => {
      const { url } = input instanceof Request ? input : { url: String(input) }
      if (url.endsWith('add-promo-codes')) await new Promise<void>((go) => waiting.push(go))
      return send(input, init)
    }
    act(() => void result.current.collect.send(request))
    await waitFor(() => expect(waiting).toHaveLength(1))
    await act(() => signInAs('restaurant'))
    waiting[0]()
    await waitFor(() => expect(result.current.collect.isFetching).toBe(false))
    expect(toasts()).toEqual([])
  })

  it.each([
    [
      'is used up',
      () => (backEnd.world.promoCodes.find((each) => each.guid === guid)!.quantity = 0),
    ],
    ['is collected in an expired session', () => backEnd.world.sessions.expire()],
  ])('shows an error when the code %s', async (_, disturb) => {
    const result = collector()
    await waitFor(() => expect(result.current.detail.data).toBeDefined())
    disturb()
    await act(() => result.current.collect.send(request))
    await waitFor(() => expect(toasts()).toEqual([en.error]))
  })
})

it('lists the codes that an order has used', async () => {
  const order = backEnd.world.orders.find(
    ({ buyerId, promoCode }) => buyerId === 102 && promoCode !== null,
  )
  const { result } = renderHook(() => useGetPromoCodeTransactions(true, { langId: 'en' }), {
    wrapper,
  })
  await waitFor(() => expect(result.current.data).toHaveLength(1))
  expect(result.current.data?.[0]).toMatchObject({
    usedAt: order?.createdAt,
    promoCode: { volume: 120, discountType: 'FIXED', description: '฿120 off around payday' },
  })
})

describe('the promo code list of the checkout', () => {
  const openPicker = () =>
    render(
      <PromoCode
        {...({
          navigation: { navigate },
          route: { params: {} },
        } as unknown as ScreenProps<'PromoCode'>)}
      />,
      { wrapper },
    )
  const handedOver = () => navigate.mock.calls.at(-1)

  it('passes on the typed code unchanged', async () => {
    openPicker()
    const field = screen.getByPlaceholderText(en.enterPromoCode)
    fireEvent.changeText(field, ' fresh10 ')
    fireEvent.press(screen.getByRole('button', { name: en.apply }))
    expect(handedOver()).toEqual(['ConfirmOrder', { promoCode: ' fresh10 ' }])

    fireEvent(field, 'submitEditing', { nativeEvent: { text: 'HOME50' } })
    expect(handedOver()).toEqual(['ConfirmOrder', { promoCode: 'HOME50' }])

    fireEvent.press(screen.getByRole('button', { name: en.back }))
    expect(handedOver()).toEqual(['ConfirmOrder', { promoCode: '' }])
    await screen.findByText(en.yourDiscountCode)
  })

  it('passes on a code from the wallet, which is shown in the customer’s language', async () => {
    openPicker()
    expect(await screen.findByText('฿50 off any order, for households')).toBeOnTheScreen()
    fireEvent.press(screen.getByRole('button', { name: `${en.apply} HOME50` }))
    expect(handedOver()).toEqual(['ConfirmOrder', { promoCode: 'HOME50' }])
  })

  it('offers no expired code', async () => {
    const [code] = backEnd.world.promoCodes.filter(({ code }) => code === 'HOME50')
    code.endDate = '2024-06-30T05:00:00Z'
    openPicker()
    expect(await screen.findByText('HOME50')).toBeOnTheScreen()
    expect(screen.queryByRole('button', { name: `${en.apply} HOME50` })).toBeNull()
    expect(screen.getAllByText(en.inactivePromoCode).length).toBeGreaterThan(0)
  })

  it('shows no heading above an empty wallet', async () => {
    for (const promoCode of backEnd.world.promoCodes) promoCode.wallets = []
    openPicker()
    await waitFor(() => expect(screen.queryByTestId('promo-code-list')).toBeOnTheScreen())
    expect(screen.queryByText(en.yourDiscountCode)).toBeNull()
  })
})

it('shows only the conditions that a code has', () => {
  const { rerender } = render(
    <PromoCodeListItem
      title="FRESH10"
      startDate="2024-06-01T05:00:00Z"
      endDate="2024-06-30T05:00:00Z"
      minimumTotal={500}
      maximumTotal={1000}
      expireDate="2024-05-31"
      onPromoCodeButtonPress={null}
    />,
    { wrapper },
  )
  for (const text of [
    'This code valid on 01/06/2024 until 30/06/2024',
    'Minimum total 500 Baht',
    'Maximum total 1000 Baht',
    'Expiration Date 2024-05-31',
  ]) {
    expect(screen.getByText(text)).toBeOnTheScreen()
  }
  expect(screen.queryByRole('button')).toBeNull()

  act(() => {
    store.dispatch(updateSetting('langId', 'th'))
    store.dispatch(updateStrings('th'))
  })
  expect(screen.getByText(`${th.expired} 31 พฤษภาคม 2567`)).toBeOnTheScreen()

  rerender(<PromoCodeListItem endDate="2024-06-30T05:00:00Z" minimumTotal={499.5} expireDate=" " />)
  expect(
    screen.queryByText(new RegExp([th.codeStart, th.minimumOrderTotal, th.expired].join('|'))),
  ).toBeNull()
})
