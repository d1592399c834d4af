import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Shimmer } from '../../../components/Shared/page/Shimmer'
import { palette, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'

export const SKELETON_HEIGHT = 118

interface NotificationLoadingProps {
  numberOfSkeleton?: number
  style?: StyleProp<ViewStyle>
}

export function NotificationLoading({ numberOfSkeleton = 4, style }: NotificationLoadingProps) {
  const { loading } = useStrings()
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={loading}
      style={[styles.cards, style]}
    >
      {Array.from({ length: numberOfSkeleton }, (_, index) => (
        <View key={index} style={styles.card}>
          <Shimmer style={styles.icon} />
          <View style={styles.bars}>
            <Shimmer style={styles.title} />
            <Shimmer style={styles.message} />
            <Shimmer style={styles.date} />
          </View>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  cards: { flex: 1, overflow: 'hidden' },
  card: {
    flexDirection: 'row',
    gap: spacing[3],
    height: SKELETON_HEIGHT,
    padding: spacing[4],
    borderBottomWidth: 1,
    borderBottomColor: palette.separatedItem,
  },
  icon: { width: 44, height: 44 },
  bars: { gap: spacing[2] },
  title: { width: 100, height: 16 },
  message: { width: 220, height: 16 },
  date: { width: 60, height: 12 },
})
