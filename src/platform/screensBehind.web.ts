import type { ViewStyle } from 'react-native'

import type * as phone from './screensBehind'

/** Hidden, but as large as before: so lists keep their place. */
const hidden = { visibility: 'hidden' } as ViewStyle

function isOpen({ navigation, route }: phone.PlaceOfScreen) {
  const { routes, index } = navigation.getState()
  return routes[index].key === route.key
}

export const optionsOfTab: typeof phone.optionsOfTab = (place) => ({
  sceneStyle: isOpen(place) ? undefined : hidden,
})

export const optionsOfScreen: typeof phone.optionsOfScreen = (place) => ({
  // Of any other kind, the browser's stack would draw only the open one.
  presentation: 'transparentModal',
  contentStyle: isOpen(place) ? { backgroundColor: 'white' } : hidden,
})
