import { reloadAppAsync } from 'expo'
import { createMMKV } from 'react-native-mmkv'

/** Outside the stores that a log-out empties just before it restarts the app. */
const marks = createMMKV({ id: 'restart' })
const isRestarted = marks.contains('asked')
marks.remove('asked')

/** Whether the app itself began this run; the system then still names the link of the run before. */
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
