import { useState } from 'react'
import {
  Image,
  Pressable,
  StyleSheet,
  View,
  type ImageResizeMode,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { contentFits } from '../../../../components/Shared/pictures/contentFits'
import { images } from '../../../../components/Shared/pictures/images'
import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { BaseText } from '../../../../components/Shared/text/BaseText'
import { fonts, palette, radii, spacing } from '../../../../components/Shared/tokens'
import { useStrings } from '../../../../state/strings'

interface CoverImageCardProps {
  title?: string
  imageUri: string
  showActionButton?: boolean
  /** Makes the whole card a button. */
  isTouchable?: boolean
  resizeMode?: Exclude<ImageResizeMode, 'none'>
  onButtonPress?: () => void
  onImageCardPress?: () => void
  style?: StyleProp<ViewStyle>
}

/** A large picture with a title on it, and a button if `showActionButton` is set. */
export function CoverImageCard({
  title = '',
  imageUri,
  showActionButton = false,
  isTouchable = false,
  resizeMode = 'contain',
  onButtonPress,
  onImageCardPress,
  style,
}: CoverImageCardProps) {
  const strings = useStrings()
  const [hasFailed, setHasFailed] = useState(false)

  const content = (
    <>
      {hasFailed ? (
        <Image source={images.general.skuEmpty} resizeMode={resizeMode} style={styles.picture} />
      ) : (
        <RemoteImage
          uri={imageUri}
          contentFit={contentFits[resizeMode]}
          onError={() => setHasFailed(true)}
          style={styles.picture}
        />
      )}
      {(showActionButton || title !== '') && (
        <View style={styles.words}>
          <BaseText style={styles.title}>{title}</BaseText>
          {showActionButton && (
            <Touchable onPress={onButtonPress} hitSlop={4} style={styles.button}>
              <BaseText style={styles.buttonText}>{strings.seePostSpecial}</BaseText>
            </Touchable>
          )}
        </View>
      )}
    </>
  )
  // Not a disabled `Pressable`: the button inside it would count as disabled, too.
  if (!isTouchable) return <View style={[styles.card, style]}>{content}</View>
  return (
    <Pressable
      onPress={onImageCardPress}
      style={({ pressed }) => [styles.card, style, pressed && styles.dimmed]}
    >
      {content}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: { width: 300, minHeight: 288, borderRadius: radii.lg, overflow: 'hidden' },
  dimmed: { opacity: 0.6 },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  words: { flexGrow: 1, justifyContent: 'space-between', padding: spacing[4] },
  title: { fontFamily: fonts.bold, fontSize: 24, color: palette.white },
  button: {
    alignSelf: 'flex-start',
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 90,
    minHeight: 38,
    paddingHorizontal: spacing[3],
    borderRadius: radii.md,
    backgroundColor: '#FF6600',
  },
  buttonText: { fontFamily: fonts.bold, fontSize: 14, color: palette.white },
})
