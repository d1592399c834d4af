import { API_ENDPOINTS } from '../../../core/endpoints'
import { useQuestion } from '../../../core/pressedCalls'
import { useReading } from '../../../core/requests'
import { base, oms } from '../../../core/services'

export interface PaymentMethodSection {
  type?: string
  /** Whether the section has a heading; each method says for itself whether it can be used. */
  isavailable?: boolean
  data?: { type?: string; isavailable?: boolean }[]
}

/** The ways to pay that this version of the app knows. */
const knownTypes = ['creditCard', 'KPlus', 'QRCode', 'bankTransfer']

/** Whether the list offers anything. */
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

/** Which gateway takes cards now: asked afresh by each press. */
export const useGetPaymentGateWayConfig = () => useQuestion(getPaymentGateWayConfig)
