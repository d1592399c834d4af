import { AppState } from 'react-native'

/**
 * iPhones drop the requests of an app that its customer leaves. An attempt that fails in this way is
 * made again at the return.
 */
export async function againAtReturn<Result>(
  attempt: (isRepeated: boolean) => Promise<Result>,
  hasFailed: (result: Result) => boolean,
  isRepeated = false,
): Promise<Result> {
  const absences: Promise<void>[] = []
  let comeBack = () => {}
  const app = AppState.addEventListener('change', (state) => {
    if (state === 'background') absences.push(new Promise((resolve) => (comeBack = resolve)))
    if (state === 'active') comeBack()
  })
  const result = await attempt(isRepeated)
  const isDropped = absences.length > 0 && hasFailed(result)
  if (isDropped) await absences.at(-1)
  app.remove()
  return isDropped ? againAtReturn(attempt, hasFailed, true) : result
}
