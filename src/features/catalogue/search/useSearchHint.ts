import { useWindowDimensions } from 'react-native'

import { useStrings } from '../../../state/strings'

const BUTTON = 44

/**
 * The placeholder of the product search. It is shorter on narrow screens and beside many buttons.
 */
export function useSearchHint(buttonCount = 0) {
  const { search, searchNormal, skuId } = useStrings()
  const { width } = useWindowDimensions()
  const room = width - BUTTON * buttonCount
  if (width >= 360 && room >= 290) return `${search}, ${skuId}`
  return room >= 260 ? search : searchNormal
}
