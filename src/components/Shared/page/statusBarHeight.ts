import { initialWindowMetrics } from 'react-native-safe-area-context'

export const Constants = {
  /** As the system told it at start; it does not follow later changes. */
  statusBarHeight: initialWindowMetrics?.insets.top ?? 0,
}
