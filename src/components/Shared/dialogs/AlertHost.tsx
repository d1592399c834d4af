import { closeAlert, usePendingAlert } from '../../../platform/alert'
import { useStrings } from '../../../state/strings'
import { AlertSurface } from './AlertSurface'

/**
 * Draws the alerts of `Alert.alert` where the browser has no dialog for them. Used once, at the
 * root of the app.
 */
export function AlertHost() {
  const strings = useStrings()
  const alert = usePendingAlert()
  if (!alert) return null

  const { title, message, buttons, options } = alert
  const answer = (onAnswer?: () => void) => () => {
    closeAlert()
    onAnswer?.()
  }
  return (
    <AlertSurface
      isVisible
      title={title}
      message={message}
      actions={buttons.map(({ text = strings.ok, style, onPress }) => ({
        label: text,
        isDestructive: style === 'destructive',
        onPress: answer(() => onPress?.()),
      }))}
      onDismiss={options.cancelable ? answer(options.onDismiss) : undefined}
    />
  )
}
