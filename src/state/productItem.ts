/** The base API writes some flags as 0 and 1. */
type Flag = boolean | number | null

/** A product as the base API describes it. The services' own products are `Sku` records. */
export interface ProductItem {
  item_id: number | string
  item_name?: string
  item_name_key?: string
  pack_size?: string
  item_cover_image?: string
  unit_name?: string
  product_category_id?: number
  product_category_name?: string
  item_price?: number
  item_price_inc_vat?: number
  item_original_price_inc_vat?: number
  is_discount?: Flag
  /** A deal that runs while enough is ordered in a month. */
  isdealed?: Flag
  /** The quantity that a deal needs in all, and the quantity ordered so far. */
  commit_volumn?: number
  current_volumn?: number
  /** The least that one customer orders of a deal without a common goal. */
  moqmvpass?: number
  is_private_only?: Flag
  res_is_private_only?: Flag
  is_weight?: Flag
  delievery_text?: string | null
  is_partner_item?: Flag
  special_item_message?: string
}

/** A page of products; `total` counts the matches on all pages. */
export interface ProductPage {
  items?: ProductItem[]
  total?: number
}
