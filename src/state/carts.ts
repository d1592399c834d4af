import { getCartsStorage, setCartsStorage } from '../core/session'
import { LocalActionTypes } from './actionTypes'
import { updateCartUtil } from './cartLines'
import { initialState } from './initialState'
import { forward, readBack } from './localWatchers'
import type { ProductItem } from './productItem'

/** A line of the older cart, which lives on this device only and is never ordered from. */
export interface LocalCartLine {
  item: ProductItem
  quantity: number
}

type SummaryCarts = typeof initialState.carts.summaryCarts

interface CartsState {
  /** Newest first. */
  skus: LocalCartLine[]
  summaryCarts: SummaryCarts
}

export function addToCart(line: LocalCartLine) {
  return { type: LocalActionTypes.ADD_CART_REQUEST, payload: line }
}

export function addToCartDirect(line: LocalCartLine) {
  return { type: LocalActionTypes.ADD_CART_SUCCESS, payload: line }
}

export function setToCart(lines: LocalCartLine[]) {
  return { type: LocalActionTypes.SET_CART_SUCCESS, datas: lines }
}

export function getCarts() {
  return { type: LocalActionTypes.GET_CART_REQUEST }
}

export function clearCart() {
  return { type: LocalActionTypes.CLEAR_CART_REQUEST }
}

export function removeCart(payload: unknown) {
  return { type: LocalActionTypes.REMOVE_CART_REQUEST, payload }
}

export function syncCart(payload: unknown) {
  return { type: LocalActionTypes.SYNC_CART_REQUEST, payload }
}

export function syncCartDirect(payload: unknown) {
  return { type: LocalActionTypes.SYNC_CART_SUCCESS, payload }
}

export function putCart(payload: unknown) {
  return { type: LocalActionTypes.PUT_CART_REQUEST, payload }
}

export function putCartDirect(payload: unknown) {
  return { type: LocalActionTypes.PUT_CART_SUCCESS, payload }
}

export function setSummaryCart(summary: SummaryCarts) {
  return { type: LocalActionTypes.SET_SUMMARY_CART_SUCCESS, payload: summary }
}

const watchAddCart = forward(LocalActionTypes.ADD_CART_REQUEST, LocalActionTypes.ADD_CART_SUCCESS)
const watchClearCart = forward(
  LocalActionTypes.CLEAR_CART_REQUEST,
  LocalActionTypes.CLEAR_CART_SUCCESS,
)
const watchRemoveCart = forward(
  LocalActionTypes.REMOVE_CART_REQUEST,
  LocalActionTypes.REMOVE_CART_SUCCESS,
)
const watchGetCart = readBack(
  LocalActionTypes.GET_CART_REQUEST,
  LocalActionTypes.GET_CART_SUCCESS,
  getCartsStorage,
)
const watchSyncCart = forward(
  LocalActionTypes.SYNC_CART_REQUEST,
  LocalActionTypes.SYNC_CART_SUCCESS,
)
const watchPutCart = forward(LocalActionTypes.PUT_CART_REQUEST, LocalActionTypes.PUT_CART_SUCCESS)

export const cartSagas = [
  watchAddCart,
  watchClearCart,
  watchRemoveCart,
  watchGetCart,
  watchSyncCart,
  watchPutCart,
]

type CartAction =
  | ReturnType<typeof addToCartDirect | typeof setToCart | typeof setSummaryCart>
  | { type: typeof LocalActionTypes.CLEAR_CART_SUCCESS }

export function cartsReducer(
  state: CartsState = initialState.carts,
  action: CartAction,
): CartsState {
  switch (action.type) {
    case LocalActionTypes.ADD_CART_SUCCESS:
      return withLines(state, withLine(state.skus, action.payload))
    case LocalActionTypes.SET_CART_SUCCESS:
      return withLines(state, action.datas)
    case LocalActionTypes.CLEAR_CART_SUCCESS:
      return withLines(state, [])
    case LocalActionTypes.SET_SUMMARY_CART_SUCCESS:
      return { ...state, summaryCarts: action.payload }
    default:
      return state
  }
}

/** Every change of the lines goes to the device at once. */
function withLines(state: CartsState, skus: LocalCartLine[]): CartsState {
  setCartsStorage(skus)
  return { ...state, skus }
}

function withLine(lines: LocalCartLine[], line: LocalCartLine): LocalCartLine[] {
  const isHeld = lines.some(({ item }) => item.item_id === line.item.item_id)
  return isHeld ? updateCartUtil(lines, line) : [line, ...lines]
}
