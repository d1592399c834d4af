import { getData } from '../../core/serverValues'
import type { DuePayments, SlipUploadPayload } from '../../state/payments'

type DueInvoices = NonNullable<DuePayments['payments']>

/** The invoices to pay; none when the list is missing or invalid. */
export const invoicesIn = (payments?: Pick<DueInvoices, 'items'> | null) =>
  Array.isArray(payments?.items) ? payments.items.filter(Boolean) : []

export function getTotalInv(payments?: DueInvoices | null) {
  return payments?.summary?.total || 0
}

/** The body that uploads a bank-transfer slip, with all invoices that are due. */
export function getPaymentBankPayload(paymentsSlice: unknown, slipUrl: string): SlipUploadPayload {
  const payments = getData<DueInvoices>(paymentsSlice, 'getPaymentsModel.data.payments', {})
  return {
    slip_url: slipUrl,
    total: getTotalInv(payments),
    remark: '',
    invoices: invoicesIn(payments).map(({ id, grand_total }) => ({
      inv_id: id,
      amount: grand_total,
    })),
  }
}
