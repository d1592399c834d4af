import {
  Image,
  StyleSheet,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { Icon } from '../../../../components/Shared/pictures/Icon'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { useStrings } from '../../../../state/strings'

interface PostHotDealHeaderProps {
  title?: string
  IconTitle?: ImageSourcePropType
  showRightIcon?: boolean
  /** Shown before the arrow. */
  buttonTitle?: string
  onArrowPress?: () => void
  style?: StyleProp<ViewStyle>
  styleButton?: StyleProp<ViewStyle>
  styleTitle?: StyleProp<TextStyle>
}

export function PostHotDealHeader({
  title = '',
  IconTitle,
  showRightIcon = false,
  buttonTitle = '',
  onArrowPress,
  style,
  styleButton,
  styleTitle,
}: PostHotDealHeaderProps) {
  const strings = useStrings()
  return (
    <View style={[styles.header, style]}>
      {IconTitle && (
        <Image
          source={IconTitle}
          resizeMode="contain"
          accessible={false}
          style={styles.headerIcon}
        />
      )}
      <Typography
        variant="h6"
        numberOfLines={1}
        accessibilityRole="header"
        style={[styles.title, styleTitle]}
      >
        {title}
      </Typography>
      {showRightIcon && (
        <Touchable
          accessibilityLabel={[strings.seeAll, title].join(' ')}
          hitSlop={6}
          onPress={onArrowPress}
          style={[styles.headerButton, styleButton]}
        >
          {buttonTitle !== '' && (
            <Typography variant="body2" style={styles.buttonTitle}>
              {buttonTitle}
            </Typography>
          )}
          <Icon
            name="chevron-right"
            size={24}
            color={IconTitle ? palette.white : palette.deepSea}
          />
        </Touchable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: spacing[2] },
  headerIcon: { width: 26, height: 26 },
  title: { flex: 1, color: palette.gray[800] },
  headerButton: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: spacing[1],
    borderRadius: radii.md,
    backgroundColor: palette.alizarinCrimson,
  },
  buttonTitle: { color: palette.lochinvar },
})
