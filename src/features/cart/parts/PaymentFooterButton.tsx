import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Button } from '../../../components/Shared/form/Button'
import { palette, spacing } from '../../../components/Shared/tokens'

interface PaymentFooterButtonProps {
  label: string
  onPaymentPress: () => void
  style?: StyleProp<ViewStyle>
}

/** A footer with only a button to the payment. */
export function PaymentFooterButton({ label, onPaymentPress, style }: PaymentFooterButtonProps) {
  return (
    <View style={[styles.footer, style]}>
      <Button label={label} isMain onPress={onPaymentPress} style={styles.button} />
    </View>
  )
}

const styles = StyleSheet.create({
  footer: {
    width: '100%',
    padding: spacing[4],
    borderTopWidth: 2,
    borderTopColor: palette.separatedItem,
    backgroundColor: palette.white,
  },
  button: { backgroundColor: palette.danger },
})
