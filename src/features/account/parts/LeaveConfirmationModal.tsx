import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { DialogPicture } from '../../../components/Shared/dialogs/DialogPicture'
import { ModalCard } from '../../../components/Shared/dialogs/ModalCard'
import { Button } from '../../../components/Shared/form/Button'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { isTablet } from '../../../platform/device'
import { useStrings } from '../../../state/strings'

interface LeaveConfirmationModalProps {
  isVisible?: boolean
  /** Leaves the page and discards what the customer typed. */
  onClosePress?: () => void
  onEditPress?: () => void
  style?: StyleProp<ViewStyle>
}

export function LeaveConfirmationModal({
  isVisible = false,
  onClosePress,
  onEditPress,
  style,
}: LeaveConfirmationModalProps) {
  const { leaveConfirmation: texts } = useStrings()
  const pictureSize = isTablet() ? 240 : 120
  return (
    <ModalCard isVisible={isVisible} style={[styles.card, isTablet() && styles.tablet, style]}>
      <DialogPicture>
        <Image
          source={images.information.personalInfoLeaveConfirmation}
          accessible={false}
          style={{ width: pictureSize, height: pictureSize }}
        />
      </DialogPicture>
      <Typography variant="h5" align="center" accessibilityRole="header" style={styles.title}>
        {texts.title}
      </Typography>
      <Typography variant="body2" align="center" style={styles.description}>
        {texts.description}
      </Typography>
      <View style={styles.buttons}>
        <Button
          variant="white"
          label={texts.leaveButton}
          onPress={onClosePress}
          style={styles.button}
        />
        <Button isMain label={texts.editButton} onPress={onEditPress} style={styles.button} />
      </View>
    </ModalCard>
  )
}

const styles = StyleSheet.create({
  card: {
    justifyContent: 'center',
    minHeight: 372,
    padding: spacing[4],
    borderRadius: radii['2.5xl'],
  },
  tablet: { maxWidth: 550, minHeight: 484 },
  title: { marginTop: spacing[4], color: palette.gray[800] },
  description: { marginTop: spacing[2], color: palette.gray[500] },
  buttons: { flexDirection: 'row', gap: spacing[4], width: '100%', marginTop: spacing[6] },
  button: { flex: 1 },
})
