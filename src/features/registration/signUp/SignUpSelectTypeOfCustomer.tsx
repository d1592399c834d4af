import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { Typography } from '../../../components/Shared/text/Typography'
import { fonts, palette, radii, shadows, spacing } from '../../../components/Shared/tokens'
import { customer } from '../../../core/customer'
import { imagesCDN } from '../../../core/imageAddresses'
import type { ScreenProps } from '../../../core/routes'
import { isTablet } from '../../../platform/device'
import { useStrings } from '../../../state/strings'
import { CustomerTypeCard } from './CustomerTypeCard'
import { newLogId } from './registrationLog'
import { logRegistrationStep } from './registrationSteps'
import { SignUpPage } from './SignUpPage'

const pictures = imagesCDN.registration.customerType

/** The first step of the registration: the customer chooses a restaurant or a household account. */
export function SignUpSelectTypeOfCustomer({ navigation }: ScreenProps<'SignUp'>) {
  const strings = useStrings()
  const scale = useScale()
  const { top, middle, bottom } = strings.alreadyHaveAnAccount

  const choices = [
    {
      texts: strings.restaurantNotRefCodeType,
      picture: pictures.restaurant,
      ground: palette.offYellow,
      action: 'SELECT_B2B',
      form: { type: customer.RESTAURANT, isPreRegistration: false },
      next: 'SignUpFillEmailAndPassword',
    },
    {
      texts: strings.restaurantRefCodeType,
      picture: pictures.restaurantRefCode,
      ground: palette.fantasy,
      action: 'SELECT_REFERRAL',
      form: { type: customer.RESTAURANT, isPreRegistration: true },
      next: 'SignUpInvitation',
    },
    {
      texts: strings.householdType,
      picture: pictures.household,
      ground: palette.feta,
      action: 'SELECT_B2C',
      form: { type: customer.END_USER, isPreRegistration: false },
      next: 'SignUpFillEmailAndPassword',
    },
  ] as const

  return (
    <SignUpPage
      name="SignUp"
      navigation={navigation}
      isViewReported
      contentContainerStyle={isTablet() && styles.wide}
    >
      <View style={styles.panel}>
        {choices.map(({ texts, picture, ground, action, form, next }) => (
          <CustomerTypeCard
            key={action}
            // On a tablet, each heading fits on one line.
            title={isTablet() ? texts.header.replace('\n', ' ') : texts.header}
            description={texts.description}
            imageUri={picture}
            scale={scale}
            style={{ backgroundColor: ground }}
            onPress={() => {
              logRegistrationStep('SELECT_RESTAURANT_TYPE', action)
              navigation.navigate(next, { form: { ...form, userLogUuid: newLogId() } })
            }}
          />
        ))}
        <Typography align="center" style={[styles.account, { fontSize: 14 * scale }]}>
          {top}
          <Typography
            accessibilityRole="link"
            style={[styles.link, { fontSize: 14 * scale }]}
            onPress={() => {
              logRegistrationStep('SELECT_RESTAURANT_TYPE', 'SELECT_GO_TO_LOGIN')
              navigation.navigate('Login')
            }}
          >
            {middle}
          </Typography>
          {bottom}
        </Typography>
      </View>
    </SignUpPage>
  )
}

/** Cards are larger on a tablet and smaller on a narrow phone. */
function useScale() {
  const { width } = useWindowDimensions()
  return isTablet() ? 1.35 : Math.min(1, Number((width / 390).toFixed(2)))
}

const styles = StyleSheet.create({
  wide: { width: '80%', maxWidth: '80%' },
  panel: {
    gap: spacing[3],
    padding: spacing[3],
    borderRadius: radii['3xl'],
    backgroundColor: palette.white,
    ...shadows[1],
  },
  account: { marginVertical: spacing[3], color: palette.gray[500] },
  link: { fontFamily: fonts.bold, color: palette.primary, textDecorationLine: 'underline' },
})
