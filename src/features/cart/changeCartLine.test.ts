import * as reader from '../../platform/say'
import { store } from '../../state/store'
import { updateStrings } from '../../state/strings'
import { useCartStore } from './cartStore'
import { changeCartLine } from './changeCartLine'

const kale = { guid: 'kale', name: 'Kale', sellingSize: 'Bag 500 g' }

it('tells a screen reader what is in the cart now, but not that nothing has changed', () => {
  const said = jest.spyOn(reader, 'say')
  // The changes are not sent.
  useCartStore.setState({ setBatchUpdateSkus: () => {} })
  store.dispatch(updateStrings('en'))
  changeCartLine(kale, { action: 'ADD', quantity: 2 })
  changeCartLine(kale, { action: 'REPLACE', quantity: 2 })
  changeCartLine(kale, { action: 'REMOVE', quantity: 2 })
  store.dispatch(updateStrings('th'))
  changeCartLine({ guid: 'rice', name: 'ข้าวหอมมะลิ' }, { action: 'ADD', quantity: 1 })
  expect(said.mock.calls.flat()).toEqual([
    'Kale Bag 500 g, Qty 2',
    'Not in your cart any more: Kale Bag 500 g',
    'ข้าวหอมมะลิ, จำนวน 1',
  ])
})
