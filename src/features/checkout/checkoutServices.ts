import { useQuery } from '@tanstack/react-query'

import { askedOnce, patience, usePressedCall } from '../../core/calls'
import { API_ENDPOINTS } from '../../core/endpoints'
import type { RequestConfig, ResponseEnvelope } from '../../core/http'
import { logError } from '../../core/log'
import {
  baseAddress,
  isFailure,
  omsAddress,
  queryClient,
  service,
  useRequest,
  type ServiceFailure,
} from '../../core/requests'
import type { TaxInvoice, UserRecord } from '../../state/auths'
import type { DeliveryAddress } from '../../state/users'
import type {
  CartValidationRequest,
  CartValidationResult,
  CreatedOrders,
  CreateOrderRequest,
  CustomMessage,
  DeliveryDates,
  DeliveryTimeSlots,
  PrivatePriceValidateResult,
} from './records'

const get = (url: string): RequestConfig => ({
  replaceUrl: true,
  method: 'GET',
  url,
  params: patience,
})
const post = (url: string, params: object): RequestConfig => ({
  replaceUrl: true,
  method: 'POST',
  url,
  params,
  config: patience,
})

export const useGetDeliveryDates = (enabled = true) =>
  useRequest<DeliveryDates>(enabled && get(omsAddress(API_ENDPOINTS.OMS_DELIVERY_DATES)))

export const useGetDeliveryTimeSlots = (
  enabled = true,
  { deliveryDate }: { deliveryDate?: string } = {},
) =>
  useRequest<DeliveryTimeSlots>(
    enabled && get(omsAddress(API_ENDPOINTS.OMS_DELIVERY_TIME_SLOTS, { date: deliveryDate })),
  )

/** Judges the server's cart against the choices, anew whenever one of them changes. */
export function useValidateShoppingCart(
  enabled = true,
  {
    promoCode = '',
    deliveryTimeslot = null,
    coldChainDeliveryTimeslot = null,
    language = 'th',
    boxType = null,
  }: Partial<Omit<CartValidationRequest, 'platform'>> & { language?: string } = {},
) {
  const url = omsAddress(API_ENDPOINTS.OMS_SHOPPING_CART_VALIDATE, { language })
  const body: CartValidationRequest = {
    promoCode,
    deliveryTimeslot,
    coldChainDeliveryTimeslot,
    boxType,
    platform: 'APP',
  }
  return { ...useRequest<CartValidationResult>(enabled && post(url, body)), url }
}

export const useGetUserAuth = (enabled = true) =>
  useRequest<ResponseEnvelope<UserRecord | null>>(
    enabled && get(baseAddress(API_ENDPOINTS.BASEAPI_USERS_USERAUTH)),
  )

export function useGetDeliveryAddressList(enabled = true, { language = 'th' } = {}) {
  const url = baseAddress(API_ENDPOINTS.BASEAPI_USERS_GETLISTDELIVERYADDRESS, { language })
  type Reply = ResponseEnvelope<{ address?: DeliveryAddress[] } | null>
  return { ...useRequest<Reply>(enabled && get(url)), url }
}

export type TaxInvoiceReply = ResponseEnvelope<unknown> | ServiceFailure

/** Saves the tax details each time `mutate` is called, if they are wanted at all. */
export function useSaveTaxInvoice(
  enabled = true,
  { name = '', id = '', address = '', type = '' }: TaxInvoice = {},
) {
  const url = baseAddress(API_ENDPOINTS.BASEAPI_USERS_SAVE_TAX_INVOICE)
  const { data, isFetching, send } = usePressedCall(() =>
    service<ResponseEnvelope<unknown>>(
      'saveTaxInvoice',
      post(url, { name, id, address, type } satisfies TaxInvoice),
    ),
  )
  const failure = data && isFailure(data) ? data.error : undefined
  return {
    data: failure ? undefined : data,
    error: failure,
    isLoading: isFetching,
    mutate: async () => (enabled ? send() : undefined),
    url,
  }
}

type OrderCreation = Partial<Omit<CreateOrderRequest, 'platform'>> & { language?: string }

export const createOrderService = ({
  deliveryTimeslot = null,
  coldChainDeliveryTimeslot = null,
  boxType = '',
  promoCode = '',
  buyerRemark = '',
  promotions = [],
  skus = [],
  language = 'th',
}: OrderCreation) =>
  service<CreatedOrders>('createOrderService', {
    replaceUrl: true,
    method: 'POST',
    url: omsAddress(API_ENDPOINTS.OMS_CREATE_ORDER, { language }),
    params: {
      deliveryTimeslot,
      coldChainDeliveryTimeslot,
      boxType,
      promoCode,
      buyerRemark,
      promotions,
      platform: 'APP',
      skus,
    } satisfies CreateOrderRequest,
  })

export type CreateOrderResponse = Awaited<ReturnType<typeof createOrderService>>

/** Creates the order each time `refetch` is called, and never by itself. */
export function usePostCreateOrder(order: OrderCreation) {
  const { data, isFetching, send } = usePressedCall(() => createOrderService(order))
  return { data, isFetching, refetch: async () => ({ data: await send() }) }
}

export async function CustomMessageService() {
  const message = await service<CustomMessage>(
    'CustomMessageService',
    get(baseAddress(API_ENDPOINTS.BASEAPI_USERS_GETCUSTOMERMESSAGE)),
  )
  if ('code' in message) logError('CustomMessageService', message.code)
  return message
}

export const useGetCustomMessage = () =>
  useQuery(
    { queryKey: ['custom-message'], queryFn: CustomMessageService, ...askedOnce },
    queryClient,
  )

interface PrivatePriceQuestion {
  buyerId?: number
  deliveryDate?: string
}

export const getPrivatePriceValidate = ({ buyerId, deliveryDate }: PrivatePriceQuestion) =>
  service<PrivatePriceValidateResult>(
    'getPrivatePriceValidate',
    get(omsAddress('order/orders/pvp-validate', { buyerId, deliveryDate })),
  )

/** A failed check has no warning. */
export const transformPrivatePriceValidate = (
  reply: PrivatePriceValidateResult | ServiceFailure,
): PrivatePriceValidateResult => ({
  isPVPWarning: 'isPVPWarning' in reply ? reply.isPVPWarning : undefined,
})

export const useGetPrivatePriceValidate = ({ buyerId, deliveryDate }: PrivatePriceQuestion) =>
  useQuery(
    {
      queryKey: ['pvp-validate', buyerId, deliveryDate],
      queryFn: () => getPrivatePriceValidate({ buyerId, deliveryDate }),
      select: transformPrivatePriceValidate,
      enabled: Boolean(buyerId && deliveryDate),
    },
    queryClient,
  )
