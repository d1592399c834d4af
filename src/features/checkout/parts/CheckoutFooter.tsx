import { useIsFocused } from '@react-navigation/native'
import { useState, type ReactNode } from 'react'
import { Pressable, ScrollView, StyleSheet, View, type LayoutRectangle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { Button } from '../../../components/Shared/form/Button'
import { FloatingIconButton } from '../../../components/Shared/form/FloatingIconButton'
import { Touchable } from '../../../components/Shared/form/Touchable'
import {
  getBackgroundColorByType,
  getLabelColorByType,
  type CautionType,
} from '../../../components/Shared/notices/cautionColors'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, radii, shadows, spacing } from '../../../components/Shared/tokens'
import { priceOrDash } from '../../../core/money'
import { useHardwareBack } from '../../../platform/hardwareBack'
import { useStrings } from '../../../state/strings'
import { SummaryRow } from '../../cart/SummaryRow'
import type { CartValidationResult } from '../checkoutRecords'
import { PromoCodeCautions } from './PromoCodeCautions'
import { PromoCodeRow } from './PromoCodeRow'
import { PromotionSummary } from './PromotionSummary'
import { SummaryDetail } from './SummaryDetail'

interface CheckoutFooterProps {
  summaryData?: NonNullable<CartValidationResult['summary']>
  promoCodeData?: NonNullable<CartValidationResult['promoCode']>
  promotionData?: NonNullable<CartValidationResult['promotion']>
  /** Drawn among the other sections, with its details always open. */
  isTabletMode?: boolean
  isButtonDisabled?: boolean
  /** Says why the button is disabled. Drawn right above it. */
  obstacle?: ReactNode
  isScrollToTopButtonVisible?: boolean
  isTotalSummaryLoading?: boolean
  onConfirmOrderPress: () => void
  onScrollToTopPress: () => void
  onLayoutEvent: (layout: LayoutRectangle) => void
  PromoCodeProps: { onUsePromoCodePress: () => void; onRemoveAppliedCodePress: () => void }
}

interface FooterFrameProps {
  /** Lies at the bottom of the screen. Otherwise it is drawn among the other sections. */
  isFixed: boolean
  onLayoutEvent: (layout: LayoutRectangle) => void
  children: ReactNode
}

/** The white ground of the footer. */
export function FooterFrame({ isFixed, onLayoutEvent, children }: FooterFrameProps) {
  const insets = useSafeAreaInsets()
  return (
    <View
      testID="checkout-footer"
      onLayout={({ nativeEvent }) => onLayoutEvent(nativeEvent.layout)}
      style={[
        styles.footer,
        isFixed && [styles.fixed, { paddingBottom: insets.bottom + spacing[4] }],
      ]}
    >
      {children}
    </View>
  )
}

