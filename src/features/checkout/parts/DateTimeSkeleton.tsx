import { ScrollView, StyleSheet } from 'react-native'

import { Shimmer } from '../../../components/Shared/page/Shimmer'
import { spacing } from '../../../components/Shared/tokens'

/** The placeholder for a row of dates or slots that is loading. */
export function DateTimeSkeleton({ numberOfSkeleton = 5 }: { numberOfSkeleton?: number }) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.strip}
      testID="date-time-skeleton"
    >
      {Array.from({ length: numberOfSkeleton }, (_, index) => (
        <Shimmer key={index} style={styles.tile} />
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  strip: { gap: spacing[1], paddingHorizontal: spacing[4] },
  tile: { width: 80, height: 60 },
})
