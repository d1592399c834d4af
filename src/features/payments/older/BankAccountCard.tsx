import { Image, ScrollView, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { Modal } from '../../../components/Shared/dialogs/Modal'
import { useDisclosure } from '../../../components/Shared/dialogs/useDisclosure'
import { Touchable } from '../../../components/Shared/form/Touchable'
import { column } from '../../../components/Shared/page/column'
import { Icon } from '../../../components/Shared/pictures/Icon'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { KBANK_ACCOUNT_NUMBER } from '../../../core/config'
import { useStrings } from '../../../state/strings'
import { PaymentButton, PaymentSection } from './paymentPieces'
import { WindowHeader } from './WindowHeader'

interface BankAccountCardProps {
  onCopy: (text: string) => void
}

/** The bank account for transfers, with instructions. */
export function BankAccountCard({ onCopy }: BankAccountCardProps) {
  const strings = useStrings()
  const help = useDisclosure()
  const steps = [strings.bankTransferHelp1, strings.bankTransferHelp2, strings.bankTransferHelp3]

  return (
    <PaymentSection title={strings.bankSection1}>
      <View style={styles.bank}>
        <Image source={images.payment.logo.kasikorn} style={styles.logo} />
        <Typography style={styles.bankName}>{strings.kBank}</Typography>
        <Touchable accessibilityRole="button" hitSlop={10} onPress={help.open} style={styles.help}>
          <Icon name="alert-circle" size={16} color={palette.primary} />
          <Typography variant="body2" style={styles.link}>
            {strings.howtotransfer}
          </Typography>
        </Touchable>
      </View>
      <View style={styles.row}>
        <View style={styles.column}>
          <Typography variant="body2">{strings.accountMember}</Typography>
          <Typography variant="title" selectable style={styles.number}>
            {KBANK_ACCOUNT_NUMBER}
          </Typography>
        </View>
        <View style={styles.copy}>
          <PaymentButton text={strings.copy} onPress={() => onCopy(KBANK_ACCOUNT_NUMBER)} />
        </View>
      </View>
      <View style={styles.row}>
        <Fact label={strings.name} text={strings.morvellaBankAccountName} />
        <Fact label={strings.branch} text={strings.branchKbank} />
      </View>

      <Modal visible={help.isOpen} animationType="slide" onRequestClose={help.close}>
        <SafeAreaView style={styles.window}>
          <WindowHeader onClose={help.close} />
          <ScrollView contentContainerStyle={styles.steps}>
            <Typography variant="title2">{strings.bankTransferHelpTitle}</Typography>
            {steps.map((step) => (
              <Typography key={step} style={styles.step}>
                {step}
              </Typography>
            ))}
          </ScrollView>
        </SafeAreaView>
      </Modal>
    </PaymentSection>
  )
}

const Fact = ({ label, text }: { label: string; text: string }) => (
  <View style={styles.column}>
    <Typography variant="body2" style={styles.label}>
      {label}
    </Typography>
    <Typography variant="body2">{text}</Typography>
  </View>
)

const styles = StyleSheet.create({
  bank: {
    minHeight: 96,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    gap: spacing[3],
    padding: spacing[3],
    backgroundColor: '#f9f9f9',
  },
  logo: { width: 50, height: 50 },
  bankName: { flexGrow: 1, fontSize: 20 },
  help: { flexDirection: 'row', alignItems: 'center', gap: spacing[1] },
  link: { color: palette.primary, textDecorationLine: 'underline' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[4],
    marginTop: spacing[4],
  },
  column: { flex: 1 },
  copy: { width: 96 },
  label: { color: palette.gray[500] },
  number: { color: '#039503' },
  window: { flex: 1, backgroundColor: palette.white },
  steps: {
    ...column,
    gap: spacing[3],
    padding: spacing[4],
  },
  step: { fontSize: 15 },
})
