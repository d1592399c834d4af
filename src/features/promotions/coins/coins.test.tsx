import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import type { createBackEnd } from '../../../../backend/server'
import { dateTime } from '../../../core/dates'
import { NavigationService } from '../../../core/NavigationService'
import { Alert } from '../../../platform/alert'
import { updateSetting } from '../../../state/settings'
import { store } from '../../../state/store'
import { updateStrings } from '../../../state/strings'
import { th, en } from '../../../strings/texts'
import { openScreen, signInAs, startApp } from '../../../testing'
import { Cart } from '../../cart/Cart'
import { Coin } from './Coin'
import { CoinButton } from './CoinButton'
import { isCampaignOpen, isInvited, percentageOf, useCoinFeatureStore } from './coins'

const path = '/oms/promotion/experiments/coin'
const navigate = jest.fn()

let backEnd: ReturnType<typeof createBackEnd>
let asked: string[]

beforeEach(async () => {
  backEnd = startApp()
  useCoinFeatureStore.setState({ isFeatureEnable: false })
  navigate.mockClear()
  asked = []
  const send = globalThis.fetch
  globalThis.fetch = (input, init) => {
    const { pathname } = new URL(String(input instanceof Request ? input.url : input))
    if (pathname.startsWith(path)) asked.push(pathname.slice(path.length))
    return send(input, init)
  }
})

/** The campaign of the restaurant, which has reached its goal. */
const campaign = () => backEnd.world.coinCampaigns.get(101)!
const coinCodes = () => backEnd.world.promoCodes.filter(({ code }) => code.startsWith('COIN'))
const openCoins = () => {
  useCoinFeatureStore.setState({ isFeatureEnable: true })
  return openScreen('Coin', Coin, { navigation: { navigate } })
}
const press = (name: string) => fireEvent.press(screen.getAllByRole('button', { name }).at(-1)!)

it('sends no coin request before the coin button has found the programme', async () => {
  await signInAs('restaurant')
  const { unmount } = openScreen('Coin', Coin)!
  expect(screen.getByText(en.collect_coins)).toBeOnTheScreen()
  expect(screen.getByRole('button', { name: en.missionProgram.notFound.button })).toBeEnabled()
  unmount()
  expect(asked).toEqual([])

  render(
    <Provider store={store}>
      <CoinButton navigation={{ navigate }} />
    </Provider>,
  )
  fireEvent.press(await screen.findByText(en.collect_coins))
  expect(navigate).toHaveBeenCalledWith('Coin')
  expect(useCoinFeatureStore.getState().isFeatureEnable).toBe(true)
})

it('claims once for each press, and gives no second code after a lost reply', async () => {
  await signInAs('restaurant')
  openCoins()
  await screen.findByText(en.coinCardComplete.header)
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
  const claim = { path: `${path}/claim`, times: 1 }
  backEnd.world.disturbances.push({ ...claim, effect: 'cut' }, { ...claim, effect: 'dropAnswer' })

  press(en.redeem)
  // The goal is reached, so the app shows an error and not that the goal is missed.
  await waitFor(() => expect(alert.mock.calls).toEqual([[en.error]]))
  press(en.redeem)
  expect(await screen.findByText('You got 30 coins')).toBeOnTheScreen()
  expect(screen.getByText(/value of 300 THB/)).toBeOnTheScreen()
  expect(asked.filter((each) => each === '/claim')).toHaveLength(2)
  expect(coinCodes()).toMatchObject([{ volume: 300, owner: 101, quantity: 1 }])

  press(en.ok)
  expect(await screen.findByRole('button', { name: en.redeemed })).toBeDisabled()
})

it('shows that the goal is not reached when the claim is refused', async () => {
  campaign().goal = 1_000_000
  await signInAs('restaurant')
  openCoins()
  await screen.findByText(en.coinCardInProgress.title)
  press(en.redeem)
  expect(await screen.findByText(en.coinModalRewardFail.title)).toBeOnTheScreen()
  expect(coinCodes()).toEqual([])
})

