import { ApiActionTypes } from './actionTypes'
import { initialState } from './initialState'
import {
  get,
  operations,
  post,
  type ActionOf,
  type ModelsOf,
  type ServerReply,
  type Unspecified,
} from './operation'

interface PurchaseOrderPage {
  current_page: number
  page_size: number
  /** Appends the page to the orders already held. */
  loadMore?: boolean
}

interface PurchaseOrders {
  items?: Unspecified[]
}

type PurchaseOrderReply =
  (ServerReply<PurchaseOrders> & { loadMore?: boolean; reset?: unknown }) | null | undefined

export const pos = operations(
  {
    getPoes: { type: 'POS_GETPOES', send: getPurchaseOrders, takes: 'latest' },
    getPo: { type: 'POS_GETPO', send: get<{ po_id: number | string }, unknown> },
    voidCurrentPayment: { type: 'POS_VOIDCURRENTPAYMENT', send: get<void, unknown> },
  },
  initialState.pos,
)

export const { getPoesAction, resetGetPoesAction: resetPoesAction } = pos.actions
export const { getPoAction, resetGetPoAction } = pos.actions
export const { voidCurrentPaymentAction, resetVoidCurrentPaymentAction } = pos.actions
export const { getPoesSaga, watchGetPoesSaga } = pos.sagas
export const { getPoSaga, watchGetPoSaga } = pos.sagas
export const { voidCurrentPaymentSaga, watchVoidCurrentPaymentSaga } = pos.sagas

export const poesSagas = pos.watchers()

/** Marks the reply with `loadMore`, so that the reducer knows whether it continues the list. */
async function getPurchaseOrders(
  path: string,
  payload: PurchaseOrderPage,
): Promise<PurchaseOrderReply> {
  const reply = await post<PurchaseOrderPage, PurchaseOrders>(path, payload)
  return reply && payload.loadMore ? { ...reply, loadMore: true } : reply
}

/**
 * The list of orders grows page by page. A reset leaves an empty list, and null for the single
 * order.
 */
export function posReducer(
  state: ModelsOf<typeof pos> = initialState.pos,
  action: ActionOf<typeof pos>,
): ModelsOf<typeof pos> {
  switch (action.type) {
    case ApiActionTypes.POS_GETPOES_SUCCESS:
      return { ...state, getPoesModel: withPage(state.getPoesModel, action.dataRes) }
    case ApiActionTypes.POS_GETPOES_RESET:
      return { ...state, getPoesModel: emptyList }
    case ApiActionTypes.POS_GETPO_RESET:
      return { ...state, getPoModel: null }
    default:
      return pos.reducer(state, action)
  }
}

type PurchaseOrdersModel = ModelsOf<typeof pos>['getPoesModel']

const emptyList: object = []

function withPage(held: PurchaseOrdersModel, reply: PurchaseOrdersModel): PurchaseOrdersModel {
  if (Number(reply?.reset) === 1) return { data: { items: [] } }
  const heldItems = held?.data?.items ?? []
  if (heldItems.length === 0) return reply
  const newItems = reply?.data?.items ?? []
  const items = reply?.loadMore ? [...heldItems, ...newItems] : newItems
  return reply?.data ? { ...reply, data: { ...reply.data, items } } : { data: { items } }
}
