import type { ReactNode } from 'react'
import {
  Image,
  StyleSheet,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { isTablet } from '../../../platform/device'
import { Typography } from '../text/Typography'
import { fonts, palette, spacing } from '../tokens'
import { useSaid } from './useSaid'

interface EmptyContentProps {
  label?: string
  /** Decoration above the label. */
  picture?: ImageSourcePropType
  /** Larger words and a wider button: the screen has nothing else. */
  isWholeScreen?: boolean
  style?: StyleProp<ViewStyle>
  /** One button for what the customer can do next. */
  children?: ReactNode
}

/** Says that there is nothing to show, a little above the middle of the free space. */
export function EmptyContent({
  label = 'Empty!',
  picture,
  isWholeScreen = false,
  style,
  children,
}: EmptyContentProps) {
  useSaid(label)
  const isLarge = picture !== undefined && isTablet()
  const pictureSize = isLarge ? 240 : 120
  return (
    <View style={[styles.container, style]} testID="content-empty">
      {picture !== undefined && (
        <Image
          source={picture}
          resizeMode="contain"
          style={[styles.picture, { width: pictureSize, height: pictureSize }]}
          accessible={false}
        />
      )}
      <Typography
        variant={isLarge ? 'largeTitle' : 'title2'}
        align="center"
        style={[styles.label, isWholeScreen && styles.largeLabel]}
      >
        {label}
      </Typography>
      {children !== undefined && (
        <View style={[styles.next, isWholeScreen && styles.wideNext]}>{children}</View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  container: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: spacing[4],
    paddingBottom: spacing[20],
  },
  picture: { marginBottom: spacing[6] },
  label: { color: palette.gray[800] },
  largeLabel: { fontFamily: fonts.bold, fontSize: 24, lineHeight: 36 },
  next: { width: 200, marginTop: spacing[6] },
  wideNext: { width: 300, maxWidth: '100%' },
})
