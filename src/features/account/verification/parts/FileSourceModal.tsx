import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { CloseMark } from '../../../../components/Shared/dialogs/CloseMark'
import { DialogSurface } from '../../../../components/Shared/dialogs/DialogSurface'
import { Touchable } from '../../../../components/Shared/form/Touchable'
import { Icon, type IconName } from '../../../../components/Shared/pictures/Icon'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { isTablet } from '../../../../platform/device'
import { useStrings } from '../../../../state/strings'

interface FileSourceModalProps {
  isOpen?: boolean
  onPressGallery?: () => void
  onPressFile?: () => void
  onClosePress?: () => void
  style?: StyleProp<ViewStyle>
}

/**
 * Asks whether to take a document from the photos or the files. It stays open until the parent
 * closes it.
 */
export function FileSourceModal({
  isOpen = false,
  onPressGallery,
  onPressFile,
  onClosePress,
  style,
}: FileSourceModalProps) {
  const { fileUploadModal: texts } = useStrings()
  return (
    <DialogSurface isVisible={isOpen} onDismiss={onClosePress}>
      <View
        accessibilityViewIsModal
        style={[styles.card, { width: isTablet() ? '52%' : '80%' }, style]}
      >
        <View style={styles.header}>
          <Typography variant="h6" accessibilityRole="header" style={styles.title}>
            {texts.title}
          </Typography>
          <CloseMark onPress={onClosePress} />
        </View>
        <Source icon="image" label={texts.photoSelect} onPress={onPressGallery} />
        <Source icon="file-text" label={texts.fileSelect} onPress={onPressFile} />
      </View>
    </DialogSurface>
  )
}

const Source = (source: { icon: IconName; label: string; onPress?: () => void }) => (
  <Touchable onPress={source.onPress} style={styles.source}>
    <Icon name={source.icon} color={palette.primary} />
    <Typography variant="body3" style={styles.title}>
      {source.label}
    </Typography>
  </Touchable>
)

const styles = StyleSheet.create({
  card: {
    maxWidth: 420,
    paddingHorizontal: spacing[4],
    borderRadius: radii['2xl'],
    backgroundColor: palette.white,
  },
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 60 },
  title: { flex: 1, color: palette.gray[800] },
  source: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    minHeight: 60,
    borderTopWidth: 1,
    borderTopColor: palette.separatedItem,
  },
})
