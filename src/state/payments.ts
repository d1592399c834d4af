import { initialState } from './initialState'
import { get, operations, post, type Unspecified } from './operation'

export interface PaymentInvoice {
  id: number | string
  inv_running_number: string
  grand_total: number
}

/** What the customer has to pay. */
export interface DuePayments {
  payments?: {
    items?: PaymentInvoice[]
    summary?: {
      /** In baht, before credits are deducted. */
      total?: number
      duedatestring?: string
      /** The time by which the first unpaid order must be paid, in local time. */
      po_time_off?: string
      /** The time that was left when the server replied. */
      po_time_off_millisec?: number
    }
    /** True if `items` wait for the review of a transfer slip. Nothing can be paid then. */
    isslipuploaded?: boolean
  }
  /**
   * The transfer slip of this customer that is under review, with the address of its picture. It may
   * be for other invoices than those in `items`.
   */
  pending_slip?: { has_pending_slip?: boolean; slip_url?: string | null } | null
  cn_list?: { cn_use?: number }
  /** In baht, after credits are deducted. */
  grand_total?: number | string
}

export interface SlipUploadPayload {
  slip_url: string
  total: number
  remark: string
  invoices: { inv_id: number | string; amount: number }[]
}

export interface ThaiQrCodePayment {
  /** The text in the QR picture. */
  thai_qr_code_value?: string
  company_name?: string
  /** The amount as the screen shows it. */
  grand_totals?: number | string
}

export const payments = operations(
  {
    getPayments: { type: 'PAYMENTS_GETPAYMENTS', send: get<void, DuePayments> },
    uploadFileSlip: { type: 'PAYMENTS_UPLOADFILESLIP', send: post<SlipUploadPayload, unknown> },
    createPayplus: {
      type: 'PAYMENTS_CREATE_PAYPLUS',
      send: post<Unspecified, unknown>,
      resets: false,
    },
    createThaiQrCodePayment: {
      type: 'PAYMENTS_CREATETHAIQRCODEPAYMENT',
      send: post<void, ThaiQrCodePayment>,
    },
    createReceiveInvoiceFromPayment: {
      type: 'PAYMENTS_CREATERECEIVEINVOICEFROMPAYMENT',
      send: post<Unspecified, unknown>,
    },
  },
  initialState.payments,
)

export const { getPaymentsAction, resetGetPaymentsAction } = payments.actions
export const { uploadFileSlipAction, resetUploadFileSlipAction } = payments.actions
export const { createPayplusAction: createPayPlusAction } = payments.actions
export const { createThaiQrCodePaymentAction, resetCreateThaiQrCodePaymentAction } =
  payments.actions
export const { createReceiveInvoiceFromPaymentAction, resetCreateReceiveInvoiceFromPaymentAction } =
  payments.actions

export const { getPaymentsSaga, watchGetPaymentsSaga } = payments.sagas
export const { uploadFileSlipSaga, watchUploadFileSlipSaga } = payments.sagas
export const { createPayplusSaga, watchCreatePayplusSaga } = payments.sagas
export const { createThaiQrCodePaymentSaga, watchCreateThaiQrCodePaymentSaga } = payments.sagas
export const { createReceiveInvoiceFromPaymentSaga, watchCreateReceiveInvoiceFromPaymentSaga } =
  payments.sagas

export const paymentSagas = payments.watchers()
