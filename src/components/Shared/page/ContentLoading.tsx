import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Spinner } from './Spinner'

interface ContentLoadingProps {
  style?: StyleProp<ViewStyle>
  /** Draws the spinner alone, without the space around it. */
  disableContainer?: boolean
}

export function ContentLoading({ style, disableContainer = false }: ContentLoadingProps) {
  if (disableContainer) return <Spinner size="large" />
  return (
    <View style={[styles.container, style]} testID="content-loading">
      <Spinner size="large" />
    </View>
  )
}

const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
