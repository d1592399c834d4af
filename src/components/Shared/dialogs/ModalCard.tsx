import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { palette, shadows, spacing } from '../tokens'
import { Modal } from './Modal'

interface ModalCardProps {
  isVisible: boolean
  /** For Android's back button; without it the button does nothing here. */
  onRequestClose?: () => void
  style?: StyleProp<ViewStyle>
  /** Lies over the whole dialog. */
  overlay?: ReactNode
  testID?: string
  children: ReactNode
}

/**
 * A white card in the middle of the dimmed screen. Where that is lower than the card, as on a phone
 * that lies on its side, the card scrolls.
 */
export function ModalCard({
  isVisible,
  onRequestClose,
  style,
  overlay,
  testID,
  children,
}: ModalCardProps) {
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
            style={styles.scrolling}
            contentContainerStyle={styles.middle}
          >
            {/* In a browser the card takes the focus as it opens, not the first of its buttons. */}
            <View tabIndex={-1} accessibilityViewIsModal style={[styles.card, style]}>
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
  safeArea: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: spacing[4],
  },
  scrolling: { alignSelf: 'stretch' },
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  card: {
    width: '100%',
    maxWidth: 420,
    alignItems: 'center',
    backgroundColor: palette.white,
    ...shadows[1],
  },
})
