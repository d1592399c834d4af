import { testWithSpoiltAnswers } from './spoiltAnswers'

testWithSpoiltAnswers([
  ['ConfirmOrder', {}],
  ['PromoCode', {}],
  ['PromoCodeWallet', {}],
  ['PaymentCreditCard', {}],
  ['PaymentMethod', {}],
  ['PaymentBank', {}],
  ['PaymentCredit', {}],
  ['PaymentQrCode', {}],
  ['PaymentNow', {}],
  ['PaymentResult', { userId: '101' }],
  ['PayPlus', {}],
  ['CreditNote', {}],
])
