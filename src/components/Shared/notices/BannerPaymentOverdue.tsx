import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { isSuspended } from '../../../core/customer'
import { NavigationService } from '../../../core/NavigationService'
import { openChat } from '../../../core/openChat'
import { factsOf } from '../../../core/routes'
import { isPad, isTablet } from '../../../platform/device'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { Icon } from '../pictures/Icon'
import { Typography } from '../text/Typography'
import { palette, spacing } from '../tokens'

export function BannerPaymentOverdue({ style }: { style?: StyleProp<ViewStyle> }) {
  const { suspendBanner } = useStrings()
  const user = useAppSelector((state) => state.auths.authModel.data)
  const routeName = useAppSelector((state) => state.nav.routeName)
  if (!isSuspended(user) || factsOf(routeName).hidesOverdueBanner) return null

  const tail = isTablet() || isPad() ? suspendBanner.tail.replace('\n', ' ') : suspendBanner.tail
  return (
    <View style={[styles.banner, style]}>
      <Icon name="material-payment" color={palette.error} />
      <Typography variant="caption1" style={styles.text}>
        {suspendBanner.header}
        <Typography
          variant="caption1"
          accessibilityRole="link"
          onPress={() => NavigationService.navigate('Payment')}
          style={styles.link}
        >
          {suspendBanner.paymentButton}
        </Typography>
        {tail}
        <Typography
          variant="caption1"
          accessibilityRole="link"
          onPress={() => openChat(user.is_end_user)}
          style={styles.link}
        >
          {suspendBanner.chatButton}
        </Typography>
      </Typography>
    </View>
  )
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    gap: spacing[2],
    minHeight: 50,
    padding: spacing[3],
    backgroundColor: palette.errorBackground,
  },
  text: { flex: 1, color: palette.error },
  link: { color: palette.error, textDecorationLine: 'underline' },
})
