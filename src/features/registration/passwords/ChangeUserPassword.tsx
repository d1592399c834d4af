import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'

import { DropdownAlert } from '../../../components/Shared/dialogs/DropdownAlert'
import type { DropdownNotice } from '../../../components/Shared/dialogs/DropdownAlert'
import { Input, unassisted } from '../../../components/Shared/form/Input'
import { useFocusOrder } from '../../../components/Shared/form/useFocusOrder'
import { useQuestion } from '../../../core/calls'
import type { ScreenProps } from '../../../core/routes'
import { dismissKeyboard } from '../../../platform/keyboard'
import { ask } from '../../../state/operation'
import { useStrings } from '../../../state/strings'
import { userChangePasswordAction } from '../../../state/users'
import { FormPage } from '../FormPage'
import { NewPasswordFields, useNewPassword } from './NewPasswordFields'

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
  const change = useQuestion((old_password: string, new_password: string) =>
    ask(
      userChangePasswordAction({ old_password, new_password, new_confirm_password: new_password }),
    ),
  )
  const order = useFocusOrder(['old', 'password', 'confirmation'], () => void confirm())
  const isChanged = notice?.type === 'success'
  const isReady = newPassword.isReady && !error && !isChanged

  async function confirm() {
    if (!isReady) return
    dismissKeyboard()
    if (!oldPassword) return setError(strings.requiredFieldIsEmpty3)
    const reply = await change.send(oldPassword, newPassword.password)
    setNotice(
      reply?.is_success
        ? {
            type: 'success',
            title: strings.messageTitleChangePasswordSuccess,
            message: strings.messageBodyChangePasswordSuccess,
          }
        : { type: 'error', title: '', message: reply?.messages?.[0] || strings.error },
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
        closeInterval={3000}
        onClose={({ type }) => {
          if (type === 'success') navigation.navigate('Market')
        }}
      />
    </>
  )
}
