import { KeyboardAvoidingView, type KeyboardAvoidingViewProps } from 'react-native'

import { deviceOs } from '../../../platform/device'
import { useIsInModal } from '../dialogs/Modal'

/**
 * Ends above the keyboard. On Android the whole app does so already, but for what lies in a dialog,
 * which covers all of the screen.
 */
export function AboveKeyboard(props: Omit<KeyboardAvoidingViewProps, 'behavior' | 'enabled'>) {
  const isInModal = useIsInModal()
  return (
    <KeyboardAvoidingView
      {...props}
      behavior="padding"
      enabled={isInModal || deviceOs() === 'ios'}
    />
  )
}
