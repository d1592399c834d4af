import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'

import { store } from '../../state/store'
import { th } from '../../strings/texts'
import { PostFilter } from './PostFilter'
import { filterByCheckBox, filterBySearchText } from './postFilters'

const herbs = { guid: 12, name: 'Herbs' }
const roots = { guid: 13, name: 'Roots' }
const basil = { name: 'Holy BASIL', rootCategoryGuid: '12' }
const ginger = { name: 'Ginger', rootCategoryGuid: '13' }
const nameless = { rootCategoryGuid: '12' }
const products = [basil, ginger, nameless]

const groups = [
  { product_category_id: 1, data: [basil, nameless] },
  { product_category_id: 2, data: [ginger] },
]
const nested = { items: groups, postItemNestedKey: 'data' }

it('filters a grouped list and leaves out empty groups', () => {
  const find = (searchText: string) => filterBySearchText({ ...nested, searchText })
  expect(find('basil')).toEqual([{ product_category_id: 1, data: [basil] }])
  expect(find('Holy basil ')).toEqual(find('basil'))
  expect(find('soap')).toEqual([])
  expect(find('')).toBe(groups)

  const checkedItems = [{ product_category_id: '2' }]
  const options = { ...nested, checkedItems, categoryItemKey: 'product_category_id' }
  expect(filterByCheckBox(options)).toEqual([groups[1]])
})

const StoreProvider = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>{children}</Provider>
)
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))
afterEach(() => jest.useRealTimers())

it('filters by text and categories together, once the customer has stopped typing', () => {
  jest.useFakeTimers()
  const onFilter = jest.fn()
  const onFiltering = jest.fn()
  const onFilterData = jest.fn()
  const onLogFilterByType = jest.fn()
  const { unmount } = render(
    <PostFilter
      postItems={products}
      categoryItems={[herbs, roots]}
      {...{ onFilter, onFiltering, onFilterData, onLogFilterByType }}
    />,
    { wrapper: StoreProvider },
  )
  const field = screen.getByLabelText(th.searchProduct)
  const type = (text: string) => fireEvent.changeText(field, text)
  fireEvent(field, 'focus')
  for (const text of ['b', 'ba', 'BAS']) {
    type(text)
    pass(99)
  }
  expect(onFilter).not.toHaveBeenCalled()
  expect(onFilterData).toHaveBeenCalledTimes(3)
  pass(1)
  expect(onFilter.mock.calls).toEqual([[[basil]]])
  expect(onFiltering.mock.calls).toEqual([[true], [true], [true], [false]])

  const tap = (name: string) => fireEvent.press(screen.getByRole('checkbox', { name }))
  tap('Roots')
  pass(100)
  expect(onFilter).toHaveBeenLastCalledWith([])
  tap('Herbs')
  pass(100)
  expect(onFilter).toHaveBeenLastCalledWith([basil])
  tap('Herbs')
  type('')
  pass(100)
  expect(onFilter).toHaveBeenLastCalledWith([ginger])
  expect(onFilterData).toHaveBeenLastCalledWith({
    searchBox: { isFiltered: false, value: '' },
    checkBoxFilter: { isFiltered: true, value: [roots] },
  })
  expect(onLogFilterByType.mock.calls.flat()).toEqual([
    'input_form_search_in_post',
    'filter_by_category',
    'filter_by_category',
  ])

  const calls = onFilter.mock.calls.length
  type('g')
  unmount()
  pass(200)
  expect(onFilter).toHaveBeenCalledTimes(calls)
})
