import { useState } from 'react'

import { Input, unassisted } from '../../../components/Shared/form/Input'
import type { FocusOrder } from '../../../components/Shared/form/useFocusOrder'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette } from '../../../components/Shared/tokens'
import { useStrings } from '../../../state/strings'
import { PasswordRuleChecklist } from '../PasswordRuleChecklist'
import { passwordValidator } from '../passwordRules'

/** The state of a new password, which the customer types twice. */
export function useNewPassword() {
  const [password, setPassword] = useState('')
  const [confirmation, setConfirmation] = useState('')
  const isMatch = password === confirmation
  const isReady = isMatch && passwordValidator(password).length === 0
  return { password, setPassword, confirmation, setConfirmation, isMatch, isReady }
}

interface NewPasswordFieldsProps {
  newPassword: ReturnType<typeof useNewPassword>
  order: Pick<FocusOrder<'password' | 'confirmation'>, 'textField'>
}

export function NewPasswordFields({ newPassword, order }: NewPasswordFieldsProps) {
  const strings = useStrings()
  const [isTouched, setIsTouched] = useState(false)
  const { password, setPassword, confirmation, setConfirmation, isMatch } = newPassword
  return (
    <>
      <Input
        {...secretField}
        {...order.textField('password')}
        label={strings.placeholderNewPassword}
        value={password}
        onChangeText={setPassword}
        onBlur={() => setIsTouched(true)}
      />
      <PasswordRuleChecklist password={password} isNotValidate={isTouched} />
      <Input
        {...secretField}
        {...order.textField('confirmation')}
        label={strings.placeholderConfirmNewPassword}
        value={confirmation}
        onChangeText={setConfirmation}
      />
      {password !== '' && confirmation !== '' && (
        <Typography
          variant="body2"
          accessibilityLiveRegion="polite"
          style={{ color: isMatch ? palette.success : palette.danger }}
        >
          {isMatch ? strings.confirmPassMatch : strings.confirmPassError}
        </Typography>
      )}
    </>
  )
}

const secretField = {
  ...unassisted,
  autoComplete: 'new-password',
  textContentType: 'newPassword',
  secureTextEntry: true,
  maxLength: 128,
  showCounter: true,
} as const
