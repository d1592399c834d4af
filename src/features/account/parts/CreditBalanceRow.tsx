import { StyleSheet, View } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { formatCurrencyReplaceZero } from '../../../core/money'
import { useStrings } from '../../../state/strings'

interface CreditBalanceRowProps {
  value: number
  /** Missing for customers who pay on credit: they get no refunds. */
  onRefundPress?: () => void
}

export function CreditBalanceRow({ value, onRefundPress }: CreditBalanceRowProps) {
  const strings = useStrings()
  return (
    <View style={styles.row}>
      <Typography variant="h4" style={styles.label}>
        {strings.credits}
      </Typography>
      <Typography variant="h6" color="primary">
        {`${formatCurrencyReplaceZero(value)} ${strings.baht}`}
      </Typography>
      {onRefundPress && (
        <Touchable
          accessibilityRole="link"
          hitSlop={{ top: 14, bottom: 14, left: 8, right: 10 }}
          onPress={onRefundPress}
        >
          <Typography variant="body1" color="primary" style={styles.refund}>
            {strings.refund}
          </Typography>
        </Touchable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginTop: spacing[4], gap: spacing[2] },
  label: { flex: 1, color: palette.gray[800] },
  refund: { textDecorationLine: 'underline' },
})
