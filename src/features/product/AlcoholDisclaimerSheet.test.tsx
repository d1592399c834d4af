import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'

import { connectBackEnd } from '../../../backend/testing'
import { store } from '../../state/store'
import { updateStrings } from '../../state/strings'
import { AlcoholDisclaimerSheet } from './AlcoholDisclaimerSheet'
import { useAlcoholDisclaimerStore } from './disclaimer'

const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}
const title = 'Terms and Conditions of Purchasing Alcoholic Beverages'

/** Opens the notice in the same way as the add button of a beer. */
function askToAdd() {
  const add = jest.fn()
  act(() => useAlcoholDisclaimerStore.getState().validateProductItem({ isInvalid: true, add }))
  act(() => jest.advanceTimersByTime(500))
  return add
}

beforeEach(async () => {
  jest.useFakeTimers()
  connectBackEnd()
  store.dispatch(updateStrings('en'))
  useAlcoholDisclaimerStore.setState(useAlcoholDisclaimerStore.getInitialState())
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={metrics}>
        <AlcoholDisclaimerSheet />
      </SafeAreaProvider>
    </Provider>,
  )
  // Wait for the remote configuration.
  await act(() => jest.advanceTimersByTimeAsync(10))
})
afterEach(() => jest.useRealTimers())

it('asks again after the customer has declined, and adds only the accepted product', () => {
  expect(screen.queryByText(title)).toBeNull()
  const refused = askToAdd()
  expect(screen.getByText(title)).toBeOnTheScreen()
  fireEvent.press(screen.getByRole('button', { name: 'Decline' }))
  act(() => jest.advanceTimersByTime(400))
  expect(screen.queryByText(title)).toBeNull()

  const accepted = askToAdd()
  fireEvent.press(screen.getByRole('button', { name: 'Accept' }))
  expect(accepted).toHaveBeenCalledTimes(1)
  expect(refused).not.toHaveBeenCalled()
  act(() => jest.advanceTimersByTime(400))

  askToAdd()
  expect(screen.queryByText(title)).toBeNull()
})
