import { useState } from 'react'

import { Input, unassisted } from '../../../components/Shared/form/Input'
import { useQuestion } from '../../../core/pressedCalls'
import { refusalOf } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { Alert } from '../../../platform/alert'
import { dismissKeyboard } from '../../../platform/keyboard'
import { ask } from '../../../state/operation'
import { useIsSignedIn } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { forgotEmailAction } from '../../../state/users'
import { FormHeading, FormPage } from '../FormPage'
import { phoneDigits } from '../signUp/phoneNumber'

/** Finds the e-mail address that was registered with a phone number. */
export function ForgotEmail({ navigation }: ScreenProps<'ForgotEmail'>) {
  const strings = useStrings()
  const isSignedIn = useIsSignedIn()
  const [phone, setPhone] = useState('')
  const search = useQuestion((phonenumber?: string) => ask(forgotEmailAction({ phonenumber })))

  async function find() {
    dismissKeyboard()
    const reply = await search.send(phone || undefined)
    const email = reply?.is_success && reply.data
    if (typeof email !== 'string') return Alert.alert('', refusalOf(reply) || strings.error)
    Alert.alert(
      strings.forgotEmailSuccess,
      email,
      [
        { text: strings.cancel, style: 'cancel', onPress: () => setPhone('') },
        { text: strings.login, onPress: () => navigation.navigate('Login', { email }) },
      ],
      { cancelable: false },
    )
  }

  return (
    <FormPage
      title={strings.forgotEmailTitle}
      // A signed-in customer can get here by a link.
      onBackPress={() => (isSignedIn ? navigation.goBack() : navigation.navigate('Welcome'))}
      buttonLabel={strings.confirm}
      onButtonPress={() => void find()}
      isWaiting={search.isAsking}
    >
      <FormHeading text={strings.forgotEmailDetails} />
      <Input
        {...unassisted}
        label={strings.tel}
        keyboardType="phone-pad"
        autoComplete="tel"
        textContentType="telephoneNumber"
        returnKeyType="done"
        value={phone}
        onChangeText={(text) => setPhone(phoneDigits(text))}
        onSubmitEditing={() => void find()}
      />
    </FormPage>
  )
}
