import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Button } from '../../../components/Shared/form/Button'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import { PromotionStatus } from '../../product/promotions'
import { SteadyRow } from './SteadyRow'

interface PromotionStatusBarProps {
  /** Other statuses draw nothing. */
  status?: PromotionStatus
  message?: string
  onButtonPress?: () => void
  /** Hides the content while the message is out of date. */
  isBlank?: boolean
  style?: StyleProp<ViewStyle>
}

const looks = {
  [PromotionStatus.COMPLETED]: {
    icon: images.icon.applyed,
    iconSize: 24,
    ground: '#F4FFF2',
    message: palette.primary,
    button: palette.primary,
  },
  [PromotionStatus.INCOMPLETE]: {
    icon: images.icon.percentDiscount,
    iconSize: 20,
    ground: palette.derby,
    message: palette.tridary,
    button: palette.brandOrange,
  },
}

/**
 * The number of promotions that the cart has completed or can still complete, with a button that
 * shows them.
 */
export function PromotionStatusBar({
  status,
  message = '',
  onButtonPress,
  isBlank = false,
  style,
}: PromotionStatusBarProps) {
  const { seePromotion } = useStrings()
  if (status !== PromotionStatus.COMPLETED && status !== PromotionStatus.INCOMPLETE) return null

  const look = looks[status]
  const iconBox = { width: look.iconSize, height: look.iconSize }
  return (
    <View style={[styles.bar, { backgroundColor: look.ground }, style]}>
      <SteadyRow isBlank={isBlank}>
        <Image source={look.icon} accessible={false} style={iconBox} />
        <Typography variant="h4" style={[styles.message, { color: look.message }]}>
          {message}
        </Typography>
        <Button
          label={seePromotion}
          labelStyle={styles.label}
          hitSlop={4}
          onPress={onButtonPress}
          style={[styles.button, { backgroundColor: look.button }]}
        />
      </SteadyRow>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { paddingVertical: spacing[2], paddingHorizontal: spacing[4] },
  message: { flex: 1, fontSize: 12 },
  button: { minHeight: 36, paddingHorizontal: spacing[4], borderRadius: radii.lg },
  label: { fontSize: 12, marginVertical: spacing[1] },
})
