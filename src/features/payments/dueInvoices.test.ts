import { getPaymentBankPayload } from './dueInvoices'

it('sends a slip for the invoices that are due', () => {
  const items = [{ id: 7, grand_total: 120.5 }]
  const slice = { getPaymentsModel: { data: { payments: { items, summary: { total: 120.5 } } } } }
  expect(getPaymentBankPayload(slice, 'slip.png')).toEqual({
    slip_url: 'slip.png',
    total: 120.5,
    remark: '',
    invoices: [{ inv_id: 7, amount: 120.5 }],
  })
  expect(getPaymentBankPayload({}, 'slip.png')).toMatchObject({ total: 0, invoices: [] })
})
