import { useEffect, type ReactNode } from 'react'
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { timerAction } from '../../../core/timers'
import { Steady } from '../../../platform/motion'
import { spacing } from '../tokens'
import { Layer, OnTop } from './Layer'
import { LiveRegion } from './LiveRegion'
import { toast, ToastTypes, useOpenToasts, type ToastOptions } from './toastStore'
import { ToastView, type ToastDrawings } from './ToastView'

export { ToastTypes, type ToastDrawings }

interface AppToastProviderProps extends Pick<ToastOptions, 'placement' | 'duration'> {
  children?: ReactNode
  animationDuration?: number
  /** From the bottom edge to the lowest toast. */
  offsetBottom?: number
  /** How each type of toast is drawn, in addition to the types of the design system. */
  renderType?: ToastDrawings
}

/** `show`, `hide`, `hideAll` and `isOpen` for the app's toasts. */
export const useAppToast = () => toast

/** Draws the toasts above `children`, and also above their open dialogs. */
export function AppToastProvider({
  children,
  placement = 'top',
  duration = 2000,
  animationDuration = 250,
  offsetBottom = 96,
  renderType,
}: AppToastProviderProps) {
  const insets = useSafeAreaInsets()
  const open = useOpenToasts((state) => state.toasts)
  useEffect(() => toast.hideAll, [])

  const toastsAt = (edge: 'top' | 'bottom') => (
    <LiveRegion style={styles.stack}>
      {open
        .filter((shown) => (shown.placement ?? placement) === edge)
        .map((shown) => (
          <ToastView
            key={shown.id}
            toast={{ animationDuration, ...shown, placement: edge }}
            drawings={renderType}
          />
        ))}
    </LiveRegion>
  )

  return (
    <View style={styles.fill}>
      <Layer>{children}</Layer>
      <OnTop>
        {/* Keeps the toasts from sliding in again when a dialog opens or closes. */}
        <Steady>
          <KeyboardAvoidingView
            behavior="padding"
            // Off without toasts, because it animates every change on the screen when the keyboard
            // moves.
            enabled={open.length > 0}
            pointerEvents="box-none"
            style={[styles.place, { paddingTop: insets.top + 8 }]}
          >
            {toastsAt('top')}
            <View pointerEvents="box-none" style={{ marginBottom: offsetBottom }}>
              {toastsAt('bottom')}
            </View>
          </KeyboardAvoidingView>
        </Steady>
      </OnTop>
      {open.map((shown) => (
        <TimeOut key={shown.id} id={shown.id} duration={shown.duration ?? duration} />
      ))}
    </View>
  )
}

/**
 * Hides a toast after `duration`. This component stays outside `OnTop`, so that the time does not
 * start again when the toast moves to another layer.
 */
function TimeOut({ id, duration }: { id: string; duration: number }) {
  useEffect(() => timerAction(() => toast.hide(id), duration), [id, duration])
  return null
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  place: { ...StyleSheet.absoluteFill, justifyContent: 'space-between' },
  stack: { alignItems: 'center', paddingHorizontal: spacing[4] },
})
