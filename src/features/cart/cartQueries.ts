import { API_ENDPOINTS } from '../../core/endpoints'
import type { ResponseEnvelope } from '../../core/http'
import { useReading } from '../../core/requests'
import { base, oms, publicApi } from '../../core/services'
import type { UserRecord } from '../../state/auths'
import type { DeliveryAddressList } from '../../state/users'
import { ACCOUNT_DELETION_STATUS, type AccountDeletion } from '../account/accountDeletion'
import type { Sku } from '../product/sku'
import { ANSWER_WAIT_MS } from './cartModel'

/** Products that go with the cart, in the form of a content post. */
export interface CartRecommendation {
  guid?: string
  name?: string
  /** The model that chose the products. */
  modelName?: string
  sku?: { records?: Sku[] }
}

/** The order button waits for these replies, so they have the same time limit as the cart. */
const timeout = ANSWER_WAIT_MS

export const getUserAuthentication = () =>
  base.get<ResponseEnvelope<UserRecord | null>>(
    API_ENDPOINTS.BASEAPI_USERS_USERAUTH,
    {},
    { name: 'getUserAuthentication', timeout },
  )

export const getUserDeliveryAddress = () =>
  base.get<ResponseEnvelope<DeliveryAddressList | null>>(
    API_ENDPOINTS.BASEAPI_USERS_GETLISTDELIVERYADDRESS,
    {},
    { name: 'getUserDeliveryAddress', timeout },
  )

export const getUserStatusAccountDeletion = () =>
  publicApi.get<Partial<AccountDeletion>>(
    ACCOUNT_DELETION_STATUS,
    {},
    { name: 'getUserStatusAccountDeletion', timeout },
  )

export const getUserCartRecommendation = (language = 'th') =>
  oms.get<CartRecommendation>(
    'order/shopping-cart/recommendations',
    { language },
    { name: 'getUserCartRecommendation', timeout },
  )

export const useGetUserAuthentication = () => useReading(['user-auth'], getUserAuthentication)

export const useUsersGetDeliveryAddress = () =>
  useReading(['user-delivery-address'], getUserDeliveryAddress)

export const useGetStatusAccountDeletion = ({ isEnabled = true } = {}) =>
  useReading(['user-status-account-deletion'], getUserStatusAccountDeletion, {
    enabled: isEnabled,
  })

export const useGetCartRecommendation = ({ isEnabled = false, language = 'th' } = {}) =>
  useReading(['cart-recommendation', language], () => getUserCartRecommendation(language), {
    enabled: isEnabled,
  })
