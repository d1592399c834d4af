import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { spacing } from '../tokens'
import { ProductStatusLabel } from './ProductStatusLabel'

interface StatusMessage {
  title?: string | null
  description?: string | null
  type?: string | null
}

interface StatusLabelListProps {
  labels?: readonly StatusMessage[] | null
  style?: StyleProp<ViewStyle>
}

/** Short labels with what the server says about a product, such as "Few left". */
export function StatusLabelList({ labels, style }: StatusLabelListProps) {
  return (
    <View style={[styles.row, style]} testID="status-label">
      {labels?.map(({ title, type }, index) => (
        <ProductStatusLabel
          key={`${index}-${title}`}
          label={title ?? ''}
          variant={type}
          tinySize
          style={styles.label}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap' },
  label: { maxWidth: '100%', marginRight: spacing[1], marginBottom: spacing[1] },
})
