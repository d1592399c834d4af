import { StyleSheet } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { usePressLock } from '../../../../components/Shared/form/usePressLock'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import type { ScreenNavigation } from '../../../../core/routes'
import { FirebaseAnalytics } from '../../../../engagement/analytics'
import { getClickLinkEventPayload } from '../../../../engagement/payloads'

interface MissionCouponButtonProps {
  buttonLabel: string
  navigation: Pick<ScreenNavigation, 'navigate'>
  isTablet?: boolean
}

/** Opens the promo code wallet, which receives the coupons of the programme. */
export function MissionCouponButton({
  buttonLabel,
  navigation,
  isTablet = false,
}: MissionCouponButtonProps) {
  const once = usePressLock()

  function openCoupons() {
    navigation.navigate('PromoCodeWallet')
    FirebaseAnalytics.logClickToCouponPage(
      getClickLinkEventPayload(
        { event_category: 'Link', event_label: 'Click to Coupon Page' },
        { link_from: 'MissionProgram', link_text: buttonLabel, link_to: 'MyCouponPage' },
      ),
    )
  }

  return (
    <Touchable onPress={() => once(openCoupons)} style={styles.button}>
      <Typography style={isTablet ? styles.largeLabel : styles.label}>{buttonLabel}</Typography>
      <Icon name="chevron-right" size={isTablet ? 20 : 18} color={palette.primary} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: spacing[1],
    minHeight: 44,
    paddingLeft: spacing[4],
    paddingRight: spacing[3],
    borderWidth: 1,
    borderColor: palette.primary,
    borderRadius: radii.md,
    backgroundColor: palette.white,
  },
  label: { fontSize: 12, color: palette.primary },
  largeLabel: { fontSize: 14, color: palette.primary },
})
