import { useState } from 'react'
import { StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'

import { Icon } from '../pictures/Icon'
import { Typography } from '../text/Typography'
import { palette } from '../tokens'
import { Touchable } from './Touchable'

interface CheckBoxProps {
  checked?: boolean
  onChange: (isChecked: boolean) => void
  /** A box instead of a round mark. The shape never changes once the check box is shown. */
  square?: boolean
  label?: string
  labelPosition?: 'left' | 'right'
  labelStyle?: StyleProp<TextStyle>
  /** For screen readers, where the text stands beside the check box and not in `label`. */
  accessibilityLabel?: string
  iconSize?: number
  checkedColor?: string
  uncheckedColor?: string
  iconStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
  testID?: string
}

const SMALLEST_TARGET = 44

/** Shows a press at once, until the parent draws the check box again with its own `checked`. */
export function CheckBox(props: CheckBoxProps) {
  const {
    checked = false,
    onChange,
    label,
    labelPosition = 'right',
    labelStyle,
    accessibilityLabel = label,
    iconSize = 25,
    checkedColor = '#464646',
    uncheckedColor = '#464646',
    iconStyle,
    style,
    testID,
  } = props
  const [isSquare] = useState(props.square ?? false)
  // A press counts only for these `props`: when the parent draws the check box again, there are new
  // ones.
  const [press, setPress] = useState<{ on: CheckBoxProps; isChecked: boolean }>()
  const isChecked = press?.on === props ? press.isChecked : checked

  function toggle() {
    setPress({ on: props, isChecked: !isChecked })
    onChange(!isChecked)
  }

  return (
    <Touchable
      role="checkbox"
      accessibilityRole="checkbox"
      accessibilityLabel={accessibilityLabel}
      aria-checked={isChecked}
      hitSlop={Math.max(0, (SMALLEST_TARGET - iconSize) / 2)}
      onPress={toggle}
      style={[styles.row, labelPosition === 'left' && styles.reversed, style]}
      testID={testID}
    >
      <Icon
        name={glyphs[isSquare ? 'square' : 'round'][isChecked ? 'checked' : 'unchecked']}
        size={iconSize}
        color={isChecked ? checkedColor : uncheckedColor}
        style={iconStyle}
      />
      {label !== undefined && (
        <Typography style={[styles.label, labelStyle ?? styles.defaultLabel]}>{label}</Typography>
      )}
    </Touchable>
  )
}

const glyphs = {
  square: {
    checked: 'material-check-box',
    unchecked: 'material-check-box-outline-blank',
  },
  round: {
    checked: 'material-check-circle',
    unchecked: 'material-radio-button-unchecked',
  },
} as const

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  reversed: { flexDirection: 'row-reverse' },
  label: { flexShrink: 1, color: palette.gray[800] },
  defaultLabel: { fontSize: 16, marginLeft: 3 },
})
