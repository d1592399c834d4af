import { StyleSheet, View } from 'react-native'

import { Icon } from '../../../components/Shared/pictures/Icon'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { numberFormatWithCurrency } from '../../../core/money'
import { useStrings } from '../../../state/strings'
import { SummaryRow } from '../../cart/SummaryRow'
import type { CartValidationResult } from '../checkoutRecords'

/** The amounts that make up the total. */
export function SummaryDetail({
  summaryData = {},
}: {
  summaryData?: NonNullable<CartValidationResult['summary']>
}) {
  const strings = useStrings()
  const { promotionDiscount = 0, discount = 0, shippingCost, additionalFee, vatTotal } = summaryData
  const rows = [
    { key: 'promotionDiscount', amount: -promotionDiscount, isHidden: !Number(promotionDiscount) },
    { key: 'discount', amount: -discount, isHidden: !Number(discount) },
    { key: 'shippingCost', amount: shippingCost ?? 0 },
    { key: 'additionalFee', amount: additionalFee ?? 0 },
    { key: 'vatSummary', amount: vatTotal ?? 0 },
  ] as const
  return (
    <View style={styles.block}>
      {rows.map(
        (row) =>
          !('isHidden' in row && row.isHidden) && (
            <SummaryRow
              key={row.key}
              leftLabel={strings[row.key]}
              rightLabel={numberFormatWithCurrency(row.amount)}
              rightLabelStyle={row.amount < 0 && styles.taken}
            />
          ),
      )}
      <View style={styles.note}>
        <Icon name="info" size={12} color={palette.gray[400]} />
        <Typography variant="body1" style={styles.noteText}>
          {strings.promotionDiscountRemarkCheckout}
        </Typography>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  block: {
    gap: spacing[2],
    padding: spacing[3],
    borderRadius: radii.md,
    backgroundColor: palette.aquaHaze,
  },
  taken: { color: palette.burntSienna },
  note: { flexDirection: 'row', alignItems: 'center', gap: spacing[1.5] },
  noteText: { flex: 1, lineHeight: 18, color: palette.gray[400] },
})
