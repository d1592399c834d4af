import type { ProductItem } from '../src/state/productItem'
import type { OperationRequest } from './baseApi'
import { productBySellerId, sellingPriceFor } from './catalogue'
import { pictureAddress } from './images'
import type { Category } from './seed/categories'
import type { Product } from './seed/products'
import { units } from './seed/units'
import type { World } from './world'

// Products and categories in the form of the base API: products have numbers as ids, and there are
// only root categories, numbered by their place.

export const rootOf = (category: Category): Category =>
  category.parent ? rootOf(category.parent) : category

export const itemCategories = ({ categories }: World, { c, language }: OperationRequest) =>
  categories.map(({ name, picture }, index) => ({
    product_category_id: index + 1,
    product_category_name: name[language],
    seqno: index + 1,
    image_url: pictureAddress(c, `products/${picture}`),
  }))

function itemOf(product: Product, world: World, { c, customer, language }: OperationRequest) {
  const category = rootOf(product.category)
  const { price, priceExVAT, originalPrice, type } = sellingPriceFor(product, customer)
  return {
    item_id: Number(product.sellerSkuID),
    item_name: product.name[language],
    item_name_key: product.name.en,
    item_cover_image: pictureAddress(c, `products/${product.picture}`),
    pack_size: product.sellingSize[language],
    unit_name: units.find(({ code }) => code === product.sellingUnit)?.name[language],
    product_category_id: world.categories.indexOf(category) + 1,
    product_category_name: category.name[language],
    item_price: priceExVAT,
    item_price_inc_vat: price,
    item_original_price_inc_vat: originalPrice,
    is_discount: type === 'DISCOUNT',
    is_private_only: type === 'PRIVATE',
    res_is_private_only: false,
    is_weight: product.isSellByWeight,
  } satisfies ProductItem
}

export const productItems = (world: World, request: OperationRequest) =>
  world.products.map((product) => itemOf(product, world, request))

export function itemById(id: unknown, world: World, request: OperationRequest) {
  const product = productBySellerId(world, String(id))
  return product && itemOf(product, world, request)
}
