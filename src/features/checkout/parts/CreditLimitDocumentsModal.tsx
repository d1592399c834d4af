import { StyleSheet } from 'react-native'

import { images } from '../../../components/Shared/pictures/images'
import { isTablet } from '../../../platform/device'
import { useStrings } from '../../../state/strings'
import { RefusalSheet } from './RefusalSheet'

interface CreditLimitDocumentsModalProps {
  isVisible?: boolean
  onNavigateToScreen: () => void
  onClosePress: () => void
}

/** The order is above what the account may buy; documents raise the limit. */
export function CreditLimitDocumentsModal({
  isVisible = false,
  onNavigateToScreen,
  onClosePress,
}: CreditLimitDocumentsModalProps) {
  const strings = useStrings()
  return (
    <RefusalSheet
      isVisible={isVisible}
      isAiry
      picture={images.information.limitOutstandingBalance}
      title={strings.increaseCreditLimit}
      text={strings.PleaseSubmitDocumentRequired}
      wayOut={strings.submitDocuments}
      onNavigateToScreen={onNavigateToScreen}
      onClosePress={onClosePress}
      style={[styles.sheet, isTablet() && styles.tablet]}
    />
  )
}

const styles = StyleSheet.create({
  sheet: { minHeight: 478 },
  tablet: { width: 420 },
})
