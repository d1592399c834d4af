import { SELLER_ID } from '../../core/config'
import { listOf } from '../../core/lists'
import { answered, isFailure, useRequest } from '../../core/requests'
import { oms } from '../../core/services'
import { stockState, type Sku, type SubstituteEntry } from './sku'

/** The substitutes of several products, a group for each. */
interface SubstitutesReply {
  groupSubstituteSkus?: SubstituteEntry[][]
}

interface SubstitutesRequest {
  lang?: string
  limit?: number
  sellerSkuIds?: (string | number | undefined)[]
  includePromotion?: boolean
  ignoreOutOfStock?: boolean
}

/** The substitutes of several products, or an empty record when the request failed. */
export async function getSubstituteSkusBySellerSkuIds({
  lang = 'th',
  limit = 100,
  sellerSkuIds = [],
  includePromotion = true,
  ignoreOutOfStock = true,
}: SubstitutesRequest): Promise<SubstitutesReply> {
  const reply = await oms.post<SubstitutesReply>(
    'product/skus/substitutes',
    { language: lang.toUpperCase(), limit, sellerSkuIDs: sellerSkuIds, includePromotion },
    { name: 'getSubstituteSkusBySellerSkuIds' },
  )
  return isFailure(reply) ? {} : transformSubstitution(reply, ignoreOutOfStock)
}

/**
 * Copies the translated texts of each substitute into its record, and leaves out substitutes that
 * are out of stock.
 */
export function transformSubstitution(reply: SubstitutesReply | null, ignoreOutOfStock: boolean) {
  const groups = reply?.groupSubstituteSkus ?? []
  return {
    ...reply,
    groupSubstituteSkus: groups.map((group) =>
      listOf(group).flatMap((entry) => {
        if (!entry?.sku || (ignoreOutOfStock && stockState(entry.sku).isOutOfStock)) return []
        return [{ ...entry, sku: withOwnTexts(entry.sku) }]
      }),
    ),
  }
}

function withOwnTexts(sku: Sku): Sku {
  const texts = sku.languages?.[0]
  return {
    ...sku,
    name: texts?.name ?? sku.name,
    description: texts?.description ?? sku.description,
    sellingSize: texts?.sellingSize ?? sku.sellingSize,
  }
}

/** Adds its substitutes to each product. Without groups, the products are returned unchanged. */
export function mergeSubstitutesWithSkus<Product extends Sku>(
  skus: Product[] | undefined,
  groups?: SubstituteEntry[][],
): Product[] {
  if (!Array.isArray(skus)) return []
  if (!groups?.length) return skus
  const entries = groups.flatMap((group) => group ?? [])
  return skus.map((sku) => ({
    ...sku,
    substitution: entries.filter((entry) => entry.sellerSkuID === sku.sellerSkuID),
  }))
}

/** True when the cart holds all that is left of a product. */
export function isSubstitutionShown(mainSku: Sku, cartLines: Pick<Sku, 'guid' | 'quantity'>[]) {
  const quantity = cartLines.find((line) => line.guid === mainSku.guid)?.quantity
  return Boolean(quantity) && stockState(mainSku, quantity).isAtLimit
}

interface SkuLookup {
  sellerSkuId?: string | number
  lang?: string
  sellerId?: string
  includePromotion?: boolean
}

const SKUS = 'product/skus'

const lookupQuery = ({
  sellerSkuId,
  lang = 'th',
  sellerId = SELLER_ID,
  includePromotion = true,
}: SkuLookup) => ({ sellerId, sellerSkuId, language: lang, includePromotion })

interface SkuPage {
  records?: Sku[]
}

/** One product by the seller's id. */
export function useGetSkuBySellerSkuId(enabled = true, lookup: SkuLookup = {}) {
  const request = useRequest<SkuPage>(enabled && oms.toGet(SKUS, lookupQuery(lookup)))
  return { ...request, data: request.data?.records?.[0] }
}

/**
 * One product by the seller's id, without a hook. Undefined when it is unknown or the request
 * failed.
 */
export async function getSkuBySellerSkuId(lookup: SkuLookup) {
  const reply = await oms.get<SkuPage>(SKUS, lookupQuery(lookup), { name: 'getSkuBySellerSkuId' })
  return answered(reply)?.records?.[0]
}
