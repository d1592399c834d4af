import type { ReactNode } from 'react'
import {
  StyleSheet,
  View,
  type GestureResponderEvent,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { useStrings } from '../../../state/strings'
import { Touchable } from '../form/Touchable'
import { Icon, type IconName } from '../pictures/Icon'
import { fonts, palette, radii, spacing, typographyTokens } from '../tokens'
import { Typography, type TypographyVariant } from './Typography'

interface SectionTitleProps {
  title?: string | null
  titleVariant?: TypographyVariant
  style?: StyleProp<ViewStyle>
  showLeftIcon?: boolean
  leftIcon?: IconName
  /** Replaces the left icon, unless it returns nothing. */
  renderLeftIconContent?: () => ReactNode
  showRightIcon?: boolean
  rightIcon?: IconName
  rightIconStyle?: StyleProp<ViewStyle>
  onRightIconPress?: (event: GestureResponderEvent) => void
}

/** The title of a section on a page, with an optional button to see more. */
export function SectionTitle({
  title,
  titleVariant = 'title2',
  style,
  showLeftIcon = false,
  leftIcon,
  renderLeftIconContent,
  showRightIcon = false,
  rightIcon = 'chevron-right',
  rightIconStyle,
  onRightIconPress,
}: SectionTitleProps) {
  const strings = useStrings()
  const icon = showLeftIcon && leftIcon && (
    <Icon name={leftIcon} size={24} color={palette.primary} style={styles.leftIcon} />
  )
  return (
    <View style={[styles.row, style]}>
      {renderLeftIconContent?.() ?? icon}
      {Boolean(title) && (
        <Typography variant={titleVariant} accessibilityRole="header" style={styles.title}>
          {title}
        </Typography>
      )}
      {showRightIcon && (
        <Touchable
          accessibilityLabel={[strings.seeAll, title].join(' ')}
          hitSlop={6}
          onPress={onRightIconPress}
          style={[styles.rightIcon, rightIconStyle]}
        >
          <Icon name={rightIcon} size={24} color={palette.primary} />
        </Touchable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  leftIcon: { marginRight: spacing[2] },
  title: {
    flex: 1,
    fontFamily: fonts.bold,
    fontSize: typographyTokens.fontSizes.md,
    color: palette.gray[800],
  },
  rightIcon: {
    alignSelf: 'flex-start',
    marginLeft: 'auto',
    padding: spacing[1],
    borderRadius: radii.md,
    backgroundColor: palette.gray[50],
  },
})
