import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

interface ContentViewProps {
  loading?: boolean
  isEmpty?: boolean
  loadingComponent?: ReactNode
  emptyComponent?: ReactNode
  style?: StyleProp<ViewStyle>
  contentStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Shows its children, or other components while they load or when there are none. */
export function ContentView({
  loading = false,
  isEmpty = false,
  loadingComponent,
  emptyComponent,
  style,
  contentStyle,
  children,
}: ContentViewProps) {
  const isFilled = !loading && !isEmpty
  return (
    <View style={[styles.view, !isFilled && styles.centered, style]} testID="content-view">
      {loading && loadingComponent}
      {!loading && isEmpty && emptyComponent}
      {isFilled && <View style={[styles.content, contentStyle]}>{children}</View>}
    </View>
  )
}

const styles = StyleSheet.create({
  view: { flex: 1 },
  centered: { alignItems: 'center', justifyContent: 'center' },
  content: { flex: 1, padding: 16 },
})
