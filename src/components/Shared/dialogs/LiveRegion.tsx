import { StyleSheet, View, type ViewProps } from 'react-native'

/**
 * Screen readers say what comes into it, but only if it was there before. A browser lays what fades
 * away into the next view that has a place of its own: that is outside, or it would be said again.
 */
export const LiveRegion = ({ style, ...region }: ViewProps) => (
  <View
    accessibilityLiveRegion="polite"
    pointerEvents="box-none"
    {...region}
    style={[style, styles.withoutPlace]}
  />
)

const styles = StyleSheet.create({ withoutPlace: { position: 'static' } })
