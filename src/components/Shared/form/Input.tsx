import { useState, type ReactNode, type Ref } from 'react'
import {
  Platform,
  StyleSheet,
  TextInput,
  useWindowDimensions,
  View,
  type StyleProp,
  type TextInputProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native'

import { useStrings } from '../../../state/strings'
import { Icon } from '../pictures/Icon'
import { fonts, palette, radii, spacing } from '../tokens'
import { FormField, type FormFieldProps } from './FormField'
import { Touchable } from './Touchable'

export interface InputProps
  extends Omit<TextInputProps, 'style'>, Omit<FormFieldProps, 'counter' | 'children'> {
  /** Draws the border in red. Without it, the border follows `error`. */
  isWrong?: boolean
  isDisable?: boolean
  /** Shows how much of `maxLength` is used. */
  showCounter?: boolean
  /** Stands inside the border before the text. */
  renderLeftComponent?: () => ReactNode
  /**
   * Stands inside the border after the text. In a password field it replaces the eye that shows the
   * text.
   */
  renderRightComponent?: () => ReactNode
  boxStyle?: StyleProp<ViewStyle>
  inputStyle?: StyleProp<TextStyle>
  ref?: Ref<TextInput>
}

/** Turns off the keyboard's corrections and suggestions, for names, addresses and numbers. */
export const unassisted = {
  autoCapitalize: 'none',
  autoComplete: 'off',
  autoCorrect: false,
} as const

/**
 * A placeholder with more letters than this is drawn smaller on a narrow phone, or it would not
 * fit.
 */
const LONG_HINT = 35
const NARROW_PHONE = 375

/** The text field of every form. */
export function Input({
  label = '',
  isRequired,
  hint,
  error = '',
  marksLabel = false,
  labelStyle,
  isWrong = error !== '',
  isDisable = false,
  showCounter = false,
  secureTextEntry = false,
  renderLeftComponent,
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
  const [isRevealed, setIsRevealed] = useState(false)
  const { width } = useWindowDimensions()
  const { value = '', placeholder = '', maxLength, multiline = false } = field
  const isHintTooWide =
    !multiline && value === '' && placeholder.length > LONG_HINT && width <= NARROW_PHONE
  return (
    <FormField
      label={label}
      isRequired={isRequired}
      hint={hint}
      error={error}
      marksLabel={marksLabel}
      labelStyle={labelStyle}
      counter={showCounter && maxLength !== undefined ? `${value.length}/${maxLength}` : ''}
      style={style}
    >
      {(tie) => (
        <View
          style={[
            styles.box,
            isFocused && styles.focused,
            isWrong && (isFocused ? styles.wrongFocused : styles.wrong),
            isDisable && styles.disabled,
            boxStyle,
          ]}
        >
          {renderLeftComponent?.()}
          <TextInput
            {...tie}
            accessibilityLabel={label || field.placeholder}
            placeholderTextColor={palette.placeholder}
            selectionColor={palette.primary}
            allowFontScaling={false}
            textAlignVertical={multiline ? 'top' : 'center'}
            editable={!isDisable}
            {...field}
            secureTextEntry={secureTextEntry && !isRevealed}
            ref={ref}
            onFocus={(event) => {
              setIsFocused(true)
              onFocus?.(event)
            }}
            onBlur={(event) => {
              setIsFocused(false)
              onBlur?.(event)
            }}
            style={[
              styles.input,
              multiline && styles.multiline,
              isHintTooWide && styles.smallHint,
              isDisable && styles.disabledText,
              inputStyle,
            ]}
          />
          {renderRightComponent?.()}
          {secureTextEntry && !renderRightComponent && (
            <Eye isOpen={isRevealed} onPress={() => setIsRevealed(!isRevealed)} />
          )}
        </View>
      )}
    </FormField>
  )
}

/** The button that shows and hides the text of a password field. */
function Eye({ isOpen, onPress }: { isOpen: boolean; onPress: () => void }) {
  const strings = useStrings()
  return (
    <Touchable
      accessibilityLabel={isOpen ? strings.hideTypedText : strings.showTypedText}
      onPress={onPress}
      style={styles.eye}
    >
      <Icon name={isOpen ? 'eye' : 'eye-off'} size={20} color={palette.gray[500]} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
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
  wrong: { borderColor: palette.danger },
  wrongFocused: { borderColor: palette.danger, boxShadow: `inset 0 0 0 1px ${palette.danger}` },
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
    // Browsers need this to end a long placeholder with dots. Phones do so by themselves.
    ...Platform.select({ web: { textOverflow: 'ellipsis' } as object }),
  },
  multiline: { paddingVertical: spacing[3] },
  smallHint: { fontSize: 12 },
  disabledText: { color: palette.gray[600] },
  eye: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
})