/** The total of the order, and the button that places it. */
export function CheckoutFooter({
  summaryData = {},
  promoCodeData = {},
  promotionData = {},
  isTabletMode = false,
  isButtonDisabled = false,
  obstacle,
  isScrollToTopButtonVisible = false,
  isTotalSummaryLoading = false,
  onConfirmOrderPress,
  onScrollToTopPress,
  onLayoutEvent,
  PromoCodeProps: promoCodeProps,
}: CheckoutFooterProps) {
  const strings = useStrings()
  const insets = useSafeAreaInsets()
  const [isCollapsed, setIsCollapsed] = useState(true)
  const [toTopBottom, setToTopBottom] = useState<number>()
  const { warningInformation = [], errorInformation = [] } = promoCodeData
  const caution: CautionType =
    errorInformation.length > 0 ? 'ERROR' : warningInformation.length > 0 ? 'WARNING' : 'NORMAL'

  // The back button closes open details first, instead of leaving the checkout.
  useHardwareBack(() => {
    setIsCollapsed(true)
    return true
  }, useIsFocused() && !isCollapsed)

  function measure(layout: LayoutRectangle) {
    // Open details cover the content only for a moment.
    if (!isCollapsed) return
    onLayoutEvent(layout)
    if (layout.height > 0) setToTopBottom(layout.height + spacing[4])
  }

  const details = (
    <View style={styles.details}>
      <PromotionSummary promotions={promotionData.promotions} type="PRIMARY" />
      <PromoCodeCautions warnings={warningInformation} errors={errorInformation} />
      <SummaryDetail summaryData={summaryData} />
    </View>
  )
  return (
    <>
      {!isTabletMode && !isCollapsed && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={strings.close}
          onPress={() => setIsCollapsed(true)}
          style={[styles.backdrop, { bottom: insets.bottom }]}
        />
      )}
      {!isTabletMode && isCollapsed && isScrollToTopButtonVisible && (
        <FloatingIconButton
          accessibilityLabel={strings.scrollToTop}
          imgSrc={images.icon.arrowTailUp}
          onButtonPress={onScrollToTopPress}
          style={[styles.toTop, { bottom: toTopBottom }]}
        />
      )}
      <FooterFrame isFixed={!isTabletMode} onLayoutEvent={measure}>
        {!isTabletMode && (
          <MoreSummaryDetailToggle
            type={caution}
            isCollapse={isCollapsed}
            onPress={() => setIsCollapsed(!isCollapsed)}
          />
        )}
        <PromoCodeRow
          promoCode={promoCodeData.code ?? ''}
          itemTotal={summaryData.itemTotal}
          isSuccess={caution === 'NORMAL'}
          isTotalSummaryLoading={isTotalSummaryLoading}
          {...promoCodeProps}
        />
        {isTabletMode && details}
        {!isTabletMode && !isCollapsed && (
          <ScrollView bounces={false} style={styles.openDetails}>
            {details}
          </ScrollView>
        )}
        <View style={styles.line} />
        <SummaryRow
          leftLabel={strings.orderSummaryTotal}
          leftLabelStyle={styles.total}
          rightLabel={priceOrDash(summaryData.total)}
          rightLabelStyle={[styles.total, styles.sum]}
          rightLabelLoading={isTotalSummaryLoading}
        />
        {obstacle}
        <Button
          isMain
          label={strings.confirmOrderButton}
          isDisable={isButtonDisabled}
          onPress={onConfirmOrderPress}
          style={styles.confirm}
        />
      </FooterFrame>
    </>
  )
}

interface MoreSummaryDetailToggleProps {
  type: CautionType
  isCollapse: boolean
  onPress: () => void
}

function MoreSummaryDetailToggle({ type, isCollapse, onPress }: MoreSummaryDetailToggleProps) {
  const { moreSummaryDetail } = useStrings()
  const color = getLabelColorByType(type)
  return (
    <Touchable
      accessibilityState={{ expanded: !isCollapse }}
      hitSlop={4}
      onPress={onPress}
      style={[styles.toggle, { backgroundColor: getBackgroundColorByType(type) }]}
    >
      {type !== 'NORMAL' && <Icon name="alert-circle" size={20} color={color} />}
      <Typography variant="body2" style={[styles.toggleLabel, { color }]}>
        {moreSummaryDetail}
      </Typography>
      <Icon name={isCollapse ? 'chevron-down' : 'chevron-up'} size={20} color={color} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  backdrop: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    backgroundColor: palette.modalBackground,
  },
  toTop: { position: 'absolute', right: spacing[4] },
  footer: {
    // These spacings keep the closed footer below a third of a small phone's screen.
    gap: spacing[1.5],
    padding: spacing[4],
    backgroundColor: palette.white,
  },
  fixed: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    // Open details shrink, so that the button to close them stays on the screen.
    maxHeight: '90%',
    borderTopLeftRadius: radii['2xl'],
    borderTopRightRadius: radii['2xl'],
    ...shadows[5],
    shadowOffset: { width: 0, height: -1 },
  },
  details: { gap: spacing[2] },
  openDetails: { flexGrow: 0 },
  line: { height: 1, backgroundColor: palette.gray[100] },
  total: { fontFamily: fonts.bold, fontSize: 18, color: palette.trout },
  sum: { fontSize: 20 },
  confirm: { minHeight: 48 },
  toggle: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    minHeight: 36,
    paddingHorizontal: spacing[3],
    borderRadius: radii.md,
  },
  toggleLabel: { flex: 1 },
})
