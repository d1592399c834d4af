import { Image, StyleSheet, useWindowDimensions, View } from 'react-native'

import { Modal } from '../../../components/Shared/dialogs/Modal'
import { Button } from '../../../components/Shared/form/Button'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'
import { isTablet } from '../../../platform/device'
import { useStrings } from '../../../state/strings'

/** The top left corner of the bell, in points from that of the window. */
export interface BellPlace {
  left: number
  top: number
}

interface NotificationPopoverProps {
  bell: BellPlace
  onClose: () => void
}

/** Points at the bell and explains it. A press beside the pop-over does not close it. */
export function NotificationPopover({ bell, onClose }: NotificationPopoverProps) {
  const { notificationPopover, gotIt } = useStrings()
  const { width } = useWindowDimensions()
  const cardWidth = isTablet() ? Math.min(343, width - 32) : width - 32
  return (
    <Modal visible transparent animationType="fade" onRequestClose={onClose}>
      <View style={styles.ground}>
        <View style={[styles.bell, { left: bell.left - 8, top: bell.top - 8 }]}>
          <Icon name="bell" size={24} color={palette.white} />
        </View>
        <View
          testID="popover-pointer"
          style={[styles.pointer, { left: bell.left + 2, top: bell.top + 48 }]}
        />
        <View
          tabIndex={-1}
          accessibilityViewIsModal
          style={[styles.card, { top: bell.top + 60, width: cardWidth }]}
        >
          <View style={styles.row}>
            <Image
              source={images.icon.notificationInfo}
              accessible={false}
              style={styles.picture}
            />
            <View style={styles.texts}>
              <Typography variant="h4" accessibilityRole="header" style={styles.text}>
                {notificationPopover.title}
              </Typography>
              <Typography variant="body1" style={styles.text}>
                {notificationPopover.description}
              </Typography>
            </View>
          </View>
          <Button label={gotIt} labelStyle={styles.label} onPress={onClose} style={styles.button} />
        </View>
      </View>
    </Modal>
  )
}

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: 'rgba(23, 25, 27, 0.4)' },
  bell: {
    position: 'absolute',
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: 'rgba(255, 255, 255, 0.4)',
  },
  pointer: {
    position: 'absolute',
    borderLeftWidth: 10,
    borderRightWidth: 10,
    borderBottomWidth: 12,
    borderColor: palette.whiteZero,
    borderBottomColor: palette.white,
  },
  card: {
    position: 'absolute',
    right: spacing[4],
    gap: spacing[2],
    padding: spacing[4],
    borderRadius: radii.xl,
    backgroundColor: palette.white,
  },
  row: { flexDirection: 'row', gap: spacing[3] },
  picture: { width: 60, height: 60 },
  texts: { flex: 1, gap: spacing[1] },
  text: { color: palette.gray[800] },
  button: { alignSelf: 'flex-end', minHeight: 36 },
  label: { paddingHorizontal: spacing[4], fontFamily: fonts.bold, fontSize: 12 },
})
