import { useWindowDimensions } from 'react-native'

import { useStrings } from '../../../state/strings'

/** What the product search takes, as far as a narrow phone has room to say it. */
export function useSearchHint() {
  const { search, skuId } = useStrings()
  const { width } = useWindowDimensions()
  return width < 360 ? search : `${search}, ${skuId}`
}
