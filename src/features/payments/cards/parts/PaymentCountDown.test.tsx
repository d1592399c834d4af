import { act, render, screen } from '@testing-library/react-native'
import { AppState } from 'react-native'

import { CountDownTimer } from './PaymentCountDown'

const finish = jest.fn()
const start = (duration: number) => render(<CountDownTimer duration={duration} onFinish={finish} />)
const shown = () => screen.getByRole('timer').props.accessibilityLabel
const pass = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000))

beforeEach(() => {
  jest.useFakeTimers()
  finish.mockClear()
})
afterEach(() => jest.useRealTimers())

it('counts minutes and seconds down to zero and finishes once', () => {
  const timer = start(615)
  expect(shown()).toBe('10:15')
  timer.unmount()

  start(61)
  expect(shown()).toBe('01:01')
  pass(2)
  expect(shown()).toBe('00:59')
  pass(58)
  expect(finish).not.toHaveBeenCalled()
  pass(30)
  expect(shown()).toBe('00:00')
  expect(finish).toHaveBeenCalledTimes(1)
})

it('makes up for the time that the app was in the background', () => {
  const listen = jest.spyOn(AppState, 'addEventListener')
  start(60)
  const comeBack = listen.mock.lastCall![1]
  // The phone has paused the timer, but the clock went on.
  jest.setSystemTime(Date.now() + 45_000)
  act(() => comeBack('active'))
  expect(shown()).toBe('00:15')
  pass(15)
  expect(finish).toHaveBeenCalledTimes(1)
})
