import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { Sliding } from '../../../platform/motion'
import { Guard } from '../page/Guard'
import { Typography } from '../text/Typography'
import { palette, radii, shadows, spacing } from '../tokens'
import { CloseMark } from './CloseMark'
import { OrbitaToast } from './OrbitaToast'
import { toast, ToastTypes, type OpenToast } from './toastStore'

const LEAVING_MS = 150

interface ToastProps {
  id: string
  message: string
  data?: object
  hide: () => void
}

type Drawing = (toast: ToastProps) => ReactNode

export type ToastDrawings = Record<string, Drawing>

interface ToastViewProps {
  toast: OpenToast & Required<Pick<OpenToast, 'placement' | 'animationDuration'>>
  /** How each type of toast is drawn, in addition to the types of the design system. */
  drawings?: ToastDrawings
}

export function ToastView({ toast: shown, drawings }: ToastViewProps) {
  const { id, type = 'normal', message, data, placement, animationDuration } = shown
  const drawing = drawings?.[type] ?? ownDrawings[type] ?? plainToast(type)
  const hide = () => toast.hide(id)
  return (
    <Sliding
      edge={placement}
      comingMs={animationDuration}
      leavingMs={LEAVING_MS}
      // Presses pass through this view where the toast does not cover it.
      pointerEvents="box-none"
      style={styles.toast}
    >
      <Guard>
        <ToastContent drawing={drawing} toast={{ id, message, data, hide }} />
      </Guard>
    </Sliding>
  )
}

/** A component of its own, so that `Guard` catches the errors of its drawing. */
const ToastContent = ({ drawing, toast }: { drawing: Drawing; toast: ToastProps }) => drawing(toast)

const plainColors: Record<string, string> = {
  success: 'green',
  danger: 'red',
  warning: 'orange',
  normal: 'gray',
}

const plainToast = (type: string) =>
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
