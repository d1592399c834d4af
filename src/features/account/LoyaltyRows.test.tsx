import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { resetAuthAction, type UserRecord } from '../../state/auths'
import { setDrawerState } from '../../state/drawer'
import { store } from '../../state/store'
import { en } from '../../strings/texts'
import { startApp } from '../../testing'
import { GradeRow, ReferFriendRow, TotalPointsRow } from './LoyaltyRows'

const grading = {
  ...store.getState().auths.authModel.data.grading,
  grading_id: 3,
  grading_name: 'Silver',
  current_point: 420,
  current_accum_point: 640,
  point_to_achieve: 1000,
  level_unlock_percent: 64,
}
const signIn = (data: UserRecord) =>
  act(() => void store.dispatch(resetAuthAction({ is_success: true, messages: [], data })))

afterEach(() => jest.useRealTimers())

it('shows a placeholder each time the menu opens, then the progress to the next grade', () => {
  jest.useFakeTimers()
  startApp()
  signIn({ grading })
  render(
    <Provider store={store}>
      <GradeRow />
      <TotalPointsRow />
    </Provider>,
  )
  expect(screen.getByText('SILVER')).toBeOnTheScreen()
  expect(screen.getByText('640 / 1000')).toBeOnTheScreen()
  expect(screen.getByText('420 Points')).toBeOnTheScreen()
  const bar = () => screen.queryByRole('progressbar')
  for (const isOpen of [true, false, true]) {
    act(() => void store.dispatch(setDrawerState({ isOpen })))
    expect(bar()).toBeNull()
    act(() => void jest.advanceTimersByTime(2000))
    expect(bar()).toHaveAccessibilityValue({ now: 64 })
  }

  signIn({ grading: { ...grading, grading_id: 1 } })
  expect(screen.queryByText('SILVER')).toBeNull()
})

it('passes on the invitation of a customer who has one', () => {
  startApp()
  const onShare = jest.fn()
  signIn({ grading })
  render(
    <Provider store={store}>
      <ReferFriendRow onShare={onShare} />
    </Provider>,
  )
  expect(screen.queryByText(en.inviteFriend)).toBeNull()
  signIn({ grading, referrer: { referrer_code: 'KRUA88', message_to_shared: 'Fresh!' } })
  fireEvent.press(screen.getByText(en.inviteFriend))
  expect(onShare).toHaveBeenCalledWith({ referrer_code: 'KRUA88', message_to_shared: 'Fresh!' })
})
