import { useWindowDimensions } from 'react-native'

import { useStrings } from '../../../state/strings'

const BUTTON = 44

/** What the product search takes, as far as there is room to say it beside this many buttons. */
export function useSearchHint(buttonCount = 0) {
  const { search, searchNormal, skuId } = useStrings()
  const { width } = useWindowDimensions()
  const room = width - BUTTON * buttonCount
  if (width >= 360 && room >= 290) return `${search}, ${skuId}`
  return room >= 260 ? search : searchNormal
}
