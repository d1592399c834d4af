import { initialWindowMetrics } from 'react-native-safe-area-context'

export const Constants = {
  /** The height when the app started. It does not follow later changes. */
  statusBarHeight: initialWindowMetrics?.insets.top ?? 0,
}
