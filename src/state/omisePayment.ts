import { initialState } from './initialState'
import { operations, post, type Unspecified } from './operation'

export const omisePayment = operations(
  {
    payWithToken: {
      type: 'OMISEPAYMENT_PAYWITHTOKEN',
      send: post<Unspecified, unknown>,
      resets: false,
    },
    createCharge: {
      type: 'OMISEPAYMENT_CREATECHARGE',
      send: post<Unspecified, unknown>,
      resets: false,
    },
    generatePaymentToken: {
      type: 'OMISEPAYMENT_GENERATEPAYMENTTOKEN',
      send: post<Unspecified, unknown>,
      resets: false,
    },
  },
  initialState.omisePayment,
)

export const { payWithTokenAction, createChargeAction, generatePaymentTokenAction } =
  omisePayment.actions

/** Stores the reply that it is given. */
export const resetPayWithTokenAction = omisePayment.success.payWithToken

export const { payWithTokenSaga, watchPayWithTokenSaga } = omisePayment.sagas
export const { createChargeSaga, watchCreateChargeSaga } = omisePayment.sagas
export const { generatePaymentTokenSaga, watchGeneratePaymentTokenSaga } = omisePayment.sagas

export const omiseSagas = omisePayment.watchers()
