import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'

import { Typography } from '../text/Typography'
import { palette, radii } from '../tokens'
import { FormField } from './FormField'
import { Input, unassisted } from './Input'

interface TitledTextAreaProps {
  title: string
  text: string
  /** Without it, the text is read-only. */
  setText?: (text: string) => void
  placeholderText?: string
  /** The most lines of a read-only text that are shown; all of them when missing. */
  numberOfLines?: number
  style?: StyleProp<ViewStyle>
}

/** A text of several lines, editable or read-only. */
export function TitledTextArea({
  title,
  text,
  setText,
  placeholderText,
  numberOfLines,
  style,
}: TitledTextAreaProps) {
  if (!setText) {
    return (
      <FormField label={title} style={style}>
        {() => (
          <Typography numberOfLines={numberOfLines} style={styles.text}>
            {text}
          </Typography>
        )}
      </FormField>
    )
  }
  return (
    <Input
      {...unassisted}
      label={title}
      multiline
      placeholder={placeholderText}
      value={text}
      onChangeText={setText}
      style={style}
      boxStyle={styles.box}
      inputStyle={styles.input}
    />
  )
}

const styles = StyleSheet.create({
  text: { color: palette.gray[700] },
  box: { flexGrow: 1, borderRadius: radii.lg },
  input: { fontSize: 14 },
})
