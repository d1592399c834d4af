import { Image, StyleSheet, View } from 'react-native'

import { Button } from '../../../components/Shared/form/Button'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, spacing } from '../../../components/Shared/tokens'
import { NavigationService } from '../../../core/NavigationService'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { getCoinCollectNowPayload } from '../../../engagement/payloads'
import { isTablet } from '../../../platform/device'
import { useStrings } from '../../../state/strings'

/** Invites a customer who has not joined the running campaign yet. */
export function CoinAlertBar() {
  const { detail, subButton, button } = useStrings().coinNotifyAlert

  function seeMore() {
    FirebaseAnalytics.logCoinSeeMore(getCoinCollectNowPayload('cart'))
    NavigationService.navigate('Coin')
  }
  function start() {
    FirebaseAnalytics.logCoinCollectNow(getCoinCollectNowPayload('cart'))
    NavigationService.navigate('Coin')
  }
  return (
    <View style={[styles.bar, isTablet() && styles.centered]}>
      <Image source={images.coin.coinIcon} accessible={false} style={styles.coin} />
      <Typography variant="body2" style={[styles.text, !isTablet() && styles.wide]}>
        {`${detail} `}
        <Typography
          variant="body2"
          color="primary"
          accessibilityRole="link"
          onPress={seeMore}
          style={styles.link}
        >
          {subButton}
        </Typography>
      </Typography>
      <Button label={button} labelStyle={styles.label} onPress={start} style={styles.button} />
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing[2],
    paddingVertical: spacing[2],
    paddingHorizontal: spacing[4],
    backgroundColor: palette.offYellow,
  },
  centered: { justifyContent: 'center', gap: spacing[4] },
  coin: { width: 50, height: 50 },
  text: { flexShrink: 1, color: palette.gray[800] },
  wide: { flexGrow: 1, flexBasis: 0 },
  link: { textDecorationLine: 'underline' },
  label: { fontFamily: fonts.bold },
  button: { minHeight: 44, paddingHorizontal: spacing[3] },
})
