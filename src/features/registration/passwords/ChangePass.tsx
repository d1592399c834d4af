import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'

import { AlertDialog } from '../../../components/Shared/dialogs/AlertDialog'
import { useFocusOrder } from '../../../components/Shared/form/useFocusOrder'
import { useQuestion } from '../../../core/pressedCalls'
import type { ScreenProps } from '../../../core/routes'
import { Alert } from '../../../platform/alert'
import { dismissKeyboard } from '../../../platform/keyboard'
import { useStrings } from '../../../state/strings'
import { FormHeading, FormPage } from '../FormPage'
import { NewPasswordFields, useNewPassword } from './NewPasswordFields'
import { changePassword, provedReset, type ProvedReset } from './passwordReset'

/** Sets a new password after a reset by e-mail. The fields are empty each time the screen opens. */
export function ChangePass(props: ScreenProps<'ChangePass'>) {
  return useIsFocused() ? <Visit {...props} /> : null
}

function Visit({ navigation }: ScreenProps<'ChangePass'>) {
  const [reset] = useState(provedReset)
  const beginAnew = useEffectEvent(() => navigation.popTo('ForgotPassword'))
  useEffect(() => {
    if (!reset) beginAnew()
  }, [reset])
  return reset ? <ChangePassForm navigation={navigation} reset={reset} /> : null
}

interface ChangePassFormProps extends Pick<ScreenProps<'ChangePass'>, 'navigation'> {
  reset: ProvedReset
}

function ChangePassForm({ navigation, reset }: ChangePassFormProps) {
  const strings = useStrings()
  const newPassword = useNewPassword()
  const change = useQuestion(changePassword)
  const [isChanged, setIsChanged] = useState(false)
  const order = useFocusOrder(['password', 'confirmation'], () => void confirm())

  async function confirm() {
    if (!newPassword.isReady) return
    dismissKeyboard()
    const outcome = await change.send(reset, newPassword.password)
    if (outcome.isChanged) setIsChanged(true)
    else Alert.alert('', outcome.refusal || strings.error)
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
