import { lazy, Suspense, type ComponentType } from 'react'

import { logError } from '../core/log'
import { pause } from '../core/timers'
import { loadNewRelease } from '../platform/restart'

type LaterCode = typeof import('./later')

let loaded: LaterCode | undefined

export const loadedCode = () => loaded

/** Loads the code in `later.ts`. After a failure, the next call tries again. */
export const loadLaterCode = async () => (loaded = await import('./later'))

let hasFailed = false

/**
 * Loads the code when the customer opens a screen. After a second failure, the page itself is loaded
 * anew: a new release may have replaced the file.
 */
export async function loadScreens() {
  const isSecondAttempt = hasFailed
  try {
    return await loadLaterCode()
  } catch (error) {
    hasFailed = true
    if (isSecondAttempt) await loadNewRelease()
    throw error
  }
}

const TRY_AGAIN_MS = 5000

/** Loads the code in advance, and tries again until this succeeds. */
const loadAhead = (): Promise<LaterCode> =>
  loadLaterCode().catch(async (error) => {
    logError('loadLaterCode', error)
    await pause(TRY_AGAIN_MS)
    return loadAhead()
  })

let ahead: Promise<LaterCode> | undefined

/** A component from `later.ts`. It draws nothing until its code is loaded. */
export function laterPart<Props extends object>(partOf: (code: LaterCode) => ComponentType<Props>) {
  const Part = lazy(async () => ({ default: partOf(await (ahead ??= loadAhead())) }))
  return function LaterPart(props: Props) {
    return (
      <Suspense>
        <Part {...props} />
      </Suspense>
    )
  }
}
