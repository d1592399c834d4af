import { isSameId } from '../core/serverValues'
import { getHistoryStorage, setHistoryStorage } from '../core/session'
import { LocalActionTypes } from './actionTypes'
import { initialState } from './initialState'
import { forward, readBack } from './localWatchers'
import type { ProductItem } from './productItem'

export function addToHistory(item: ProductItem) {
  return { type: LocalActionTypes.ADD_HISTORY_REQUEST, payload: item }
}

/** Puts the history that is stored on the device into the store. */
export function setToHistory(items: ProductItem[]) {
  return { type: LocalActionTypes.SET_HISTORY_SUCCESS, datas: items }
}

export function getHistory() {
  return { type: LocalActionTypes.GET_HISTORY_REQUEST }
}

export function clearHistory() {
  return { type: LocalActionTypes.CLEAR_HISTORY_REQUEST }
}

export function removeHistory(item: ProductItem) {
  return { type: LocalActionTypes.REMOVE_HISTORY_REQUEST, payload: item }
}

const watchAddHistory = forward(
  LocalActionTypes.ADD_HISTORY_REQUEST,
  LocalActionTypes.ADD_HISTORY_SUCCESS,
)
const watchClearHistory = forward(
  LocalActionTypes.CLEAR_HISTORY_REQUEST,
  LocalActionTypes.CLEAR_HISTORY_SUCCESS,
)
const watchRemoveHistory = forward(
  LocalActionTypes.REMOVE_HISTORY_REQUEST,
  LocalActionTypes.REMOVE_HISTORY_SUCCESS,
)
const watchGetHistory = readBack(
  LocalActionTypes.GET_HISTORY_REQUEST,
  LocalActionTypes.GET_HISTORY_SUCCESS,
  getHistoryStorage,
)

export const historySagas = [
  watchAddHistory,
  watchClearHistory,
  watchRemoveHistory,
  watchGetHistory,
]

type HistoryAction =
  | {
      type:
        typeof LocalActionTypes.ADD_HISTORY_SUCCESS | typeof LocalActionTypes.REMOVE_HISTORY_SUCCESS
      payload: ProductItem
    }
  | { type: typeof LocalActionTypes.CLEAR_HISTORY_SUCCESS }
  | ReturnType<typeof setToHistory>

/** Products that were once in the older cart, oldest first. */
export function historiesReducer(
  state: ProductItem[] = initialState.history,
  action: HistoryAction,
): ProductItem[] {
  switch (action.type) {
    case LocalActionTypes.ADD_HISTORY_SUCCESS:
      return stored(withItem(state, action.payload))
    case LocalActionTypes.REMOVE_HISTORY_SUCCESS:
      return stored(state.filter(({ item_id }) => !isSameId(item_id, action.payload.item_id)))
    case LocalActionTypes.CLEAR_HISTORY_SUCCESS:
      return stored([])
    case LocalActionTypes.SET_HISTORY_SUCCESS:
      return action.datas
    default:
      return state
  }
}

function stored(items: ProductItem[]): ProductItem[] {
  setHistoryStorage(items)
  return items
}

/** An item that is already there takes over the new fields and keeps its place. */
function withItem(items: ProductItem[], item: ProductItem): ProductItem[] {
  const place = items.findIndex(({ item_id }) => item_id === item.item_id)
  if (place < 0) return [...items, item]
  return items.map((held, index) => (index === place ? { ...held, ...item } : held))
}
