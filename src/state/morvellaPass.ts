import type { ResponseEnvelope } from '../core/http'
import { initialState } from './initialState'
import { get, operations, post, type Unspecified } from './operation'
import type { ProductItem } from './productItem'

/** The pass programme. Product cards show the item of the last save. */
export const morvellaPass = operations(
  {
    categories: { type: 'MORVELLAPASS_CATEGORIES', send: get<Unspecified | void, unknown> },
    periodValues: { type: 'MORVELLAPASS_PERIODVALUES', send: get<Unspecified | void, unknown> },
    items: { type: 'MORVELLAPASS_ITEMS', send: get<Unspecified | void, unknown> },
    save: { type: 'MORVELLAPASS_SAVE', send: savePass },
  },
  initialState.morvellaPass,
)

export const { categoriesSaga, watchCategoriesSaga } = morvellaPass.sagas
export const { periodValuesSaga, watchPeriodValuesSaga } = morvellaPass.sagas
export const { itemsSaga, watchItemsSaga } = morvellaPass.sagas
export const { saveSaga, watchSaveSaga } = morvellaPass.sagas

export const morvellaPassSagas = morvellaPass.watchers()

/** The reply to a save carries the saved product beside the envelope's own fields. */
type SaveReply = (ResponseEnvelope & { result?: ProductItem }) | null | undefined

function savePass(path: string, payload: Unspecified): Promise<SaveReply> {
  return post<Unspecified, unknown>(path, payload)
}
