import { upperCase } from '../../core/serverValues'
import type { UserRecord } from '../../state/auths'
import { hasLabel, SellingPriceType, VisibilityScope, type Sku } from './sku'

interface Buyer {
  /** The customer buys at private prices only. */
  privateUser: boolean
  /** The customer is a household. */
  isEndUser: boolean
}

export const buyerOf = ({ is_private_only, is_end_user }: UserRecord): Buyer => ({
  privateUser: is_private_only === true,
  isEndUser: is_end_user === true,
})

/** True when this customer sees the product but cannot buy it. */
export function isProductNotSelling({ sku, privateUser, isEndUser }: Buyer & { sku: Sku }) {
  return (
    !sku.sellingPrice ||
    isShowcaseProductOnly(sku, privateUser, isEndUser) ||
    isNotBuyable(sku) ||
    isB2BOnly(sku, isEndUser)
  )
}

export function isShowcaseProductOnly(sku: Sku, privateUser: boolean, isEndUser: boolean) {
  return privateUser && isEndUser && upperCase(sku.sellingPrice?.type) === SellingPriceType.Public
}

export function isNotBuyable(sku: Sku) {
  return hasLabel(sku, 'NOT_BUYABLE')
}

export function isB2BOnly(sku: Sku, isEndUser: boolean) {
  return isEndUser && upperCase(sku.visibilityScope) === VisibilityScope.B2BOnly
}

/**
 * Restaurants accept a legal notice before their first alcohol. Households cannot buy any: the
 * server marks alcohol "B2B_ONLY".
 */
export function needsAlcoholNotice(sku: Sku, isEndUser: boolean) {
  return !isEndUser && hasLabel(sku, 'ALCOHOL')
}
