import { Image, StyleSheet, View } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'
import { priceOrDash } from '../../../core/money'
import { useStrings } from '../../../state/strings'
import { SummaryTotalSkeleton } from '../../cart/SummaryRow'

interface PromoCodeRowProps {
  promoCode?: string
  itemTotal?: number
  /** The code has neither warnings nor errors. */
  isSuccess?: boolean
  isTotalSummaryLoading?: boolean
  onUsePromoCodePress: () => void
  onRemoveAppliedCodePress: () => void
}

/** The total of the products, and the promo code. */
export function PromoCodeRow({
  promoCode = '',
  itemTotal,
  isSuccess = false,
  isTotalSummaryLoading = false,
  onUsePromoCodePress,
  onRemoveAppliedCodePress,
}: PromoCodeRowProps) {
  const { cartTotal } = useStrings()
  return (
    <View style={styles.row}>
      <View style={styles.sum}>
        <Typography variant="h4" style={styles.label}>
          {cartTotal}
        </Typography>
        {isTotalSummaryLoading ? (
          <SummaryTotalSkeleton />
        ) : (
          <Typography variant="h6" style={styles.label}>
            {`(${priceOrDash(itemTotal)})`}
          </Typography>
        )}
      </View>
      <View style={styles.code}>
        {promoCode === '' ? (
          <ApplyPromoCodeButton onUsePromoCodePress={onUsePromoCodePress} />
        ) : (
          <AppliedPromoCode
            code={promoCode}
            isSuccess={isSuccess}
            onPromoCodePress={onUsePromoCodePress}
            onRemoveAppliedCodePress={onRemoveAppliedCodePress}
          />
        )}
      </View>
    </View>
  )
}

function ApplyPromoCodeButton({ onUsePromoCodePress }: { onUsePromoCodePress: () => void }) {
  const { applyPromoCode } = useStrings()
  return (
    <Touchable hitSlop={2} onPress={onUsePromoCodePress} style={styles.chip}>
      <Image source={images.icon.tag} accessible={false} style={styles.tag} />
      <Typography variant="body2" color="primary" style={styles.shrinking}>
        {applyPromoCode}
      </Typography>
    </Touchable>
  )
}

interface AppliedPromoCodeProps {
  code: string
  isSuccess: boolean
  onPromoCodePress: () => void
  onRemoveAppliedCodePress: () => void
}

function AppliedPromoCode({
  code,
  isSuccess,
  onPromoCodePress,
  onRemoveAppliedCodePress,
}: AppliedPromoCodeProps) {
  const { promoCodeClear, promoCodeApplyFailed } = useStrings()
  return (
    <View style={styles.chip}>
      <Touchable
        accessibilityLabel={isSuccess ? code : `${code}, ${promoCodeApplyFailed}`}
        hitSlop={{ top: 12, bottom: 12 }}
        onPress={onPromoCodePress}
        style={styles.applied}
      >
        {!isSuccess && (
          <Image source={images.icon.error} accessible={false} style={styles.errorIcon} />
        )}
        <Typography
          numberOfLines={1}
          style={[styles.codeText, !isSuccess && { color: palette.warning }]}
        >
          {code}
        </Typography>
      </Touchable>
      <Touchable
        accessibilityLabel={promoCodeClear}
        hitSlop={{ top: 12, bottom: 12, right: 18, left: 6 }}
        onPress={onRemoveAppliedCodePress}
      >
        <Image source={images.icon.closeCircle} accessible={false} style={styles.removeIcon} />
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[2] },
  sum: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing[1] },
  label: { color: palette.trout },
  code: { minWidth: '45%', maxWidth: '60%' },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[1.5],
    minHeight: 40,
    paddingHorizontal: spacing[2],
    borderRadius: radii.md,
    backgroundColor: palette.gray[50],
  },
  tag: { width: 24, height: 24, tintColor: palette.primary },
  shrinking: { flexShrink: 1 },
  applied: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: spacing[1] },
  errorIcon: { width: 16, height: 16 },
  codeText: { flexShrink: 1, fontFamily: fonts.bold, fontSize: 14, color: palette.primary },
  removeIcon: { width: 20, height: 20 },
})
