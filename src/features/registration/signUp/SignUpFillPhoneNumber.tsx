import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { Input } from '../../../components/Shared/form/Input'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { answered, refusalOf } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { dismissKeyboard } from '../../../platform/keyboard'
import { useStrings } from '../../../state/strings'
import { internationalNumber, phoneDigits, useValidatePhoneNumber } from './phoneNumber'
import { logRegistrationStep } from './registrationSteps'
import { SignUpPage, withForm } from './SignUpPage'

function FillPhoneNumber({ navigation, route }: ScreenProps<'SignUpFillPhoneNumber'>) {
  const { form } = route.params
  const strings = useStrings()
  const [number, setNumber] = useState('')
  const [error, setError] = useState('')
  const check = useValidatePhoneNumber()

  async function goOn() {
    dismissKeyboard()
    const phone = internationalNumber(number)
    if (!phone) return setError(strings.invalidPhoneNumber)
    // If the check fails, continue: the one-time code will show whether the number is right.
    const reply = answered(await check.send({ type: form.type, phone }))
    if (reply?.messages?.length) return setError(refusalOf(reply) || strings.invalidPhoneNumber)
    logRegistrationStep('SETUP_TEL_NO', 'SUBMIT')
    navigation.navigate('SignUpFillOtp', { form: { ...form, phone } })
  }

  return (
    <SignUpPage
      name="SignUpFillPhoneNumber"
      navigation={navigation}
      isViewReported={form.isPreRegistration}
      isWaiting={check.isAsking}
      onNext={() => void goOn()}
    >
      <Input
        accessibilityLabel={strings.signUpTitles.SignUpFillPhoneNumber}
        error={error}
        hint={strings.phoneNumberRecommendation}
        keyboardType="number-pad"
        autoComplete="tel-national"
        textContentType="telephoneNumber"
        returnKeyType="done"
        contextMenuHidden
        value={number}
        onChangeText={(text) => {
          const typed = phoneDigits(text)
          if (typed === number) return
          setNumber(typed)
          setError('')
          check.withdraw()
        }}
        onBlur={() => logRegistrationStep('SETUP_TEL_NO', 'INPUT_TEL_NUMBER')}
        onSubmitEditing={() => void goOn()}
        renderLeftComponent={() => (
          <View style={styles.country}>
            <Image source={images.flag.thai} accessible={false} style={styles.flag} />
            <Typography style={styles.code}>+66</Typography>
          </View>
        )}
      />
    </SignUpPage>
  )
}

/** The Thai mobile number of the new account. */
export const SignUpFillPhoneNumber = withForm(FillPhoneNumber)

const styles = StyleSheet.create({
  country: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[2],
    paddingLeft: spacing[4],
  },
  flag: { width: 28, height: 20, resizeMode: 'contain' },
  code: { fontSize: 16, color: palette.gray[800] },
})
