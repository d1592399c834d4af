import { useQuery } from '@tanstack/react-query'

import { API_CONFIG, BASE_API } from '../../core/config'
import { API_ENDPOINTS } from '../../core/endpoints'
import type { ResponseEnvelope } from '../../core/http'
import { buildUrlQueryString, queryClient, service } from '../../core/requests'
import type { UserRecord } from '../../state/auths'
import type { DeliveryAddressList } from '../../state/users'
import type { Sku } from '../catalogue/sku'

interface AccountDeletionStatus {
  /** "IN_PROGRESS" while a request to delete the account is being handled. */
  accountStatus?: string
}

/** Products that go with the cart, in the form of a content post. */
export interface CartRecommendation {
  guid?: string
  name?: string
  /** The model that chose the products. */
  modelName?: string
  sku?: { records?: Sku[] }
}

/** The client waits for ever, and the order button waits for these replies. */
const inTime = { timeout: 15_000 }

export const getUserAuthentication = () =>
  service<ResponseEnvelope<UserRecord | null>>('getUserAuthentication', {
    replaceUrl: true,
    url: `${BASE_API}baseapi/${API_ENDPOINTS.BASEAPI_USERS_USERAUTH}`,
    params: inTime,
  })

export const getUserDeliveryAddress = () =>
  service<ResponseEnvelope<DeliveryAddressList | null>>('getUserDeliveryAddress', {
    url: API_ENDPOINTS.BASEAPI_USERS_GETLISTDELIVERYADDRESS,
    params: inTime,
  })

export const getUserStatusAccountDeletion = () =>
  service<AccountDeletionStatus>('getUserStatusAccountDeletion', {
    replaceUrl: true,
    url: `${API_CONFIG.public_service.url}/oms/pdpa/account-deletion/status`,
    params: inTime,
  })

export const getUserCartRecommendation = (language = 'th') =>
  service<CartRecommendation>('getUserCartRecommendation', {
    replaceUrl: true,
    url: `${API_CONFIG.oms_service.url}/api/order/shopping-cart/recommendations?${buildUrlQueryString({ language })}`,
    params: inTime,
  })

/** Asked anew by every visit of the cart, and kept no longer than that. */
const fresh = {
  staleTime: 0,
  gcTime: 0,
  retry: false,
  refetchOnWindowFocus: false,
  refetchOnReconnect: false,
} as const

export const useGetUserAuthentication = () =>
  useQuery({ ...fresh, queryKey: ['user-auth'], queryFn: getUserAuthentication }, queryClient)

export const useUsersGetDeliveryAddress = () =>
  useQuery(
    { ...fresh, queryKey: ['user-delivery-address'], queryFn: getUserDeliveryAddress },
    queryClient,
  )

export const useGetStatusAccountDeletion = () =>
  useQuery(
    {
      ...fresh,
      queryKey: ['user-status-account-deletion'],
      queryFn: getUserStatusAccountDeletion,
    },
    queryClient,
  )

export const useGetCartRecommendation = ({ isEnabled = false, language = 'th' } = {}) =>
  useQuery(
    {
      ...fresh,
      queryKey: ['cart-recommendation'],
      queryFn: () => getUserCartRecommendation(language),
      enabled: isEnabled,
    },
    queryClient,
  )
