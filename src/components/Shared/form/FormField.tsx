import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'

import { Typography } from '../text/Typography'
import { palette, spacing } from '../tokens'

interface FormFieldProps {
  label: string
  isRequired?: boolean
  error?: string
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** A field with its name above, and what is wrong with it below. */
export function FormField({
  label,
  isRequired = false,
  error = '',
  style,
  children,
}: FormFieldProps) {
  return (
    <View style={[styles.field, style]}>
      <Typography variant="title3" style={[styles.label, error !== '' && styles.wrong]}>
        {label}
        {isRequired && <Typography style={styles.wrong}> *</Typography>}
      </Typography>
      {children}
      {error !== '' && (
        <Typography variant="body1" accessibilityLiveRegion="polite" style={styles.wrong}>
          {error}
        </Typography>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  field: { gap: spacing[1] },
  label: { color: palette.gray[700] },
  wrong: { color: palette.danger },
})
