import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'

import { AlertDialog } from '../../../components/Shared/dialogs/AlertDialog'
import { useFocusOrder } from '../../../components/Shared/form/useFocusOrder'
import { useQuestion } from '../../../core/calls'
import type { ScreenProps } from '../../../core/routes'
import { Alert } from '../../../platform/alert'
import { dismissKeyboard } from '../../../platform/keyboard'
import type { PasswordResetTicket } from '../../../state/auths'
import { useStrings } from '../../../state/strings'
import { FormHeading, FormPage } from '../FormPage'
import { NewPasswordFields, useNewPassword } from './NewPasswordFields'
import { changePassword, provedTicket } from './passwordReset'

/** Sets the new password of whoever forgot the old one. Each visit begins with empty fields. */
export function ChangePass(props: ScreenProps<'ChangePass'>) {
  return useIsFocused() ? <Visit {...props} /> : null
}

function Visit({ navigation }: ScreenProps<'ChangePass'>) {
  const [ticket] = useState(provedTicket)
  const beginAnew = useEffectEvent(() => navigation.replace('ForgotPassword'))
  useEffect(() => {
    if (!ticket) beginAnew()
  }, [ticket])
  return ticket ? <ChangePassForm navigation={navigation} ticket={ticket} /> : null
}

interface ChangePassFormProps extends Pick<ScreenProps<'ChangePass'>, 'navigation'> {
  ticket: PasswordResetTicket
}

function ChangePassForm({ navigation, ticket }: ChangePassFormProps) {
  const strings = useStrings()
  const newPassword = useNewPassword()
  const change = useQuestion(changePassword)
  const [isChanged, setIsChanged] = useState(false)
  const order = useFocusOrder(['password', 'confirmation'], () => void confirm())

  async function confirm() {
    if (!newPassword.isReady) return
    dismissKeyboard()
    const reply = await change.send(ticket, newPassword.password)
    if (reply?.is_success) setIsChanged(true)
    else Alert.alert('', reply?.messages?.[0] || strings.error)
  }

  return (
    <>
      <FormPage
        title={strings.changePasswordHeader}
        onBackPress={navigation.goBack}
        buttonLabel={strings.confirm}
        isButtonDisabled={!newPassword.isReady}
        onButtonPress={() => void confirm()}
        isWaiting={change.isAsking}
      >
        <FormHeading title={strings.changePasswordHeader} text={strings.changepassbody} />
        <NewPasswordFields newPassword={newPassword} order={order} />
      </FormPage>
      <AlertDialog
        visible={isChanged}
        title={strings.cptitle}
        message={strings.cpbody}
        buttonOKLabel={strings.ok}
        close={() => {
          setIsChanged(false)
          navigation.navigate('Login')
        }}
      />
    </>
  )
}
