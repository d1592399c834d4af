import { useEffect, useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import {
  DropdownAlert,
  type DropdownNotice,
} from '../../../components/Shared/dialogs/DropdownAlert'
import {
  SuccessDialog,
  type SuccessDialogHandle,
} from '../../../components/Shared/dialogs/SuccessDialog'
import { TryAgain } from '../../../components/Shared/page/TryAgain'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { LINE_ACCOUNT } from '../../../core/config'
import { formatCurrency, type Amount } from '../../../core/money'
import { NavigationService } from '../../../core/NavigationService'
import { during } from '../../../core/pressedCalls'
import type { ScreenProps } from '../../../core/routes'
import { copyText } from '../../../platform/clipboard'
import { discardLostPhoto } from '../../../platform/files'
import type { DuePayments } from '../../../state/payments'
import { useStrings } from '../../../state/strings'
import { invoicesIn } from '../dueInvoices'
import { hasDue, useDuePayments } from '../duePayments'
import { hasSlip, isUnderReview, usePaymentStore } from '../paymentStore'
import { BankAccountCard } from './BankAccountCard'
import { LineContact } from './LineContact'
import { OlderPaymentFrame } from './OlderPaymentFrame'
import { PaymentButton, PaymentSection } from './paymentPieces'
import { sendSlip } from './slip'
import { SlipUploadSection } from './SlipUploadSection'

/** Pays by bank transfer: the customer sends a picture of the transfer slip. */
export function PaymentBank({ navigation }: ScreenProps<'PaymentBank'>) {
  const strings = useStrings()
  const { due, isLoading, hasFailed, isReviewEnding, revalidate } = useDuePayments()
  const copied = useRef<SuccessDialogHandle>(null)
  const [notice, setNotice] = useState<DropdownNotice>()
  const [isSending, setIsSending] = useState(false)

  /** What was due when this screen last showed a slip under review, before one was refused. */
  const [reviewed, setReviewed] = useState<DuePayments>()
  const isRefused = reviewed && hasReturned(reviewed, due)
  if (hasSlip(due) && due !== reviewed && !isRefused) setReviewed(due)

  // As long as there is a lost photo of a slip, each start of the app leads here.
  const isSlipWanted = hasDue(due) && !isUnderReview(due)
  useEffect(() => {
    if (due && !isSlipWanted) discardLostPhoto()
  }, [due, isSlipWanted])

  async function copy(text: string) {
    if (await copyText(text)) copied.current?.setVisible(true)
  }

  async function send(content: string) {
    if (isSending) return
    const { isSent, reason } = await during(setIsSending, () => sendSlip(content, revalidate))
    usePaymentStore.getState().setHaveUpdate(true)
    if (isSent) {
      const message = strings.uploadCompleteMessage
      setNotice({ type: 'success', title: strings.success, message })
    } else if (isSent === false) {
      setNotice({ type: 'error', title: reason || strings.error })
    }
  }

  function goOn({ type }: DropdownNotice) {
    if (type !== 'success' || !due || hasSlip(due)) return
    // The server may show the slip a little later.
    if (hasDue(due)) void revalidate()
    else if (navigation.isFocused()) NavigationService.navigate('Payment')
  }

  const slipUrl = due?.pending_slip?.slip_url ?? ''
  const isChecking = isReviewEnding || (isUnderReview(due) && !slipUrl)
  const note = isChecking ? strings.thankyouSupport : isRefused && strings.slipReviewed
  const upload = (slip_url: string) => (
    <SlipUploadSection slip_url={slip_url} onConfirmUploadSlip={(content) => void send(content)} />
  )
  return (
    <OlderPaymentFrame
      navigation={navigation}
      title={strings.bankTransfer}
      isBusy={isLoading || isSending}
      showsReview
    >
      {hasFailed && <TryAgain onPress={() => void revalidate()} />}
      {due && (
        <ScrollView>
          <BankAccountCard onCopy={(text) => void copy(text)} />
          <View style={styles.divider} />
          <GrandTotalRow grandTotal={due.grand_total} onCopy={(text) => void copy(text)} />
          <View style={styles.divider} />
          {note && (
            <Typography align="center" accessibilityLiveRegion="polite" style={styles.note}>
              {note}
            </Typography>
          )}
          {!isReviewEnding && (
            <>
              {isSlipWanted && upload('')}
              {slipUrl && upload(slipUrl)}
              {!hasDue(due) && !slipUrl && (
                <View style={styles.nothing}>
                  <Typography variant="h6">{strings.noPayment1}</Typography>
                  <LineContact text={strings.askAboutTransfer} contact={`LINE: ${LINE_ACCOUNT}`} />
                </View>
              )}
            </>
          )}
        </ScrollView>
      )}
      <SuccessDialog ref={copied} text={strings.copied} />
      <DropdownAlert notice={notice} onClose={goOn} />
    </OlderPaymentFrame>
  )
}

/**
 * Whether an invoice of a reviewed slip is due again. During the review, such invoices were either
 * all that was listed, or they were left out.
 */
function hasReturned({ payments }: DuePayments, due?: DuePayments) {
  const listed = invoicesIn(payments).map(({ id }) => id)
  const isOfSlip = Boolean(payments?.isslipuploaded)
  // Beside another review, an invoice that was left out may also be a new one.
  if (isOfSlip ? isUnderReview(due) : hasSlip(due)) return false
  return invoicesIn(due?.payments).some(({ id }) => listed.includes(id) === isOfSlip)
}

interface GrandTotalRowProps {
  grandTotal?: Amount
  onCopy: (text: string) => void
}

function GrandTotalRow({ grandTotal, onCopy }: GrandTotalRowProps) {
  const strings = useStrings()
  return (
    <PaymentSection title={strings.bankSection2}>
      <View style={styles.total}>
        <View style={styles.amount}>
          <Typography variant="body2">{strings.grandTotal}</Typography>
          <Typography variant="title">{`${formatCurrency(grandTotal) ?? ''} ฿`}</Typography>
        </View>
        <View style={styles.copy}>
          <PaymentButton text={strings.copy} onPress={() => onCopy(String(grandTotal ?? ''))} />
        </View>
      </View>
    </PaymentSection>
  )
}

const styles = StyleSheet.create({
  divider: { height: 1, backgroundColor: palette.separatedItem },
  total: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  amount: { flex: 1 },
  copy: { width: 96 },
  note: { padding: spacing[4], paddingBottom: 0 },
  nothing: { alignItems: 'center', gap: spacing[4], padding: spacing[4] },
})
