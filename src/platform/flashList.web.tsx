import { FlashList as PhoneList } from '@shopify/flash-list'
import { useLayoutEffect, useRef, type Ref } from 'react'
import { Animated, View, type ViewProps } from 'react-native'

// A list whose titles stay at the top asks for the phones' animation driver. Browsers have none and
// say so on the console.
const { event } = Animated
Object.assign(Animated, {
  event: (...[mapping, config]: Parameters<typeof event>) =>
    event(mapping, { ...config, useNativeDriver: false }),
})

/**
 * Browsers tell the size of a cell a moment late, to whoever owned the cell before. In a list that
 * has become shorter since, that row is gone, and the list fails.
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
