import { useEffect, type ComponentType } from 'react'
import { create } from 'zustand'

import { logError } from '../core/log'
import { timerAction } from '../core/timers'

type LaterCode = typeof import('./later')

const useLoaded = create<{ code?: LaterCode }>(() => ({}))

let loading: Promise<void> | undefined

/** Loads the code in `later.ts`. After a failure, the next call tries again. */
export function loadLaterCode() {
  loading ??= import('./later').then(
    (code) => useLoaded.setState({ code }),
    (error) => {
      loading = undefined
      throw error
    },
  )
  return loading
}

export const useLaterCode = () => useLoaded(({ code }) => code)

const TRY_AGAIN_MS = 5000

let isOnItsWay = false

/** Loads the code in advance, and tries again until this succeeds. */
function loadAhead() {
  if (isOnItsWay) return
  isOnItsWay = true
  loadLaterCode().catch((error) => {
    logError('loadLaterCode', error)
    timerAction(() => {
      isOnItsWay = false
      loadAhead()
    }, TRY_AGAIN_MS)
  })
}

/** A component from `later.ts`. It draws nothing until its code is loaded. */
export function laterPart<Props extends object>(partOf: (code: LaterCode) => ComponentType<Props>) {
  return function LaterPart(props: Props) {
    const code = useLaterCode()
    useEffect(loadAhead, [])
    if (!code) return null

    const Part = partOf(code)
    return <Part {...props} />
  }
}
