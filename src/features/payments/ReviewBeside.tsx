import { StyleSheet } from 'react-native'

import { CautionBox } from '../../components/Shared/notices/CautionBox'
import type { DuePayments } from '../../state/payments'
import { useStrings } from '../../state/strings'
import { hasSlip, isUnderReview } from './paymentStore'

/** Tells customers whose slip is under review that they pay for other orders here. */
export function ReviewBeside({ due }: { due?: DuePayments | null }) {
  const { reviewBeside } = useStrings()
  if (!hasSlip(due) || isUnderReview(due)) return null
  return (
    <CautionBox type="INFO" label={reviewBeside} labelStyle={styles.label} disableBorderRadius />
  )
}

const styles = StyleSheet.create({ label: { textAlign: 'center' } })
