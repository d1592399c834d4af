import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'

import {
  DropdownAlert,
  type DropdownNotice,
} from '../../../components/Shared/dialogs/DropdownAlert'
import { Input, unassisted } from '../../../components/Shared/form/Input'
import { useFocusOrder } from '../../../components/Shared/form/useFocusOrder'
import { useQuestion } from '../../../core/pressedCalls'
import type { ScreenProps } from '../../../core/routes'
import { dismissKeyboard } from '../../../platform/keyboard'
import { ask } from '../../../state/operation'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { userChangePasswordAction } from '../../../state/users'
import { FormPage } from '../FormPage'
import { NewPasswordFields, useNewPassword } from './NewPasswordFields'
import { passwordChange } from './passwordReset'

/** Changes the password of a customer who knows the old one. */
export function ChangeUserPassword(props: ScreenProps<'ChangeUserPassword'>) {
  return useIsFocused() ? <ChangeUserPasswordForm {...props} /> : null
}

function ChangeUserPasswordForm({ navigation }: ScreenProps<'ChangeUserPassword'>) {
  const strings = useStrings()
  const [oldPassword, setOldPassword] = useState('')
  const [error, setError] = useState('')
  const [notice, setNotice] = useState<DropdownNotice>()
  const newPassword = useNewPassword()
  const email = useAppSelector(({ auths }) => auths.authModel.data.email ?? '')
  const change = useQuestion((old_password: string, new_password: string) =>
    passwordChange(email, new_password, () =>
      ask(
        userChangePasswordAction({
          old_password,
          new_password,
          new_confirm_password: new_password,
        }),
      ),
    ),
  )
  const order = useFocusOrder(['old', 'password', 'confirmation'], () => void confirm())
  const isChanged = notice?.type === 'success'
  const isReady = newPassword.isReady && !error && !isChanged

  async function confirm() {
    if (!isReady) return
    dismissKeyboard()
    if (!oldPassword) return setError(strings.requiredFieldIsEmpty3)
    const outcome = await change.send(oldPassword, newPassword.password)
    setNotice(
      outcome.isChanged
        ? {
            type: 'success',
            title: strings.messageTitleChangePasswordSuccess,
            message: strings.messageBodyChangePasswordSuccess,
          }
        : { type: 'error', title: '', message: outcome.refusal || strings.error },
    )
  }

  return (
    <>
      <FormPage
        title={strings.myChangePassword}
        onBackPress={() => navigation.navigate('Setting')}
        buttonLabel={strings.confirm}
        isButtonDisabled={!isReady}
        onButtonPress={() => void confirm()}
        isWaiting={change.isAsking}
      >
        <Input
          {...unassisted}
          {...order.textField('old')}
          label={strings.user_old_password}
          error={error}
          secureTextEntry
          autoComplete="current-password"
          textContentType="password"
          value={oldPassword}
          onChangeText={(text) => {
            setOldPassword(text)
            setError('')
          }}
        />
        <NewPasswordFields newPassword={newPassword} order={order} />
      </FormPage>
      <DropdownAlert
        notice={notice}
        onClose={({ type }) => {
          if (type === 'success' && navigation.isFocused()) navigation.navigate('Market')
        }}
      />
    </>
  )
}
