import { initialState } from './initialState'
import { operations, post, type Unspecified } from './operation'

/** Tells the server which customers this device's push token serves. */
export interface FcmRegistration {
  users: { user_id: number }[]
  user_id: number | null
  token: string
  create_date: Date | string
}

export const notification = operations(
  {
    send: { type: 'NOTIFICATION_SEND', send: post<Unspecified, unknown>, resets: false },
    forgotPassword: {
      type: 'NOTIFICATION_SEND_FORGOT_PASSWORD',
      send: post<Unspecified, unknown>,
      resets: false,
    },
    register: {
      type: 'NOTIFICATION_REGISTER',
      send: post<Partial<FcmRegistration>, unknown>,
      resets: false,
    },
    unRegister: {
      type: 'NOTIFICATION_UNREGISTER',
      send: post<{ token: string | null; user_id?: number } | void, unknown>,
      resets: false,
    },
  },
  initialState.notification,
)

export const { sendAction, registerAction, unRegisterAction } = notification.actions
export const { forgotPasswordAction: sendForgotPasswordAction } = notification.actions

export const { sendSaga, watchSendSaga } = notification.sagas
export const { forgotPasswordSaga, watchForgotPasswordSaga } = notification.sagas
export const { registerSaga, watchRegisterSaga } = notification.sagas
export const { unRegisterSaga, watchUnRegisterSaga } = notification.sagas

export const notificationSagas = notification.watchers()
