import { ScrollView, StyleSheet, View } from 'react-native'

import { CloseMark } from '../../../components/Shared/dialogs/CloseMark'
import { DialogSurface } from '../../../components/Shared/dialogs/DialogSurface'
import { palette, radii, shadows, spacing } from '../../../components/Shared/tokens'
import { ConsentType } from '../../../core/customer'
import { BenefitList, ConsentContent, Footer, HeaderModal } from './ConsentParts'
import type { BenefitEntry } from './consentStore'

interface ConsentModalProps {
  isVisible?: boolean
  benefitList: readonly BenefitEntry[]
  onButtonPress: (answer: ConsentType) => void
  onMoreDetailsPress: (address: string) => void
  onClosePress: (answer: ConsentType) => void
}

/** Asks for marketing consent in a dialog over the open screen. */
export function ConsentModal({
  isVisible = false,
  benefitList,
  onButtonPress,
  onMoreDetailsPress,
  onClosePress,
}: ConsentModalProps) {
  const close = () => onClosePress(ConsentType.PENDING)
  return (
    <DialogSurface isVisible={isVisible} onDismiss={close}>
      <View accessibilityViewIsModal style={styles.card}>
        <CloseMark onPress={close} style={styles.close} />
        <ScrollView style={styles.scrolling} contentContainerStyle={styles.content}>
          <HeaderModal />
          <ConsentContent onMoreDetailsPress={onMoreDetailsPress} />
          <BenefitList benefitList={benefitList} />
        </ScrollView>
        <Footer onPress={onButtonPress} />
      </View>
    </DialogSurface>
  )
}

const styles = StyleSheet.create({
  card: {
    width: '92%',
    maxWidth: 420,
    maxHeight: '96%',
    gap: spacing[4],
    padding: spacing[4],
    borderRadius: radii['2xl'],
    backgroundColor: palette.white,
    ...shadows[1],
  },
  close: { alignSelf: 'flex-end' },
  scrolling: { flexGrow: 0 },
  content: { gap: spacing[4] },
})
