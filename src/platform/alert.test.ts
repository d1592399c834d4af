import { AppState, Alert as SystemAlert, type AppStateStatus } from 'react-native'

import type * as phone from './alert'

const { Alert, forgetWaitingAlerts } = jest.requireActual<typeof phone>('./alert.ts')
const [[, hear]] = jest.mocked(AppState.addEventListener).mock.calls

function comeTo(state: AppStateStatus) {
  AppState.currentState = state
  hear(state)
}

const system = jest.spyOn(SystemAlert, 'alert').mockReturnValue()
const opened = () => system.mock.calls.map(([title]) => title)

beforeEach(() => {
  comeTo('active')
  system.mockClear()
})

it('opens alerts that came behind another app one after the other, when the customer is back', () => {
  const seeOrder = jest.fn()
  comeTo('background')
  Alert.alert('Order 1 cancelled')
  Alert.alert('Order 2 cancelled', 'Sorry', [{ text: 'See order', onPress: seeOrder }])
  expect(opened()).toEqual([])

  comeTo('active')
  Alert.alert('Time to pay is over')
  // An iPhone's list of notifications covers the app for a moment.
  comeTo('inactive')
  comeTo('active')
  expect(opened()).toEqual(['Order 1 cancelled'])

  const pressButton = () => system.mock.lastCall?.[2]?.[0].onPress?.()
  pressButton()
  expect(opened().at(-1)).toBe('Order 2 cancelled')
  pressButton()
  expect(seeOrder).toHaveBeenCalledTimes(1)
  const pressBack = () => system.mock.lastCall?.[3]?.onDismiss?.()
  pressBack()
  expect(opened()).toEqual(['Order 1 cancelled', 'Order 2 cancelled', 'Time to pay is over'])

  Alert.alert('At once')
  expect(opened().at(-1)).toBe('At once')
})

it('opens only the next alert when the customer left the first one without an answer', () => {
  comeTo('background')
  Alert.alert('Left')
  Alert.alert('Next')
  Alert.alert('Last')
  comeTo('active')
  const closeLeft = system.mock.lastCall?.[3]?.onDismiss
  comeTo('background')
  comeTo('active')
  // Android has one alert at a time, so the next one closes the first.
  closeLeft?.()
  expect(opened()).toEqual(['Left', 'Next'])
})

it('shows no alert of a former customer to the next one', () => {
  comeTo('background')
  Alert.alert('Order cancelled')
  forgetWaitingAlerts()
  comeTo('active')
  expect(opened()).toEqual([])
})
