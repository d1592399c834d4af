import { isValidElement, type ReactNode, type Ref } from 'react'
import { StyleSheet, Text, type TextProps } from 'react-native'

import { isRecord } from '../../../core/serverValues'
import { linkKeys } from '../../../platform/touchable'
import { fonts } from '../tokens'

export interface BaseTextProps extends TextProps {
  ref?: Ref<Text>
}

/** Text in the app's font. Its size never follows the font size set in the system. */
export function BaseText({ style, children, ...text }: BaseTextProps) {
  return (
    <Text
      {...(text.onPress && linkKeys)}
      {...text}
      allowFontScaling={false}
      style={[styles.text, style]}
    >
      {drawable(children)}
    </Text>
  )
}

/**
 * Leaves out an object that a server has sent in place of a text: React cannot draw it, and the
 * error would remove the whole screen.
 */
function drawable(children: ReactNode): ReactNode {
  if (Array.isArray(children) && children.some(isNoText)) return children.map(drawable)
  return isNoText(children) ? undefined : children
}

const isNoText = (child: unknown) => isRecord(child) && !isValidElement(child)

const styles = StyleSheet.create({
  text: { fontFamily: fonts.regular },
})
