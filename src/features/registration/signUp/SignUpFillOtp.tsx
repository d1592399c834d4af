import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette } from '../../../components/Shared/tokens'
import { customer } from '../../../core/customer'
import { useQuestion } from '../../../core/pressedCalls'
import { refusalOf } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { timerAction } from '../../../core/timers'
import { Alert } from '../../../platform/alert'
import { ask, type RequestAction, type ServerReply } from '../../../state/operation'
import { useStrings } from '../../../state/strings'
import { checkOtpAction, requestOtpAction } from '../../../state/users'
import { CODE_LENGTH, OneTimeCodeInput } from './OneTimeCodeInput'
import { logRegistrationFlowEvent, LogType } from './registrationLog'
import { logRegistrationStep } from './registrationSteps'
import { SignUpPage, withForm } from './SignUpPage'

const FIRST_CODE_AFTER_MS = 300
const RESEND_AFTER_S = 60

const secondsSince = (time: number) => Math.floor((Date.now() - time) / 1000)

function FillOtp({ navigation, route }: ScreenProps<'SignUpFillOtp'>) {
  const { form } = route.params
  const { phone = '', type = customer.RESTAURANT, userLogUuid = '' } = form
  const strings = useStrings()
  const isFocused = useIsFocused()
  const [code, setCode] = useState('')
  /** The last code that the server refused. While it is shown, the next digit begins a new code. */
  const [formerCode, setFormerCode] = useState('')
  const [isCodeSent, setIsCodeSent] = useState(false)
  const [secondsLeft, setSecondsLeft] = useState(RESEND_AFTER_S)
  const [countsFrom, setCountsFrom] = useState(() => Date.now())
  const check = useQuestion((otp: string) => logged(checkOtpAction({ phone, otp })))
  const sending = useQuestion(() => logged(requestOtpAction({ phone, isEndUser: type })))

  async function logged<Data>(
    request: RequestAction<object, ServerReply<Data> | null | undefined>,
  ) {
    logRegistrationFlowEvent(userLogUuid, 'SignUpFillOtp', request.payload, LogType.REQUEST)
    const reply = await ask(request)
    if (reply) logRegistrationFlowEvent(userLogUuid, 'SignUpFillOtp', reply, LogType.RESPONSE)
    return reply
  }

  const refuse = (message?: string, onPress?: () => void) =>
    Alert.alert(strings.error, message, [{ text: strings.ok, onPress }], { cancelable: false })

  async function sendCode() {
    const reply = await sending.send()
    // Without a reply, the text message may still arrive, but let the customer ask for another one
    // at once.
    if (!reply) setSecondsLeft(0)
    else if (!reply.data) refuse(refusalOf(reply), navigation.goBack)
  }
  // The first code is sent after a delay, and not at all if the customer leaves this step before.
  const sendFirstCode = useEffectEvent(() => {
    setIsCodeSent(true)
    void sendCode()
  })
  useEffect(() => {
    if (isFocused && !isCodeSent) return timerAction(sendFirstCode, FIRST_CODE_AFTER_MS)
  }, [isFocused, isCodeSent])

  useEffect(() => {
    if (secondsLeft <= 0) return
    // Time spent in another app, for example to read the message, counts as well.
    const countDown = () =>
      setSecondsLeft(Math.min(secondsLeft - 1, RESEND_AFTER_S - secondsSince(countsFrom)))
    return timerAction(countDown, 1000)
  }, [secondsLeft, countsFrom])

  function resend() {
    logRegistrationStep('VERIFY_OTP', 'REQUEST_OTP')
    setSecondsLeft(RESEND_AFTER_S)
    setCountsFrom(Date.now())
    setFormerCode(code)
    void sendCode()
  }

  function enter(typed: string) {
    // `typed` is unchanged after one digit too many. Do not withdraw a check that may be running.
    if (typed === code) return
    setCode(typed)
    check.withdraw()
    if (typed.length < CODE_LENGTH) return
    logRegistrationStep('VERIFY_OTP', 'INPUT_OTP')
    void goOn(typed)
  }

  async function goOn(otp: string) {
    const reply = await check.send(otp)
    if (!reply?.data) {
      if (reply) setFormerCode(otp)
      return refuse(refusalOf(reply))
    }
    // The customer has passed this step. If sending another code fails now, do not lead them back.
    sending.withdraw()
    logRegistrationStep('VERIFY_OTP', 'SUBMIT')
    const next =
      type === customer.END_USER ? 'SignUpFillInformationEndUser' : 'SignUpFillInformation'
    navigation.navigate(next, { form: { ...form, otp } })
  }

  return (
    <SignUpPage
      name="SignUpFillOtp"
      navigation={navigation}
      isViewReported={form.isPreRegistration}
      isWaiting={check.isAsking}
      onNext={code.length === CODE_LENGTH ? () => void goOn(code) : undefined}
    >
      <Typography align="center" style={styles.explanation}>
        {strings.weSendOtpTo}
        {phone.replace('+66', '+66\u00A0')}
      </Typography>
      <OneTimeCodeInput
        accessibilityLabel={strings.signUpOtp}
        value={code}
        beginsAnew={code === formerCode}
        onChangeText={enter}
      />
      <Touchable disabled={secondsLeft > 0} onPress={resend} style={styles.resend}>
        <Typography
          align="center"
          style={secondsLeft > 0 ? styles.explanation : styles.resendLabel}
        >
          {secondsLeft > 0 ? `${strings.requestNewOtp}${secondsLeft}` : strings.resendCode}
        </Typography>
      </Touchable>
    </SignUpPage>
  )
}

/** Checks with a code sent by text message that the phone number belongs to the customer. */
export const SignUpFillOtp = withForm(FillOtp)

const styles = StyleSheet.create({
  explanation: { color: palette.gray[500] },
  resend: { minHeight: 44, justifyContent: 'center' },
  resendLabel: { color: palette.warning },
})
