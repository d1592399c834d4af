import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { Icon, type IconName } from '../../../components/Shared/pictures/Icon'
import { BaseText } from '../../../components/Shared/text/BaseText'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'

interface AddToCartButtonProps {
  onAddToCartPress: () => void
  isDisable?: boolean
  isOutOfStock?: boolean
  /** Offers substitutes for a product that is out of stock. */
  isShowSubstituteButton?: boolean
  /** The round button on the pictures of premium brands. */
  isPremium?: boolean
  /** Filled with colour, for screens where it is the main button. */
  isFilled?: boolean
  style?: StyleProp<ViewStyle>
}

export function AddToCartButton({
  onAddToCartPress,
  isDisable = false,
  isOutOfStock = false,
  isShowSubstituteButton = false,
  isPremium = false,
  isFilled = false,
  style,
}: AddToCartButtonProps) {
  const strings = useStrings()
  const disabled = isDisable || (isOutOfStock && !isShowSubstituteButton)
  const enabledColor = isFilled ? palette.white : palette.primary
  const color = disabled ? palette.gray[500] : enabledColor

  if (isPremium && isOutOfStock) return null
  if (isPremium) {
    return (
      <Touchable
        accessibilityLabel={strings.addToCart}
        accessibilityState={{ disabled }}
        disabled={disabled}
        hitSlop={5}
        onPress={onAddToCartPress}
        style={[styles.round, disabled && styles.disabledRound, style]}
      >
        <Icon name="plus" size={18} color={palette.white} />
      </Touchable>
    )
  }

  const button = (): { label: string; icon?: IconName } => {
    if (isShowSubstituteButton) return { label: strings.substitute.modal.button, icon: 'list' }
    if (isOutOfStock) return { label: strings.out_of_stock }
    return { label: strings.addToCart, icon: 'plus' }
  }
  const { label, icon } = button()
  return (
    <Touchable
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onAddToCartPress}
      style={[
        styles.button,
        isFilled && styles.filled,
        isShowSubstituteButton && styles.outlined,
        disabled && styles.disabled,
        style,
      ]}
    >
      {icon && <Icon name={icon} size={18} color={color} />}
      <BaseText numberOfLines={2} style={[styles.label, { color }]}>
        {label}
      </BaseText>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[1.5],
    minHeight: 44,
    paddingHorizontal: spacing[1],
    borderRadius: radii.md,
    backgroundColor: palette.primaryBackground,
  },
  filled: { minHeight: 52, backgroundColor: palette.primary },
  outlined: { borderWidth: 1, borderColor: palette.primary, backgroundColor: palette.white },
  disabled: { backgroundColor: palette.gray[100] },
  label: { flexShrink: 1, fontFamily: fonts.bold, fontSize: 14, textAlign: 'center' },
  round: {
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radii.full,
    backgroundColor: palette.primary,
  },
  disabledRound: { backgroundColor: palette.gray[200] },
})
