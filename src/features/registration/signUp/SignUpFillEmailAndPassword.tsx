import { useState } from 'react'

import { Input, unassisted } from '../../../components/Shared/form/Input'
import { useFocusOrder } from '../../../components/Shared/form/useFocusOrder'
import { useQuestion } from '../../../core/pressedCalls'
import { refusalOf } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { ask } from '../../../state/operation'
import { useStrings } from '../../../state/strings'
import { validateEmailAction } from '../../../state/users'
import { PasswordRuleChecklist } from '../PasswordRuleChecklist'
import { passwordValidator, validateEmail } from '../passwordRules'
import { logRegistrationStep } from './registrationSteps'
import { SignUpPage, withForm } from './SignUpPage'

const withoutBlanks = (text: string) => text.replace(/\s/g, '')

function FillEmailAndPassword({ navigation, route }: ScreenProps<'SignUpFillEmailAndPassword'>) {
  const { form } = route.params
  const strings = useStrings()
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  const [isChecked, setIsChecked] = useState(false)
  const [isPasswordTouched, setIsPasswordTouched] = useState(false)
  /** Why the server refused this e-mail. */
  const [refusal, setRefusal] = useState('')
  const check = useQuestion((wanted: string) => ask(validateEmailAction({ email: wanted })))
  const order = useFocusOrder(['email', 'password'], () => void goOn())

  const found = {
    email: emailError(),
    password: password ? '' : strings.pleaseInsertPassword,
  }
  const errors = isChecked ? found : { email: '', password: '' }

  function emailError() {
    if (!email) return strings.pleaseInsertEmail
    return validateEmail(email) ? refusal : strings.pleaseInserttrueEmail
  }

  async function goOn() {
    setIsPasswordTouched(true)
    setIsChecked(true)
    if (!validateEmail(email) || passwordValidator(password).length > 0) {
      return order.focusFirst({ ...found, password: passwordValidator(password).length > 0 })
    }
    setRefusal('')
    const reply = await check.send(email)
    if (reply?.data !== true) return setRefusal(refusalOf(reply) || strings.error)
    setIsChecked(false)
    logRegistrationStep('SETUP_ACCOUNT', 'SUBMIT')
    navigation.navigate('SignUpFillPhoneNumber', { form: { ...form, email, password } })
  }

  return (
    <SignUpPage
      name="SignUpFillEmailAndPassword"
      navigation={navigation}
      isViewReported={form.isPreRegistration}
      isWaiting={check.isAsking}
      onNext={() => void goOn()}
    >
      <Input
        {...unassisted}
        {...order.textField('email')}
        label={strings.email}
        placeholder={strings.email}
        error={errors.email}
        keyboardType="email-address"
        autoComplete="email"
        textContentType="username"
        value={email}
        onChangeText={(text) => {
          const typed = withoutBlanks(text)
          if (typed === email) return
          setEmail(typed)
          setRefusal('')
          check.withdraw()
        }}
        onBlur={() => logRegistrationStep('SETUP_ACCOUNT', 'INPUT_EMAIL')}
      />
      <Input
        {...unassisted}
        {...order.textField('password')}
        label={strings.password}
        placeholder={strings.password}
        error={errors.password}
        secureTextEntry
        autoComplete="new-password"
        textContentType="newPassword"
        maxLength={128}
        value={password}
        onChangeText={(text) => {
          const typed = withoutBlanks(text)
          if (typed === password) return
          setPassword(typed)
          check.withdraw()
        }}
        onBlur={() => {
          logRegistrationStep('SETUP_ACCOUNT', 'INPUT_PASSWORD')
          setIsPasswordTouched(true)
        }}
      />
      <PasswordRuleChecklist password={password} isNotValidate={isPasswordTouched} />
    </SignUpPage>
  )
}

/**
 * The e-mail and the password of the new account. The e-mail must not belong to another customer.
 */
export const SignUpFillEmailAndPassword = withForm(FillEmailAndPassword)
