import { LocalActionTypes } from './actionTypes'
import { initialState } from './initialState'
import { operations, post, type ActionOf, type ModelsOf, type Unspecified } from './operation'

/** A promo code of the older coupon list; its dates are texts such as "2027-01-31". */
export interface PromoCodeItem {
  id?: number
  promo_title?: string
  promo_code?: string
  remark?: string
  /** In baht. */
  minimum_total?: number
  maximum_total?: number
  end_date_thai?: string
}

interface UsedPromoCodeItem extends PromoCodeItem {
  created_date_thai?: string
}

/** A promo code with the discount that it gives. */
interface PromoCodeOffer extends PromoCodeItem {
  discount_type?: string
  discount_rate?: number
  item_price?: number
}

export interface BasketPromoCode extends PromoCodeOffer {
  /** True if the code can be used for the given order total. */
  is_available?: boolean
}

/** The order for which a code is to be used. */
interface VerifyPromoCodeRequest {
  promo_code: string
  total?: number
  timeslot_selected?: unknown
  timeslot_data?: unknown
}

interface VerifiedPromoCode {
  canusepromocode?: boolean
  promoitem?: PromoCodeOffer | null
}

export const promotions = operations(
  {
    verifyPromoCode: {
      type: 'PROMOTIONS_VERIFYPROMOCODE',
      send: post<VerifyPromoCodeRequest, VerifiedPromoCode>,
      takes: 'latest',
    },
    getPromoCodes: {
      type: 'PROMOTIONS_GETPROMOCODES',
      send: post<Record<string, never>, PromoCodeItem[]>,
    },
    getPromoCodeTrans: {
      type: 'PROMOTIONS_GETPROMOCODETRANS',
      send: post<Record<string, never>, UsedPromoCodeItem[]>,
    },
    getPromoBaskets: {
      type: 'PROMOTIONS_GETPROMOBASKETS',
      send: post<{ total?: number }, BasketPromoCode[]>,
    },
    addPromoCodeBasket: {
      type: 'PROMOTIONS_ADDPROMOCODEBASKET',
      send: post<Unspecified, unknown>,
    },
  },
  initialState.promotions,
)

export const { verifyPromoCodeAction } = promotions.actions
export const { getPromoCodesAction, resetGetPromoCodesAction } = promotions.actions
export const { getPromoCodeTransAction, resetGetPromoCodeTransAction } = promotions.actions
export const { getPromoBasketsAction, resetGetPromoBasketsAction } = promotions.actions
export const { addPromoCodeBasketAction, resetAddPromoCodeBasketAction } = promotions.actions

/** Stores the verification that it is given. */
export const resetVerifyPromoCodeAction = promotions.success.verifyPromoCode

export const { verifyPromoCodeSaga, watchVerifyPromoCodeSaga } = promotions.sagas
export const { getPromoCodesSaga, watchGetPromoCodesSaga } = promotions.sagas
export const { getPromoCodeTransSaga, watchGetPromoCodeTransSaga } = promotions.sagas
export const { getPromoBasketsSaga, watchGetPromoBasketsSaga } = promotions.sagas
export const { addPromoCodeBasketSaga, watchAddPromoCodeBasketSaga } = promotions.sagas

export const promotionSagas = promotions.watchers()

/** Remembers the promo code chosen for an order. */
export function addPromoCodeAction(promoCode: Unspecified) {
  return { type: LocalActionTypes.ADD_PROMOCODE_SUCCESS, dataRes: promoCode }
}

interface PromotionsState extends ModelsOf<typeof promotions> {
  promoCodeModel?: Unspecified
}

export function promotionsReducer(
  state: PromotionsState | undefined,
  action: ActionOf<typeof promotions> | ReturnType<typeof addPromoCodeAction>,
): PromotionsState {
  return action.type === LocalActionTypes.ADD_PROMOCODE_SUCCESS
    ? { ...state, promoCodeModel: action.dataRes }
    : promotions.reducer(state, action)
}
