import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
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
import { formatCurrency, type Amount } from '../../../core/money'
import { NavigationService } from '../../../core/NavigationService'
import { during } from '../../../core/pressedCalls'
import { RealtimeDatabaseService } from '../../../core/realtimeDatabase'
import type { ScreenProps } from '../../../core/routes'
import { pause } from '../../../core/timers'
import { copyText } from '../../../platform/clipboard'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { invoicesIn } from '../dueInvoices'
import { hasDue, useDuePayments } from '../duePayments'
import { SETTLED_MS } from '../lateOrder'
import { isBesideReview, usePaymentStore } from '../paymentStore'
import { BankAccountCard } from './BankAccountCard'
import { OlderPaymentFrame } from './OlderPaymentFrame'
import { PaymentButton, PaymentSection } from './paymentPieces'
import { sendSlip } from './slip'
import { SlipUploadSection } from './SlipUploadSection'

/** Pays by bank transfer: the customer sends a picture of the transfer slip. */
export function PaymentBank({ navigation }: ScreenProps<'PaymentBank'>) {
  const strings = useStrings()
  const { due, isLoading, hasFailed, revalidate } = useDuePayments()
  const copied = useRef<SuccessDialogHandle>(null)
  const [notice, setNotice] = useState<DropdownNotice>()
  const [isSending, setIsSending] = useState(false)
  /** What was listed as due when a review ended while this screen was open. */
  const [reviewed, setReviewed] = useState<Reviewed>()
  const [isReviewEnding, setIsReviewEnding] = useState(false)
  const dueIds = invoicesIn(due?.payments).map(({ id }) => id)

  async function endReview() {
    setReviewed({ ids: dueIds, isOfSlip: Boolean(due?.payments?.isslipuploaded) })
    setIsReviewEnding(true)
    usePaymentStore.getState().setHaveUpdate(true)
    await revalidate()
    // The server may update what is due a little later.
    await pause(SETTLED_MS)
    await revalidate()
    setIsReviewEnding(false)
  }
  useSlipReview(() => void endReview())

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
    const isPaid = reviewed && dueIds.length === 0
    if (isPaid && navigation.isFocused()) NavigationService.navigate('Payment')
  }

  const slipUrl = due?.pending_slip?.slip_url ?? ''
  const isStillDue = !slipUrl && reviewed && hasReturned(reviewed, dueIds)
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
            <Typography variant="h6" align="center" style={styles.nothing}>
              {strings.noPayment1}
            </Typography>
          )}
        </ScrollView>
      )}
      <SuccessDialog ref={copied} text={strings.copied} />
      <DropdownAlert notice={notice} onClose={leaveWhenPaid} />
    </OlderPaymentFrame>
  )
}

interface Reviewed {
  ids: (number | string)[]
  /** Whether the slip was for these invoices. Otherwise its own were not listed meanwhile. */
  isOfSlip: boolean
}

/** Whether the invoices of a reviewed slip are due again. */
const hasReturned = ({ ids, isOfSlip }: Reviewed, dueIds: Reviewed['ids']) =>
  isOfSlip ? ids.every((id) => dueIds.includes(id)) : dueIds.some((id) => !ids.includes(id))

const UNDER_REVIEW = 1
const REVIEWED = [2, 3]

/** Runs `onReviewed` when the slip under review has been accepted or refused. */
function useSlipReview(onReviewed: () => void) {
  const isInFront = useIsFocused()
  const userId = useAppSelector(({ auths }) => auths.authModel.data.user_id)
  const tell = useEffectEvent(onReviewed)

  useEffect(() => {
    if (!isInFront || !userId) return
    let last: number | undefined
    RealtimeDatabaseService.setUserId(userId)
    RealtimeDatabaseService.loadSlip((status) => {
      if (last === UNDER_REVIEW && REVIEWED.includes(status)) tell()
      last = status
    })
    return () => RealtimeDatabaseService.closeSlip()
  }, [isInFront, userId])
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
  nothing: { padding: spacing[4] },
})
