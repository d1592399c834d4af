import { useMemo } from 'react'

import { toast } from '../../components/Shared/dialogs/toastStore'
import { dateTime } from '../../core/dates'
import { API_ENDPOINTS } from '../../core/endpoints'
import { usePressedCall } from '../../core/pressedCalls'
import { inPath } from '../../core/requestAddresses'
import { answered, isFailure, queryClient, useReading, useRequest } from '../../core/requests'
import { isEmptyObject, isSameId } from '../../core/serverValues'
import { publicApi } from '../../core/services'
import { startPatience } from '../../core/timers'
import { signedInId } from '../../state/store'
import { useStrings } from '../../state/strings'

type Language = 'th' | 'en'

/** The discount fields that all promo code records share. */
interface Discount {
  description: string
  discountType: 'FIXED' | 'PERCENTAGE'
  /** In baht or percent. */
  volume: number
  startDate: string
  endDate: string
}

/** A code in the customer's wallet. */
export interface PromoCodeRecord extends Discount {
  guid: string
  code: string
  title: string
  /** Anything but "ACTIVE" means that the code cannot be used. */
  status: string
}

/** One use of a code. */
export interface PromoCodeTransaction {
  guid: string
  status: string
  usedAt: string
  promoCode?: Discount | null
}

interface PromoCodeDetail {
  code: string
  guid: string
  title?: Partial<Record<Language, string>>
  status: string
  /** Missing for a code without an end. */
  endDate?: string | null
  remainingQuantity?: number
}

export interface PromoCodeDetailView {
  code: string
  guid: string
  title: string
  isExpired: boolean
  /** The customer can collect the code. */
  isAvailable: boolean
}

/** States of the button that collects a code. Analytics use the same values. */
export const ButtonStatusType = {
  collect: 'COLLECT',
  collected: 'COLLECTED',
  expired: 'EXPIRED',
  full: 'FULLY_REDEEMED',
} as const
export type ButtonStatusType = (typeof ButtonStatusType)[keyof typeof ButtonStatusType]

interface PromoCodeParams {
  promoCodeGuid: string
}

interface CollectRequest {
  code: string
  isParentCode: true
  buyerID: string
}

const read = <Body extends object>(path: string, { promoCodeGuid }: PromoCodeParams) =>
  publicApi.get<Body>(`${path}/${inPath(promoCodeGuid)}`)

export const getPromoCodeDetail = (params: PromoCodeParams) =>
  read<PromoCodeDetail>(API_ENDPOINTS.OMS_PROMOCODE_DETAIL, params)

/** Whether the code is in the customer's wallet: otherwise `promoCode` is empty. */
export const getCheckPromocodeInWallet = (params: PromoCodeParams) =>
  read<{ promoCode?: object | null }>(API_ENDPOINTS.OMS_PROMOCODE_EXISTING_IN_WALLET, params)

export const postCollectPromocode = (request: CollectRequest) =>
  publicApi.post(API_ENDPOINTS.OMS_PROMOCODE_COLLECT_PROMOCODE, request)

/** The promo codes in the customer's wallet. */
export const useGetPromoCodeWallet = (enabled = true, { langId = 'th' }: { langId?: Language }) =>
  useRequest<{ promoCodes?: PromoCodeRecord[] }>(
    enabled &&
      publicApi.toGet(API_ENDPOINTS.OMS_PROMOCODE_WALLET, { language: langId.toUpperCase() }),
  )

/** The promo codes that the customer has used. */
export const useGetPromoCodeTransactions = (
  enabled = true,
  { langId = 'th' }: { langId?: Language },
) =>
  useRequest<PromoCodeTransaction[]>(
    enabled &&
      publicApi.toGet(API_ENDPOINTS.OMS_PROMOCODE_TRANSACTIONS, {
        language: langId.toLowerCase(),
        status: 'USED,COMPLETED',
      }),
  )

/** A promo code as the customer sees it, in the given language and at the given time. */
export function viewPromoCode(
  { code, guid, title, status, endDate, remainingQuantity = 0 }: PromoCodeDetail,
  language: Language,
  now = dateTime(),
): PromoCodeDetailView {
  const end = dateTime(endDate ?? now)
  const isExpired = !end.isValid() || end.isBefore(now)
  return {
    code,
    guid,
    title: title?.[language] ?? '',
    isExpired,
    isAvailable: remainingQuantity > 0 && !isExpired && status === 'ACTIVE',
  }
}

export function useQueryPromoCodeDetail(
  params: PromoCodeParams,
  langId: Language = 'th',
  enabled = true,
) {
  const { data: detail, ...reading } = useReading(
    ['promo-code', 'detail', params],
    () => getPromoCodeDetail(params),
    { enabled: enabled && Boolean(params.promoCodeGuid) },
  )
  // Screens report each new `data` to analytics, so it must change only with the reply or the
  // language.
  const data = useMemo(() => detail && viewPromoCode(detail, langId), [detail, langId])
  return { ...reading, data }
}

export const useQueryCheckPromocodeInWallet = (
  params: PromoCodeParams,
  /**
   * Unused, because this reply has no texts. It keeps the parameters the same as those of
   * `useQueryPromoCodeDetail`.
   */
  _langId?: Language,
  enabled = true,
) =>
  useReading(['promo-code', 'wallet', params], () => getCheckPromocodeInWallet(params), {
    enabled: enabled && Boolean(params.promoCodeGuid),
  })

/** Collects a code each time `send` is called, and shows the result to the customer who asked. */
export function usePostCollectPromocode() {
  const strings = useStrings()
  return usePressedCall(async ({ promoCodeGuid, ...request }: CollectRequest & PromoCodeParams) => {
    const inTime = startPatience()
    const reply = await postCollectPromocode(request)
    // The reply may have been lost although the code was collected, and a code can be collected
    // only once. So check the wallet before showing an error.
    const isInWallet =
      !isFailure(reply) ||
      !isEmptyObject(
        answered(await inTime(getCheckPromocodeInWallet({ promoCodeGuid })))?.promoCode,
      )
    if (!isSameId(signedInId(), request.buyerID)) return
    if (isInWallet) toast.tell(strings.post_image.promocode.toast.collected_successfully)
    else toast.tell(strings.error, 'error')
    // Also after a refusal: the code may have ended or been used up since it was shown.
    void queryClient.invalidateQueries({ queryKey: ['promo-code'] })
  })
}
