import {
  Image,
  StyleSheet,
  View,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { Button, type ButtonProps } from '../form/Button'
import { Typography } from '../text/Typography'
import { palette, radii, spacing } from '../tokens'
import { CloseMark } from './CloseMark'
import { DialogPicture } from './DialogPicture'
import { LoadingOverlay } from './LoadingOverlay'
import { ModalCard } from './ModalCard'

interface InfoModalProps {
  isVisible?: boolean
  title?: string
  description?: string
  imgSrc?: ImageSourcePropType
  imgStyle?: StyleProp<ImageStyle>
  buttonLabel?: string
  onPress?: () => void
  /** Called by the close mark, which the card has only with this function. */
  onClosePress?: () => void
  isLoading?: boolean
  ButtonProps?: Partial<ButtonProps>
  style?: StyleProp<ViewStyle>
}

/** A dialog with a message and one button. */
export function InfoModal({
  isVisible = false,
  title = '',
  description = '',
  imgSrc,
  imgStyle,
  buttonLabel = '',
  onPress,
  onClosePress,
  isLoading = false,
  ButtonProps: buttonProps,
  style,
}: InfoModalProps) {
  return (
    <ModalCard
      isVisible={isVisible}
      onRequestClose={onClosePress}
      testID="search-modal"
      overlay={<LoadingOverlay visible={isLoading} text="" />}
      style={[style, styles.card, onClosePress && styles.closable]}
    >
      {onClosePress && <CloseMark onPress={onClosePress} style={styles.close} />}
      {imgSrc !== undefined && (
        <DialogPicture>
          <Image
            source={imgSrc}
            resizeMode="contain"
            accessible={false}
            style={[styles.picture, imgStyle]}
          />
        </DialogPicture>
      )}
      {title !== '' && (
        <Typography variant="strong" align="center" accessibilityRole="header" style={styles.title}>
          {title}
        </Typography>
      )}
      {description !== '' && (
        <Typography variant="body2" align="center" style={styles.description}>
          {description}
        </Typography>
      )}
      <View style={styles.buttonRow}>
        <Button
          isMain
          label={buttonLabel}
          labelStyle={styles.buttonLabel}
          style={styles.button}
          onPress={onPress}
          {...buttonProps}
        />
      </View>
    </ModalCard>
  )
}

const styles = StyleSheet.create({
  card: {
    paddingTop: spacing[8],
    paddingHorizontal: spacing[4],
    paddingBottom: spacing[6],
    borderRadius: radii['2xl'],
  },
  closable: { paddingTop: spacing[4] },
  close: { alignSelf: 'flex-end' },
  picture: { maxWidth: '100%' },
  title: { fontSize: 18, color: palette.gray[800] },
  description: { marginTop: spacing[2], color: palette.gray[500] },
  buttonRow: { flexDirection: 'row', width: '100%', marginTop: spacing[8] },
  button: { flex: 1 },
  buttonLabel: { paddingHorizontal: spacing[4] },
})
