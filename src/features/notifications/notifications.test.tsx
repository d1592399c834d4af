import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { Dimensions, View } from 'react-native'

import type { createBackEnd } from '../../../backend/server'
import { RefreshControl } from '../../components/Shared/lists/RefreshControl'
import { NotificationMessageService } from '../../core/NotificationMessageService'
import { useModalManagerStore } from '../../dialogs/modalStore'
import { getMoEDateTimeLabel } from '../../engagement/engagementInbox'
import { Alert } from '../../platform/alert'
import { plainStore } from '../../platform/keyValueStore'
import * as links from '../../platform/links'
import { recordedCalls } from '../../platform/recorder'
import * as reader from '../../platform/say'
import { getMessageList } from '../../state/messages'
import { store } from '../../state/store'
import { en } from '../../strings/texts'
import { openScreen, signInAs, startApp } from '../../testing'
import { Detail } from './Detail'
import { Message } from './Message'
import { NotificationButton } from './NotificationButton'
import { NotificationScreen } from './NotificationScreen'

const navigate = jest.fn()
let backEnd: ReturnType<typeof createBackEnd>

beforeEach(() => {
  backEnd = startApp()
  navigate.mockClear()
})

it.each([
  ['en', '2024-02-10T18:05:00', 'Today, 18:05'],
  ['th', '2024-02-10T18:05:00', 'วันนี้, 18:05 น.'],
  ['en', '2024-02-09T18:05:00', 'Yesterday, 18:05'],
  ['th', '2024-02-09T18:05:00', 'เมื่อวานนี้, 18:05 น.'],
  ['en', '2024-02-03T09:30:00', '03 Feb 2024, 09:30'],
  ['th', '2024-02-03T09:30:00', '03 ก.พ. 2567, 09:30 น.'],
  ['en', 'soon', ''],
])('dates a message in "%s": %s', (language, instant, label) => {
  jest.useFakeTimers({ now: new Date('2024-02-10T20:00:00'), doNotFake: ['setImmediate'] })
  expect(getMoEDateTimeLabel(instant, language)).toBe(label)
  jest.useRealTimers()
})

it('marks a message as read and opens its link, or shows an error for a broken link', async () => {
  const openUrl = jest.spyOn(links, 'openUrl').mockResolvedValue()
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
  await signInAs('restaurant')
  openScreen('NotificationScreen', NotificationScreen)
  fireEvent.press((await screen.findAllByText(/Thai kitchen|ครัวไทย/))[0])
  await waitFor(() => expect(openUrl).toHaveBeenCalledWith('morvella://market/vegetables'))

  openUrl.mockRejectedValue(new Error('No app for it'))
  fireEvent.press(screen.getAllByText(/neighbours|เพื่อนบ้าน/)[0])
  await waitFor(() => expect(alert).toHaveBeenCalledTimes(1))
})

it('offers to refresh when the inbox cannot be loaded, and then shows it', async () => {
  await signInAs('restaurant')
  backEnd.world.disturbances.push({ path: '/engagement/*', effect: 'fail', times: 1 })
  const said = jest.spyOn(reader, 'say')
  openScreen('NotificationScreen', NotificationScreen)
  const { title, buttonLabel } = en.notificationCenter.failStateLabel
  fireEvent.press(await screen.findByRole('button', { name: buttonLabel }))
  expect(said.mock.calls).toEqual([[title]])
  expect(await screen.findByTestId('notifications')).toBeOnTheScreen()
})

it('shows that the notifications load again after they were pulled down', async () => {
  await signInAs('restaurant')
  openScreen('NotificationScreen', NotificationScreen)
  await screen.findByTestId('notifications')
  act(() => screen.UNSAFE_getByType(RefreshControl).props.onRefresh())
  expect(screen.getByRole('progressbar', { name: en.loading })).toBeOnTheScreen()
  expect(await screen.findByTestId('notifications')).toBeOnTheScreen()
})

