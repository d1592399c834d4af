import type { ViewStyle } from 'react-native'

import type * as phone from './screensBehind'

/** Hides a screen but keeps its size, so that its lists keep their scroll position. */
const hidden = { visibility: 'hidden' } as ViewStyle

function isOpen({ navigation, route }: phone.PlaceOfScreen) {
  const { routes, index } = navigation.getState()
  return routes[index].key === route.key
}

export const optionsOfTab: typeof phone.optionsOfTab = (place) => ({
  sceneStyle: isOpen(place) ? undefined : hidden,
})

export const optionsOfScreen: typeof phone.optionsOfScreen = (place) => ({
  // With any other `presentation`, the stack draws only the open screen in browsers.
  presentation: 'transparentModal',
  contentStyle: isOpen(place) ? { backgroundColor: 'white' } : hidden,
})
