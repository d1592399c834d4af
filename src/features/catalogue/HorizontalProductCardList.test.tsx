import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { store } from '../../state/store'
import { updateStrings } from '../../state/strings'
import type { Sku } from '../product/sku'
import { HorizontalProductCardList } from './HorizontalProductCardList'

const products: Sku[] = ['Pork collar', 'Pork loin', 'Kale'].map((name) => ({
  guid: name,
  name,
  sellingPrice: { price: 99 },
}))

const scrollTo = (x: number) =>
  fireEvent.scroll(screen.getByText('Pork collar'), {
    nativeEvent: {
      contentOffset: { x, y: 0 },
      contentSize: { width: 528, height: 340 },
      layoutMeasurement: { width: 390, height: 340 },
    },
  })

it('reports a press with the row’s `modelName`, and only the first swipe', () => {
  jest.useFakeTimers()
  store.dispatch(updateStrings('en'))
  const onItemPress = jest.fn()
  const onSwiped = jest.fn()
  render(
    <Provider store={store}>
      <HorizontalProductCardList
        items={products}
        modelName="similar"
        onItemPress={onItemPress}
        onSwiped={onSwiped}
      />
    </Provider>,
  )

  fireEvent.press(screen.getByRole('button', { name: /Pork loin/ }))
  expect(onItemPress).toHaveBeenCalledWith(products[1], 'similar')

  for (const x of [40, 120, 0]) {
    scrollTo(x)
    act(() => jest.advanceTimersByTime(1000))
  }
  expect(onSwiped.mock.calls).toEqual([[true]])
  jest.useRealTimers()
})
