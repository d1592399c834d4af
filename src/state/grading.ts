import { call, put, select, type Effect } from 'redux-saga/effects'

import { API_ENDPOINTS } from '../core/endpoints'
import { logError } from '../core/log'
import { refusalOf } from '../core/requests'
import { rememberCustomer } from '../core/signedInCustomer'
import { startPatience } from '../core/timers'
import { ApiActionTypes } from './actionTypes'
import type { UserRecord } from './auths'
import { onCustomerChange } from './customerChange'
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
import { stringsOf } from './strings'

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

/** Undefined when the server does not tell. */
async function pointsLeft() {
  const reply = await get<void, UserRecord>(API_ENDPOINTS.BASEAPI_USERS_USERAUTH, undefined)
  return reply?.is_success ? (reply.data.grading?.current_point ?? 0) : undefined
}

/**
 * The last redemption, if it got no reply and its points don't seem to be spent: a slow server may
 * still take them. `points` are those before it. With `isUnseen`, they could not be read after it.
 */
let inDoubt: { points: number; redeem_name: string; isUnseen: boolean } | undefined

onCustomerChange(() => {
  inDoubt = undefined
})

const redeemed = (redeem_name: string): Reply<PointConversion> => ({
  is_success: true,
  data: { redeem_name },
  messages: [],
})

/**
 * A second try would cost the points again. So if the reply is lost, the remaining points tell
 * whether the redemption has succeeded. If they don't, the next redemption looks first, and ends
 * there if the points were spent.
 */
async function redeem(
  payload: ReturnType<typeof converPointToPromoAction>['payload'],
  redeem_name: string,
  isStillHere: () => boolean,
): Promise<Reply<PointConversion>> {
  const points = await pointsLeft()
  if (points === undefined || !isStillHere()) return undefined
  const earlier = inDoubt
  inDoubt = undefined
  if (earlier && points < earlier.points) return redeemed(earlier.redeem_name)

  const inTime = startPatience()
  const path = API_ENDPOINTS.BASEAPI_GRADING_CONVERPOINTTOPROMO
  const reply = await grading.table.converPointToPromo.send(path, payload)
  if (reply || !isStillHere()) return reply
  const left = await inTime(pointsLeft())
  if (!isStillHere()) return undefined
  if (left !== undefined && left < points) return redeemed(redeem_name)
  inDoubt = { points, redeem_name, isUnseen: left === undefined }
  return undefined
}

function* stateNow(): Generator<Effect, StoreState, unknown> {
  return (yield select()) as StoreState
}

/**
 * Closes the confirmation dialog, asks the server and shows how it went in the completion dialog.
 * The next customer sees nothing of it.
 */
export function* converPointToPromoSaga({
  payload,
}: ReturnType<typeof converPointToPromoAction>): Generator<
  Effect,
  Reply<PointConversion>,
  Reply<PointConversion>
> {
  const isStillHere = rememberCustomer()
  const { title } = get_privilegeConfirmDiscountModal(yield* stateNow())
  yield put(privilegeConfirmModalSubmitAction(true))
  yield put(privilegeConfirmModalSubmitAction(false))
  yield put(trigConfirmDiscountModal(false))
  yield put(resetConformDiscountModalContent())
  try {
    const reply = yield call(redeem, payload, title, isStillHere)
    if (!isStillHere()) return undefined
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
    // While we can't see whether the points were spent, "Error" would say that they were not.
    const message = inDoubt?.isUnseen ? stringsOf(yield* stateNow()).connectionFail : 'Error'
    yield put(privilegeCompleteDiscountModal(true, false, message))
    return undefined
  }
}

export const watchConverPointToPromoSaga = watchOperation(
  'GRADING_CONVERPOINTTOPROMO',
  converPointToPromoSaga,
)

export const gradingSagas = grading.watchers({ watchConverPointToPromoSaga })
