import { StatusBar, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { deviceOs } from '../../../platform/device'

/** Space above a header that the system's status bar would otherwise cover. */
export function StatusBarSpacer() {
  const { top } = useSafeAreaInsets()
  // Where Android draws apps under its status bar, `top` already contains the height of that bar.
  const height = deviceOs() === 'ios' ? top / 1.5 : Math.max(StatusBar.currentHeight ?? 0, top)
  return <View style={{ height }} />
}
