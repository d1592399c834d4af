import { useWindowDimensions } from 'react-native'

import { useStrings } from '../../../state/strings'

/** What the product search takes, as far as there is room to say it beside this many buttons. */
export function useSearchHint(buttonCount = 0) {
  const { search, searchNormal, skuId } = useStrings()
  const { width } = useWindowDimensions()
  if (width >= 360) return `${search}, ${skuId}`
  return buttonCount > 1 ? searchNormal : search
}
