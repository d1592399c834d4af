import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { Button } from '../../../components/Shared/form/Button'
import { palette, spacing } from '../../../components/Shared/tokens'

/** A plain block, whose title only screen readers tell. */
export function PaymentSection({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View role="group" aria-label={title} style={styles.section}>
      {children}
    </View>
  )
}

interface PaymentButtonProps {
  text: string
  onPress: () => void
  disabled?: boolean
}

export function PaymentButton({ text, onPress, disabled = false }: PaymentButtonProps) {
  return (
    <Button
      label={text}
      variant="gray"
      onPress={onPress}
      isDisable={disabled}
      style={styles.button}
    />
  )
}

/** The way on, always in sight below the page. */
export function PaymentFooterButton({ text, onPress, disabled = false }: PaymentButtonProps) {
  return (
    <View style={styles.footer}>
      <Button
        isMain
        label={text}
        onPress={onPress}
        isDisable={disabled}
        style={styles.footerButton}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  section: { width: '100%', maxWidth: 640, alignSelf: 'center', padding: spacing[4] },
  button: { minWidth: 88 },
  footer: {
    alignItems: 'center',
    padding: spacing[3],
    borderTopWidth: 1,
    borderColor: palette.separatedItem,
    backgroundColor: palette.white,
  },
  footerButton: { width: '100%', maxWidth: 640 },
})
