import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { toast, ToastTypes } from '../../../components/Shared/dialogs/toastStore'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, shadows, spacing } from '../../../components/Shared/tokens'
import { store } from '../../../state/store'
import { stringsOf, useStrings } from '../../../state/strings'

/** Thanks a customer for the consent to marketing. */
export function showOptInMarketingToast() {
  const { optInMarketingTitle, optInMarketingDescription } = stringsOf(store.getState())
  toast.show('', {
    type: ToastTypes.OPT_IN_MARKETING,
    animationDuration: 200,
    data: { title: 'Marketing', message: `${optInMarketingTitle} ${optInMarketingDescription}` },
  })
}

export function ToastJoinPromotionSuccess({ style }: { style?: StyleProp<ViewStyle> }) {
  const strings = useStrings()
  return (
    <View style={[styles.plate, style]}>
      <Image
        source={images.general.megaPhone}
        resizeMode="contain"
        accessible={false}
        style={styles.picture}
      />
      <View style={styles.lines}>
        <Typography variant="h6" style={styles.text}>
          {strings.optInMarketingTitle}
        </Typography>
        <Typography variant="body3" style={styles.text}>
          {strings.optInMarketingDescription}
        </Typography>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  plate: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    maxWidth: 340,
    padding: spacing[3],
    borderRadius: radii.lg,
    backgroundColor: palette.white,
    ...shadows[4],
  },
  picture: { width: 50, height: 50 },
  text: { color: palette.gray[800] },
  lines: { flexShrink: 1 },
})
