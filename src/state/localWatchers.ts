import type { Action } from 'redux'
import { call, put, type Effect } from 'redux-saga/effects'

import { logError } from '../core/log'
import { watch, type Watcher } from './operation'

/** Answers a request at once with its success action. */
export function forward(request: string, success: string): Watcher {
  return watch(request, function* ({ payload }: Action & { payload?: unknown }): Generator<
    Effect,
    void
  > {
    yield put({ type: success, payload })
  })
}

/**
 * Answers a request with the data stored on the device, or without data when that cannot be read.
 */
export function readBack(request: string, success: string, read: () => Promise<unknown>): Watcher {
  return watch(request, function* (): Generator<Effect, void> {
    try {
      const data = yield call(read)
      yield put({ type: success, data })
    } catch (error) {
      logError(request, error)
      yield put({ type: success })
    }
  })
}
