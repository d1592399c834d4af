import { reloadAppAsync } from 'expo'
import { createMMKV } from 'react-native-mmkv'

/** A store of its own, since a sign-out empties the others just before it restarts the app. */
const marks = createMMKV({ id: 'restart' })
const isRestarted = marks.contains('asked')
marks.remove('asked')

/**
 * Whether the app has restarted itself. The system then still reports the link that started the run
 * before.
 */
export const wasRestarted = (): boolean => isRestarted

/** Starts the app's code afresh, with nothing of this run in memory. */
export async function restartApp(): Promise<void> {
  marks.set('asked', true)
  try {
    await reloadAppAsync()
  } catch (error) {
    marks.remove('asked')
    throw error
  }
}

/** Browsers load the code of the latest release. A phone has all of its code from the start. */
export async function loadNewRelease(): Promise<void> {}
