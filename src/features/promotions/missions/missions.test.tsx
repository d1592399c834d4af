import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { moveOrder, ordersOf } from '../../../../backend/orders'
import { dateTime } from '../../../core/dates'
import { queryClient } from '../../../core/requests'
import { forgetRecordedCalls, recordedCalls } from '../../../platform/recorder'
import { resetAuthAction } from '../../../state/auths'
import { store } from '../../../state/store'
import { en } from '../../../strings/texts'
import { openScreen, signInAs, startApp } from '../../../testing'
import { MissionProgram } from './MissionProgram'
import { calculatePeriodDate, calculateTimeLeft, type MissionRecord } from './missionRequests'
import { MissionProgramMini } from './MissionProgramMini'
import { MissionStamp } from './MissionStamp'
import { getScrollPercentage } from './parts/missionScroll'

const texts = en.missionProgram
const navigate = jest.fn()
const asked = () =>
  backEnd.request.mock.calls.filter(([address]) => String(address).includes('programs/missions'))

let backEnd: ReturnType<typeof startApp> & { request: jest.SpyInstance }

beforeEach(async () => {
  const started = startApp()
  backEnd = { ...started, request: jest.spyOn(started.app, 'request') }
  navigate.mockClear()
  forgetRecordedCalls()
  await signInAs('restaurant')
})

describe('dates', () => {
  it.each([
    ['2027-01-01', '2027-01-31', 'en', '1-31 Jan 2027'],
    ['2027-02-28', '2027-03-02', 'en', '28 Feb - 2 Mar 2027'],
    ['2026-12-04', '2027-01-03', 'en', '4 Dec 2026 - 3 Jan 2027'],
    ['2027-01-01', '2027-01-31', 'th', '1-31 ม.ค. 70'],
    ['2027-01-01', 'soon', 'en', ''],
  ])('a period from %s to %s, in "%s"', (start, end, language, text) => {
    expect(calculatePeriodDate(start, end, language)).toBe(text)
  })

  it.each([
    [30, 1],
    [10, 0],
    [-30, -1],
  ])('a date %i hours ahead is %i whole days away', (hours, days) => {
    expect(calculateTimeLeft(dateTime().add(hours, 'hour').add(1, 'minute'))).toBe(days)
  })
})

describe('the stamp card', () => {
  const mission: MissionRecord = {
    customerType: 'B2B',
    purchaseAmountTarget: 2000,
    purchaseCountTarget: 4,
    maxCapacity: 20_000,
    missionReward: { amount: 5, unit: 'PERCENTAGE' },
    missionStamp: 4,
    bonusStamp: 5,
    startDate: '2027-01-01',
    endDate: dateTime().add(30, 'hour').toISOString(),
  }
  const draw = (fields: Partial<MissionRecord> = {}, isMiniVersion = false) =>
    render(
      <Provider store={store}>
        <MissionStamp
          data={{ ...mission, ...fields }}
          isMiniVersion={isMiniVersion}
          navigation={
            { navigate, getState: () => ({ index: 0, routes: [{ name: 'Cart' }] }) } as never
          }
        />
      </Provider>,
    )
  const cells = (type: string) =>
    ['stamped', 'empty'].map(
      (state) =>
        screen.queryAllByTestId(`${type}-${state}`, { includeHiddenElements: true }).length,
    )

  it.each([
    ['numbers', {}],
    ['texts', { purchaseCountTarget: '4', missionStamp: '4', bonusStamp: '5' }],
  ])(
    'shows the reward for businesses and an empty place for a bonus stamp, with counts as %s',
    (_, counts) => {
      draw(counts)
      expect(screen.getByText(/^Spend 2,000 THB 4 orders, get 5% cashback/)).toBeOnTheScreen()
      expect(screen.getByText(/starting from your 5 order/)).toBeOnTheScreen()
      expect(screen.getByText(texts.missionProgress.lastDay)).toBeOnTheScreen()
      expect(cells('NORMAL')).toEqual([4, 0])
      expect(cells('BONUS')).toEqual([5, 5])
    },
  )

  it.each([
    [49, texts.missionProgress.timeLeft.replace('${value}', '2')],
    [23, texts.missionProgress.lastDay],
    [0.1, texts.missionProgress.lastDay],
    [-0.1, texts.missionProgress.timeOut],
  ])('shows %s hours before its end: %s', (hours, text) => {
    draw({ endDate: dateTime().add(hours, 'hour').toISOString() })
    expect(screen.getByText(text)).toBeOnTheScreen()
  })

  it('shows no bonus stamps to households', () => {
    draw({ customerType: 'B2C', missionReward: { amount: 50, unit: 'FLAT' } })
    expect(screen.getByText(/get 50 THB cashback coupon$/)).toBeOnTheScreen()
    expect(cells('BONUS')).toEqual([0, 0])
  })

  it('counts missing numbers as 0', () => {
    draw({
      purchaseCountTarget: null,
      missionStamp: null,
      bonusStamp: null,
      missionReward: null,
      endDate: null,
    })
    expect(cells('NORMAL')).toEqual([0, 10])
    expect(cells('BONUS')).toEqual([0, 5])
    expect(screen.getByText(texts.missionProgress.timeOut)).toBeOnTheScreen()
  })

  it('opens the programme once, however often the short card is pressed', () => {
    draw({}, true)
    const card = screen.getByRole('button')
    fireEvent.press(card)
    fireEvent.press(card)
    expect(navigate.mock.calls).toEqual([['MissionProgram']])
    const [{ args }, ...others] = recordedCalls('analytics').filter(({ args: [name] }) =>
      String(name).includes('mission'),
    )
    expect(others).toEqual([])
    expect(args[1]).toMatchObject({ link_from: 'Cart', link_to: 'MissionProgram' })
  })
})

