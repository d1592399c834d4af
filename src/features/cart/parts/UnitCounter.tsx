import { StyleSheet, TextInput, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { BaseText } from '../../../components/Shared/text/BaseText'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import { useQuantityField } from './useQuantityField'

interface UnitCounterProps {
  lineGuid?: string
  /** Units in the cart. */
  value: number
  onIncrease: () => void
  onDecrease: () => void
  /** Called when the number field loses focus with a new quantity. */
  onInputChange: (quantity: number) => void
  /** The quantity in weight or volume. */
  unit?: string
  totalPrice?: string
  /** The text about the stock. */
  remainingMessage?: string
  /** Shows the texts below the buttons instead of above. */
  unitOnBottom?: boolean
  isDisablePlusButton?: boolean
  size?: 'default' | 'small'
  fullWidth?: boolean
  /** For the pictures of premium brands: only buttons, no texts. */
  isPremium?: boolean
  style?: StyleProp<ViewStyle>
}

/** Keeps the price and its "Baht" on one line when a narrow card wraps the text. */
const NO_BREAK = '\u00A0'

/**
 * A minus button, a number field and a plus button, with the weight or volume and the price of the
 * quantity.
 */
export function UnitCounter({
  lineGuid,
  value,
  onIncrease,
  onDecrease,
  onInputChange,
  unit = '',
  totalPrice = '',
  remainingMessage = '',
  unitOnBottom = false,
  isDisablePlusButton = false,
  size = 'default',
  fullWidth = false,
  isPremium = false,
  style,
}: UnitCounterProps) {
  const strings = useStrings()
  const { field, takeTyped } = useQuantityField({
    lineGuid,
    quantity: value,
    onLeave: onInputChange,
  })

  function step(by: 1 | -1) {
    const typed = takeTyped()
    if (typed !== undefined) onInputChange(typed + by)
    else if (by > 0) onIncrease()
    else onDecrease()
  }

  const isSmall = size === 'small'
  const side = isPremium ? 34 : isSmall ? 28 : 40
  const button = [styles.button, { width: side, height: side }]
  const iconSize = isSmall ? 14 : 18
  const hitSlop = (44 - side) / 2

  const unitLine = !isPremium && (
    <BaseText style={styles.unit}>
      {[unit, totalPrice.replaceAll(' ', NO_BREAK)].filter(Boolean).join(' ')}
    </BaseText>
  )
  const stockLine = remainingMessage !== '' && (
    <BaseText style={styles.stock}>{remainingMessage}</BaseText>
  )
  return (
    <View style={[fullWidth && styles.fullWidth, style]}>
      {!unitOnBottom && unitLine}
      {unitOnBottom && !isPremium && stockLine}
      <View style={[styles.row, isPremium && styles.premiumRow]}>
        <Touchable
          accessibilityLabel={strings.decreaseQuantity}
          hitSlop={hitSlop}
          onPress={() => step(-1)}
          style={button}
        >
          <Icon name="minus" size={iconSize} color={palette.primary} />
        </Touchable>
        <TextInput
          {...field}
          accessibilityLabel={strings.quantity}
          style={[styles.quantity, isSmall && styles.smallQuantity]}
        />
        <Touchable
          accessibilityLabel={strings.increaseQuantity}
          accessibilityState={{ disabled: isDisablePlusButton }}
          disabled={isDisablePlusButton}
          hitSlop={hitSlop}
          onPress={() => step(1)}
          style={[button, styles.plus, isDisablePlusButton && styles.disabledPlus]}
        >
          <Icon name="plus" size={iconSize} color={palette.white} />
        </Touchable>
      </View>
      {unitOnBottom ? unitLine : stockLine}
    </View>
  )
}

const styles = StyleSheet.create({
  fullWidth: { alignSelf: 'stretch' },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  premiumRow: {
    paddingHorizontal: spacing[1.5],
    borderRadius: radii.full,
    backgroundColor: palette.white,
  },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radii.md,
    backgroundColor: palette.primaryBackground,
  },
  plus: { backgroundColor: palette.primary },
  disabledPlus: { backgroundColor: palette.gray[200] },
  quantity: {
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    padding: 0,
    textAlign: 'center',
    fontFamily: fonts.bold,
    fontSize: 16,
    color: palette.gray[800],
  },
  smallQuantity: { fontSize: 14 },
  unit: { fontSize: 12, color: palette.gray[700] },
  stock: { fontSize: 12, color: palette.danger },
})
