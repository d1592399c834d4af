import { CLOUDINARY_PRESET, CLOUDINARY_URL } from '../../../core/config'
import { uploadPatience } from '../../../core/http'
import { answered, refusalOf, service } from '../../../core/requests'
import { ask } from '../../../state/operation'
import { uploadFileSlipAction } from '../../../state/payments'
import { store } from '../../../state/store'
import { getPaymentBankPayload, invoicesIn } from '../dueInvoices'
import { usePaymentStore } from '../paymentStore'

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

/**
 * Sends the picture of a slip for all payments that are due. `lookAgain` loads these payments
 * again.
 */
export async function sendSlip(
  content: string,
  lookAgain: () => Promise<void>,
): Promise<SlipResult> {
  // Read the payments before the upload, which takes a while: the customer paid for those that were
  // due then.
  const { payments } = store.getState()
  const slipUrl = await storePicture(content)
  if (!slipUrl) return { isSent: false }

  const reply = await ask(uploadFileSlipAction(getPaymentBankPayload(payments, slipUrl)))
  await lookAgain()
  if (reply) return { isSent: reply.is_success && Boolean(reply.data), reason: refusalOf(reply) }

  const due = usePaymentStore.getState().payments.data
  if (due?.pending_slip?.slip_url === slipUrl) return { isSent: true }
  // If nothing is due any more, the slip may already have been accepted.
  return { isSent: invoicesIn(due?.payments).length > 0 ? false : undefined }
}
