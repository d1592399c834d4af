import { memo, useRef, useState, type ReactNode } from 'react'
import type { View } from 'react-native'

import { useDelayed } from '../../../core/useDelayed'
import { useWayOut } from '../../../platform/browserHistory'
import { useHardwareBack } from '../../../platform/hardwareBack'
import { useHeldFocus, useReachable } from '../../../platform/heldFocus'
import { useKeyboard } from '../../../platform/keyboard'
import { useOpening } from '../../../platform/secondPress'
import { Modal, useIsInFront } from './Modal'
import { SheetBackdrop } from './SheetBackdrop'
import { SlidingPanel, type SlidingPanelProps } from './SlidingPanel'

export interface SheetProps extends Omit<
  SlidingPanelProps,
  'stopIndex' | 'onDrag' | 'isLeaving' | 'ref'
> {
  /** Opens or closes the sheet, even while it is still sliding. A closed sheet is not drawn. */
  open: boolean
  /** How long the sheet waits before it opens, in ms. */
  openDelay?: number
  /** Called when the customer wants to close the sheet. The parent then sets `open` to false. */
  onDismiss: (by: 'back' | 'backdrop' | 'handle') => void
  hasBackdrop?: boolean
  /** Covers the whole app, wherever in a screen the sheet is written. */
  isOverApp?: boolean
}

const CLOSED = 0

/**
 * Slides up over its screen and keeps the focus until it has closed. Stop 0 is the closed position.
 * When a link opens another screen, the sheet is hidden with its own screen.
 */
export function Sheet({ open, openDelay = 0, isOverApp = false, onRest, ...sheet }: SheetProps) {
  const isInFront = useIsInFront()
  const isDue = useDelayed(open, openDelay)
  const [isThere, setIsThere] = useState(isDue)
  if (isDue && !isThere) setIsThere(true)

  function goBack() {
    if (open) sheet.onDismiss('back')
    return true
  }
  const isOnScreen = open && isInFront && !isOverApp
  useHardwareBack(goBack, isOnScreen)
  useWayOut(isOnScreen)
  useOpening(isOnScreen)

  if (!isInFront || (!isDue && !isThere)) return null
  const drawn = (
    <SheetOnScreen
      role={isOverApp ? undefined : 'dialog'}
      {...sheet}
      open={isDue}
      onRest={(stopIndex) => {
        if (stopIndex === CLOSED) setIsThere(false)
        onRest?.(stopIndex)
      }}
    />
  )
  if (!isOverApp) return drawn
  return (
    <Modal transparent aria-label={sheet['aria-label']} onRequestClose={goBack}>
      {drawn}
    </Modal>
  )
}

function SheetOnScreen({
  open,
  onDismiss,
  hasBackdrop = true,
  children,
  ...panel
}: Omit<SheetProps, 'openDelay' | 'isOverApp'>) {
  const keyboard = useKeyboard()
  const lastStop = (panel.stops?.length ?? 2) - 1
  const [draggedTo, setDraggedTo] = useState(lastStop)
  if (!open && draggedTo !== lastStop) setDraggedTo(lastStop)
  const stopIndex = open ? draggedTo : CLOSED
  const view = useRef<View>(null)
  useHeldFocus(view)
  useReachable(view, open)

  return (
    <>
      {hasBackdrop && (
        <SheetBackdrop
          index={stopIndex}
          animatedIndex={lastStop}
          appearsOnIndex={lastStop}
          onPress={() => {
            // While the keyboard is open, a press outside the sheet only closes the keyboard.
            if (!keyboard.isShown) onDismiss('backdrop')
          }}
        />
      )}
      <SlidingPanel
        tabIndex={-1}
        accessibilityViewIsModal
        {...panel}
        ref={view}
        stopIndex={stopIndex}
        isLeaving={!open}
        onDrag={(stop) => {
          if (stop === CLOSED) onDismiss('handle')
          else setDraggedTo(stop)
        }}
      >
        <Kept isLeaving={!open}>{children}</Kept>
      </SlidingPanel>
    </>
  )
}

/** Keeps the last content on the screen while the sheet slides away. */
const Kept = memo(
  function Kept({ children }: { isLeaving: boolean; children: ReactNode }) {
    return children
  },
  (_, { isLeaving }) => isLeaving,
)
