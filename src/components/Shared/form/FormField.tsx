import { useId, type ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'

import { Typography } from '../text/Typography'
import { palette, spacing } from '../tokens'

/**
 * Connects a field with its label and error for screen readers. Spread it on the element that takes
 * the focus.
 */
export interface FieldTie {
  accessibilityLabel?: string
  accessibilityHint?: string
  'aria-labelledby'?: string
  'aria-describedby'?: string
  'aria-invalid'?: boolean
  'aria-required'?: boolean
}

export interface FormFieldProps {
  label?: string
  isRequired?: boolean
  /** Shown below the field while it has no error. */
  hint?: string
  error?: string
  /** The label turns red with an error. */
  marksLabel?: boolean
  labelStyle?: StyleProp<TextStyle>
  /** Shown below the field, at the other end of the line from the hint or error. */
  counter?: string
  style?: StyleProp<ViewStyle>
  children: (tie: FieldTie) => ReactNode
}

/** A field with its label above and its error below. */
export function FormField({
  label = '',
  isRequired = false,
  hint = '',
  error = '',
  marksLabel = true,
  labelStyle,
  counter = '',
  style,
  children,
}: FormFieldProps) {
  const id = useId()
  const isWrong = error !== ''
  const message = error || hint
  return (
    <View style={[styles.field, style]}>
      {label !== '' && (
        <Typography>
          <Typography
            variant="title3"
            nativeID={`${id}label`}
            style={[styles.label, marksLabel && isWrong && styles.wrong, labelStyle]}
          >
            {label}
          </Typography>
          {isRequired && <Typography style={styles.wrong}> *</Typography>}
        </Typography>
      )}
      {children({
        accessibilityLabel: label || undefined,
        accessibilityHint: message || undefined,
        'aria-labelledby': label ? `${id}label` : undefined,
        'aria-describedby': message ? `${id}message` : undefined,
        'aria-invalid': isWrong,
        'aria-required': isRequired,
      })}
      {(message !== '' || counter !== '') && (
        <View style={styles.below}>
          <Typography
            variant="body1"
            nativeID={`${id}message`}
            accessibilityLiveRegion="polite"
            style={[styles.message, isWrong && styles.wrong]}
          >
            {message}
          </Typography>
          <Typography variant="body1" style={styles.counter}>
            {counter}
          </Typography>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  field: { gap: spacing[1] },
  label: { color: palette.gray[700] },
  wrong: { color: palette.danger },
  below: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing[2] },
  message: { flexShrink: 1, color: palette.gray[500] },
  counter: { color: palette.gray[500] },
})
