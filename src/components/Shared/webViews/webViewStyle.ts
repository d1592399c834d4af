import type { ViewStyle } from 'react-native'

/** A web view takes all the free space. */
export const WEB_VIEW: ViewStyle = { flex: 1 }
