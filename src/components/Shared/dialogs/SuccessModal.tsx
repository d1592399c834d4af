import { StyleSheet, View } from 'react-native'

import { Touchable } from '../form/Touchable'
import { Icon } from '../pictures/Icon'
import { Typography } from '../text/Typography'
import { palette, radii, spacing } from '../tokens'
import { Modal } from './Modal'

interface SuccessModalProps {
  showModel: boolean
  message?: string
  /** Called on a tap on the card. */
  closeSuccessModel?: () => void
  /** Called by Android's back button. */
  closeModelCallBack?: () => void
}

/** Shows over the whole screen that something has succeeded. */
export function SuccessModal({
  showModel,
  message,
  closeSuccessModel,
  closeModelCallBack,
}: SuccessModalProps) {
  return (
    <Modal
      visible={showModel}
      transparent
      animationType="slide"
      onRequestClose={closeModelCallBack ?? (() => {})}
    >
      <View style={styles.ground}>
        <Touchable onPress={closeSuccessModel} style={styles.card}>
          <Icon name="check-circle" size={64} color={palette.primary} />
          <Typography variant="h5" align="center" style={styles.message}>
            {message}
          </Typography>
        </Touchable>
      </View>
    </Modal>
  )
}

const styles = StyleSheet.create({
  ground: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: spacing[4],
    backgroundColor: palette.modalBackground,
  },
  card: {
    alignItems: 'center',
    gap: spacing[4],
    width: '100%',
    maxWidth: 420,
    padding: spacing[6],
    borderRadius: radii['2xl'],
    backgroundColor: palette.white,
  },
  message: { color: palette.gray[800] },
})
