import { useEffect, useEffectEvent, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { Button } from '../../../components/Shared/form/Button'
import { CustomTextInput } from '../../../components/Shared/form/CustomTextInput'
import { column } from '../../../components/Shared/page/column'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, shadows, spacing } from '../../../components/Shared/tokens'
import { customer } from '../../../core/customer'
import { isFailure, refusalOf } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { isRecord } from '../../../core/serverValues'
import { timerAction } from '../../../core/timers'
import { dismissKeyboard } from '../../../platform/keyboard'
import { useLanguage, useStrings } from '../../../state/strings'
import { useGetInvitationDetails } from './invitation'
import { logRegistrationFlowEvent, LogType, newLogId } from './registrationLog'
import { logRegistrationStep } from './registrationSteps'
import { SignUpPage } from './SignUpPage'

const CODE_LENGTH = 5
const LINKED_CODE_AFTER_MS = 300

/** Removes punctuation and leading blanks. Letters of any script, digits and other blanks stay. */
const codeOf = (typed: string) =>
  typed
    .replace(/[`~!@#$%^&*()_|+\-=?;:'",.<>{}[\]\\/]/g, '')
    .trimStart()
    .slice(0, CODE_LENGTH)
    .toUpperCase()

const logCode = (uid: string, payload: unknown, type: LogType) =>
  logRegistrationFlowEvent(uid, 'SignUpInvitation', payload, type)

/** Finds the restaurant that belongs to a referral code. A link can contain the code. */
export function SignUpInvitationScreen({ navigation, route }: ScreenProps<'SignUpInvitation'>) {
  const langId = useLanguage()
  const { form, inviteCode = '', language = langId } = route.params
  const strings = useStrings()
  const [code, setCode] = useState(inviteCode)
  const [error, setError] = useState('')
  const [logId] = useState(() => form?.userLogUuid ?? newLogId())
  const lookUp = useGetInvitationDetails()

  async function submit(wanted: string) {
    logRegistrationStep('SETUP_ACCOUNT', 'INPUT_REFER_CODE')
    if (wanted.length !== CODE_LENGTH) {
      return setError(wanted ? strings.invitationCodeInvalid : strings.invitationCodeRequired)
    }
    setError('')
    dismissKeyboard()
    logCode(logId, wanted, LogType.REQUEST)
    const reply = await lookUp.send({ code: wanted, language })
    if (isFailure(reply)) {
      const { body, status } = reply.error
      logCode(logId, { data: body, status }, LogType.RESPONSE)
      return setError(refusalIn(body) || strings.error)
    }
    logCode(logId, reply, LogType.RESPONSE)
    if (!reply.data) return setError(strings.error)
    logRegistrationStep('SETUP_ACCOUNT', 'SUBMIT')
    navigation.navigate('SignUpFillEmailAndPassword', {
      form: {
        userLogUuid: logId,
        type: customer.RESTAURANT,
        isPreRegistration: true,
        preRegistrationData: reply.data,
      },
    })
  }

  const submitLinkedCode = useEffectEvent(() => {
    setCode(inviteCode)
    void submit(inviteCode)
  })
  useEffect(() => {
    if (inviteCode) return timerAction(submitLinkedCode, LINKED_CODE_AFTER_MS)
  }, [inviteCode])

  return (
    <SignUpPage
      name="SignUpInvitation"
      navigation={navigation}
      isViewReported
      isWaiting={lookUp.isAsking}
      footer={
        <View style={styles.footer}>
          <Button isMain label={strings.submit} onPress={() => void submit(code)} />
        </View>
      }
    >
      <Typography align="center" style={styles.text}>
        {strings.invitationDescription}
      </Typography>
      <View style={styles.panel}>
        <CustomTextInput
          title={strings.invitationCode}
          placeholder={strings.invitationCodePlaceholder}
          error={error}
          autoFocus
          autoCapitalize="characters"
          autoComplete="off"
          autoCorrect={false}
          contextMenuHidden
          returnKeyType="done"
          value={code}
          onChangeText={(text) => {
            const typed = codeOf(text)
            if (typed === code) return
            setCode(typed)
            setError('')
            lookUp.withdraw()
          }}
          onSubmitEditing={() => void submit(code)}
        />
      </View>
      <Image source={images.information.preRegisterBg} accessible={false} style={styles.picture} />
    </SignUpPage>
  )
}

/** The server's reason for refusing a referral code. */
const refusalIn = (body: unknown) => (isRecord(body) && body.code ? refusalOf(body) : undefined)

const styles = StyleSheet.create({
  text: { color: palette.gray[800] },
  panel: {
    padding: spacing[4],
    borderRadius: radii['2xl'],
    backgroundColor: palette.white,
    ...shadows[1],
  },
  picture: {
    width: '100%',
    height: undefined,
    aspectRatio: 390 / 280,
    marginTop: 'auto',
    resizeMode: 'contain',
  },
  footer: { ...column, padding: spacing[4], paddingTop: spacing[2] },
})
