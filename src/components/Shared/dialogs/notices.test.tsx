import { act, fireEvent, render, screen, within } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import { Text } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { createStore } from 'redux'

import { Alert } from '../../../platform/alert'
import * as reader from '../../../platform/say'
import { isSecondPress } from '../../../platform/secondPress'
import type { UserRecord } from '../../../state/auths'
import { store } from '../../../state/store'
import { en } from '../../../strings/texts'
import { ScreenContainer } from '../page/ScreenContainer'
import { StatusLabelList } from '../text/StatusLabelList'
import { AlertHost } from './AlertHost'
import { DropdownAlert, type DropdownNotice } from './DropdownAlert'
import { Modal } from './Modal'
import { AppToastProvider } from './Toasts'
import { toast } from './toastStore'

const asCustomer = (user: Partial<UserRecord>, routeName = 'Market') =>
  createStore(() => ({
    ...store.getState(),
    strings: en,
    nav: { routeName },
    auths: { ...store.getState().auths, authModel: { data: { grading: {}, ...user } } },
  }))

const noInsets = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}
const onPhone = (element: ReactElement) => (
  <Provider store={asCustomer({})}>
    <SafeAreaProvider initialMetrics={noInsets}>{element}</SafeAreaProvider>
  </Provider>
)

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

describe('the notices under a header', () => {
  const suspended = { suspend_date: '2020-01-01' }
  const unverified = { is_email_verified: false }
  const outOfArea = { is_not_in_area: true, email: 'krua@example.com' }

  it.each([
    ['nothing for a guest', { is_not_in_area: true, email: '' }, 'Market', []],
    [
      'the overdue balance instead of the e-mail',
      { ...suspended, ...unverified },
      'Market',
      ['balance'],
    ],
    ['no balance while paying', suspended, 'ConfirmOrder', []],
    [
      'the e-mail while the suspension is still to come',
      { ...unverified, suspend_date: '2999-01-01' },
      'Market',
      ['email'],
    ],
    ['the e-mail on the market only', unverified, 'Cart', []],
    ['nothing where the flag is absent', {}, 'Market', []],
    ['balance and area together', { ...suspended, ...outOfArea }, 'Market', ['balance', 'area']],
    ['the area while shopping', outOfArea, 'Cart', ['area']],
    ['no area elsewhere', outOfArea, 'Setting', []],
  ])('%s', (_, user, routeName, expected) => {
    render(
      <Provider store={asCustomer(user, routeName)}>
        <ScreenContainer />
      </Provider>,
    )
    const shown = {
      balance: screen.queryByText(en.suspendBanner.paymentButton),
      email: screen.queryByText(en.updatePersonalInfoBanner.updateButton),
      area: screen.queryByText(en.outOfAreaDescription),
    }
    expect(Object.keys(shown).filter((name) => shown[name as keyof typeof shown])).toEqual(expected)
  })
})

it('shows the status labels of a product, whatever their type', () => {
  render(
    <StatusLabelList
      labels={[
        { title: 'Fresh', type: 'PROMO' },
        { title: 'Few left', type: null },
        { title: null, type: '' },
      ]}
    />,
  )
  expect(screen.getByText('Fresh')).toBeOnTheScreen()
  expect(screen.getByText('Few left')).toBeOnTheScreen()
})

