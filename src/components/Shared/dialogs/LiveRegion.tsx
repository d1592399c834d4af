import { StyleSheet, View, type ViewProps } from 'react-native'

/**
 * Screen readers read out a text that is added to this region, but only if the region was there
 * before. Its position is `static`, because browsers move a view that fades out into the next
 * positioned parent: inside the region, its text would be read out again.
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
