import { FlashList as PhoneList } from '@shopify/flash-list'
import { useLayoutEffect, useRef, type Ref } from 'react'
import { Animated, View, type ViewProps } from 'react-native'

// `FlashList` asks for the native animation driver when its section titles stay at the top.
// Browsers have none and would warn on the console. Can go once `FlashList` leaves the driver out
// there.
const { event } = Animated
Object.assign(Animated, {
  event: (...[mapping, config]: Parameters<typeof event>) =>
    event(mapping, { ...config, useNativeDriver: false }),
})

/**
 * Browsers report the size of a cell a moment late, to the `onLayout` of the row that had the cell
 * before. When the list has become shorter, that row is gone and `FlashList` throws. So this cell
 * always calls the `onLayout` of its present row. Can go once `FlashList` ignores such late
 * reports.
 */
function Cell({ onLayout, ...cell }: ViewProps & { ref?: Ref<View> }) {
  const owner = useRef(onLayout)
  useLayoutEffect(() => {
    owner.current = onLayout
  }, [onLayout])
  return <View {...cell} onLayout={(size) => owner.current?.(size)} />
}

export const FlashList = ((list) => (
  <PhoneList CellRendererComponent={Cell} {...list} />
)) as typeof PhoneList
