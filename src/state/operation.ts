import type { Action, Dispatch } from 'redux'
import { call, put, takeEvery, takeLatest, type Effect } from 'redux-saga/effects'

import { API_ENDPOINTS } from '../core/endpoints'
import { apiServiceGet, apiServicePost, uploadPatience, type ResponseEnvelope } from '../core/http'
import { logError } from '../core/log'
import { refusalOf, type ServiceFailure } from '../core/requests'
import { ApiActionTypes, type ApiActionType, type OperationName } from './actionTypes'

/** A reply of the server. A refusal has messages in place of data. */
export type ServerReply<Data> =
  | (ResponseEnvelope<Data> & { is_success: true })
  | (ResponseEnvelope<Data | null> & { is_success: false })

/** How a request ends: with a reply, or without one when it failed. */
export type Reply<Data> = ServerReply<Data> | null | undefined

/** The last reply as the store keeps it: an empty record or nothing before the first one. */
export type Model<Data> = Partial<ServerReply<Data>> | null | undefined

/** A payload or a reply that nothing in the app sends or reads yet. */
export type Unspecified = Record<string, unknown>

type Send<Payload, Data> = (path: string, payload: Payload) => Promise<Reply<Data>>

/** Sends the payload as query values. */
export const get = <Payload extends object | void, Data>(
  path: string,
  payload: Payload,
): Promise<Reply<Data>> => apiServiceGet<Data>(path, payload ?? {})

/** Sends the payload as the JSON body. */
export const post = <Payload, Data>(path: string, payload: Payload): Promise<Reply<Data>> =>
  apiServicePost<Data>(path, payload)

/** Like `post`, for payloads with pictures or papers in them. */
export const upload = <Payload, Data>(path: string, payload: Payload): Promise<Reply<Data>> =>
  apiServicePost<Data>(path, payload, uploadPatience)

/**
 * One row of a slice's table. Its key names the creators, workers and the model:
 * `getTimeSlots` makes `getTimeSlotsAction`, `resetGetTimeSlotsAction`, `getTimeSlotsSaga`,
 * `watchGetTimeSlotsSaga` and `getTimeSlotsModel`.
 */
interface Operation {
  type: OperationName
  /** `get`, `post` or `upload` with the types of payload and reply data. */
  send: Send<never, unknown>
  /** 'latest' drops the reply of an earlier request as soon as a new one is made. */
  takes?: 'latest'
  /** Only where the endpoint is not named after the type. */
  path?: string
  /** The model keeps its value until the next reply: there is no reset. */
  resets?: false
}

type Table = Record<string, Operation>
type PayloadOf<Row extends Operation> = Parameters<Row['send']>[1]
type ReplyOf<Row extends Operation> = Awaited<ReturnType<Row['send']>>
type ModelOf<Row extends Operation> = Partial<NonNullable<ReplyOf<Row>>> | null | undefined

/**
 * The action that starts an operation. `reply` is never set: it tells the compiler what `ask`
 * returns.
 */
export interface RequestAction<Payload, AnyReply> extends Action {
  payload: Payload
  reply?: AnyReply
}

interface SuccessAction<Row extends Operation> extends Action<
  ApiActionType<Row['type'], 'SUCCESS'>
> {
  dataRes: ModelOf<Row>
}

interface ResetAction<Row extends Operation> extends Action<ApiActionType<Row['type'], 'RESET'>> {
  dataRes?: unknown
}

/** The actions that the reducer of a slice's operations handles. */
export type ActionOf<Operations extends { table: Table }> = {
  [Key in keyof Operations['table']]:
    SuccessAction<Operations['table'][Key]> | ResetAction<Operations['table'][Key]>
}[keyof Operations['table']]

/** The models of a slice, by name. */
export type ModelsOf<Operations extends { table: Table }> = Models<Operations['table']>

type Models<Rows extends Table> = {
  [Key in keyof Rows & string as `${Key}Model`]?: ModelOf<Rows[Key]>
}

type Actions<Rows extends Table> = {
  [Key in keyof Rows & string as `${Key}Action`]: (
    payload: PayloadOf<Rows[Key]>,
  ) => RequestAction<PayloadOf<Rows[Key]>, ReplyOf<Rows[Key]>>
} & {
  [
    Key in keyof Rows & string as Rows[Key] extends { resets: false }
      ? never
      : `reset${Capitalize<Key>}Action`
  ]: (dataRes?: unknown) => ResetAction<Rows[Key]>
}

type Successes<Rows extends Table> = {
  [Key in keyof Rows]: (dataRes?: ModelOf<Rows[Key]>) => SuccessAction<Rows[Key]>
}

type Worker<Payload, AnyReply> = (
  action: RequestAction<Payload, AnyReply>,
) => Generator<Effect, AnyReply | undefined, AnyReply>

type Workers<Rows extends Table> = {
  [Key in keyof Rows & string as `${Key}Saga`]: Worker<PayloadOf<Rows[Key]>, ReplyOf<Rows[Key]>>
}

type Watchers<Rows extends Table> = {
  [Key in keyof Rows & string as `watch${Capitalize<Key>}Saga`]: Watcher
}

export type Watcher = () => Generator<Effect, void>

interface ModelAction extends Action {
  dataRes?: unknown
}

const capitalize = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

const endpoints: Record<string, string> = API_ENDPOINTS

/**
 * Makes everything that a slice needs to ask the base API and keep its replies, from one row for
 * each operation. `initial` is the slice at start and what a reset puts back.
 */
