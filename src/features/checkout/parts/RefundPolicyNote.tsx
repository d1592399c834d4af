import { Image, StyleSheet, View } from 'react-native'

import { images } from '../../../components/Shared/images'
import { palette, spacing } from '../../../components/Shared/tokens'
import { Typography } from '../../../components/Shared/Typography'
import { isTablet } from '../../../platform/device'
import { useStrings } from '../../../state/strings'

/** What we do about damaged or missing products. */
export function RefundPolicyNote({
  onOpenRefundPolicyURLPress,
}: {
  onOpenRefundPolicyURLPress: () => void
}) {
  const strings = useStrings()
  return (
    <View style={[styles.row, isTablet() && styles.tabletRow]}>
      <Image source={images.icon.box} accessible={false} style={styles.icon} />
      <View style={styles.column}>
        <Typography variant="h5" style={styles.title}>
          {strings.refundsAndReturns}
        </Typography>
        <Typography variant="body2" style={styles.text}>
          {strings.refundsAndReturnsDescription}
        </Typography>
        <Typography
          variant="body2"
          color="primary"
          accessibilityRole="link"
          onPress={onOpenRefundPolicyURLPress}
          style={styles.link}
        >
          {strings.refundPolicyFullDetails}
        </Typography>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: spacing[3],
    marginTop: spacing[4],
    marginBottom: spacing[4],
    paddingHorizontal: spacing[4],
  },
  tabletRow: { marginTop: spacing[2] },
  icon: { width: 24, height: 24 },
  column: { flex: 1, gap: spacing[1] },
  title: { color: palette.gray[800] },
  text: { color: palette.gray[500] },
  link: { paddingVertical: spacing[2], textDecorationLine: 'underline' },
})
