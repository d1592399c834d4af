import { Image, StyleSheet } from 'react-native'

import { Button } from '../../../components/Shared/form/Button'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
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
      onClosePress={onClosePress}
      phoneStyle={styles.phone}
      tabletStyle={styles.tablet}
    >
      <Image
        source={images.information.limitOutstandingBalance}
        accessible={false}
        style={styles.picture}
      />
      <Typography variant="strong" align="center" accessibilityRole="header" style={styles.title}>
        {strings.increaseCreditLimit}
      </Typography>
      <Typography variant="body2" align="center" style={styles.text}>
        {strings.PleaseSubmitDocumentRequired}
      </Typography>
      <Button
        isMain
        label={strings.submitDocuments}
        onPress={onNavigateToScreen}
        style={styles.button}
      />
    </RefusalSheet>
  )
}

const styles = StyleSheet.create({
  phone: { minHeight: 478 },
  tablet: { width: 420, minHeight: 478 },
  picture: { width: 300, height: 169, marginVertical: spacing[9], resizeMode: 'contain' },
  title: { marginTop: spacing[2], fontSize: 20 },
  text: { marginTop: spacing[2], marginBottom: spacing[7], color: palette.gray[500] },
  button: { width: '100%', marginTop: 'auto' },
})
