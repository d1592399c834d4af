import { fireEvent, render, screen, waitForElementToBeRemoved } from '@testing-library/react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'

import { store } from '../../state/store'
import { updateStrings } from '../../state/strings'
import { SortingPriceSelectField } from './SortingPriceSelectField'

const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}
const field = (properties: Parameters<typeof SortingPriceSelectField>[0]) => (
  <Provider store={store}>
    <SafeAreaProvider initialMetrics={metrics}>
      <SortingPriceSelectField {...properties} />
    </SafeAreaProvider>
  </Provider>
)

it('calls `onChange` with the chosen order, and follows a changed `value`', async () => {
  store.dispatch(updateStrings('en'))
  const onChange = jest.fn()
  const { rerender } = render(field({ displayTotalItem: true, totalItem: 1200, onChange }))
  expect(screen.getByText('Total result 1,200 item(s)')).toBeOnTheScreen()

  fireEvent.press(screen.getByText('Sort by: Relevance'))
  fireEvent.press(screen.getByRole('radio', { name: 'Price (Low to high)' }))
  expect(onChange).toHaveBeenCalledWith('PRICE_ASC')
  await waitForElementToBeRemoved(() => screen.queryAllByRole('radio'))
  expect(screen.getByText('Sort by: Price (Low to high)')).toBeOnTheScreen()

  rerender(field({ value: 'PRICE_DESC' }))
  expect(screen.getByText('Sort by: Price (High to low)')).toBeOnTheScreen()
})
