import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'

import { useDisclosure } from '../../../components/Shared/dialogs/useDisclosure'
import { Button } from '../../../components/Shared/form/Button'
import { Touchable } from '../../../components/Shared/form/Touchable'
import { CautionBox } from '../../../components/Shared/notices/CautionBox'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'
import { isSuspended } from '../../../core/customer'
import { priceOrDash } from '../../../core/money'
import { isTablet } from '../../../platform/device'
import { useWindowHeight } from '../../../platform/keyboard'
import type { UserRecord } from '../../../state/auths'
import { useStrings } from '../../../state/strings'
import type { CartTotals } from '../cartModel'
import { CartSummaryTotalSkeleton, SummaryRow } from '../SummaryRow'
import { SteadyRow } from './SteadyRow'

interface CartSummaryProps {
  summaryData?: Partial<CartTotals>
  /** The customer's record from the last reply. */
  authModel?: Pick<UserRecord, 'is_not_in_area' | 'suspend_date'> | null
  /** The amounts are not known yet, so nothing can be ordered. */
  isDisableButton?: boolean
  onButtonPress?: () => void
  /** When set, the button loads the missing data again instead of ordering. */
  onTryAgainPress?: () => void
  style?: StyleProp<ViewStyle>
}

/** Below this window height, tighter spacings keep the closed footer near a third of the screen. */
const ROOMY_HEIGHT = 780

/** The cart's total as the server calculated it, and the order button. */
export function CartSummary({
  summaryData = {},
  authModel,
  isDisableButton = false,
  onButtonPress,
  onTryAgainPress,
  style,
}: CartSummaryProps) {
  const strings = useStrings()
  const { shippingCost, shippingCostNote, total } = summaryData
  const isOutOfArea = authModel?.is_not_in_area === true
  const isSmallPhone = useWindowHeight() < ROOMY_HEIGHT && !isTablet()
  const orderStyle = isSmallPhone && styles.tightOrder
  return (
    <View style={[styles.summary, isSmallPhone && styles.tightSummary, style]}>
      {Boolean(shippingCost) && Boolean(shippingCostNote) && (
        <SteadyRow isBlank={isDisableButton}>
          <Icon name="truck" size={18} color={palette.primary} />
          <Typography variant="body1" style={styles.note}>
            {shippingCostNote}
          </Typography>
        </SteadyRow>
      )}
      <Details summaryData={summaryData} isLoading={isDisableButton} />
      <SummaryRow
        leftLabel={strings.orderSummaryTotal}
        leftLabelStyle={styles.totalLabel}
        style={styles.totalRow}
      >
        {isDisableButton ? (
          <CartSummaryTotalSkeleton />
        ) : (
          <Typography variant="strong" align="right" style={styles.total}>
            {priceOrDash(total)}
          </Typography>
        )}
      </SummaryRow>
      {isOutOfArea && <OutOfAreaWarning label={strings.outOfAreaCheckoutWarning} />}
      {onTryAgainPress ? (
        <Button isMain label={strings.tryAgain} onPress={onTryAgainPress} style={orderStyle} />
      ) : (
        <Button
          label={strings.orderNow}
          isMain
          isDisable={isDisableButton || isOutOfArea || isSuspended(authModel ?? {})}
          onPress={onButtonPress}
          style={orderStyle}
        />
      )}
    </View>
  )
}

const unfolding = FadeIn.duration(300)

interface DetailsProps {
  summaryData: Partial<CartTotals>
  isLoading: boolean
}

/** The amounts that make up the total. A press anywhere on them shows or hides the details. */
function Details({ summaryData, isLoading }: DetailsProps) {
  const strings = useStrings()
  const { isOpen, toggle } = useDisclosure()
  const { itemTotal, promotionDiscount = 0, shippingCost, vatTotal } = summaryData
  const amount = (value?: number) => ({
    rightLabel: priceOrDash(value),
    rightLabelLoading: isLoading,
  })
  return (
    <Touchable
      accessibilityState={{ expanded: isOpen }}
      hitSlop={4}
      onPress={toggle}
      style={styles.details}
    >
      <SummaryRow leftLabel={strings.seeSummaryDetails}>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={20} />
      </SummaryRow>
      {isOpen && (
        <Animated.View entering={unfolding} style={styles.amounts}>
          <SummaryRow leftLabel={strings.cartTotal} {...amount(itemTotal)} />
          {Number(promotionDiscount) !== 0 && (
            <SummaryRow
              leftLabel={strings.promotionDiscount}
              {...amount(-promotionDiscount)}
              rightLabelStyle={styles.negative}
            />
          )}
          <SummaryRow leftLabel={strings.shippingCost} {...amount(shippingCost)} />
          <SummaryRow leftLabel={strings.vatSummary} {...amount(vatTotal)} />
          <View style={styles.remark}>
            <Icon name="info" size={16} color={palette.gray[500]} />
            <Typography variant="body1" style={styles.remarkText}>
              {strings.promotionDiscountRemark}
            </Typography>
          </View>
        </Animated.View>
      )}
    </Touchable>
  )
}

interface OutOfAreaWarningProps {
  label: string
  style?: StyleProp<ViewStyle>
}

export function OutOfAreaWarning({ label, style }: OutOfAreaWarningProps) {
  return (
    <CautionBox
      type="WARNING"
      description={label}
      descriptionStyle={styles.warning}
      imageSource={images.icon.pinOff}
      imageStyle={styles.pin}
      disablePadding
      style={style}
    />
  )
}

const styles = StyleSheet.create({
  summary: {
    gap: spacing[2],
    paddingTop: spacing[2],
    paddingHorizontal: spacing[4],
    paddingBottom: spacing[3],
    backgroundColor: palette.white,
  },
  tightSummary: { gap: spacing[1], paddingTop: spacing[1], paddingBottom: spacing[2] },
  tightOrder: { minHeight: 48 },
  note: { flex: 1, color: palette.gray[700] },
  details: {
    gap: spacing[2],
    minHeight: 40,
    justifyContent: 'center',
    paddingVertical: spacing[1.5],
    paddingHorizontal: spacing[3],
    borderRadius: radii.md,
    backgroundColor: palette.gray[50],
  },
  amounts: {
    gap: spacing[1],
    paddingTop: spacing[2],
    borderTopWidth: 1,
    borderTopColor: palette.separatedItem,
  },
  negative: { color: palette.burntSienna },
  remark: { flexDirection: 'row', alignItems: 'center', gap: spacing[1] },
  remarkText: { flex: 1, color: palette.gray[500] },
  totalRow: { minHeight: 36 },
  totalLabel: { fontFamily: fonts.bold, fontSize: 16, color: palette.gray[800] },
  total: { fontSize: 24, color: palette.gray[800] },
  warning: { fontSize: 12 },
  pin: { width: 24, height: 30, alignSelf: 'center' },
})
