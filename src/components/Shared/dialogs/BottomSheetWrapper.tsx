import { useEffectEvent, useLayoutEffect, useRef, useState, type ReactNode } from 'react'
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { useStrings } from '../../../state/strings'
import { Touchable } from '../form/Touchable'
import { Typography } from '../text/Typography'
import { palette, radii, spacing } from '../tokens'
import { Sheet, type SheetProps } from './Sheet'
import type { Stop } from './SlidingPanel'

interface BottomSheetWrapperProps extends Omit<
  SheetProps,
  'open' | 'stops' | 'hasBackdrop' | 'onDismiss' | 'onRest'
> {
  open?: boolean
  /**
   * The heights at which the sheet rests, lowest first: the first is closed, the last fully open.
   */
  snapPoints?: Stop[]
  title?: string
  disableHeader?: boolean
  hideActionButton?: boolean
  /** Draws another button in place of "Save". */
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

/** A panel that slides up over the dimmed screen. Only its handle drags it: the body scrolls. */
export function BottomSheetWrapper({
  open = false,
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
  ...sheet
}: BottomSheetWrapperProps) {
  const strings = useStrings()
  /** True once the customer has closed the sheet: `open` is ignored until the parent changes it. */
  const [isDismissed, setIsDismissed] = useState(false)
  const wasOpen = useRef(open)

  function close() {
    setIsDismissed(true)
    onClose?.()
  }

  const followParent = useEffectEvent(() => {
    if (!open && !isDismissed) onClose?.()
    setIsDismissed(false)
  })
  // A layout effect, because a later `onClose` could undo an opening that the parent has asked for
  // in the meantime.
  useLayoutEffect(() => {
    if (wasOpen.current !== open) followParent()
    wasOpen.current = open
  }, [open])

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
    <Sheet
      aria-label={title || undefined}
      {...sheet}
      open={open && !isDismissed}
      stops={snapPoints}
      hasBackdrop={!disabledBackdrop}
      onDismiss={(by) => {
        if (by !== 'backdrop' || closeOnBackdropPress) close()
        if (by === 'backdrop') onBackdropPress?.()
        if (by === 'handle') onCloseWithPanningGesture?.()
      }}
      onRest={(stopIndex) => {
        if (stopIndex === snapPoints.length - 1) onExpanded?.()
        onChange?.()
      }}
    >
      <View style={[styles.content, style]}>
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
          style={styles.body}
          contentContainerStyle={[styles.bodyContent, contentStyle]}
        >
          {children}
        </ScrollView>
        {renderBottomAction?.()}
        <View style={styles.foot} />
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  content: {
    flex: 1,
    alignSelf: 'center',
    width: '100%',
    maxWidth: 600,
    paddingHorizontal: spacing[4],
    borderTopLeftRadius: radii['2xl'],
    borderTopRightRadius: radii['2xl'],
    backgroundColor: palette.white,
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
