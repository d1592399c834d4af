import { StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { Modal } from '../../../components/Shared/dialogs/Modal'
import { Button } from '../../../components/Shared/form/Button'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'

const MINUTES_TO_PAY = 15

interface OrderSuccessModalProps {
  isVisible?: boolean
  /** The order has to be paid right away. */
  isPrePaid?: boolean
  onNavigateToScreen: (isPrePaid: boolean) => void
}

/** Tells that the order is placed. Only its button closes the dialog. */
export function OrderSuccessModal({
  isVisible = false,
  isPrePaid = false,
  onNavigateToScreen,
}: OrderSuccessModalProps) {
  const strings = useStrings()
  return (
    <Modal visible={isVisible} animationType="slide" onRequestClose={() => {}}>
      <SafeAreaView accessibilityViewIsModal style={styles.page}>
        <View style={styles.message}>
          <Icon name="check-circle" size={128} color={palette.white} />
          <Typography
            variant="strong"
            align="center"
            accessibilityRole="header"
            style={styles.title}
          >
            {strings.orderSuccessful}
          </Typography>
          {isPrePaid && (
            <Typography variant="body2" align="center" style={styles.time}>
              {`${strings.pleasePayWithIn} ${MINUTES_TO_PAY} ${strings.minutes}`}
            </Typography>
          )}
        </View>
        <Button
          isMain
          variant="white"
          label={isPrePaid ? strings.goToPayment : strings.viewOrderSummary}
          style={styles.button}
          onPress={() => onNavigateToScreen(isPrePaid)}
        />
      </SafeAreaView>
    </Modal>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: spacing[4], backgroundColor: palette.deepSea },
  message: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing[2] },
  title: { fontSize: 20, color: palette.white },
  time: { fontSize: 16, color: palette.white },
  button: { width: '100%', maxWidth: 550, alignSelf: 'center', marginBottom: spacing[2] },
})
