import { useEffect, useRef, useState } from 'react'
import { StyleSheet, TextInput, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { BaseText } from '../../../components/Shared/text/BaseText'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'
import { timerAction } from '../../../core/timers'
import { deviceOs } from '../../../platform/device'
import { useStrings } from '../../../state/strings'

interface SearchBoxProps {
  placeholder?: string
  /** The text of the cancel button. Without a text, there is no button. */
  cancelText?: string
  isAutoFocus?: boolean
  disableActiveBorder?: boolean
  onSearchTextChange?: (text: string) => void
  onSearchSubmit?: (text: string) => void
  onCancel?: () => void
  onPressClearText?: () => void
  /** Called each time the field gets the focus. */
  onLogFilterByType?: (eventName: 'input_form_search_in_post') => void
  iconColor?: string
  style?: StyleProp<ViewStyle>
  searchBoxStyle?: StyleProp<ViewStyle>
}

/** A text field to search with. It keeps its own text. */
export function SearchBox({
  placeholder = '',
  cancelText = '',
  isAutoFocus = false,
  disableActiveBorder = false,
  onSearchTextChange,
  onSearchSubmit,
  onCancel,
  onPressClearText,
  onLogFilterByType,
  iconColor = palette.primary,
  style,
  searchBoxStyle,
}: SearchBoxProps) {
  const strings = useStrings()
  const field = useRef<TextInput>(null)
  const [text, setText] = useState('')
  const [isActive, setIsActive] = useState(false)
  const hint = placeholder || strings.searchProduct

  // Wait until the field has moved into view: before that, the keyboard would close again.
  useEffect(() => {
    if (!isAutoFocus) return
    return timerAction(() => field.current?.focus(), deviceOs() === 'ios' ? 100 : 300)
  }, [isAutoFocus])

  function change(next: string) {
    setText(next)
    onSearchTextChange?.(next)
  }

  function clear() {
    change('')
    onPressClearText?.()
    field.current?.focus()
  }

  function cancel() {
    setText('')
    onCancel?.()
  }

  return (
    <View style={[styles.row, style]}>
      <View
        style={[styles.box, isActive && !disableActiveBorder && styles.activeBox, searchBoxStyle]}
      >
        <Icon name="search" size={20} color={iconColor} />
        <TextInput
          ref={field}
          value={text}
          onChangeText={change}
          // If the customer submits right after typing, `text` may still lack the last letters.
          onSubmitEditing={({ nativeEvent }) => onSearchSubmit?.(nativeEvent.text)}
          onFocus={() => {
            setIsActive(true)
            onLogFilterByType?.('input_form_search_in_post')
          }}
          onBlur={() => setIsActive(false)}
          placeholder={hint}
          placeholderTextColor={palette.placeholder}
          accessibilityLabel={hint}
          allowFontScaling={false}
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="go"
          enterKeyHint="go"
          style={styles.field}
        />
        {text !== '' && (
          <Touchable
            accessibilityLabel={strings.clearText}
            hitSlop={10}
            onPress={clear}
            style={styles.clear}
          >
            <Icon name="x-circle" size={20} color={palette.gray[400]} />
          </Touchable>
        )}
      </View>
      {cancelText !== '' && (
        <Touchable hitSlop={12} onPress={cancel}>
          <BaseText style={styles.cancel}>{cancelText}</BaseText>
        </Touchable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[3] },
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    minHeight: 44,
    paddingHorizontal: spacing[3],
    borderWidth: 1,
    borderColor: palette.gray[100],
    borderRadius: radii.md,
    backgroundColor: palette.gray[100],
  },
  activeBox: { borderColor: palette.primary, backgroundColor: palette.white },
  field: {
    flex: 1,
    minWidth: 0,
    minHeight: 42,
    paddingVertical: 0,
    fontFamily: fonts.regular,
    fontSize: 14,
    color: palette.gray[800],
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  clear: { padding: spacing[0.5] },
  cancel: { fontFamily: fonts.bold, fontSize: 14, color: palette.primary },
})
