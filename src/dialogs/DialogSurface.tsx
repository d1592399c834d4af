import { useEffect, useState } from 'react'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { Modal } from '../components/Shared/Modal'
import { palette } from '../components/Shared/tokens'

const APPEAR_MS = 500

interface DialogSurfaceProps {
  isVisible: boolean
  /** Where the dialog lies on the dimmed screen. */
  at?: 'center' | 'bottom' | 'everywhere'
  /** Without it nothing but the dialog's own controls closes it. */
  onDismiss?: () => void
  children: ReactNode
}

/** The dimmed ground of the app-wide dialogs. */
export function DialogSurface({
  isVisible,
  at = 'center',
  onDismiss,
  children,
}: DialogSurfaceProps) {
  return (
    <Modal
      visible={isVisible}
      transparent
      animationType="fade"
      onRequestClose={onDismiss ?? (() => {})}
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

/** True half a second after a dialog may be seen, if it still may; false at once when not. */
export function useAfterMoment(isVisible: boolean) {
  const [isDue, setIsDue] = useState(false)

  useEffect(() => {
    if (!isVisible) return
    const timer = setTimeout(() => setIsDue(true), APPEAR_MS)
    return () => {
      clearTimeout(timer)
      setIsDue(false)
    }
  }, [isVisible])

  return isVisible && isDue
}

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: palette.modalBackground },
  center: { alignItems: 'center', justifyContent: 'center' },
  bottom: { alignItems: 'center', justifyContent: 'flex-end' },
  everywhere: { alignItems: 'stretch' },
})
