import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Button } from '../form/Button'
import { Icon } from '../pictures/Icon'
import { Typography } from '../text/Typography'
import { palette, radii, spacing, typographyTokens } from '../tokens'
import { DialogPicture } from './DialogPicture'
import { ModalCard } from './ModalCard'

interface ConfirmModalProps {
  isVisible?: boolean
  title?: string
  /** What the question is about. Only screen readers say it, after the title. */
  subject?: string
  description?: string
  negativeButtonLabel?: string
  positiveButtonLabel?: string
  negativeOnPress?: () => void
  positiveOnPress?: () => void
  style?: StyleProp<ViewStyle>
}

/** A yes-or-no question. It stays open until the caller hides it. */
export function ConfirmModal({
  isVisible = false,
  title = '',
  subject = '',
  description = '',
  negativeButtonLabel = '',
  positiveButtonLabel = '',
  negativeOnPress,
  positiveOnPress,
  style,
}: ConfirmModalProps) {
  return (
    <ModalCard isVisible={isVisible} testID="Confirm-modal" style={[styles.card, style]}>
      <DialogPicture>
        <Icon name="alert-circle" size={62} color={palette.alert.information2} />
      </DialogPicture>
      <Typography
        variant="h5"
        align="center"
        accessibilityRole="header"
        accessibilityLabel={`${title} ${subject}`.trim()}
        style={styles.title}
      >
        {title}
      </Typography>
      <Typography variant="body1" align="center" style={styles.description}>
        {description}
      </Typography>
      <View style={styles.buttons}>
        <Button
          label={negativeButtonLabel}
          isMain
          labelStyle={styles.negativeLabel}
          style={[styles.button, styles.negative]}
          onPress={negativeOnPress}
        />
        <Button
          label={positiveButtonLabel}
          isMain
          labelStyle={styles.positiveLabel}
          style={styles.button}
          onPress={positiveOnPress}
        />
      </View>
    </ModalCard>
  )
}

const styles = StyleSheet.create({
  card: {
    paddingVertical: spacing[8],
    paddingHorizontal: spacing[6],
    borderRadius: radii['2.5xl'],
  },
  title: {
    marginTop: spacing[2],
    fontSize: typographyTokens.fontSizes['2xl'],
    color: palette.gray[700],
  },
  description: {
    marginTop: spacing[6],
    fontSize: typographyTokens.fontSizes.md,
    color: palette.gray[500],
  },
  buttons: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: spacing[4],
    width: '100%',
    marginTop: spacing[6],
  },
  button: { flex: 1, maxWidth: 160 },
  negative: { backgroundColor: palette.gray[50] },
  negativeLabel: { color: palette.darkGreen },
  positiveLabel: { color: palette.gray[50] },
})
