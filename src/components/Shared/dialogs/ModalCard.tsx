import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { useIsLowWindow } from '../page/useIsLowWindow'
import { palette, shadows, spacing } from '../tokens'
import { Modal } from './Modal'

interface ModalCardProps {
  isVisible: boolean
  /** Called by Android's back button, which does nothing without it. */
  onRequestClose?: () => void
  style?: StyleProp<ViewStyle>
  /** Lies over the whole dialog. */
  overlay?: ReactNode
  testID?: string
  children: ReactNode
}

/**
 * A white card in the middle of the dimmed screen. It scrolls where the screen is too low for it,
 * as on a phone in landscape.
 */
export function ModalCard({
  isVisible,
  onRequestClose,
  style,
  overlay,
  testID,
  children,
}: ModalCardProps) {
  const isLow = useIsLowWindow()
  return (
    <Modal
      visible={isVisible}
      transparent
      isShading
      animationType="fade"
      onRequestClose={onRequestClose ?? (() => {})}
      testID={testID}
    >
      <View style={styles.ground}>
        <SafeAreaView style={styles.safeArea}>
          <ScrollView
            tabIndex={-1}
            alwaysBounceVertical={false}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.middle}
          >
            {/* In a browser the card takes the focus as it opens, not the first of its buttons. */}
            <View
              tabIndex={-1}
              accessibilityViewIsModal
              style={[styles.card, style, isLow && styles.lowCard]}
            >
              {children}
            </View>
          </ScrollView>
        </SafeAreaView>
        {overlay}
      </View>
    </Modal>
  )
}

const styles = StyleSheet.create({
  ground: { flex: 1 },
  safeArea: { flex: 1 },
  // These margins are inside the scroll view, which would otherwise cut off a wider card.
  middle: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing[4],
  },
  card: {
    width: '100%',
    maxWidth: 420,
    alignItems: 'center',
    backgroundColor: palette.white,
    ...shadows[1],
  },
  lowCard: { minHeight: 0 },
})
