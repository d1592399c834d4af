import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import { Provider } from 'react-redux'

import { store } from '../../../state/store'
import { updateStrings } from '../../../state/strings'
import { en } from '../../../strings/texts'
import type { PromotionRecord } from '../../product/promotions'
import { PromotionItem } from '../PromotionItem'
import { PromotionMessage } from './PromotionMessage'

const promotion: PromotionRecord = {
  guid: 'tins',
  title: 'Buy 6, save ฿60',
  status: 'INCOMPLETE',
  action: { type: 'INTERNAL_LINK' },
  rewards: [{ type: 'DISCOUNT', discount: { type: 'FIXED', volume: 60 } }],
  upsellMessage: { reward: 'Save ฿60', condition: 'when you buy 2 more' },
}
const offer = 'Save ฿60 when you buy 2 more'

const open = (element: ReactElement) =>
  render(element, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> })

beforeEach(() => void store.dispatch(updateStrings('en')))

it.each<[string, Partial<PromotionRecord>, boolean, string[]]>([
  ['what is missing for it', {}, true, [offer]],
  ['how to continue', {}, false, [offer, en.promotionToastDescription]],
  ['what the customer got', { status: 'COMPLETED' }, true, ['Yay! You get discount ฿60']],
  ['that it is full', { status: 'FULL' }, true, [promotion.title!, en.promotionFullDescription]],
])('a promotion says %s', (_, fields, isMini, texts) => {
  open(<PromotionMessage promotion={{ ...promotion, ...fields }} isMini={isMini} />)
  for (const text of texts) expect(screen.getByText(text)).toBeOnTheScreen()
  expect(screen.queryAllByText(en.promotionToastDescription)).toHaveLength(isMini ? 0 : 1)
})

it('accepts only one press a second', () => {
  jest.useFakeTimers()
  const onPress = jest.fn()
  open(<PromotionMessage promotion={promotion} onPress={onPress} />)
  const press = () => fireEvent.press(screen.getByText(offer))
  press()
  press()
  expect(onPress).toHaveBeenCalledTimes(1)
  act(() => jest.advanceTimersByTime(1000))
  press()
  expect(onPress).toHaveBeenCalledTimes(2)
  jest.useRealTimers()
})

it('PromotionItem updates with its promotion, its handler and the language', () => {
  const [first, second] = [jest.fn(), jest.fn()]
  open(<PromotionItem promotion={promotion} />)
  fireEvent.press(screen.getByText(offer))
  screen.rerender(<PromotionItem promotion={promotion} onPromotionPress={first} />)
  fireEvent.press(screen.getByText(offer))
  screen.rerender(
    <PromotionItem promotion={{ ...promotion, title: 'New' }} onPromotionPress={second} />,
  )
  fireEvent.press(screen.getByText('New'))
  expect([first, second].map(({ mock }) => mock.calls.length)).toEqual([1, 1])
  screen.rerender(
    <PromotionItem promotion={{ ...promotion, status: 'FULL' }} onPromotionPress={second} />,
  )
  act(() => void store.dispatch(updateStrings('th')))
  expect(screen.queryByText(en.promotionFullDescription)).toBeNull()
})
