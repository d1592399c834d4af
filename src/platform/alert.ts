import { Alert as SystemAlert, AppState, type AlertButton, type AlertOptions } from 'react-native'

/**
 * Both systems drop an alert that comes while another app is in front, so it waits until the
 * customer returns.
 */
export const Alert = {
  alert(...alert: Parameters<typeof SystemAlert.alert>) {
    if (AppState.currentState !== 'background') return SystemAlert.alert(...alert)
    const app = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return
      app.remove()
      SystemAlert.alert(...alert)
    })
  },
}

export interface PendingAlert {
  title: string
  message?: string
  buttons: AlertButton[]
  options: AlertOptions
}

/** Phones draw their alerts themselves; only the browser leaves them to the app. */
export const usePendingAlert = (): PendingAlert | undefined => undefined

export function closeAlert() {}
