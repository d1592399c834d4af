import type { AlertButton, AlertOptions } from 'react-native'

export { Alert } from 'react-native'

export interface PendingAlert {
  title: string
  message?: string
  buttons: AlertButton[]
  options: AlertOptions
}

/** Phones draw their alerts themselves; only the browser leaves them to the app. */
export const usePendingAlert = (): PendingAlert | undefined => undefined

export function closeAlert() {}
