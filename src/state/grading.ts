import { call, put, select, type Effect } from 'redux-saga/effects'

import { API_ENDPOINTS } from '../core/endpoints'
import { logError } from '../core/log'
import { refusalOf } from '../core/requests'
import { ApiActionTypes } from './actionTypes'
import type { UserRecord } from './auths'
import { initialState } from './initialState'
import { get, operations, post, watchOperation, type Reply, type Unspecified } from './operation'
import {
  get_privilegeConfirmDiscountModal,
  privilegeCompleteDiscountModal,
  privilegeConfirmModalSubmitAction,
  resetConformDiscountModalContent,
  trigConfirmDiscountModal,
} from './privilege'
import type { StoreState } from './store'

export const RedeemType = { PROMO: 'promo', GIFT: 'gift', CREDIT: 'credit' } as const
export type RedeemType = (typeof RedeemType)[keyof typeof RedeemType]

/** A reward that points can buy. */
export interface RedeemItem {
  redeem_item_id: number
  redeem_name?: string | null
  redeem_type?: RedeemType | null
  redeem_remark?: string | null
  redeem_image_url?: string | null
  end_date?: string | null
  is_locked?: boolean | null
  /** True when nothing is left of this reward. */
  is_disabled?: boolean | null
  /** What one unit costs the customer. */
  current_grading?: { grading_id?: number; point_used?: number | null } | null
  /** What it would cost in the next grade. */
  next_grading?: { grading_name?: string | null; point_used?: number | null } | null
}

interface PointConversion {
  message_success?: string
  redeem_name?: string
}

export const grading = operations(
  {
    getTransactions: { type: 'GRADING_GETTRANSACTIONS', send: post<Unspecified, unknown> },
    getCurrentUpdatePoint: {
      type: 'GRADING_GETCURRENTUPDATEPOINT',
      send: post<Unspecified, unknown>,
    },
    getMasterRedeemPoints: {
      type: 'GRADING_GETMASTERREDEEMPOINTS',
      send: post<
        { grading_id?: number; current_page?: number },
        { items?: RedeemItem[] | null } | never[] | null
      >,
    },
    converPointToPromo: {
      type: 'GRADING_CONVERPOINTTOPROMO',
      send: post<{ redeem_item_id: number | string; redeem_qty: number }, PointConversion>,
    },
  },
  initialState.grading,
)

export const { getTransactionsAction, resetGetTransactionsAction } = grading.actions
export const { getCurrentUpdatePointAction, resetGetCurrentUpdatePointAction } = grading.actions
export const { getMasterRedeemPointsAction, resetGetMasterRedeemPointsAction } = grading.actions
export const { converPointToPromoAction, resetConverPointToPromoAction } = grading.actions

export const { getTransactionsSaga, watchGetTransactionsSaga } = grading.sagas
export const { getCurrentUpdatePointSaga, watchGetCurrentUpdatePointSaga } = grading.sagas
export const { getMasterRedeemPointsSaga, watchGetMasterRedeemPointsSaga } = grading.sagas

async function pointsLeft() {
  const reply = await get<void, UserRecord>(API_ENDPOINTS.BASEAPI_USERS_USERAUTH, undefined)
  return reply?.data?.grading?.current_point ?? NaN
}

/**
 * If the reply is lost, a second try would cost the points again. The remaining points tell whether
 * the first try has succeeded.
 */
async function redeem(
  payload: ReturnType<typeof converPointToPromoAction>['payload'],
  redeem_name: string,
): Promise<Reply<PointConversion>> {
  const before = await pointsLeft()
  const path = API_ENDPOINTS.BASEAPI_GRADING_CONVERPOINTTOPROMO
  const reply = await grading.table.converPointToPromo.send(path, payload)
  if (reply || !((await pointsLeft()) < before)) return reply
  return { is_success: true, data: { redeem_name }, messages: [] }
}

function* chosenReward(): Generator<Effect, string, unknown> {
  const state = yield select()
  return get_privilegeConfirmDiscountModal(state as StoreState).title
}

/** Closes the confirmation dialog, asks the server and shows how it went in the completion dialog. */
export function* converPointToPromoSaga({
  payload,
}: ReturnType<typeof converPointToPromoAction>): Generator<
  Effect,
  Reply<PointConversion>,
  Reply<PointConversion>
> {
  const title = yield* chosenReward()
  yield put(privilegeConfirmModalSubmitAction(true))
  yield put(privilegeConfirmModalSubmitAction(false))
  yield put(trigConfirmDiscountModal(false))
  yield put(resetConformDiscountModalContent())
  try {
    const reply = yield call(redeem, payload, title)
    if (!reply) throw new Error('No reply to the redemption')
    if (reply.is_success) {
      yield put(grading.success.converPointToPromo(reply))
      const { message_success, redeem_name }: PointConversion = reply.data ?? {}
      yield put(privilegeCompleteDiscountModal(true, true, message_success, redeem_name))
    } else {
      const msg = refusalOf(reply) ?? ''
      yield put({ type: ApiActionTypes.GRADING_CONVERPOINTTOPROMO_ERROR, msg })
      yield put(privilegeCompleteDiscountModal(true, false, msg))
    }
    return reply
  } catch (error) {
    logError('converPointToPromo', error)
    yield put({ type: ApiActionTypes.GRADING_CONVERPOINTTOPROMO_ERROR, error })
    yield put(privilegeCompleteDiscountModal(true, false, 'Error'))
    return undefined
  }
}

export const watchConverPointToPromoSaga = watchOperation(
  'GRADING_CONVERPOINTTOPROMO',
  converPointToPromoSaga,
)

export const gradingSagas = grading.watchers({ watchConverPointToPromoSaga })
