import type { ViewProps } from 'react-native'

import { isSecondPress } from './secondPress'

/** For the view around the whole app, which keeps second presses from what lies in it. */
export const pressTrap: Pick<ViewProps, 'onStartShouldSetResponderCapture'> = {
  onStartShouldSetResponderCapture: ({ nativeEvent: { pageX, pageY, timestamp } }) =>
    isSecondPress({ x: pageX, y: pageY, time: timestamp }),
}
