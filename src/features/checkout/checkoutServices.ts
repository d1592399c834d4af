import { API_ENDPOINTS } from '../../core/endpoints'
import type { ResponseEnvelope } from '../../core/http'
import { logError } from '../../core/log'
import { usePressedCall } from '../../core/pressedCalls'
import { baseAddress } from '../../core/requestAddresses'
import { isFailure, useReading, useRequest, type ServiceFailure } from '../../core/requests'
import { base, oms } from '../../core/services'
import type { TaxInvoice, UserRecord } from '../../state/auths'
import type { DeliveryAddressList } from '../../state/users'
import type {
  CartValidationRequest,
  CartValidationResult,
  CreatedOrders,
  CreateOrderRequest,
  CustomMessage,
  DeliveryDates,
  DeliveryTimeSlots,
  PrivatePriceValidateResult,
} from './checkoutRecords'

export const useGetDeliveryDates = (enabled = true) =>
  useRequest<DeliveryDates>(enabled && oms.toGet(API_ENDPOINTS.OMS_DELIVERY_DATES))

export const useGetDeliveryTimeSlots = (
  enabled = true,
  { deliveryDate }: { deliveryDate?: string } = {},
) =>
  useRequest<DeliveryTimeSlots>(
    enabled && oms.toGet(API_ENDPOINTS.OMS_DELIVERY_TIME_SLOTS, { date: deliveryDate }),
  )

type DeliveryChoices = Partial<Omit<CartValidationRequest, 'platform'>> & { language?: string }

const validationBody = ({
  promoCode = '',
  deliveryTimeslot = null,
  coldChainDeliveryTimeslot = null,
  boxType = null,
}: DeliveryChoices): CartValidationRequest => ({
  promoCode,
  deliveryTimeslot,
  coldChainDeliveryTimeslot,
  boxType,
  platform: 'APP',
})

/** Validates the server's cart for the customer's choices, again whenever one of these changes. */
export function useValidateShoppingCart(enabled = true, choices: DeliveryChoices = {}) {
  const { language = 'th' } = choices
  const request = oms.toPost(API_ENDPOINTS.OMS_SHOPPING_CART_VALIDATE, validationBody(choices), {
    language,
  })
  return { ...useRequest<CartValidationResult>(enabled && request), url: request.url }
}

/** Validates the cart once more right before the order, without changing anything on the screen. */
export const validateShoppingCart = (choices: DeliveryChoices) =>
  oms.post<CartValidationResult>(
    API_ENDPOINTS.OMS_SHOPPING_CART_VALIDATE,
    validationBody(choices),
    { name: 'validateShoppingCart', query: { language: choices.language } },
  )

type AddressReply = ResponseEnvelope<Partial<DeliveryAddressList> | null>

/** Loads the addresses once more right before the order. */
export const getDeliveryAddressList = ({ language }: DeliveryChoices) =>
  base.get<AddressReply>(
    API_ENDPOINTS.BASEAPI_USERS_GETLISTDELIVERYADDRESS,
    { language },
    { name: 'getDeliveryAddressList' },
  )

export const useGetUserAuth = (enabled = true) =>
  useRequest<ResponseEnvelope<UserRecord | null>>(
    enabled && base.toGet(API_ENDPOINTS.BASEAPI_USERS_USERAUTH),
  )

export function useGetDeliveryAddressList(enabled = true, { language = 'th' } = {}) {
  const request = base.toGet(API_ENDPOINTS.BASEAPI_USERS_GETLISTDELIVERYADDRESS, { language })
  return { ...useRequest<AddressReply>(enabled && request), url: baseAddress(request.url) }
}

export type TaxInvoiceReply = ResponseEnvelope<unknown> | ServiceFailure

/** Saves the tax details each time `mutate` is called, but only if `enabled`. */
export function useSaveTaxInvoice(
  enabled = true,
  { name = '', id = '', address = '', type = '' }: TaxInvoice = {},
) {
  const url = baseAddress(API_ENDPOINTS.BASEAPI_USERS_SAVE_TAX_INVOICE)
  const { data, isFetching, send } = usePressedCall(() =>
    base.post<ResponseEnvelope<unknown>>(
      API_ENDPOINTS.BASEAPI_USERS_SAVE_TAX_INVOICE,
      { name, id, address, type } satisfies TaxInvoice,
      { name: 'saveTaxInvoice' },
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
  oms.post<CreatedOrders>(
    API_ENDPOINTS.OMS_CREATE_ORDER,
    {
      deliveryTimeslot,
      coldChainDeliveryTimeslot,
      boxType,
      promoCode,
      buyerRemark,
      promotions,
      platform: 'APP',
      skus,
    } satisfies CreateOrderRequest,
    { name: 'createOrderService', query: { language } },
  )

export type CreateOrderResponse = Awaited<ReturnType<typeof createOrderService>>

/** Creates the order each time `refetch` is called, and never automatically. */
export function usePostCreateOrder(order: OrderCreation) {
  const { data, isFetching, send } = usePressedCall(() => createOrderService(order))
  return { data, isFetching, refetch: async () => ({ data: await send() }) }
}

export async function CustomMessageService() {
  const message = await base.get<CustomMessage>(
    API_ENDPOINTS.BASEAPI_USERS_GETCUSTOMERMESSAGE,
    {},
    { name: 'CustomMessageService' },
  )
  if ('code' in message) logError('CustomMessageService', message.code)
  return message
}

export const useGetCustomMessage = () => useReading(['custom-message'], CustomMessageService)

interface PrivatePriceQuestion {
  buyerId?: number
  deliveryDate?: string
}

export const getPrivatePriceValidate = ({ buyerId, deliveryDate }: PrivatePriceQuestion) =>
  oms.get<PrivatePriceValidateResult>(
    'order/orders/pvp-validate',
    { buyerId, deliveryDate },
    { name: 'getPrivatePriceValidate' },
  )

/** The reply, or no warning when the request has failed. */
export const transformPrivatePriceValidate = (
  reply: PrivatePriceValidateResult | ServiceFailure,
): PrivatePriceValidateResult => ({
  isPVPWarning: 'isPVPWarning' in reply ? reply.isPVPWarning : undefined,
})

export function useGetPrivatePriceValidate({ buyerId, deliveryDate }: PrivatePriceQuestion) {
  const reading = useReading(
    ['pvp-validate', buyerId, deliveryDate],
    () => getPrivatePriceValidate({ buyerId, deliveryDate }),
    { enabled: Boolean(buyerId && deliveryDate) },
  )
  return { ...reading, data: transformPrivatePriceValidate(reading.data ?? {}) }
}
