import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'

import {
  DropdownAlert,
  type DropdownNotice,
} from '../../../components/Shared/dialogs/DropdownAlert'
import { Input, unassisted } from '../../../components/Shared/form/Input'
import { useQuestion } from '../../../core/pressedCalls'
import { refusalOf } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { dismissKeyboard } from '../../../platform/keyboard'
import { useIsSignedIn } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { FormHeading, FormPage } from '../FormPage'
import { requestReset } from './passwordReset'

/** Starts the reset of a forgotten password. The field is empty each time the screen opens. */
export function ForgotPassword(props: ScreenProps<'ForgotPassword'>) {
  return useIsFocused() ? <ForgotPasswordForm {...props} /> : null
}

function ForgotPasswordForm({ navigation }: ScreenProps<'ForgotPassword'>) {
  const strings = useStrings()
  const isSignedIn = useIsSignedIn()
  const [email, setEmail] = useState('')
  const [error, setError] = useState('')
  const [notice, setNotice] = useState<DropdownNotice>()
  const reset = useQuestion(requestReset)

  async function goOn() {
    dismissKeyboard()
    if (!email) return setError(strings.requiredFieldIsEmpty1)
    const reply = await reset.send(email)
    if (reply?.is_success && reply.data) return navigation.navigate('VerifyPass', { email })
    setNotice({ type: 'error', title: strings.error, message: refusalOf(reply) })
  }

  return (
    <>
      <FormPage
        title={strings.forgotPasswordTitle}
        // A signed-in customer can get here by a link. The sign-in screen would end their session.
        onBackPress={() => (isSignedIn ? navigation.goBack() : navigation.navigate('Login'))}
        buttonLabel={strings.next}
        onButtonPress={() => void goOn()}
        isWaiting={reset.isAsking}
      >
        <FormHeading title={strings.forgotpass} text={strings.forgotPasswordDesc} />
        <Input
          {...unassisted}
          label={strings.email}
          error={error}
          keyboardType="email-address"
          autoComplete="email"
          textContentType="username"
          returnKeyType="next"
          value={email}
          onChangeText={(text) => {
            setEmail(text)
            setError('')
          }}
          onSubmitEditing={() => void goOn()}
        />
      </FormPage>
      <DropdownAlert notice={notice} />
    </>
  )
}
