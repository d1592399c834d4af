import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../components/Shared/form/Touchable'
import { Icon } from '../../components/Shared/pictures/Icon'
import { Typography } from '../../components/Shared/text/Typography'
import { palette, spacing } from '../../components/Shared/tokens'
import { useStrings } from '../../state/strings'
import { nameWithPack, type Sku } from '../product/sku'

interface RemoveProductButtonProps {
  sku: Sku
  isDisable?: boolean
  onRemovePress: () => void
  style?: StyleProp<ViewStyle>
}

export function RemoveProductButton({
  sku,
  isDisable = false,
  onRemovePress,
  style,
}: RemoveProductButtonProps) {
  const { removeProduct } = useStrings()
  return (
    <Touchable
      accessibilityLabel={`${removeProduct} ${nameWithPack(sku)}`}
      accessibilityState={{ disabled: isDisable }}
      disabled={isDisable}
      // The touch area is smaller on the right, because the screen ends there.
      hitSlop={{ top: 10, bottom: 10, left: 20, right: 10 }}
      onPress={onRemovePress}
      style={[styles.button, isDisable && styles.disabled, style]}
    >
      <Icon name="trash" size={16} color={palette.gray[500]} />
      <Typography variant="body1" style={styles.label}>
        {removeProduct}
      </Typography>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: { flexDirection: 'row', alignItems: 'center', gap: spacing[1], minHeight: 24 },
  disabled: { opacity: 0.4 },
  label: { color: palette.gray[500] },
})
