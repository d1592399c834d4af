import { useState } from 'react'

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
  const [answered, setAnswered] = useState(0)
  if (!alert) return null

  const { title, message, buttons, options } = alert
  const answer = (onAnswer?: () => void) => () => {
    closeAlert()
    setAnswered(answered + 1)
    onAnswer?.()
  }
  return (
    <AlertSurface
      // The next alert is a dialog of its own. Otherwise only the words would change, unheard, and a
      // double press would answer both.
      key={answered}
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
