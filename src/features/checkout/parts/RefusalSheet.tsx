import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { CloseMark } from '../../../components/Shared/dialogs/CloseMark'
import { DialogSurface } from '../../../components/Shared/dialogs/DialogSurface'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { isTablet } from '../../../platform/device'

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
  const insets = useSafeAreaInsets()
  const safeSides = {
    paddingBottom: insets.bottom + spacing[4],
    paddingLeft: insets.left + spacing[4],
    paddingRight: insets.right + spacing[4],
  }
  return (
    <DialogSurface
      isVisible={isVisible}
      at={isTablet() ? 'center' : 'bottom'}
      onDismiss={onClosePress}
      onBack={() => {}}
    >
      <View
        accessibilityViewIsModal
        style={[styles.sheet, isTablet() ? [styles.card, tabletStyle] : [safeSides, phoneStyle]]}
      >
        <CloseMark size={20} onPress={onClosePress} style={styles.close} />
        {children}
      </View>
    </DialogSurface>
  )
}

const styles = StyleSheet.create({
  sheet: {
    width: '100%',
    alignItems: 'center',
    padding: spacing[4],
    borderTopLeftRadius: radii['2xl'],
    borderTopRightRadius: radii['2xl'],
    backgroundColor: palette.white,
  },
  card: { width: 'auto', borderRadius: radii['2xl'] },
  close: { alignSelf: 'flex-end', marginRight: spacing[2] },
})
