import { act, fireEvent, render, screen } from '@testing-library/react-native'
import axios from 'axios'
import { getAnimatedStyle } from 'react-native-reanimated'
import { Provider } from 'react-redux'

import type { PageName } from '../core/routes'
import { chatService } from '../platform/chat.web'
import { forgetRecordedCalls, recordedCalls } from '../platform/recorder'
import { remoteConfig } from '../platform/remoteConfig'
import { resetAuthAction, type UserRecord } from '../state/auths'
import { setNavigation } from '../state/nav'
import { store } from '../state/store'
import { th } from '../strings/texts'
import { ChatWrapper } from './chat'
import { ChatButton } from './ChatButton'

const guest = store.getState().auths.authModel.data
const household = { ...guest, user_id: 102, email: 'home@morvella.example', is_end_user: true }
const signIn = (data: UserRecord) =>
  act(() => store.dispatch(resetAuthAction({ is_success: true, messages: [], data })))

const openOn = (routeName: PageName) => {
  store.dispatch(setNavigation({ routeName }))
  return render(
    <Provider store={store}>
      <ChatWrapper Button={ChatButton} />
    </Provider>,
  )
}
const go = (routeName: PageName) => act(() => store.dispatch(setNavigation({ routeName })))
const findButton = () => screen.findByRole('button', { name: th.chatWithUs })
const chatCalls = (call: string) =>
  recordedCalls('chat').flatMap((entry) => (entry.call === call ? [entry.args] : []))

beforeEach(() => {
  jest.spyOn(remoteConfig, 'fetch').mockRejectedValue(new Error('offline'))
  jest.spyOn(console, 'info').mockImplementation(() => {})
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  store.dispatch(resetAuthAction({ reset: true }))
  forgetRecordedCalls()
})

it('shows a guest all conversations, and a customer those of their kind', async () => {
  openOn('Market')
  fireEvent.press(await findButton())
  signIn(household)
  fireEvent.press(await findButton())
  expect(chatCalls('showConversations')).toEqual([[undefined], [['end-user']]])
})

it('identifies a customer once, and again with the restore id of the first chat', async () => {
  const saved: unknown[] = []
  axios.defaults.adapter = async (request) => {
    saved.push(request.data)
    return { status: 200, data: {}, config: request, statusText: '', headers: {} }
  }
  openOn('Market')
  await act(async () => {})
  expect(chatCalls('identifyChatUser')).toEqual([])

  signIn(household)
  signIn({ ...household, cn_balance: 5 })
  expect(chatCalls('identifyChatUser')).toEqual([['102', null]])

  await act(async () => chatService.generateRestoreId({ externalId: '101', restoreId: 'r-0' }))
  await act(async () => chatService.generateRestoreId({ externalId: '102', restoreId: 'r-1' }))
  await act(async () => chatService.generateRestoreId({ externalId: '102', restoreId: 'r-1' }))
  expect(saved).toEqual([JSON.stringify({ restore_id: 'r-1' })])
  expect(chatCalls('identifyChatUser').at(-1)).toEqual(['102', 'r-1'])

  // Since the sign-out, the chat service no longer knows the customer.
  forgetRecordedCalls()
  act(() => void store.dispatch(resetAuthAction({ reset: true })))
  signIn(household)
  expect(chatCalls('identifyChatUser')).toEqual([['102', null]])
})

it.each([
  [1, '1'],
  [98, '98'],
  [99, 'N'],
])('marks %i unread messages with "%s"', async (count, mark) => {
  openOn('Market')
  await findButton()
  await act(async () => chatService.sendMessages(count))
  expect(screen.getByText(mark)).toBeOnTheScreen()
  await act(async () => chatService.sendMessages(0))
  expect(screen.queryByText(mark)).toBeNull()
  await act(async () => chatService.sendMessages(count))
  signIn(household)
  expect(screen.queryByText(mark)).toBeNull()
})

it('hides the button on payment results, except during a maintenance', async () => {
  openOn('Market')
  const button = await findButton()
  go('PaymentResult')
  expect(button).not.toBeOnTheScreen()
  screen.unmount()

  jest.spyOn(remoteConfig, 'fetch').mockResolvedValue(undefined)
  jest.spyOn(remoteConfig, 'fetchAndActivate').mockResolvedValue(true)
  jest.spyOn(remoteConfig, 'getAll').mockReturnValue({ omsApp: '{"status":"MAINTENANCE"}' })
  openOn('PaymentResult')
  expect(await findButton()).toBeOnTheScreen()
})

it('keeps the button in the margin of the page, where it covers nothing', async () => {
  openOn('Market')
  const place = () => getAnimatedStyle(screen.getByTestId('chat-button') as never)
  await screen.findByTestId('chat-button')
  expect(place()).toMatchObject({ width: 16, transform: [{ translateX: 48 }, { translateY: 0 }] })
})

it('takes presses beside its edge, but not those of the buttons that products have', async () => {
  openOn('OrderHistory')
  const button = await findButton()
  expect(button).toHaveStyle({ marginLeft: -8 })
  for (const routeName of ['Cart', 'ConfirmOrder'] as const) {
    go(routeName)
    expect(button).not.toHaveStyle({ marginLeft: -8 })
  }
})
