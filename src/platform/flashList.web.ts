import { Animated } from 'react-native'

export { FlashList } from '@shopify/flash-list'

// A list whose titles stay at the top asks for the phones' animation driver. Browsers have none and
// say so on the console.
const { event } = Animated
Object.assign(Animated, {
  event: (...[mapping, config]: Parameters<typeof event>) =>
    event(mapping, { ...config, useNativeDriver: false }),
})
