import { Image, StyleSheet, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'

interface SelectOptionItemProps {
  label?: string
  isSelected?: boolean
  isDisabled?: boolean
  disableRadio?: boolean
  priceLabel?: string
  onItemPress?: () => void
  style?: StyleProp<ViewStyle>
}

/** One of several options, of which only one can be selected. */
export function SelectOptionItem({
  label = '',
  isSelected = false,
  isDisabled = false,
  disableRadio = false,
  priceLabel = '',
  onItemPress,
  style,
}: SelectOptionItemProps) {
  const textColor = isDisabled ? styles.disabled : isSelected ? styles.selectedText : styles.text
  return (
    <Touchable
      accessibilityRole="radio"
      accessibilityState={{ checked: isSelected, disabled: isDisabled }}
      disabled={isDisabled}
      onPress={onItemPress}
      style={[styles.row, isSelected && !isDisabled && styles.selected, style]}
    >
      {!disableRadio && (
        <Image
          source={isSelected ? images.icon.selected : images.icon.unselected}
          accessible={false}
          style={styles.radio}
        />
      )}
      <Typography
        variant="body2"
        align={disableRadio ? 'center' : 'left'}
        style={[styles.label, textColor]}
      >
        {label}
      </Typography>
      {priceLabel !== '' && (
        <Typography variant="body2" align="right" style={[styles.price, textColor]}>
          {priceLabel}
        </Typography>
      )}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    minHeight: 48,
    paddingVertical: spacing[2],
    paddingHorizontal: spacing[3],
    borderWidth: 1,
    borderColor: palette.geyser,
    borderRadius: radii.md,
    backgroundColor: palette.white,
  },
  selected: { borderColor: palette.persianGreen, backgroundColor: palette.lightGreen },
  radio: { width: 20, height: 20 },
  label: { flex: 3 },
  price: { flex: 1, fontFamily: fonts.bold },
  text: { color: palette.deepBlack },
  selectedText: { color: palette.primary },
  disabled: { color: palette.geyser },
})
