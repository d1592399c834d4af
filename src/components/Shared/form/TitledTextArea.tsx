import { StyleSheet, TextInput, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'

import { Typography } from '../text/Typography'
import { fonts, palette, radii, spacing } from '../tokens'

interface TitledTextAreaProps {
  title: string
  text: string
  /** Without it the text is there to read. */
  setText?: (text: string) => void
  placeholderText?: string
  /** Of a text to read; all of them when missing. */
  numberOfLines?: number
  style?: StyleProp<ViewStyle>
}

export function TitledTextArea({
  title,
  text,
  setText,
  placeholderText,
  numberOfLines,
  style,
}: TitledTextAreaProps) {
  return (
    <View style={[styles.area, style]}>
      <Typography variant="title3" style={styles.title}>
        {title}
      </Typography>
      {setText ? (
        <TextInput
          accessibilityLabel={title}
          multiline
          textAlignVertical="top"
          autoCapitalize="none"
          autoComplete="off"
          autoCorrect={false}
          placeholder={placeholderText}
          placeholderTextColor={palette.placeholder}
          value={text}
          onChangeText={setText}
          style={styles.field}
        />
      ) : (
        <Typography numberOfLines={numberOfLines} style={styles.text}>
          {text}
        </Typography>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  area: { gap: spacing[1] },
  title: { color: palette.gray[800] },
  text: { color: palette.gray[700] },
  field: {
    flex: 1,
    padding: spacing[3],
    borderWidth: 1,
    borderColor: palette.geyser,
    borderRadius: radii.lg,
    fontFamily: fonts.regular,
    fontSize: 14,
    color: palette.gray[800],
  },
})
