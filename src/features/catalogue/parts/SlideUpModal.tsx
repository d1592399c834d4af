import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import Animated, { ReduceMotion, SlideInDown } from 'react-native-reanimated'

import { Modal } from '../../../components/Shared/dialogs/Modal'
import { palette, radii } from '../../../components/Shared/tokens'

interface SlideUpModalProps {
  isVisible: boolean
  /** The customer pressed the backdrop, or back. */
  onDismiss: () => void
  /** In the middle of the screen instead of at its bottom, as on tablets. */
  isCentered?: boolean
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

const rising = SlideInDown.duration(300).reduceMotion(ReduceMotion.System)

/** A panel that slides up from the bottom over the dimmed screen. */
export function SlideUpModal({
  isVisible,
  onDismiss,
  isCentered = false,
  style,
  children,
}: SlideUpModalProps) {
  return (
    <Modal transparent visible={isVisible} animationType="fade" onRequestClose={onDismiss}>
      <View style={[styles.screen, isCentered && styles.centered]}>
        <Pressable
          style={StyleSheet.absoluteFill}
          onPress={onDismiss}
          accessible={false}
          tabIndex={-1}
          testID="slide-up-backdrop"
        />
        <Animated.View entering={rising} style={[styles.panel, style]}>
          {children}
        </Animated.View>
      </View>
    </Modal>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'flex-end', backgroundColor: palette.modalBackground },
  centered: { justifyContent: 'center', alignItems: 'center' },
  panel: {
    backgroundColor: palette.white,
    borderTopLeftRadius: radii['2xl'],
    borderTopRightRadius: radii['2xl'],
  },
})
