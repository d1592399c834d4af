import { StyleSheet, Text, type TextProps } from 'react-native'

import { linkKeys } from '../../../platform/touchable'
import { fonts } from '../tokens'

/** Text in the app's font. Its size never follows the font size set in the system. */
export function BaseText({ style, ...text }: TextProps) {
  return (
    <Text
      {...(text.onPress && linkKeys)}
      {...text}
      allowFontScaling={false}
      style={[styles.text, style]}
    />
  )
}

const styles = StyleSheet.create({
  text: { fontFamily: fonts.regular },
})
