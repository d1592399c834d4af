import { getFormatDate } from '../../src/core/dates'
import type { BackEndApp, Language } from '../app'
import { baseOperations, forCustomers, refusal, success, type OperationRequest } from '../baseApi'
import { ordersOf } from '../orders'
import { collectPromoCode, hasUsed, promoCodeErrors, promoCodesFor } from '../promoCodes'
import type { Customer } from '../seed/customers'
import type { PromoCode } from '../seed/promoCodes'
import type { World } from '../world'

const codeIn = ({ values }: OperationRequest) => String(values.promo_code).trim().toUpperCase()
const dayOf = (date: string) => getFormatDate(date, 'en', 'YYYY-MM-DD')

type CustomerRequest = OperationRequest & { customer: Customer }

/** The promo codes of the customer's wallet in the form of the base API, as coupons. */
export function olderCouponRoutes(app: BackEndApp, world: World) {
  const coupon = (promoCode: PromoCode, language: Language) => ({
    id: world.promoCodes.indexOf(promoCode) + 1,
    promo_code: promoCode.code,
    promo_title: promoCode.title[language],
    remark: promoCode.description[language],
    minimum_total: promoCode.minimumTotal ?? 0,
    maximum_total: 0,
    end_date_thai: dayOf(promoCode.endDate),
  })

  /** A coupon with its discount. */
  const promoItem = (promoCode: PromoCode, language: Language) => ({
    ...coupon(promoCode, language),
    ...(promoCode.discountType === 'PERCENTAGE'
      ? { discount_type: 'percent', discount_rate: promoCode.volume }
      : { discount_type: 'fixed', item_price: promoCode.volume }),
  })

  const usableCodes = ({ customer }: CustomerRequest) =>
    world.promoCodes.filter(
      (promoCode) =>
        promoCode.wallets.includes(customer.record.user_id) && !hasUsed(world, customer, promoCode),
    )
  const errorsOf = (
    promoCode: PromoCode | undefined,
    { customer, values, language }: CustomerRequest,
  ) => promoCodeErrors(world, promoCode, customer, Number(values.total) || 0, language)

  const cannotBeUsed = { th: 'ใช้โค้ดนี้ไม่ได้', en: 'This code cannot be used' }

  baseOperations(app, {
    'POST Promotions/GetPromoCodes': forCustomers((request) =>
      success(usableCodes(request).map((promoCode) => coupon(promoCode, request.language))),
    ),
    'POST Promotions/GetPromoCodeTrans': forCustomers(({ customer, language }) =>
      success(
        ordersOf(world, customer).flatMap(({ promoCode, status, createdAt }) => {
          const used = world.promoCodes.find(({ code }) => code === promoCode?.code)
          if (!used || status === 'CANCELLED') return []
          return { ...coupon(used, language), created_date_thai: dayOf(createdAt) }
        }),
      ),
    ),
    'POST Promotions/VerifyPromoCode': forCustomers((request) => {
      const typed = codeIn(request)
      const promoCode = promoCodesFor(world, request.customer).find(({ code }) => code === typed)
      const [error] = errorsOf(promoCode, request)
      if (!promoCode || error) return refusal(cannotBeUsed[request.language], error.reason)
      return success({
        canusepromocode: true,
        promoitem: promoItem(promoCode, request.language),
      })
    }),
    'POST Promotions/GetPromoBaskets': forCustomers((request) =>
      success(
        usableCodes(request).map((promoCode) => ({
          ...promoItem(promoCode, request.language),
          is_available: errorsOf(promoCode, request).length === 0,
        })),
      ),
    ),
    'POST Promotions/AddPromoCodeBasket': forCustomers((request) => {
      const { customer, language } = request
      if (!collectPromoCode(world, customer, codeIn(request)))
        return refusal(cannotBeUsed[language])
      return success(usableCodes(request).map((each) => coupon(each, language)))
    }),
  })
}
