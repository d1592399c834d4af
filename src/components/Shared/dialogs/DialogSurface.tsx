import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { Modal } from './Modal'

interface DialogSurfaceProps {
  isVisible: boolean
  /** Where the dialog lies on the dimmed screen. */
  at?: 'center' | 'bottom' | 'everywhere'
  /** Called on a press outside the dialog. Without it only the dialog's own buttons close it. */
  onDismiss?: () => void
  /** Called by Android's back button; the same as `onDismiss` unless given. */
  onBack?: () => void
  children: ReactNode
}

/** The dimmed background of dialogs and sheets. */
export function DialogSurface({
  isVisible,
  at = 'center',
  onDismiss,
  onBack = onDismiss,
  children,
}: DialogSurfaceProps) {
  return (
    <Modal
      visible={isVisible}
      transparent
      isShading
      animationType="fade"
      onRequestClose={onBack ?? (() => {})}
    >
      <View style={[styles.ground, styles[at]]}>
        {/* The area outside the dialog is not a button, since the dialog has its own for keyboards
            and screen readers. In a browser this area gets the focus when the dialog opens, so that
            no button shows a focus ring. */}
        <View
          tabIndex={-1}
          style={StyleSheet.absoluteFill}
          onStartShouldSetResponder={() => true}
          onResponderRelease={onDismiss}
        />
        {children}
      </View>
    </Modal>
  )
}

const styles = StyleSheet.create({
  ground: { flex: 1 },
  center: { alignItems: 'center', justifyContent: 'center' },
  bottom: { alignItems: 'center', justifyContent: 'flex-end' },
  everywhere: { alignItems: 'stretch' },
})
