import { API_ENDPOINTS } from '../../../core/endpoints'
import { external } from '../../../core/services'
import { transformToScreenViewEvent } from '../../../engagement/eventTracker'

export const LogType = {
  REQUEST: 'REQUEST',
  RESPONSE: 'RESPONSE',
} as const
export type LogType = (typeof LogType)[keyof typeof LogType]

export interface RegistrationFlowLog {
  /** The id of one registration, the same in all its records. */
  uid: string
  log_type: LogType
  /** What was sent or received, as JSON. */
  message: string
  http_status: string
  /** The link to the screen. */
  request_url: string
}

const secrets = ['password', 'otp', 'token', 'api_token', 'usertoken']

const withoutSecrets = (payload: unknown) =>
  JSON.stringify(payload, (field, value: unknown) => (secrets.includes(field) ? undefined : value))

/**
 * Logs a request or a reply of the registration, without secrets, for later analysis. The app does
 * not wait for it and does not repeat a record that was lost.
 */
export function logRegistrationFlowEvent(
  uid: string,
  screenName: string,
  payload: unknown,
  log_type: LogType,
) {
  const status = (payload as { status?: number | string } | undefined)?.status
  const record: RegistrationFlowLog = {
    uid,
    log_type,
    message: withoutSecrets(payload),
    http_status: log_type === LogType.REQUEST ? '200' : String(status || ''),
    request_url: screenName && transformToScreenViewEvent(screenName).deep_link,
  }
  void external.post(API_ENDPOINTS.OMS_REGISTRATION_LOG, record, {
    name: 'logRegistrationFlowService',
  })
}

/** A random version-4 UUID. Browsers offer `crypto.randomUUID` only on secure pages. */
export const newLogId = () =>
  'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) => {
    const digit = Math.floor(Math.random() * 16)
    return (place === 'x' ? digit : 8 + (digit % 4)).toString(16)
  })
