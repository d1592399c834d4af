import {
  Image,
  StyleSheet,
  View,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native'

import { BaseText } from '../text/BaseText'
import { radii, spacing } from '../tokens'
import { cautionColors, type CautionType } from './cautionColors'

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
  // PRIMARY and NORMAL are plain text without colours of their own.
  const look = type === 'PRIMARY' || type === 'NORMAL' ? undefined : cautionColors[type]
  const textColor = look && { color: look.label }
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
          style={[styles.image, look && { tintColor: look.label }, imageStyle]}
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
