import { API_ENDPOINTS } from '../core/endpoints'
import { ApiActionTypes } from './actionTypes'
import type { LocalCartLine } from './carts'
import { initialState } from './initialState'
import {
  get,
  operations,
  post,
  type ActionOf,
  type Model,
  type ModelsOf,
  type Unspecified,
} from './operation'
import type { ProductItem } from './productItem'

interface FavouriteItemsQuery {
  current_page: number
  page_size: number
  filter: number
}

/** Products bought before. */
export interface FavouriteItems {
  items?: ProductItem[]
  categories?: {
    product_category_id: number | string
    product_category_name?: string
    count?: number
    seqno?: number
  }[]
}

/** The marketplace itself, the only supplier of the app's orders. */
type SupplierId = 1570

interface BasketPayload {
  info: Unspecified
  summary: Unspecified
  promo_master: Unspecified
  promo_basket: Unspecified
  suppliers: {
    po_time_slot: string
    supplier_id: SupplierId
    deliveryDate: string
    remark: string
    message: string
    poes: LocalCartLine[]
  }[]
}

export const orders = operations(
  {
    getOrders: {
      type: 'ORDERS_GETORDERS',
      send: post<Unspecified | void, unknown>,
      takes: 'latest',
    },
    getInvoices: {
      type: 'ORDERS_GETINVOICES',
      send: post<Unspecified | void, unknown>,
      takes: 'latest',
    },
    getLastOrders: {
      type: 'ORDERS_GETLASTORDERS',
      send: post<Unspecified | void, unknown>,
      takes: 'latest',
    },
    getTimeSlots: {
      type: 'ORDERS_GETTIMESLOTS',
      send: post<{ supplier_id: SupplierId; delivery_date: string }, unknown>,
      takes: 'latest',
    },
    getItemsSupplierValid: {
      type: 'ORDERS_GETITEMSSUPPLIERVALID',
      send: post<{ delivery_date: string; Items: LocalCartLine[] }, unknown>,
    },
    getNextPrivatePrice: {
      type: 'ORDERS_GETNEXTPRIVATEPRICE',
      send: post<
        {
          is_get_current_price: boolean
          delivery_date: string
          Items: LocalCartLine[]
          timeslot: string
        },
        unknown
      >,
    },
    getDeliveryDate: { type: 'ORDERS_GETDELIVERYDATE', send: get<void, unknown> },
    saveBasket: { type: 'ORDERS_SAVEBASKET', send: post<BasketPayload, unknown>, takes: 'latest' },
    deleteFavItem: {
      type: 'ORDERS_DELETEFAVITEM',
      send: get<{ itemId: ProductItem['item_id'] }, unknown>,
    },
    searchFavItems: {
      type: 'ORDERS_SEARCHFAVITEMS',
      send: post<FavouriteItemsQuery, FavouriteItems>,
    },
    getShippingCost: { type: 'ORDERS_GETSHIPPINGCOST', send: get<void, unknown> },
    getBoxPrice: {
      type: 'ORDERS_GETBOXPRICE',
      path: API_ENDPOINTS.BASEAPI_ORDERS_BOXPRICE,
      send: askBoxPrice,
    },
    getListIncomplete: {
      type: 'ORDERS_GETLISTINCOMPLETE',
      send: get<Unspecified | void, unknown>,
    },
    getIncompleteByPo: {
      type: 'ORDERS_GETINCOMPLETEBYPO',
      send: get<{ po_id: number | string }, unknown>,
    },
    checkIncomplete: { type: 'ORDERS_CHECKINCOMPLETE', send: get<void, unknown> },
  },
  initialState.orders,
)

export const { getOrdersAction, resetGetOrdersAction } = orders.actions
export const { getInvoicesAction, resetGetInvoicesAction } = orders.actions
export const { getLastOrdersAction, resetGetLastOrdersAction } = orders.actions
export const { getTimeSlotsAction, resetGetTimeSlotsAction } = orders.actions
export const { getItemsSupplierValidAction, resetGetItemsSupplierValidAction } = orders.actions
export const { getNextPrivatePriceAction, resetGetNextPrivatePriceAction } = orders.actions
export const { getDeliveryDateAction, resetGetDeliveryDateAction } = orders.actions
export const { saveBasketAction, resetSaveBasketAction } = orders.actions
export const { deleteFavItemAction, resetDeleteFavItemAction } = orders.actions
export const { searchFavItemsAction } = orders.actions
export const { getShippingCostAction, resetGetShippingCostAction } = orders.actions
export const { getBoxPriceAction: getBoxPrice, resetGetBoxPriceAction: resetBoxPrice } =
  orders.actions
export const { getListIncompleteAction, resetGetListIncompleteAction } = orders.actions
export const { getIncompleteByPoAction, resetGetIncompleteByPoAction } = orders.actions
export const { checkIncompleteAction, resetCheckIncompleteAction } = orders.actions

/** Stores the buy-again list that it is given. */
export const resetSearchFavItemsAction = orders.success.searchFavItems

export const { getOrdersSaga, watchGetOrdersSaga } = orders.sagas
export const { getInvoicesSaga, watchGetInvoicesSaga } = orders.sagas
export const { getLastOrdersSaga, watchGetLastOrdersSaga } = orders.sagas
export const { getTimeSlotsSaga, watchGetTimeSlotsSaga } = orders.sagas
export const { getItemsSupplierValidSaga, watchGetItemsSupplierValidSaga } = orders.sagas
export const { getNextPrivatePriceSaga, watchGetNextPrivatePriceSaga } = orders.sagas
export const { getDeliveryDateSaga, watchGetDeliveryDateSaga } = orders.sagas
export const { saveBasketSaga, watchSaveBasketSaga } = orders.sagas
export const { deleteFavItemSaga, watchDeleteFavItemSaga } = orders.sagas
export const { searchFavItemsSaga, watchSearchFavItemsSaga } = orders.sagas
export const { getShippingCostSaga, watchGetShippingCostSaga } = orders.sagas
export const { getBoxPriceSaga, watchGetBoxPriceSaga } = orders.sagas
export const { getListIncompleteSaga, watchGetListIncompleteSaga } = orders.sagas
export const { getIncompleteByPoSaga, watchGetIncompleteByPoSaga } = orders.sagas
export const { checkIncompleteSaga, watchCheckIncompleteSaga } = orders.sagas

export const orderSagas = orders.watchers()

/** The box price takes no parameters, whatever it is asked with. */
function askBoxPrice(path: string, _payload: Unspecified | void) {
  return get<void, unknown>(path, undefined)
}

interface OrdersState extends ModelsOf<typeof orders> {
  getBoxPrice?: Model<unknown>
}

/** The box price is the one reply kept under the bare name of its operation. */
export function ordersReducer(
  state: OrdersState | undefined,
  action: ActionOf<typeof orders>,
): OrdersState {
  switch (action.type) {
    case ApiActionTypes.ORDERS_GETBOXPRICE_SUCCESS:
      return { ...state, getBoxPrice: action.dataRes }
    case ApiActionTypes.ORDERS_GETBOXPRICE_RESET:
      return { ...state, getBoxPrice: undefined }
    default:
      return orders.reducer(state, action)
  }
}