it('lets a customer join, even if the reply is lost, and then shows the progress', async () => {
  campaign().joinedAt = undefined
  backEnd.world.disturbances.push({ path: `${path}/opt-in`, effect: 'dropAnswer', times: 1 })
  await signInAs('restaurant')
  openCoins()
  fireEvent.press(await screen.findByRole('button', { name: en.startNow }))
  expect(await screen.findByText(en.coinModalOptIn.title)).toBeOnTheScreen()
  press(en.close)
  expect(await screen.findByText(en.collectedAmount)).toBeOnTheScreen()
  fireEvent.press(screen.getByRole('link', { name: en.coinCardInProgress.description }))
  expect(navigate).toHaveBeenCalledWith('Market')
  expect(screen.queryByRole('button', { name: en.startNow })).toBeNull()
})

it('is offered in the cart until the customer has joined', async () => {
  campaign().joinedAt = undefined
  await signInAs('restaurant')
  useCoinFeatureStore.setState({ isFeatureEnable: true })
  const open = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {})
  const { unmount } = openScreen('Cart', Cart)!
  fireEvent.press(await screen.findByRole('button', { name: en.coinNotifyAlert.button }))
  expect(open).toHaveBeenCalledWith('Coin')
  unmount()

  campaign().joinedAt = new Date().toISOString()
  openScreen('Cart', Cart)
  await screen.findByText(en.cartEmpty)
  expect(screen.queryByText(en.coinNotifyAlert.button)).toBeNull()
})

it('shows the last day of an ended campaign, and that on which its results are known', async () => {
  backEnd.world.now = () => Date.parse('2023-04-02T05:00:00Z')
  Object.assign(backEnd.world.coinCampaigns.get(102)!, {
    startedAt: '2023-03-01T00:00:00+07:00',
    joinedAt: '2023-03-01T00:00:00+07:00',
    endedAt: '2023-04-01T00:00:00+07:00',
  })
  await signInAs('household')
  openCoins()
  expect(await screen.findByText(en.coinContentEnded.title)).toBeOnTheScreen()
  expect(await screen.findByText(/on 9 April 2023\./)).toBeOnTheScreen()
  expect(screen.getByText(/until 31 March 2023$/)).toBeOnTheScreen()
  act(() => {
    store.dispatch(updateSetting('langId', 'th'))
    store.dispatch(updateStrings('th'))
  })
  expect(screen.getByText(/9 เมษายน 2566/)).toBeOnTheScreen()
  expect(screen.getByText(/ถึง 31 มีนาคม 2566$/)).toBeOnTheScreen()
  expect(screen.getByText(th.timeUp)).toBeOnTheScreen()
})

it('offers to try again when the campaign cannot be loaded', async () => {
  await signInAs('restaurant')
  backEnd.world.disturbances.push({ path, effect: 'fail', times: 1 })
  openCoins()
  fireEvent.press(await screen.findByRole('button', { name: en.tryAgain }))
  await waitFor(() => expect(screen.getByText(en.coinCardComplete.header)).toBeOnTheScreen())
})

it.each([
  [1250, 2000, 62],
  [1750, 2000, 87],
  [3000, 2000, 100],
  [100, 0, 0],
])('%s of %s baht are %s percent', (part, goal, percentage) => {
  expect(percentageOf(part, goal)).toBe(percentage)
})

it.each([
  ['2026-05-31T23:59:59+07:00', false, false],
  ['2026-05-31T17:00:00Z', false, true],
  ['2026-06-01T09:30:00+07:00', true, true],
  ['2026-06-30T10:59:59+07:00', true, true],
  ['2026-06-30T16:59:59Z', false, true],
  ['2026-07-01T00:00:00+07:00', false, false],
])('at %s the campaign is open: %s, and the cart invites to it: %s', (now, isOpen, isShown) => {
  const coin = { startedAt: '2026-06-01T09:00:00+07:00', endedAt: '2026-06-30T11:00:00+07:00' }
  expect(isCampaignOpen({ coin }, dateTime(now))).toBe(isOpen)
  expect(isInvited({ state: 'WAITING', coin }, dateTime(now))).toBe(isShown)
  expect(isInvited({ state: 'waiting', coin }, dateTime(now))).toBe(false)
  expect(isInvited({ state: 'WAITING', coin: { ...coin, startedAt: '' } }, dateTime(now))).toBe(
    false,
  )
})
