import { stockState, type Sku } from '../../product/sku'

export type SearchSection = 'HIGHLIGHT_ITEMS' | 'RELEVANT'

/** A row of the result list: the title bar of a section, or one of its products. */
export type SearchRow =
  | { kind: 'bar'; section: SearchSection }
  | {
      kind: 'product'
      section: SearchSection
      key: string
      sku: Sku
      /** The product shown directly before this one; undefined for the first of a section. */
      previous?: Sku
    }

/** A substitute and its main product, which is listed directly before it. */
interface SubstitutePair {
  key: string
  mainSku: Sku
}

const pairKey = (mainSku: Sku, substitute: Sku) => `${mainSku.guid}-${substitute.guid}`

const isSubstituteAt = (skus: readonly Sku[], index: number) =>
  index > 0 && skus[index].isSubstituteSku === true

export function substitutePairs(skus: readonly Sku[]): SubstitutePair[] {
  return skus.flatMap((sku, index) => {
    if (!isSubstituteAt(skus, index)) return []
    const mainSku = skus[index - 1]
    return [{ key: pairKey(mainSku, sku), mainSku }]
  })
}

const bars = {
  HIGHLIGHT_ITEMS: { kind: 'bar', section: 'HIGHLIGHT_ITEMS' },
  RELEVANT: { kind: 'bar', section: 'RELEVANT' },
} as const
const productRows = new WeakMap<Sku, Extract<SearchRow, { kind: 'product' }>>()

/**
 * Returns the same object for the same product, since the list compares thousands of rows whenever
 * a page arrives.
 */
function productRow(section: SearchSection, sku: Sku, previous?: Sku) {
  const known = productRows.get(sku)
  if (known?.section === section && known.previous === previous) return known
  const row = { kind: 'product' as const, section, key: `${section}-${sku.guid}`, sku, previous }
  productRows.set(sku, row)
  return row
}

/**
 * The rows of one section. A substitute is hidden until the cart holds all that is left of its main
 * product. `sold` holds the keys of these pairs.
 */
function sectionRows(
  section: SearchSection,
  skus: readonly Sku[],
  sold: ReadonlySet<string>,
): SearchRow[] {
  const shown = skus.filter((sku, index) => {
    if (!isSubstituteAt(skus, index)) return true
    const mainSku = skus[index - 1]
    return !stockState(mainSku).isOutOfStock && sold.has(pairKey(mainSku, sku))
  })
  if (shown.length === 0) return []
  return [bars[section], ...shown.map((sku, index) => productRow(section, sku, shown[index - 1]))]
}

export const searchRows = (
  sponsored: readonly Sku[],
  relevant: readonly Sku[],
  sold: ReadonlySet<string>,
): SearchRow[] => [
  ...sectionRows('HIGHLIGHT_ITEMS', sponsored, sold),
  ...sectionRows('RELEVANT', relevant, sold),
]
