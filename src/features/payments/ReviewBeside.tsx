import { CautionBox } from '../../components/Shared/notices/CautionBox'
import type { DuePayments } from '../../state/payments'
import { useStrings } from '../../state/strings'
import { isBesideReview } from './paymentStore'

/** Tells customers whose slip is under review that the amount on the screen is for other orders. */
export function ReviewBeside({ due }: { due?: DuePayments | null }) {
  const { reviewBeside } = useStrings()
  return isBesideReview(due) && <CautionBox type="INFO" label={reviewBeside} disableBorderRadius />
}
