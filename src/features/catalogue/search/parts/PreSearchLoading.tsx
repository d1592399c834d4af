import {
  Dimensions,
  ScrollView,
  StyleSheet,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { Shimmer } from '../../../../components/Shared/page/Shimmer'
import { radii, spacing } from '../../../../components/Shared/tokens'

const rowWidth = Dimensions.get('window').width - 16
const products = Array.from({ length: Math.ceil(rowWidth / 138) }, (_, index) => index)
const categories = Array.from({ length: Math.ceil(rowWidth / 96) }, (_, index) => index)

/** Grey placeholders for the sections while they load. */
export function PreSearchLoading({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={style}
      contentContainerStyle={styles.content}
      testID="pre-search-loading"
    >
      <View style={styles.section}>
        <Shimmer style={styles.badge} />
        <Shimmer style={styles.title} />
        <ProductPlaceholders />
      </View>
      <View style={styles.section}>
        <Shimmer style={styles.title} />
        <View style={styles.row}>
          {categories.map((index) => (
            <Shimmer key={index} style={styles.category} />
          ))}
        </View>
      </View>
      <View style={styles.section}>
        <Shimmer style={styles.title} />
        <ProductPlaceholders />
      </View>
    </ScrollView>
  )
}

const ProductPlaceholders = () => (
  <View style={styles.row}>
    {products.map((index) => (
      <View key={index} style={styles.product}>
        <Shimmer style={styles.picture} />
        <Shimmer style={styles.line} />
        <Shimmer style={styles.shortLine} />
        <Shimmer style={styles.price} />
      </View>
    ))}
  </View>
)

const styles = StyleSheet.create({
  content: { paddingLeft: spacing[4], overflow: 'hidden' },
  section: { gap: spacing[2], paddingTop: spacing[4] },
  row: { flexDirection: 'row', gap: spacing[2] },
  badge: { width: 110, height: 20 },
  title: { width: 180, height: 20 },
  product: { width: 130, gap: spacing[2] },
  picture: { width: 130, height: 130, borderRadius: radii.md },
  line: { width: 120, height: 14 },
  shortLine: { width: 80, height: 12 },
  price: { width: 60, height: 18 },
  category: { width: 96, height: 96, borderRadius: radii.lg },
})
