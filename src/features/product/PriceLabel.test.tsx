import { render, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import { Provider } from 'react-redux'
import type { ReactTestRendererJSON } from 'react-test-renderer'

import { palette } from '../../components/Shared/tokens'
import { updateSetting } from '../../state/settings'
import { store } from '../../state/store'
import { updateStrings } from '../../state/strings'
import { useConversionParamsStore } from './conversionParams'
import { PriceLabel, type PriceLabelProps } from './PriceLabel'

const speak = (language: 'th' | 'en') => {
  store.dispatch(updateSetting('langId', language))
  store.dispatch(updateStrings(language))
}

beforeEach(() => {
  speak('en')
  useConversionParamsStore.setState({ conversionParams: [{ code: 'BAG', name: 'bag' }] })
})

/** The texts of the price label from top to bottom. */
function textsOf(price: PriceLabelProps) {
  const view = render(<PriceLabel {...price} />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  })
  return linesOf(view.toJSON())
}

function linesOf(node: Drawn): string[] {
  if (node === null || typeof node === 'string') return []
  if (Array.isArray(node)) return node.flatMap(linesOf)
  return node.type === 'Text' ? [wordsOf(node)] : (node.children ?? []).flatMap(linesOf)
}

const wordsOf = (node: ReactTestRendererJSON | string): string =>
  typeof node === 'string' ? node : (node.children ?? []).map(wordsOf).join('')

type Drawn = ReactTestRendererJSON | ReactTestRendererJSON[] | string | null

const saving20 = { type: 'BAHT', amount: 20 } as const
const weights = {
  maxUnitValue: 1.5,
  pricePerUnit: 80,
  languages: [
    { code: 'EN', type: 'UNIVERSAL_SOURCE_UNIT', name: 'kg' },
    { code: 'EN', type: 'UNIVERSAL_TARGET_UNIT', name: 'kg' },
  ],
} as const

it.each<[string, PriceLabelProps, string[]]>([
  ['whole', { price: 1000 }, ['฿1,000']],
  ['with satang', { price: '1234.5' }, ['฿1,234.50']],
  ['missing', {}, []],
  [
    'reduced',
    { price: 80, originalPrice: 100, priceType: 'discount', discountObject: saving20 },
    ['฿80', '฿100', 'SAVE ฿20'],
  ],
  ['reduced to nothing', { price: 0, originalPrice: 9, priceType: 'DISCOUNT' }, ['฿0', '฿9']],
  ['called reduced but is not', { price: 80, originalPrice: 80, priceType: 'DISCOUNT' }, ['฿80']],
  ['public and was higher', { price: 80, originalPrice: 100, priceType: 'PUBLIC' }, ['฿80']],
  ['private', { price: 80, priceType: 'PRIVATE' }, ['฿80', 'PRIVATE PRICE']],
  [
    'before VAT',
    { price: 107, priceExVAT: 100, sellingUnit: 'BAG' },
    ['฿100', 'Price includes VAT ฿107/bag'],
  ],
  [
    'before VAT in an unknown unit',
    { price: 107, priceExVAT: 100, sellingUnit: 'BOX' },
    ['฿100', 'Price includes VAT ฿107'],
  ],
  ['before VAT and not known', { sellingUnit: 'BAG' }, []],
  [
    'by weight',
    { price: 120, isShowPriceByWeight: true, isShowPricePerUnit: true, universalUnit: weights },
    ['฿120/1.5 kg', 'Price per kg ฿80'],
  ],
])('shows a price that is %s', (_, price, texts) => {
  expect(textsOf(price)).toEqual(texts)
})

it('leaves out weights whose unit has no name in the app’s language', () => {
  speak('th')
  const price = { price: 120, isShowPriceByWeight: true, isShowPricePerUnit: true }
  expect(textsOf({ ...price, universalUnit: weights })).toEqual(['฿120'])
})

it('colours a reduced price only with `priceHighLight`', () => {
  const reduced = { price: 80, originalPrice: 100, priceType: 'DISCOUNT' }
  const colour = () => StyleSheet.flatten(screen.getByText('฿80').props.style).color
  textsOf(reduced)
  expect(colour()).toBe(palette.gray[800])
  textsOf({ ...reduced, priceHighLight: true })
  expect(colour()).toBe(palette.maximunRed)
})

it('tells a screen reader which price is the former one', () => {
  textsOf({ price: 80, originalPrice: 100, priceType: 'DISCOUNT' })
  expect(screen.getByLabelText('Former price ฿100')).toHaveTextContent('฿100')
})
