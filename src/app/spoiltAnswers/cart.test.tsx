import { testWithSpoiltAnswers } from './spoiltAnswers'

testWithSpoiltAnswers([
  ['Cart', {}],
  ['Basket', {}],
  ['Favorite', {}],
  ['ConfirmOrder', {}],
  ['PromoCode', {}],
  ['PromoCodeWallet', {}],
])
