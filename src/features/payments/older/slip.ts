import { againAtReturn } from '../../../core/againAtReturn'
import { CLOUDINARY_PRESET, CLOUDINARY_URL } from '../../../core/config'
import { uploadPatience } from '../../../core/http'
import { answered, refusalOf, service } from '../../../core/requests'
import { rememberCustomer } from '../../../core/signedInCustomer'
import { ask } from '../../../state/operation'
import { uploadFileSlipAction, type SlipUploadPayload } from '../../../state/payments'
import { store } from '../../../state/store'
import { getPaymentBankPayload, invoicesIn } from '../dueInvoices'
import { useKnownOrders } from '../knownOrders'
import { usePaymentStore } from '../paymentStore'

const presentPayload = () => getPaymentBankPayload(store.getState().payments, '')

/** Call this when the customer leaves the app, perhaps to transfer the amount on the screen. */
export function rememberDue() {
  const { total, invoices } = presentPayload()
  useKnownOrders.setState({ transfer: { total, invoices, leftAt: Date.now() } })
}

/** Nobody takes longer for a transfer. */
const TRANSFER_MS = 60 * 60_000

/**
 * A slip is for what was due when the customer left for the bank's app: another device may have
 * ordered meanwhile. If some of that has been settled or changed, the server would refuse the slip,
 * so it is for what is due now.
 */
function payloadOfSlip(): SlipUploadPayload {
  const present = presentPayload()
  const { transfer } = useKnownOrders.getState()
  if (!transfer || Date.now() > transfer.leftAt + TRANSFER_MS) return present
  const { total, invoices } = transfer
  const isStillDue = invoices.every(({ inv_id, amount }) =>
    present.invoices.some((due) => due.inv_id === inv_id && due.amount === amount),
  )
  return isStillDue ? { ...present, total, invoices } : present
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
  const payload = payloadOfSlip()
  let slipUrl: string | undefined

  /** Finds out whether the slip has arrived although the answer was lost. */
  async function see(): Promise<SlipResult> {
    await lookAgain()
    const due = usePaymentStore.getState().payments.data
    if (due?.pending_slip?.slip_url === slipUrl) return { isSent: true }
    // If nothing is due any more, the slip may already have been accepted.
    return { isSent: invoicesIn(due?.payments).length > 0 ? false : undefined }
  }

  async function attempt(isRepeated: boolean): Promise<SlipResult> {
    slipUrl ??= await storePicture(content)
    if (!slipUrl) return { isSent: false }
    const earlier = isRepeated ? await see() : { isSent: false }
    if (!isStillHere()) return {}
    if (earlier.isSent !== false) return earlier
    const reply = await ask(uploadFileSlipAction({ ...payload, slip_url: slipUrl }))
    if (!reply) return see()
    await lookAgain()
    return { isSent: reply.is_success && Boolean(reply.data), reason: refusalOf(reply) }
  }
  return againAtReturn(attempt, ({ isSent, reason }) => !isSent && !reason)
}
