import { StyleSheet, useWindowDimensions } from 'react-native'

import { images } from '../../../components/Shared/pictures/images'
import { isTablet } from '../../../platform/device'
import { useStrings } from '../../../state/strings'
import { RefusalSheet } from './RefusalSheet'

interface CreditLimitDocumentsModalProps {
  isVisible?: boolean
  onNavigateToScreen: () => void
  onClosePress: () => void
}

/** Tells that the order exceeds the account's credit limit, and asks for documents to raise it. */
export function CreditLimitDocumentsModal({
  isVisible = false,
  onNavigateToScreen,
  onClosePress,
}: CreditLimitDocumentsModalProps) {
  const strings = useStrings()
  const { height } = useWindowDimensions()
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
      style={[{ minHeight: Math.min(478, height) }, isTablet() && styles.tablet]}
    />
  )
}

const styles = StyleSheet.create({
  tablet: { width: 420 },
})
