import BottomSheet, { BottomSheetHandle } from '@gorhom/bottom-sheet'
import type { BottomSheetHandleProps, BottomSheetProps } from '@gorhom/bottom-sheet'
import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import type { StyleProp, ViewProps, ViewStyle } from 'react-native'

import { deviceOs } from '../../../platform/device'
import { useHeldFocus } from '../../../platform/heldFocus'
import { useHardwareBack } from '../../../platform/hardwareBack'
import { useKeyboard } from '../../../platform/keyboard'
import { useStrings } from '../../../state/strings'
import { Touchable } from '../form/Touchable'
import { Typography } from '../text/Typography'
import { palette, radii, spacing } from '../tokens'
import { quietSheet } from './quietSheet'
import { SheetBackdrop } from './SheetBackdrop'

interface BottomSheetWrapperProps extends Omit<
  BottomSheetProps,
  'children' | 'index' | 'onChange' | 'onClose' | 'snapPoints' | 'style'
> {
  open?: boolean
  /** In ms, before an opening. */
  openDelay?: number
  /** From the lowest: the first is the closed sheet, the last the open one. */
  snapPoints?: (string | number)[]
  title?: string
  disableHeader?: boolean
  hideActionButton?: boolean
  /** In place of "Save". */
  renderAction?: () => ReactNode
  /** Runs on a press of "Save". */
  onAgree?: () => void
  closeOnAgree?: boolean
  disabledBackdrop?: boolean
  closeOnBackdropPress?: boolean
  onBackdropPress?: () => void
  /** Runs on every closing, also on the one that the parent asked for through `open`. */
  onClose?: () => void
  onCloseWithPanningGesture?: () => void
  onExpanded?: () => void
  onChange?: () => void
  /** Buttons that stay below the scrolling body. */
  renderBottomAction?: () => ReactNode
  style?: StyleProp<ViewStyle>
  contentStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

const CLOSED = 0

/** A panel that slides up over the dimmed screen. Only its handle drags it: the body scrolls. */
export function BottomSheetWrapper({
  open = false,
  openDelay = 0,
  snapPoints = [0, '85%'],
  title = '',
  disableHeader = false,
  hideActionButton = false,
  renderAction,
  onAgree,
  closeOnAgree = true,
  disabledBackdrop = false,
  closeOnBackdropPress = true,
  onBackdropPress,
  onClose,
  onCloseWithPanningGesture,
  onExpanded,
  onChange,
  renderBottomAction,
  style,
  contentStyle,
  children,
  ...sheetProps
}: BottomSheetWrapperProps) {
  const strings = useStrings()
  const keyboard = useKeyboard()
  const sheet = useRef<BottomSheet>(null)
  const isSetUp = useRef(false)
  const hasArrived = useRef(false)
  /** The platform's sheet may tell of a stop through a function of an older drawing. */
  const isWanted = useRef(false)
  /** The platform's sheet slides away as it was asked to. */
  const isLeaving = useRef(false)
  const [sheetIndex, setSheetIndex] = useState(CLOSED)
  // A closed sheet is not drawn at all: nobody finds its fields with a screen reader or the tab key.
  const [isDrawn, setIsDrawn] = useState(false)
  const lastStop = snapPoints.length - 1

  function expand() {
    isWanted.current = true
    setIsDrawn(true)
    setSheetIndex(lastStop)
    sheet.current?.expand()
  }

  function close() {
    isWanted.current = false
    setSheetIndex(CLOSED)
    // The platform's sheet does not listen before it has reached its first stop.
    isLeaving.current = hasArrived.current
    if (hasArrived.current) sheet.current?.close()
    else setIsDrawn(false)
    onClose?.()
  }

  const expandAsAsked = useEffectEvent(expand)
  const closeAsAsked = useEffectEvent(close)
  // With the drawing, not after it: a closing told later could undo an opening that came meanwhile.
  useLayoutEffect(() => {
    if (open) {
      const opening = setTimeout(() => expandAsAsked(), openDelay)
      return () => clearTimeout(opening)
    }
    if (isSetUp.current) closeAsAsked()
  }, [open, openDelay])
  useLayoutEffect(() => {
    isSetUp.current = true
  }, [])

  function reachStop(stop: number) {
    const wasAskedToLeave = isLeaving.current
    isLeaving.current = false
    // It has been asked to open again on its way.
    if (stop <= CLOSED && isWanted.current && wasAskedToLeave) return sheet.current?.expand()
    hasArrived.current = stop > CLOSED
    if (stop <= CLOSED && isWanted.current) {
      close()
      onCloseWithPanningGesture?.()
    }
    if (stop === lastStop) onExpanded?.()
    setIsDrawn(stop > CLOSED)
    setSheetIndex(Math.max(stop, CLOSED))
    onChange?.()
  }

  useHardwareBack(() => {
    close()
    return true
  }, sheetIndex > CLOSED)

  function pressBackdrop() {
    // With the keyboard up a press beside the sheet means the keyboard.
    if (keyboard.isShown) return
    if (closeOnBackdropPress) close()
    onBackdropPress?.()
  }

  function agree() {
    if (closeOnAgree) close()
    onAgree?.()
  }

  const saveButton = (
    <Touchable hitSlop={spacing[3]} onPress={agree}>
      <Typography variant="title3" color="primary">
        {strings.save}
      </Typography>
    </Touchable>
  )

  return (
    <>
      {!disabledBackdrop && (
        <SheetBackdrop
          index={sheetIndex}
          animatedIndex={lastStop}
          appearsOnIndex={lastStop}
          onPress={pressBackdrop}
        />
      )}
      {isDrawn && (
        <BottomSheet
          {...quietSheet}
          enableDynamicSizing={false}
          handleComponent={SilentHandle}
          handleIndicatorStyle={styles.handle}
          backgroundStyle={styles.panel}
          {...sheetProps}
          ref={sheet}
          // It counts from the first open stop; closed is -1.
          index={lastStop - 1}
          snapPoints={snapPoints.slice(1)}
          enablePanDownToClose
          enableContentPanningGesture={false}
          onChange={(index) => reachStop(index + 1)}
        >
          <Panel
            aria-label={title || undefined}
            style={[
              styles.panel,
              styles.content,
              { marginBottom: deviceOs() === 'ios' ? keyboard.height : 0 },
              style,
            ]}
          >
            {!disableHeader && (
              <View style={styles.header}>
                <Typography variant="title3" style={styles.title} accessibilityRole="header">
                  {title}
                </Typography>
                {!hideActionButton && (renderAction?.() ?? saveButton)}
              </View>
            )}
            <ScrollView
              showsVerticalScrollIndicator={false}
              keyboardShouldPersistTaps="handled"
              automaticallyAdjustKeyboardInsets
              style={styles.body}
              contentContainerStyle={[styles.bodyContent, contentStyle]}
            >
              {children}
            </ScrollView>
            {renderBottomAction?.()}
            <View style={styles.foot} />
          </Panel>
        </BottomSheet>
      )}
    </>
  )
}

/** Has the focus for as long as it is there. */
function Panel(panel: ViewProps) {
  const view = useRef<View>(null)
  useHeldFocus(view)
  return <View ref={view} role="dialog" tabIndex={-1} accessibilityViewIsModal {...panel} />
}

/** Nobody drags by screen reader, and the platform's sheet would describe its handle in English. */
const SilentHandle = (handle: BottomSheetHandleProps) => (
  <BottomSheetHandle
    {...handle}
    accessible={false}
    accessibilityRole={null}
    accessibilityLabel={null}
    accessibilityHint={null}
  />
)

const styles = StyleSheet.create({
  panel: {
    backgroundColor: palette.white,
    borderTopLeftRadius: radii['2xl'],
    borderTopRightRadius: radii['2xl'],
  },
  handle: { width: 36, backgroundColor: palette.gray[200] },
  content: {
    flex: 1,
    alignSelf: 'center',
    width: '100%',
    maxWidth: 600,
    paddingHorizontal: spacing[4],
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing[4],
    paddingVertical: spacing[2],
  },
  title: { flexShrink: 1, color: palette.gray[800] },
  body: { width: '100%' },
  bodyContent: { paddingVertical: 12 },
  foot: { height: 24 },
})
