import { fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { Provider } from 'react-redux'

import { store } from '../../../state/store'
import { updateStrings } from '../../../state/strings'
import { InfiniteVerticalList, type InfiniteVerticalListProps } from './InfiniteVerticalList'

type Word = { id: string }

function open(list: Partial<InfiniteVerticalListProps<Word>>) {
  store.dispatch(updateStrings('en'))
  return render(
    <InfiniteVerticalList
      keyExtractor={({ id }) => id}
      renderItem={({ item }, columnShare) => <Text>{`${item.id} ${columnShare}`}</Text>}
      testID="list"
      {...list}
    />,
    { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> },
  )
}

const words = (...ids: string[]) => ids.map((id) => ({ id }))

it.each<[string, Partial<InfiniteVerticalListProps<Word>>, string]>([
  [
    'shows the total from the server',
    { items: words('a'), totalItems: 120 },
    'Total result 120 item(s)',
  ],
  [
    'shows the number of its own items without a total',
    { items: words('a', 'b') },
    'Total result 2 item(s)',
  ],
  ['says that there is nothing', { items: [] }, 'Product not found!'],
  [
    'says that there is nothing in place of an empty header',
    { items: [], renderHeaderComponent: () => null },
    'Product not found!',
  ],
])('%s', (_, list, header) => {
  open(list)
  expect(screen.getByText(header)).toBeOnTheScreen()
})

it('draws an item twice that is in the list twice, and nothing without items', () => {
  open({ items: words('pork', 'pork'), numberOfColumns: 2 })
  expect(screen.getAllByText('pork 0.5')).toHaveLength(2)
  screen.unmount()
  open({ items: undefined })
  expect(screen.toJSON()).toBeNull()
})

it('loads more at its end only after the customer has moved it', () => {
  const onReachLastestItem = jest.fn()
  open({ items: words('a'), onReachLastestItem })
  expect(onReachLastestItem).not.toHaveBeenCalled()
  fireEvent(screen.getByTestId('list'), 'touchMove')
  expect(onReachLastestItem).toHaveBeenCalledTimes(1)
})
