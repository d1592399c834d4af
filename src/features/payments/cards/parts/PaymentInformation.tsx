import { Image, StyleSheet, View } from 'react-native'

import { images } from '../../../../components/Shared/pictures/images'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { useStrings } from '../../../../state/strings'

/** Explains why a card is safe here, and what the bank's check of a card costs. */
export function PaymentInformation() {
  const strings = useStrings()
  return (
    <View style={styles.information}>
      <View style={styles.panel}>
        <Image source={images.icon.creditCard} style={styles.card} />
        <View style={styles.words}>
          <Typography variant="title3">{strings.informationSecureTitle}</Typography>
          <Typography variant="body2" style={styles.text}>
            {strings.informationSecureDescription}
          </Typography>
        </View>
      </View>
      <Typography variant="body2" style={styles.text}>
        {strings['3DSecureInformation']}
      </Typography>
      <Image source={images.icon.opnPayments} resizeMode="contain" style={styles.logo} />
    </View>
  )
}

const styles = StyleSheet.create({
  information: { gap: spacing[3] },
  panel: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    padding: spacing[3],
    borderRadius: radii.xl,
    backgroundColor: palette.lightGreen,
  },
  card: { width: 36, height: 24 },
  words: { flex: 1 },
  text: { lineHeight: 22, color: palette.gray[500] },
  logo: { width: '100%', height: undefined, aspectRatio: 12.25 },
})
