import { categoryImageList } from '../core/imageAddresses'
import { isSameId } from '../core/serverValues'
import type { ProductCategory } from './masters'

/** Gives the older product categories their pictures, in the given list itself. */
export function mapCategoryImages(categories?: ProductCategory[] | null) {
  for (const category of categories ?? []) {
    const picture = categoryImageList.find(({ id }) => isSameId(id, category.product_category_id))
    if (picture) category.img = picture.img
  }
  return categories ?? []
}
