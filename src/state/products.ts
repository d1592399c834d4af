import { initialState } from './initialState'
import { operations, post, type Unspecified } from './operation'
import type { ProductItem } from './productItem'

export const products = operations(
  {
    productDetail: {
      type: 'PRODUCTS_PRODUCTDETAIL',
      send: post<Unspecified, unknown>,
      takes: 'latest',
      resets: false,
    },
    reCheckPrices: {
      type: 'PRODUCTS_RECHECKPRICES',
      send: post<Pick<ProductItem, 'item_id'>[], unknown>,
      takes: 'latest',
      resets: false,
    },
    reloadItems: {
      type: 'PRODUCTS_RELOADITEMS',
      send: post<Unspecified, unknown>,
      takes: 'latest',
      resets: false,
    },
  },
  initialState.products,
)

export const { productDetailAction, reCheckPricesAction, reloadItemsAction } = products.actions

/** Stores the product that it is given. */
export const resetProductDetailAction = products.success.productDetail

export const { productDetailSaga, watchProductDetailSaga } = products.sagas
export const { reCheckPricesSaga, watchReCheckPricesSaga } = products.sagas
export const { reloadItemsSaga, watchReloadItemsSaga } = products.sagas

export const productSagas = products.watchers()
