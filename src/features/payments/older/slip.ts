import { againAtReturn } from '../../../core/againAtReturn'
import { CLOUDINARY_PRESET, CLOUDINARY_URL } from '../../../core/config'
import { uploadPatience } from '../../../core/http'
import { answered, refusalOf, service } from '../../../core/requests'
import { rememberCustomer } from '../../../core/signedInCustomer'
import { onCustomerChange } from '../../../state/customerChange'
import { ask } from '../../../state/operation'
import { uploadFileSlipAction } from '../../../state/payments'
import { store } from '../../../state/store'
import { getPaymentBankPayload, invoicesIn } from '../dueInvoices'
import { usePaymentStore } from '../paymentStore'

type PaymentsSlice = ReturnType<typeof store.getState>['payments']

/** What was due when the customer left for the bank's app. */
let dueAtLeaving: PaymentsSlice | undefined
onCustomerChange(() => (dueAtLeaving = undefined))

/** Call this when the customer leaves the app, perhaps to transfer the amount on the screen. */
export function rememberDue() {
  dueAtLeaving = store.getState().payments
}

const idsIn = ({ getPaymentsModel }: PaymentsSlice) =>
  invoicesIn(getPaymentsModel?.data?.payments).map(({ id }) => id)

/**
 * The payments that a slip is for: those that were due when the customer left for the bank's app.
 * Another device may have ordered meanwhile.
 */
function paymentsOfSlip() {
  const { payments } = store.getState()
  const present = idsIn(payments)
  const isOutdated =
    !dueAtLeaving || (present.length > 0 && !idsIn(dueAtLeaving).some((id) => present.includes(id)))
  return isOutdated ? payments : dueAtLeaving
}

/** Uploads the picture and returns its address, or nothing if the upload failed. */
async function storePicture(content: string) {
  const reply = await service<{ secure_url?: string }>('storePicture', {
    replaceUrl: true,
    method: 'POST',
    url: CLOUDINARY_URL,
    params: {
      file: `data:image/jpg;base64,${content}`,
      upload_preset: CLOUDINARY_PRESET,
      options: {
        access_type: 'anonymous',
        access_mode: 'public',
        public_id: Date.now(),
        tags: ['slip'],
        folder: 'slip',
      },
    },
    config: uploadPatience,
  })
  return answered(reply)?.secure_url
}

interface SlipResult {
  /** Missing while it is unknown whether the slip has arrived. */
  isSent?: boolean
  /** The reason that the server gives. */
  reason?: string
}

/** Sends the picture of a slip. `lookAgain` loads the payments that are due again. */
export async function sendSlip(
  content: string,
  lookAgain: () => Promise<void>,
): Promise<SlipResult> {
  const isStillHere = rememberCustomer()
  // Read the payments before the upload, which takes a while.
  const payments = paymentsOfSlip()
  const slipUrl = await againAtReturn(
    () => storePicture(content),
    (address) => !address,
  )
  if (!slipUrl) return { isSent: false }
  const payload = getPaymentBankPayload(payments, slipUrl)

  /** Finds out whether the slip has arrived although the answer was lost. */
  async function see(): Promise<SlipResult> {
    await lookAgain()
    const due = usePaymentStore.getState().payments.data
    if (due?.pending_slip?.slip_url === slipUrl) return { isSent: true }
    // If nothing is due any more, the slip may already have been accepted.
    return { isSent: invoicesIn(due?.payments).length > 0 ? false : undefined }
  }

  async function record(isRepeated: boolean): Promise<SlipResult> {
    const earlier = isRepeated ? await see() : { isSent: false }
    if (!isStillHere()) return {}
    if (earlier.isSent !== false) return earlier
    const reply = await ask(uploadFileSlipAction(payload))
    if (!reply) return see()
    await lookAgain()
    return { isSent: reply.is_success && Boolean(reply.data), reason: refusalOf(reply) }
  }
  return againAtReturn(record, ({ isSent, reason }) => !isSent && !reason)
}
