import { useQuery } from '@tanstack/react-query'

import { askedOnce } from '../../core/calls'
import { API_ENDPOINTS } from '../../core/endpoints'
import type { ResponseEnvelope } from '../../core/http'
import { baseAddress, omsAddress, queryClient, service } from '../../core/requests'
import type { UserRecord } from '../../state/auths'
import type { DeliveryAddressList } from '../../state/users'
import type { Sku } from '../product/sku'
import { accountDeletionRequest, type AccountDeletion } from '../registration/accountDeletion'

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
    url: baseAddress(API_ENDPOINTS.BASEAPI_USERS_USERAUTH),
    params: inTime,
  })

export const getUserDeliveryAddress = () =>
  service<ResponseEnvelope<DeliveryAddressList | null>>('getUserDeliveryAddress', {
    url: API_ENDPOINTS.BASEAPI_USERS_GETLISTDELIVERYADDRESS,
    params: inTime,
  })

export const getUserStatusAccountDeletion = () =>
  service<Partial<AccountDeletion>>('getUserStatusAccountDeletion', {
    ...accountDeletionRequest,
    params: inTime,
  })

export const getUserCartRecommendation = (language = 'th') =>
  service<CartRecommendation>('getUserCartRecommendation', {
    replaceUrl: true,
    url: omsAddress('order/shopping-cart/recommendations', { language }),
    params: inTime,
  })

export const useGetUserAuthentication = () =>
  useQuery({ ...askedOnce, queryKey: ['user-auth'], queryFn: getUserAuthentication }, queryClient)

export const useUsersGetDeliveryAddress = () =>
  useQuery(
    { ...askedOnce, queryKey: ['user-delivery-address'], queryFn: getUserDeliveryAddress },
    queryClient,
  )

export const useGetStatusAccountDeletion = () =>
  useQuery(
    {
      ...askedOnce,
      queryKey: ['user-status-account-deletion'],
      queryFn: getUserStatusAccountDeletion,
    },
    queryClient,
  )

export const useGetCartRecommendation = ({ isEnabled = false, language = 'th' } = {}) =>
  useQuery(
    {
      ...askedOnce,
      queryKey: ['cart-recommendation'],
      queryFn: () => getUserCartRecommendation(language),
      enabled: isEnabled,
    },
    queryClient,
  )
