import { Image, StyleSheet, View } from 'react-native'
import type { ImageSourcePropType, ImageStyle, StyleProp, TextStyle, ViewStyle } from 'react-native'

import { BaseText } from './BaseText'
import { palette, radii, spacing } from './tokens'

/** How grave a message is; notices all over the app share these words. */
export const CAUTION_TYPES = {
  PRIMARY: 'PRIMARY',
  SUCCESS: 'SUCCESS',
  INFO: 'INFO',
  WARNING: 'WARNING',
  ERROR: 'ERROR',
  NORMAL: 'NORMAL',
  TRIDARY: 'TRIDARY',
} as const
export type CautionType = keyof typeof CAUTION_TYPES

const looks: Partial<Record<CautionType, { background: string; text: string }>> = {
  SUCCESS: { background: palette.successBackground, text: palette.success },
  INFO: { background: palette.infoBackground, text: palette.info },
  WARNING: { background: palette.warningBackground, text: palette.warning },
  ERROR: { background: palette.errorBackground, text: palette.error },
  TRIDARY: { background: palette.tridaryBackground, text: palette.tridary },
}

export interface CautionBoxProps {
  type?: CautionType
  label?: string
  description?: string
  imageSource?: ImageSourcePropType | ''
  style?: StyleProp<ViewStyle>
  labelStyle?: StyleProp<TextStyle>
  descriptionStyle?: StyleProp<TextStyle>
  imageStyle?: StyleProp<ImageStyle>
  disablePadding?: boolean
  disableBackgroundColor?: boolean
  disableBorderRadius?: boolean
}

/** A notice in the page: a coloured row with a sign and one or two lines. */
export function CautionBox({
  type = 'SUCCESS',
  label = '',
  description = '',
  imageSource = '',
  style,
  labelStyle,
  descriptionStyle,
  imageStyle,
  disablePadding = false,
  disableBackgroundColor = false,
  disableBorderRadius = false,
}: CautionBoxProps) {
  const look = looks[type]
  const textColor = look && { color: look.text }
  return (
    <View
      style={[
        styles.row,
        !disablePadding && styles.padding,
        look && !disableBackgroundColor && { backgroundColor: look.background },
        !disableBorderRadius && styles.rounded,
        style,
      ]}
    >
      {imageSource !== '' && (
        <Image
          source={imageSource}
          resizeMode="contain"
          accessible={false}
          style={[styles.image, look && { tintColor: look.text }, imageStyle]}
        />
      )}
      <View style={styles.lines}>
        {label !== '' && <BaseText style={[styles.line, labelStyle, textColor]}>{label}</BaseText>}
        {description !== '' && (
          <BaseText style={[styles.line, descriptionStyle, textColor]}>{description}</BaseText>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  padding: {
    paddingVertical: spacing[1.5],
    paddingLeft: spacing[2.5],
    paddingRight: spacing[2],
  },
  rounded: { borderRadius: radii.md },
  image: { width: 20, height: 20, marginRight: spacing[2], marginTop: spacing[0.5] },
  lines: { flex: 1 },
  line: { fontSize: 14, color: '#000000' },
})
