import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { DialogPicture } from '../../../components/Shared/dialogs/DialogPicture'
import { ModalCard } from '../../../components/Shared/dialogs/ModalCard'
import { Button } from '../../../components/Shared/form/Button'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { isTablet } from '../../../platform/device'
import { useStrings } from '../../../state/strings'

interface DeleteReorderConfirmModalProps {
  isVisible?: boolean
  /** The product. Only screen readers say it, after the title. */
  subject?: string
  onRemovePress: () => void
  onClosePress: () => void
  style?: StyleProp<ViewStyle>
}

/** Asks before a product is removed from the list of products bought before. */
export function DeleteReorderConfirmModal({
  isVisible = false,
  subject = '',
  onRemovePress,
  onClosePress,
  style,
}: DeleteReorderConfirmModalProps) {
  const { confirmDeleteReorder: texts } = useStrings()
  const isLarge = isTablet()
  const buttonStyle = [styles.button, isLarge && styles.largeButton]
  return (
    <ModalCard
      isVisible={isVisible}
      onRequestClose={onClosePress}
      testID="delete-reorder"
      style={[styles.card, isLarge && styles.largeCard, style]}
    >
      <DialogPicture>
        <Image
          source={images.information.deleteReorderConfirmation}
          accessible={false}
          style={[styles.picture, isLarge && styles.largePicture]}
        />
      </DialogPicture>
      <View style={styles.texts}>
        <Typography
          variant="h5"
          align="center"
          accessibilityRole="header"
          accessibilityLabel={`${texts.title} ${subject}`.trim()}
          style={styles.title}
        >
          {texts.title}
        </Typography>
        <Typography variant="body1" align="center" style={styles.description}>
          {texts.description}
        </Typography>
      </View>
      <View style={styles.buttons}>
        <Button
          variant="white"
          label={texts.cancel}
          onPress={onClosePress}
          style={[buttonStyle, styles.cancel]}
        />
        <Button label={texts.confirm} onPress={onRemovePress} style={buttonStyle} />
      </View>
    </ModalCard>
  )
}

const styles = StyleSheet.create({
  card: {
    minHeight: 372,
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing[4],
    padding: spacing[6],
    borderRadius: radii['2xl'],
  },
  largeCard: { minHeight: 484, maxWidth: 550 },
  picture: { width: 120, height: 120, resizeMode: 'contain' },
  largePicture: { width: 240, height: 240 },
  texts: { gap: spacing[2] },
  title: { color: palette.gray[800] },
  description: { color: palette.gray[500] },
  buttons: { flexDirection: 'row', gap: spacing[3], width: '100%' },
  button: { flex: 1, minHeight: 36 },
  largeButton: { minHeight: 48 },
  cancel: { borderWidth: 1, borderColor: palette.lightGray },
})
