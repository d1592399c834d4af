import { reloadAppAsync } from 'expo'

/** Starts the app's code afresh, with nothing of this run in memory. */
export const restartApp = (): Promise<void> => reloadAppAsync()
