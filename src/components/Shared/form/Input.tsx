import { useState } from 'react'
import type { ReactNode, Ref } from 'react'
import { StyleSheet, TextInput, View } from 'react-native'
import type { StyleProp, TextInputProps, TextStyle, ViewStyle } from 'react-native'

import { Typography } from '../text/Typography'
import { fonts, palette, radii, spacing } from '../tokens'

export interface InputProps extends Omit<TextInputProps, 'style'> {
  label?: string
  isRequired?: boolean
  /** Stands right under the field. */
  error?: string
  isDisable?: boolean
  /** Shows how much of `maxLength` is used. */
  showCounter?: boolean
  renderRightComponent?: () => ReactNode
  style?: StyleProp<ViewStyle>
  boxStyle?: StyleProp<ViewStyle>
  inputStyle?: StyleProp<TextStyle>
  ref?: Ref<TextInput>
}

/** A text field with its name above and what is wrong below. */
export function Input({
  label = '',
  isRequired = false,
  error = '',
  isDisable = false,
  showCounter = false,
  renderRightComponent,
  style,
  boxStyle,
  inputStyle,
  onFocus,
  onBlur,
  ref,
  ...field
}: InputProps) {
  const [isFocused, setIsFocused] = useState(false)
  const { value = '', maxLength } = field
  return (
    <View style={style}>
      {label !== '' && (
        <Typography variant="title3" style={styles.label}>
          {label}
          {isRequired && <Typography style={styles.required}> *</Typography>}
        </Typography>
      )}
      <View
        style={[
          styles.box,
          isFocused && styles.focused,
          error !== '' && styles.wrong,
          isDisable && styles.disabled,
          boxStyle,
        ]}
      >
        <TextInput
          accessibilityLabel={label || field.placeholder}
          aria-invalid={error !== ''}
          placeholderTextColor={palette.placeholder}
          allowFontScaling={false}
          editable={!isDisable}
          {...field}
          ref={ref}
          onFocus={(event) => {
            setIsFocused(true)
            onFocus?.(event)
          }}
          onBlur={(event) => {
            setIsFocused(false)
            onBlur?.(event)
          }}
          style={[styles.input, isDisable && styles.disabledText, inputStyle]}
        />
        {renderRightComponent?.()}
      </View>
      {(error !== '' || showCounter) && (
        <View style={styles.below}>
          <Typography variant="body1" accessibilityLiveRegion="polite" style={styles.error}>
            {error}
          </Typography>
          {showCounter && maxLength !== undefined && (
            <Typography variant="body1" style={styles.counter}>
              {value.length}/{maxLength}
            </Typography>
          )}
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  label: { marginBottom: spacing[1], color: palette.gray[700] },
  required: { fontFamily: fonts.bold, color: palette.danger },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    borderWidth: 1,
    borderColor: palette.geyser,
    borderRadius: radii.md,
    backgroundColor: palette.white,
  },
  // The thicker line grows inwards, so that nothing moves.
  focused: { borderColor: palette.primary, boxShadow: `inset 0 0 0 1px ${palette.primary}` },
  wrong: { borderColor: palette.danger, boxShadow: 'none' },
  disabled: { backgroundColor: palette.gray[200], borderColor: palette.gray[200] },
  input: {
    flex: 1,
    alignSelf: 'stretch',
    minWidth: 0,
    paddingVertical: 0,
    paddingHorizontal: spacing[4],
    fontFamily: fonts.regular,
    fontSize: 16,
    color: palette.gray[800],
    outlineStyle: 'none' as 'solid',
  },
  disabledText: { color: palette.gray[600] },
  below: { flexDirection: 'row', justifyContent: 'space-between', marginTop: spacing[0.5] },
  error: { flexShrink: 1, color: palette.danger },
  counter: { color: palette.gray[500] },
})