it('shows the pop-over at the bell once on each device, and never over another dialog', async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] })
  const place = jest
    .spyOn(View.prototype, 'measureInWindow')
    .mockImplementation((measured) => measured(300, 20, 24, 24))
  await plainStore.removeItem('isPopoverEnabled')
  const { addModal, removeModal } = useModalManagerStore.getState()
  const consent = { type: 'CONSENT', priority: 2, targetRoute: ['Market'] } as const
  const isShown = () => screen.queryByText(en.notificationPopover.title) !== null
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

  await signInAs('restaurant')
  addModal(consent)
  openScreen('Market', NotificationButton)
  await pass(10_000)
  expect(isShown()).toBe(false)
  act(() => removeModal(consent))
  await pass(3000)
  expect(isShown()).toBe(true)

  place.mockImplementation((measured) => measured(750, 20, 24, 24))
  const turn = ({ width, height, ...window } = Dimensions.get('window')) =>
    act(() => Dimensions.set({ window: { ...window, width: height, height: width } }))
  turn()
  const pointer = screen.getByTestId('popover-pointer', { includeHiddenElements: true })
  expect(pointer).toHaveStyle({ left: 752 })
  turn()

  fireEvent.press(screen.getByRole('button', { name: en.gotIt }))
  expect(isShown()).toBe(false)
  screen.unmount()
  openScreen('Market', NotificationButton)
  await pass(10_000)
  expect(isShown()).toBe(false)
  jest.useRealTimers()
})

it('shows no dot on the bell for unread notifications of the former customer', async () => {
  const statusOnPress = () => {
    fireEvent.press(screen.getByRole('button', { name: en.notificationCenter.header }))
    return recordedCalls('analytics').at(-1)?.args[1]
  }
  await signInAs('restaurant')
  openScreen('Market', NotificationButton, { navigation: { navigate } })
  await waitFor(() => expect(statusOnPress()).toMatchObject({ reddot_status: 'true' }))
  backEnd.world.disturbances.push({ path: '/engagement/*', effect: 'silent' })
  await act(() => signInAs('household'))
  expect(statusOnPress()).toMatchObject({ reddot_status: 'false' })
})

it('lists the customer’s messages, marks one as read and deletes one after a confirmation', async () => {
  const markAsRead = jest.spyOn(NotificationMessageService, 'markAsRead').mockReturnValue()
  const remove = jest.spyOn(NotificationMessageService, 'deleteMessage').mockReturnValue()
  jest.spyOn(Alert, 'alert').mockImplementation((_title, _message, buttons) => {
    buttons?.find(({ text }) => text === en.switchOk2)?.onPress?.()
  })
  await signInAs('restaurant')
  const messages = {
    a: { notification_group_id: 1, notification_type_id: 4, user_id: 101, title_en: 'Please pay' },
    b: { notification_group_id: 1, user_id: 102, title_en: 'For somebody else' },
    c: { notification_group_id: 2, user_id: null, title_en: 'Cheap eggs', body_th: 'ถึงวันอาทิตย์' },
  }
  store.dispatch(getMessageList({ messages }))
  openScreen('Message', Message, { navigation: { navigate } })
  expect(screen.queryByText('For somebody else')).toBeNull()
  fireEvent.press(screen.getByText('Please pay'))
  expect(markAsRead).toHaveBeenCalledWith(expect.objectContaining({ _id: 'a' }))
  expect(navigate).toHaveBeenLastCalledWith('Payment')

  fireEvent.press(screen.getByRole('tab', { name: en.notioffer }))
  fireEvent(screen.getByText('Cheap eggs'), 'accessibilityAction')
  expect(remove).toHaveBeenCalledWith(expect.objectContaining({ _id: 'c' }))
  fireEvent.press(screen.getByText('Cheap eggs'))
  const [, params] = navigate.mock.lastCall!
  screen.unmount()

  openScreen('Detail', Detail, { params, navigation: { navigate } })
  // This message is written in Thai only.
  expect(screen.getByText('ถึงวันอาทิตย์')).toBeOnTheScreen()
  expect(markAsRead).toHaveBeenCalledWith({ _id: 'c' })
})

it('does not open a message that has just been swiped', async () => {
  await signInAs('restaurant')
  const messages = { a: { notification_group_id: 1, user_id: null, title_en: 'Early delivery' } }
  store.dispatch(getMessageList({ messages }))
  openScreen('Message', Message, { navigation: { navigate } })
  const press = () => fireEvent.press(screen.getByText('Early delivery'))
  const now = Date.now()
  const clock = jest.spyOn(Date, 'now').mockReturnValue(now)

  // The keyboard focus swipes the row open, too.
  fireEvent(screen.getByRole('button', { name: `${en.deletemsg}: Early delivery` }), 'focus')
  await act(() => new Promise<void>((resolve) => setImmediate(resolve)))
  press()
  expect(navigate).not.toHaveBeenCalled()
  clock.mockReturnValue(now + 1000)
  press()
  expect(navigate).toHaveBeenCalledWith('Detail', expect.anything())
  clock.mockRestore()
})
