import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { Modal } from './Modal'

interface DialogSurfaceProps {
  isVisible: boolean
  /** Where the dialog lies on the dimmed screen. */
  at?: 'center' | 'bottom' | 'everywhere'
  /** Runs on a press beside the dialog; without it nothing but its own controls closes it. */
  onDismiss?: () => void
  /** For Android's back button, where it does something else. */
  onBack?: () => void
  children: ReactNode
}

/** The dimmed ground of dialogs and sheets. */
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
        {/*
          Not a button: whoever moves by keyboard or screen reader uses the dialog's own. In a
          browser it takes the focus as the dialog opens, so that no control shows a ring unasked.
        */}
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
