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
import { isBesideReview, isUnderReview, usePaymentStore } from '../paymentStore'
import { BankAccountCard } from './BankAccountCard'
import { LineContact } from './LineContact'
import { OlderPaymentFrame } from './OlderPaymentFrame'
import { PaymentButton, PaymentSection } from './paymentPieces'
import { sendSlip } from './slip'
import { SlipUploadSection } from './SlipUploadSection'

/** Pays by bank transfer: the customer sends a picture of the transfer slip. */
export function PaymentBank({ navigation }: ScreenProps<'PaymentBank'>) {
  const strings = useStrings()
  /** What was due when a review ended while this screen was open. */
  const [reviewed, setReviewed] = useState<DuePayments>()
  const { due, isLoading, hasFailed, isReviewEnding, revalidate } = useDuePayments(setReviewed)
  const copied = useRef<SuccessDialogHandle>(null)
  const [notice, setNotice] = useState<DropdownNotice>()
  const [isSending, setIsSending] = useState(false)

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
      setReviewed(undefined)
      const message = strings.uploadCompleteMessage
      setNotice({ type: 'success', title: strings.success, message })
    } else if (isSent === false) {
      setNotice({ type: 'error', title: reason || strings.error })
    }
  }

  function leaveWhenPaid() {
    const isPaid = reviewed && invoicesIn(due?.payments).length === 0
    if (isPaid && navigation.isFocused()) NavigationService.navigate('Payment')
  }

  const slipUrl = due?.pending_slip?.slip_url ?? ''
  const isStillDue = !slipUrl && reviewed && hasReturned(reviewed, due)
  const note = isReviewEnding ? strings.thankyouSupport : isStillDue && strings.slipReviewed
  const upload = (slip_url: string) => (
    <SlipUploadSection slip_url={slip_url} onConfirmUploadSlip={(content) => void send(content)} />
  )
  return (
    <OlderPaymentFrame
      navigation={navigation}
      title={strings.bankTransfer}
      isBusy={isLoading || isSending}
      showsSlip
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
          {isReviewEnding ? null : hasDue(due) || slipUrl ? (
            <>
              {slipUrl && isBesideReview(due) && upload('')}
              {upload(slipUrl)}
            </>
          ) : (
            <View style={styles.nothing}>
              <Typography variant="h6">{strings.noPayment1}</Typography>
              <LineContact text={strings.askAboutTransfer} contact={`LINE: ${LINE_ACCOUNT}`} />
            </View>
          )}
        </ScrollView>
      )}
      <SuccessDialog ref={copied} text={strings.copied} />
      <DropdownAlert notice={notice} onClose={leaveWhenPaid} />
    </OlderPaymentFrame>
  )
}

/** Whether the invoices of a reviewed slip are due again. */
function hasReturned(reviewed: DuePayments, due?: DuePayments) {
  const [before, now] = [reviewed, due].map((each) =>
    invoicesIn(each?.payments).map(({ id }) => id),
  )
  // The invoices of a slip may have been left out during the review.
  return reviewed.payments?.isslipuploaded
    ? before.every((id) => now.includes(id))
    : now.some((id) => !before.includes(id))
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
