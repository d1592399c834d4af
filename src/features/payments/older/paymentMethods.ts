import { API_ENDPOINTS } from '../../../core/endpoints'
import { useQuestion } from '../../../core/pressedCalls'
import { useReading } from '../../../core/requests'
import { base, oms } from '../../../core/services'

export interface PaymentMethodSection {
  type?: string
  /** Whether the section has a heading. Each method has its own `isavailable`. */
  isavailable?: boolean
  data?: { type?: string; isavailable?: boolean }[]
}

/** The payment methods that this version of the app supports. */
const knownTypes = ['creditCard', 'KPlus', 'QRCode', 'bankTransfer']

/** Whether the list contains a method that the customer can use. */
export const hasMethod = (sections?: PaymentMethodSection[]): sections is PaymentMethodSection[] =>
  Array.isArray(sections) &&
  sections.some(
    ({ data }) =>
      Array.isArray(data) &&
      data.some(({ type = '', isavailable }) => isavailable && knownTypes.includes(type)),
  )

interface RemoteConfig {
  payment?: { method?: PaymentMethodSection[] }
}

export const PaymentGateWayProvider = { OMISE: 'omise', e2C2P: '2c2p' } as const

export const getRemoteConfig = () =>
  base.get<RemoteConfig>(API_ENDPOINTS.BASEAPI_REMOTE_CONFIG, undefined, {
    name: 'getRemoteConfig',
  })

export const useGetRemoteConfig = () => useReading(['remote-config'], getRemoteConfig)

export const getPaymentGateWayConfig = () =>
  oms.get<{ providerName?: string }>(API_ENDPOINTS.OMS_PAYMENT_GATE_WAY_CONFIG, undefined, {
    name: 'getPaymentGateWayConfig',
  })

/** The gateway that takes card payments at present. Each press asks the server again. */
export const useGetPaymentGateWayConfig = () => useQuestion(getPaymentGateWayConfig)
