import type { ViewProps } from 'react-native'

import { isSecondPress } from './secondPress'

/**
 * Props for the view around the whole app. They keep the second half of a double press from
 * everything inside; see `isSecondPress`.
 */
export const pressTrap: Pick<ViewProps, 'onStartShouldSetResponderCapture'> = {
  onStartShouldSetResponderCapture: ({ nativeEvent: { pageX, pageY, timestamp } }) =>
    isSecondPress({ x: pageX, y: pageY, time: timestamp }),
}
