import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { CloseMark } from '../../../../components/Shared/dialogs/CloseMark'
import { DialogSurface } from '../../../../components/Shared/dialogs/DialogSurface'
import { Button } from '../../../../components/Shared/form/Button'
import { RemoteImage } from '../../../../components/Shared/pictures/RemoteImage'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { imagesCDN } from '../../../../core/imageAddresses'
import { isTablet } from '../../../../platform/device'
import { useStrings } from '../../../../state/strings'
import type { DocumentsType } from '../verification'

const { mockFrontStore, mockIdCard, mockCompanyInfo, mockVat20 } = imagesCDN.kyc.type

const examples = {
  STORE_FRONT_IMAGE: {
    imageUri: mockFrontStore,
    aspectRatio: 1.33,
    description: 'tooltipAccountValidation1',
  },
  NATIONAL_ID_CARD: {
    imageUri: mockIdCard,
    aspectRatio: 1.8,
    description: 'tooltipAccountValidation2',
  },
  COMPANY_CERTIFICATE: {
    imageUri: mockCompanyInfo,
    aspectRatio: 1.42,
    description: 'tooltipAccountValidation3',
  },
  VAT_REGISTRATION: {
    imageUri: mockVat20,
    aspectRatio: 1.42,
    description: 'tooltipAccountValidation4',
  },
} as const

interface DocumentExampleModalProps {
  /** The type of document to show. Without a type the dialog is closed. */
  type?: DocumentsType
  onClosePress: () => void
  style?: StyleProp<ViewStyle>
}

/** Shows what a document should look like. */
export function DocumentExampleModal({ type, onClosePress, style }: DocumentExampleModalProps) {
  const strings = useStrings()
  if (!type) return null
  const { imageUri, aspectRatio, description } = examples[type]
  return (
    <DialogSurface isVisible onDismiss={onClosePress}>
      <View
        accessibilityViewIsModal
        style={[styles.card, { width: isTablet() ? '52%' : '96%' }, style]}
      >
        <CloseMark onPress={onClosePress} style={styles.close} />
        <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
          <RemoteImage uri={imageUri} style={[styles.picture, { aspectRatio }]} />
          <Typography variant="h5" accessibilityRole="header" style={styles.title}>
            {strings.documentExample}
          </Typography>
          <Typography variant="body1" align="center" style={styles.description}>
            {strings[description]}
          </Typography>
        </ScrollView>
        <Button isMain label={strings.close} onPress={onClosePress} style={styles.button} />
      </View>
    </DialogSurface>
  )
}

const styles = StyleSheet.create({
  card: {
    maxWidth: 550,
    maxHeight: '90%',
    padding: spacing[4],
    borderRadius: radii['2xl'],
    backgroundColor: palette.white,
  },
  close: { alignSelf: 'flex-end' },
  scroll: { flexGrow: 0 },
  content: { alignItems: 'center' },
  picture: { width: '100%', marginVertical: spacing[3] },
  title: { color: palette.gray[800] },
  description: { marginTop: spacing[1], color: palette.gray[500] },
  button: { marginTop: spacing[4] },
})