describe('the short card above buttons', () => {
  const Mini = ({ navigation }: { navigation: never }) => (
    <MissionProgramMini navigation={navigation} />
  )
  const openCard = () => openScreen('Cart', Mini as never)

  it('shows the last reply at once, and loads again', async () => {
    openCard()
    expect(await screen.findByText(/4\/5/)).toBeOnTheScreen()
    screen.unmount()
    const [order] = ordersOf(backEnd.world, backEnd.world.customers[0])
    moveOrder(backEnd.world, order, { deliveryStatus: 'DELIVERED' })

    openCard()
    expect(screen.getByText(/4\/5/)).toBeOnTheScreen()
    expect(await screen.findByText(/5\/5/)).toBeOnTheScreen()
  })

  it('moves no button when it loads late', async () => {
    jest.useFakeTimers()
    let answer = () => {}
    const patience = new Promise<void>((resolve) => (answer = resolve))
    const send = globalThis.fetch
    globalThis.fetch = async (...request) => {
      await patience
      return send(...request)
    }
    openCard()
    act(() => jest.advanceTimersByTime(1000))
    jest.useRealTimers()
    answer()
    const [{ queryKey }] = queryClient.getQueryCache().findAll({ queryKey: ['missions-program'] })
    await waitFor(() => expect(queryClient.getQueryData(queryKey)).toBeDefined())
    expect(screen.queryByText(/4\/5/)).toBeNull()

    screen.unmount()
    openCard()
    expect(screen.getByText(/4\/5/)).toBeOnTheScreen()
  })

  it('sends no request for a guest, and shows no stamps of the former customer', async () => {
    openCard()
    expect(await screen.findByText(/4\/5/)).toBeOnTheScreen()
    backEnd.request.mockClear()
    act(() => void store.dispatch(resetAuthAction({ reset: true })))
    expect(screen.queryByText(/4\/5/)).toBeNull()
    await act(() => signInAs('household'))
    expect(await screen.findByText(/1\/4/)).toBeOnTheScreen()
    expect(asked()).toHaveLength(1)
  })
})

describe('the programme', () => {
  const open = () => openScreen('MissionProgram', MissionProgram, { navigation: { navigate } })

  it('shows this period and the last one, the button for the coupons, and the terms', async () => {
    open()
    expect(await screen.findByText(texts.history.description.fail)).toBeOnTheScreen()
    expect(screen.getByText(/^The cashback is 10% of the amount above 500 baht/)).toBeOnTheScreen()
    expect(screen.getByText(/^From order 6 on/)).toBeOnTheScreen()
    fireEvent.press(screen.getByRole('button', { name: texts.myCouponsButton }))
    fireEvent.press(screen.getByRole('button', { name: texts.footerButton }))
    expect(navigate.mock.calls).toEqual([['PromoCodeWallet'], ['Market']])
    fireEvent.press(screen.getByText(texts.contact.freshChat))
    expect(recordedCalls('chat').at(-1)?.args).toEqual([['restaurant']])
  })

  it('shows a message when there is no programme', async () => {
    backEnd.world.missions = []
    open()
    expect(await screen.findByText(texts.notFound.description)).toBeOnTheScreen()
    fireEvent.press(screen.getByRole('button', { name: texts.notFound.button }))
    expect(navigate).toHaveBeenCalledWith('Market')
  })

  it('offers to try again after a failure', async () => {
    const path = '/oms/product-sync-worker/*'
    backEnd.world.disturbances.push({ path, effect: 'fail', times: 1 })
    open()
    fireEvent.press(await screen.findByRole('button', { name: en.tryAgain }))
    expect(await screen.findByText(texts.history.description.fail)).toBeOnTheScreen()
  })
})

it('calculates how far a page has been scrolled', () => {
  const depth = (y: number, height: number) =>
    getScrollPercentage({
      nativeEvent: {
        contentOffset: { x: 0, y },
        contentSize: { width: 390, height },
        layoutMeasurement: { width: 390, height: 800 },
      },
    } as never)
  expect([depth(-20, 1800), depth(279, 1800), depth(1200, 1800)]).toEqual([0, 27, 100])
  expect([depth(0, 500), depth(10, 500), depth(0, 800)]).toEqual([0, 0, 0])
  expect(getScrollPercentage({ nativeEvent: {} } as never)).toBe(0)
})
