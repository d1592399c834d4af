import { useEffect, type ReactNode } from 'react'
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { timerAction } from '../../../core/timers'
import { Sliding, Steady } from '../../../platform/motion'
import { Guard } from '../page/Guard'
import { Typography } from '../text/Typography'
import { palette, radii, shadows, spacing } from '../tokens'
import { CloseMark } from './CloseMark'
import { Layer, OnTop } from './Layer'
import { LiveRegion } from './LiveRegion'
import { OrbitaToast } from './OrbitaToast'
import { toast, ToastTypes, useOpenToasts, type OpenToast, type ToastOptions } from './toastStore'

export { ToastTypes }

const LEAVING_MS = 150

interface ToastProps {
  id: string
  message: string
  data?: object
  hide: () => void
}

type Drawing = (toast: ToastProps) => ReactNode

export type ToastDrawings = Record<string, Drawing>

interface AppToastProviderProps extends Pick<ToastOptions, 'placement' | 'duration'> {
  children?: ReactNode
  animationDuration?: number
  /** From the bottom edge to the lowest toast. */
  offsetBottom?: number
  /** Drawings by kind, beside the ones that belong to the design system. */
  renderType?: ToastDrawings
}

/** `show`, `hide`, `hideAll` and `isOpen` for the app's toasts. */
export const useAppToast = () => toast

/** Draws the toasts above everything that lies inside it, also above its open dialogs. */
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

  const drawings = { ...ownDrawings, ...renderType }
  const toastsAt = (edge: 'top' | 'bottom') => (
    <LiveRegion style={styles.stack}>
      {open
        .filter((shown) => (shown.placement ?? placement) === edge)
        .map((shown) => (
          <Toast
            key={shown.id}
            toast={{ animationDuration, ...shown, placement: edge }}
            drawing={drawings[shown.type ?? ''] ?? plainToast(shown.type)}
          />
        ))}
    </LiveRegion>
  )

  return (
    <View style={styles.fill}>
      <Layer>{children}</Layer>
      <OnTop>
        {/* When a dialog opens or closes, they go on where they were. */}
        <Steady>
          <KeyboardAvoidingView
            behavior="padding"
            // It has whatever changes on the screen glide along with the keyboard.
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

/** Hides a toast in time, wherever it is drawn meanwhile. */
function TimeOut({ id, duration }: { id: string; duration: number }) {
  useEffect(() => timerAction(() => toast.hide(id), duration), [id, duration])
  return null
}

interface ToastViewProps {
  toast: OpenToast & Required<Pick<OpenToast, 'placement' | 'animationDuration'>>
  drawing: Drawing
}

function Toast({ toast: shown, drawing }: ToastViewProps) {
  const { id, message, data, placement, animationDuration } = shown
  const hide = () => toast.hide(id)
  return (
    <Sliding
      edge={placement}
      comingMs={animationDuration}
      leavingMs={LEAVING_MS}
      // A drawing may stand beside its place, which can be pressed through then.
      pointerEvents="box-none"
      style={styles.toast}
    >
      <Guard>
        <ToastContent drawing={drawing} toast={{ id, message, data, hide }} />
      </Guard>
    </Sliding>
  )
}

/** A component of its own, so that the guard around it catches what its drawing throws. */
const ToastContent = ({ drawing, toast }: { drawing: Drawing; toast: ToastProps }) => drawing(toast)

const plainColors: Record<string, string> = {
  success: 'green',
  danger: 'red',
  warning: 'orange',
  normal: 'gray',
}

const plainToast = (type = 'normal') =>
  function drawPlainToast({ message }: ToastProps) {
    return (
      <View style={[styles.plain, { backgroundColor: plainColors[type] ?? plainColors.normal }]}>
        <Typography color="contrast" style={styles.plainText}>
          {message}
        </Typography>
      </View>
    )
  }

const ownDrawings: ToastDrawings = {
  [ToastTypes.ORBITA]: ({ message, data }) => <OrbitaToast message={message} data={data} />,
  with_close_button: (shown) => <ToastWithCloseButton {...shown} />,
}

function ToastWithCloseButton({ message, hide }: ToastProps) {
  return (
    <View style={styles.closable}>
      <Typography style={styles.closableText}>{message}</Typography>
      <CloseMark size={16} color={palette.white} onPress={hide} style={styles.closeButton} />
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  place: { ...StyleSheet.absoluteFill, justifyContent: 'space-between' },
  stack: { alignItems: 'center', paddingHorizontal: spacing[4] },
  toast: { width: '100%', maxWidth: 550, alignItems: 'center' },
  plain: {
    marginVertical: spacing[1],
    paddingHorizontal: spacing[4],
    paddingVertical: spacing[3],
    borderRadius: radii.sm,
  },
  plainText: { fontSize: 14 },
  closable: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    maxWidth: '85%',
    padding: spacing[3],
    borderLeftWidth: 6,
    borderLeftColor: '#00C851',
    borderRadius: radii.lg,
    backgroundColor: palette.white,
    ...shadows[4],
  },
  closableText: { flexShrink: 1, color: '#a3a3a3' },
  closeButton: { padding: spacing[1], borderRadius: radii.xs, backgroundColor: palette.gray[700] },
})
