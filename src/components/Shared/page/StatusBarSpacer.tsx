import { StatusBar, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { deviceOs } from '../../../platform/device'

/** Keeps a header that is drawn under the system's status bar clear of it. */
export function StatusBarSpacer() {
  const { top } = useSafeAreaInsets()
  // Android counts its status bar in the inset, too, wherever apps are drawn under it.
  const height = deviceOs() === 'ios' ? top / 1.5 : Math.max(StatusBar.currentHeight ?? 0, top)
  return <View style={{ height }} />
}
