import { Alert as SystemAlert, AppState, type AlertButton, type AlertOptions } from 'react-native'

type SystemAlertValues = Parameters<typeof SystemAlert.alert>

let waiting: SystemAlertValues[] = []
/** An alert that had to wait and is open now. */
let open: SystemAlertValues | undefined

/**
 * Both systems drop an alert that comes while another app is in front, so it waits until the
 * customer returns. Android closes an open alert when the next one comes, so those that have waited
 * open one after the other.
 */
export const Alert = {
  alert(...alert: SystemAlertValues) {
    if (AppState.currentState === 'background' || open) waiting.push(alert)
    else SystemAlert.alert(...alert)
  },
}

/** For another customer: forgets the alerts that are not open yet. */
export function forgetWaitingAlerts() {
  waiting = []
}

AppState.addEventListener('change', (state) => {
  if (state === 'background') open = undefined
  if (state === 'active' && !open) openNext()
})

function openNext() {
  const next = AppState.currentState === 'background' ? undefined : waiting.shift()
  open = next
  if (!next) return
  const thenOpenNext = (action?: () => void) => () => {
    action?.()
    // An alert that the customer left open closes when the next one comes.
    if (open === next) openNext()
  }
  const [title, message, buttons = [{}], options] = next
  SystemAlert.alert(
    title,
    message,
    buttons.map((button) => ({ ...button, onPress: thenOpenNext(button.onPress) })),
    { ...options, onDismiss: thenOpenNext(options?.onDismiss) },
  )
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
