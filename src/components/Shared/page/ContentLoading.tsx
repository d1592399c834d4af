import { ActivityIndicator, StyleSheet, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'

import { useStrings } from '../../../state/strings'
import { palette } from '../tokens'

interface ContentLoadingProps {
  style?: StyleProp<ViewStyle>
  /** Draws the spinner alone, without the space around it. */
  disableContainer?: boolean
}

export function ContentLoading({ style, disableContainer = false }: ContentLoadingProps) {
  const strings = useStrings()
  const spinner = (
    <ActivityIndicator size="large" color={palette.primary} accessibilityLabel={strings.loading} />
  )
  if (disableContainer) return spinner
  return (
    <View style={[styles.container, style]} testID="content-loading">
      {spinner}
    </View>
  )
}

const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
