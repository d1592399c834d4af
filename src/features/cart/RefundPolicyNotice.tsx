import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { images } from '../../components/Shared/pictures/images'
import { Typography } from '../../components/Shared/text/Typography'
import { palette, spacing } from '../../components/Shared/tokens'
import { useStrings } from '../../state/strings'

interface RefundPolicyNoticeProps {
  onOpenRefundPolicyURLPress: () => void
  style?: StyleProp<ViewStyle>
}

/** What customers can expect when products are damaged or missing. */
export function RefundPolicyNotice({ onOpenRefundPolicyURLPress, style }: RefundPolicyNoticeProps) {
  const strings = useStrings()
  return (
    <View style={[styles.row, style]}>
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
  row: { flexDirection: 'row', gap: spacing[3], padding: spacing[4] },
  icon: { width: 24, height: 24 },
  column: { flex: 1, gap: spacing[1] },
  title: { color: palette.gray[800] },
  text: { color: palette.gray[500] },
  link: { paddingVertical: spacing[3], textDecorationLine: 'underline' },
})
