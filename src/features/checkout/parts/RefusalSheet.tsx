import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { Icon } from '../../../components/Shared/Icon'
import { Modal } from '../../../components/Shared/Modal'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { Touchable } from '../../../components/Shared/Touchable'
import { isTablet } from '../../../platform/device'
import { useStrings } from '../../../state/strings'

interface RefusalSheetProps {
  isVisible: boolean
  onClosePress: () => void
  phoneStyle: StyleProp<ViewStyle>
  tabletStyle: StyleProp<ViewStyle>
  children: ReactNode
}

/** Lies at the bottom of a phone and in the middle of a tablet. */
export function RefusalSheet({
  isVisible,
  onClosePress,
  phoneStyle,
  tabletStyle,
  children,
}: RefusalSheetProps) {
  const { close } = useStrings()
  const insets = useSafeAreaInsets()
  const safeSides = {
    paddingBottom: insets.bottom + spacing[4],
    paddingLeft: insets.left + spacing[4],
    paddingRight: insets.right + spacing[4],
  }
  return (
    <Modal visible={isVisible} transparent animationType="fade" onRequestClose={() => {}}>
      <View style={[styles.ground, isTablet() ? styles.center : styles.bottom]}>
        <Pressable accessible={false} onPress={onClosePress} style={StyleSheet.absoluteFill} />
        <View
          accessibilityViewIsModal
          style={[styles.sheet, isTablet() ? [styles.card, tabletStyle] : [safeSides, phoneStyle]]}
        >
          <Touchable
            accessibilityLabel={close}
            hitSlop={12}
            onPress={onClosePress}
            style={styles.close}
          >
            <Icon name="x" size={20} />
          </Touchable>
          {children}
        </View>
      </View>
    </Modal>
  )
}

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: palette.modalBackground },
  center: { alignItems: 'center', justifyContent: 'center' },
  bottom: { justifyContent: 'flex-end' },
  sheet: {
    alignItems: 'center',
    padding: spacing[4],
    borderTopLeftRadius: radii['2xl'],
    borderTopRightRadius: radii['2xl'],
    backgroundColor: palette.white,
  },
  card: { borderRadius: radii['2xl'] },
  close: { alignSelf: 'flex-end', marginRight: spacing[2] },
})
