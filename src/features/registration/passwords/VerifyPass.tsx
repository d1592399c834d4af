import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet } from 'react-native'

import { Input, unassisted } from '../../../components/Shared/form/Input'
import { Touchable } from '../../../components/Shared/form/Touchable'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette } from '../../../components/Shared/tokens'
import { digitsIn } from '../../../core/digits'
import { API_ENDPOINTS } from '../../../core/endpoints'
import { useQuestion } from '../../../core/pressedCalls'
import { isFailure, refusalOf, type ServiceFailure } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { publicApi } from '../../../core/services'
import { timerAction } from '../../../core/timers'
import { Alert } from '../../../platform/alert'
import { dismissKeyboard } from '../../../platform/keyboard'
import { useAppSelector } from '../../../state/store'
import { useLanguage, useStrings } from '../../../state/strings'
import { FormHeading, FormPage } from '../FormPage'
import { proveReset } from './passwordReset'

const CODE_LENGTH = 4

const requestCode = (email: string, language: string) =>
  publicApi.post<{ otpRef?: string }>(
    API_ENDPOINTS.OMS_OTP_REQUEST,
    { email, template: 'OTP_RESET_PASSWORD', language },
    { name: 'requestPasswordCode' },
  )

const verifyCode = (email: string, otp: string, language: string) =>
  publicApi.post<{ status?: string; message?: string }>(
    API_ENDPOINTS.OMS_OTP_VERIFY,
    { email, otp, language },
    { name: 'verifyPasswordCode' },
  )

/** Checks the code sent by e-mail, so that only the owner of the address can set a new password. */
export function VerifyPass(props: ScreenProps<'VerifyPass'>) {
  const { navigation, route } = props
  const hasEmail = Boolean(route.params.email)
  const beginAnew = useEffectEvent(() => navigation.popTo('ForgotPassword'))
  useEffect(() => {
    if (!hasEmail) beginAnew()
  }, [hasEmail])
  return hasEmail ? <CodeForm key={route.params.email} {...props} /> : null
}

/** Belongs to no route. */
export function VerifyPassContainer(props: ScreenProps<'VerifyPass'>) {
  const isOpen = useAppSelector(({ nav }) => nav.routeName === 'VerifyPass')
  return isOpen && <VerifyPass {...props} />
}

function CodeForm({ navigation, route }: ScreenProps<'VerifyPass'>) {
  const strings = useStrings()
  const language = useLanguage()
  const [email] = useState(route.params.email ?? '')
  const [code, setCode] = useState('')
  const [error, setError] = useState('')
  const [reference, setReference] = useState('')
  const request = useQuestion(requestCode)
  const check = useQuestion(verifyCode)
  const isBusy = request.isAsking || check.isAsking

  function tell(failure: ServiceFailure) {
    const words = refusalOf(failure)
    if (words) Alert.alert(`${strings.error} ${failure.error.status}`, words)
    else Alert.alert(strings.error)
  }

  async function sendCode() {
    if (isBusy) return
    const reply = await request.send(email, language)
    if (isFailure(reply)) tell(reply)
    else if (reply.otpRef) setReference(reply.otpRef)
  }
  const sendFirstCode = useEffectEvent(() => void sendCode())
  useEffect(() => timerAction(sendFirstCode, 0), [])

  async function goOn() {
    dismissKeyboard()
    if (isBusy) return
    if (code.length !== CODE_LENGTH) return setError(strings.verifyCodeRequired)
    const reply = await check.send(email, code, language)
    if (isFailure(reply)) return tell(reply)
    if (reply.status !== 'success') return Alert.alert(refusalOf(reply) || strings.error)
    proveReset(email)
    navigation.navigate('ChangePass')
  }

  return (
    <FormPage
      title={strings.forgotPasswordTitle}
      onBackPress={navigation.goBack}
      buttonLabel={strings.next}
      onButtonPress={() => void goOn()}
      isWaiting={isBusy}
    >
      <FormHeading title={strings.verifycode} text={strings.verifybody} />
      <Input
        {...unassisted}
        label={strings.verifycode}
        error={error}
        keyboardType="number-pad"
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        value={code}
        onChangeText={(text) => {
          setCode(digitsIn(text).slice(0, CODE_LENGTH))
          setError('')
        }}
        onSubmitEditing={() => void goOn()}
      />
      <Typography variant="body2" style={styles.reference}>{`Ref: ${reference}`}</Typography>
      <Touchable
        accessibilityRole="link"
        hitSlop={10}
        onPress={() => {
          dismissKeyboard()
          void sendCode()
        }}
      >
        <Typography variant="body2" color="primary">
          {strings.resendEmailVerifyCode}
        </Typography>
      </Touchable>
    </FormPage>
  )
}

const styles = StyleSheet.create({ reference: { color: palette.gray[800] } })