export function operations<const Rows extends Table>(rows: Rows, initial: Models<Rows>) {
  const actions: Record<string, unknown> = {}
  const success: Record<string, unknown> = {}
  const workers: Record<string, unknown> = {}
  const watchers: Record<string, Watcher> = {}
  const models = new Map<string, { model: string; resets: boolean }>()
  const startingValues: Record<string, unknown> = initial

  for (const [key, { type, send, takes, path, resets }] of Object.entries<Operation>(rows)) {
    const name = capitalize(key)
    const types = {
      request: ApiActionTypes[`${type}_REQUEST`],
      success: ApiActionTypes[`${type}_SUCCESS`],
      reset: ApiActionTypes[`${type}_RESET`],
    }
    const worker = requestWorker(types.success, send, path ?? endpoints[`BASEAPI_${type}`])

    actions[`${key}Action`] = (payload: unknown) => ({ type: types.request, payload })
    actions[`reset${name}Action`] = (dataRes: unknown) => ({ type: types.reset, dataRes })
    success[key] = (dataRes: unknown) => ({ type: types.success, dataRes })
    workers[`${key}Saga`] = worker
    watchers[`watch${name}Saga`] = watchOperation(type, worker, takes)
    models.set(types.success, { model: `${key}Model`, resets: false })
    if (resets !== false) models.set(types.reset, { model: `${key}Model`, resets: true })
  }

  /**
   * Stores each reply as its model, and puts the start value back on a reset. All other models stay
   * the same objects.
   */
  function reducer<State extends Models<Rows>>(
    // A cast, because `initial` contains the whole slice, with what its own reducer adds to the
    // models.
    state: State | undefined = initial as State,
    action: ModelAction,
  ): State {
    const change = models.get(action.type)
    if (!change) return state
    const value = change.resets ? startingValues[change.model] : action.dataRes
    return { ...state, [change.model]: value }
  }

  return {
    table: rows,
    actions: actions as Actions<Rows>,
    /** Creators of the success actions, to store a reply without a request. */
    success: success as Successes<Rows>,
    sagas: { ...workers, ...watchers } as Workers<Rows> & Watchers<Rows>,
    /** All watchers of the table. `own` replaces those of operations that behave differently. */
    watchers: (own: Partial<Watchers<Rows>> = {}) =>
      Object.values<Watcher>(Object.assign({}, watchers, own)),
    reducer,
  }
}

/** Asks the server, then hands the reply to the reducers as it came. */
function requestWorker(
  successType: string,
  send: Send<never, unknown>,
  path: string,
): Worker<never, Reply<unknown>> {
  return function* ({ payload }) {
    const reply = yield call(send, path, payload)
    yield put({ type: successType, dataRes: reply })
    return reply
  }
}

/** Runs a worker for an operation's requests; one that fails ends in the error action. */
export function watchOperation<AnyAction extends Action>(
  name: OperationName,
  worker: (action: AnyAction) => Generator<Effect, unknown, never>,
  takes?: 'latest',
): Watcher {
  function* workerWithErrorAction(action: AnyAction): Generator<Effect, unknown, never> {
    try {
      return yield* worker(action)
    } catch (error) {
      yield put({ type: ApiActionTypes[`${name}_ERROR`], error })
      throw error
    }
  }
  return watch(ApiActionTypes[`${name}_REQUEST`], workerWithErrorAction, takes)
}

/**
 * A watcher that runs the worker for every action of the type, or only for the latest. What a
 * worker returns is the reply that `ask` resolves with.
 */
export function watch<AnyAction extends Action>(
  type: AnyAction['type'],
  worker: (action: AnyAction) => Generator<Effect, unknown, never>,
  takes?: 'latest',
): Watcher {
  function* run(action: AnyAction): Generator<Effect, void, never> {
    let reply: unknown
    try {
      reply = yield* worker(action)
    } catch (error) {
      // A failure that left the worker would end this watcher and all others with it.
      logError(type, error)
    } finally {
      // Also reached when a later request cancels this one: `ask` then resolves with nothing.
      waiting.get(action)?.(reply)
      waiting.delete(action)
    }
  }
  return function* () {
    yield takes === 'latest' ? takeLatest(type, run) : takeEvery(type, run)
  }
}

const waiting = new WeakMap<Action, (reply: unknown) => void>()

let dispatch: Dispatch<Action> | undefined

/** The store hands its dispatch in when it is made. */
export function connectAsk(storeDispatch: Dispatch<Action>): void {
  dispatch = storeDispatch
}

/**
 * Dispatches an operation and resolves with the reply to exactly this request, after the store has
 * it; with nothing when the request failed or a later one replaced it.
 */
export function ask<AnyReply>(
  action: RequestAction<unknown, AnyReply>,
): Promise<NonNullable<AnyReply> | undefined> {
  return new Promise((resolve) => {
    // A cast, because the worker of an action returns the type of reply that the action names.
    waiting.set(action, (reply) => resolve((reply ?? undefined) as NonNullable<AnyReply>))
    if (!dispatch) throw new Error('ask needs the store: import it before asking')
    dispatch(action)
  })
}

/** `ask` for `useReading`: a refusal and a missing reply become failures. */
export async function read<Data>(
  action: RequestAction<unknown, Reply<Data>>,
): Promise<(ServerReply<Data> & { is_success: true }) | ServiceFailure> {
  const reply: Reply<Data> = await ask(action)
  if (reply?.is_success) return reply
  return { error: { message: refusalOf(reply) ?? 'No reply' } }
}