describe('toasts', () => {
  const show = (...toShow: Parameters<typeof toast.show>) => {
    let id = ''
    act(() => void (id = toast.show(...toShow)))
    return id
  }

  const openToasts = () =>
    render(
      onPhone(
        <AppToastProvider
          renderType={{ SHOUT: ({ message }) => <Text>{message.toUpperCase()}</Text> }}
        />,
      ),
    )

  it('disappear by themselves, each after its own duration', () => {
    openToasts()
    const short = show('short')
    const long = show('long', { duration: 5000 })
    act(() => jest.advanceTimersByTime(1999))
    expect(toast.isOpen(short)).toBe(true)
    act(() => jest.advanceTimersByTime(1))
    expect([toast.isOpen(short), toast.isOpen(long)]).toEqual([false, true])
    expect(screen.getByText('long')).toBeOnTheScreen()
    act(() => toast.hide(long))
    expect(screen.queryByText('long')).toBeNull()
  })

  it('take the place of earlier ones when asked to', () => {
    openToasts()
    const first = show('first')
    expect(toast.isOpen(first)).toBe(true)
    show('second', { dismissAllPreviousToast: true })
    expect(toast.isOpen(first)).toBe(false)
    expect(screen.getByText('second')).toBeOnTheScreen()
  })

  it('are drawn according to their type', () => {
    openToasts()
    show('', { type: 'ORBITA', data: { message: 'from the data' } })
    show('hello', { type: 'SHOUT' })
    show('closable', { type: 'with_close_button' })
    expect(screen.getByText('from the data')).toBeOnTheScreen()
    expect(screen.getByText('HELLO')).toBeOnTheScreen()
    fireEvent.press(screen.getByRole('button', { name: en.close }))
    expect(screen.queryByText('closable')).toBeNull()
  })

  it('lie above the uppermost dialog, in one place only and no longer than their duration', () => {
    const app = (open: string[]) =>
      onPhone(
        <AppToastProvider>
          <Modal testID="sheet" visible={open.includes('sheet')}>
            <Modal testID="question" visible={open.includes('question')} />
          </Modal>
          <Modal testID="later" visible={open.includes('later')} />
        </AppToastProvider>,
      )
    render(app([]))
    const say = jest.spyOn(reader, 'sayOnIos')
    show('not saved')
    const isIn = (dialog: string) =>
      within(screen.getByTestId(dialog)).queryByText('not saved') !== null

    // When the customer returns to a screen, all its dialogs open again at once.
    screen.rerender(app(['sheet', 'question']))
    expect(isIn('question')).toBe(true)
    screen.rerender(app(['sheet', 'later']))
    expect([isIn('sheet'), isIn('later')]).toEqual([false, true])
    act(() => jest.advanceTimersByTime(1999))
    screen.rerender(app(['sheet']))
    expect(isIn('sheet')).toBe(true)
    screen.rerender(app([]))
    expect(screen.getAllByText('not saved')).toHaveLength(1)
    act(() => jest.advanceTimersByTime(1))
    expect(screen.queryByText('not saved')).toBeNull()
    expect(say.mock.calls).toEqual([['not saved']])
  })
})

describe('the drop-down alert', () => {
  const notice = { type: 'success', title: 'Saved' } as const

  it.each([
    ['its time is up', () => {}],
    ['the customer pressed it', () => fireEvent.press(screen.getByRole('button'))],
  ])('reports once that %s', (_, close) => {
    const onClose = jest.fn()
    const alert = (shown: DropdownNotice) =>
      onPhone(<DropdownAlert notice={shown} closeInterval={3000} onClose={onClose} />)
    render(alert(notice))
    close()
    act(() => jest.advanceTimersByTime(10_000))
    expect(onClose).toHaveBeenCalledTimes(1)
    expect(screen.queryByText('Saved')).toBeNull()

    screen.rerender(alert({ ...notice }))
    expect(screen.getByText('Saved')).toBeOnTheScreen()
  })
})

it('shows system alerts one after the other, and a double press answers only the first', () => {
  const remove = jest.fn()
  render(onPhone(<AlertHost />))
  act(() => {
    Alert.alert('Remove it?', 'For good', [{ text: 'No' }, { text: 'Yes', onPress: remove }])
    Alert.alert('Remove it?', 'For good')
  })
  expect(screen.queryByRole('button', { name: en.ok })).toBeNull()
  const isIgnored = (time: number) => isSecondPress({ x: 0, y: 0, time })
  expect(isIgnored(1000)).toBe(false)
  fireEvent.press(screen.getByRole('button', { name: 'Yes' }))
  expect(remove).toHaveBeenCalledTimes(1)
  expect(isIgnored(1200)).toBe(true)
  fireEvent.press(screen.getByRole('button', { name: en.ok }))
  expect(screen.queryByText('Remove it?')).toBeNull()
})
