import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'

import { isSuspended } from '../../../core/customer'
import { NavigationService } from '../../../core/NavigationService'
import { isPad, isTablet } from '../../../platform/device'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { Touchable } from '../form/Touchable'
import { Icon } from '../pictures/Icon'
import { Typography } from '../text/Typography'
import { palette, spacing } from '../tokens'

/** Asks a customer on the market home to verify the e-mail address. */
export function BannerUpdatePersonalInfo({ style }: { style?: StyleProp<ViewStyle> }) {
  const { updatePersonalInfoBanner } = useStrings()
  const user = useAppSelector((state) => state.auths.authModel.data)
  const routeName = useAppSelector((state) => state.nav.routeName)
  if (isSuspended(user) || routeName !== 'Market' || user.is_email_verified !== false) return null

  const { title, updateButton } = updatePersonalInfoBanner
  return (
    <Touchable
      accessibilityRole="link"
      accessibilityLabel={updateButton}
      onPress={() => NavigationService.navigate('PersonalInfoScreen')}
      style={[styles.banner, style]}
    >
      <Icon name="material-info-outline" size={18} color={palette.bourbon} />
      <Typography variant="caption1" style={styles.text}>
        {isTablet() || isPad() ? title.replace('\n', ' ') : title}
        <Typography variant="h4" style={styles.link}>
          {updateButton}
        </Typography>
      </Typography>
    </Touchable>
  )
}

const line = { fontSize: 14, lineHeight: 22, color: palette.bourbon }

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    gap: spacing[2],
    minHeight: 50,
    padding: spacing[3],
    backgroundColor: palette.whiteLinen,
  },
  text: { ...line, flex: 1 },
  link: { ...line, textDecorationLine: 'underline' },
})
