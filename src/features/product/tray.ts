import { palette } from '../../components/Shared/tokens'
import type { SkuCategory } from './sku'

/** The background colour of a product's picture, by root category. */
const trays: Partial<Record<string, string>> = {
  vegetables: palette.feta,
  fruits: palette.offYellow,
  meat: palette.fantasy,
  seafood: palette.iceCold,
  'eggs-dairy': palette.alabaster,
  'dry-goods': palette.alabaster,
}

export function trayColor(category?: SkuCategory | null) {
  let root = category
  while (root?.parent) root = root.parent
  return trays[root?.slug ?? ''] ?? palette.gray[100]
}
