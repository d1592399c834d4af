import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { Button } from '../../../components/Shared/form/Button'
import { CheckBox } from '../../../components/Shared/form/CheckBox'
import { column } from '../../../components/Shared/page/column'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { palette, shadows, spacing } from '../../../components/Shared/tokens'
import { ProgressWebView } from '../../../components/Shared/webViews/ProgressWebView'
import { WEB_VIEW } from '../../../components/Shared/webViews/webViewStyle'
import { BASE_WEB } from '../../../core/config'
import { ConsentType } from '../../../core/customer'
import { useQuestion } from '../../../core/pressedCalls'
import { withQuery } from '../../../core/requestAddresses'
import { refusalOf } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { startPatience } from '../../../core/timers'
import { useArrivals } from '../../../core/useArrivals'
import { Alert } from '../../../platform/alert'
import { useHardwareBack } from '../../../platform/hardwareBack'
import { ask } from '../../../state/operation'
import { useAppSelector } from '../../../state/store'
import { useLanguage, useStrings } from '../../../state/strings'
import { savePrivacyPolicyAction, userAuthAction } from '../../../state/users'

async function acceptPolicy() {
  const inTime = startPatience()
  const reply = await ask(savePrivacyPolicyAction())
  // The server may have saved the acceptance although its reply was lost.
  const isAccepted =
    reply?.is_success ||
    (await inTime(ask(userAuthAction())))?.data?.privacy_policy_status === ConsentType.ACCEPT
  return { isAccepted, refusal: refusalOf(reply) }
}

/** Shows the privacy policy and lets the customer accept it. */
export function Policy({ navigation, route }: ScreenProps<'Policy'>) {
  const strings = useStrings()
  const isThai = useLanguage() === 'th'
  const { user_id, usertoken } = useAppSelector((state) => state.auths.authModel.data)
  const arrivals = useArrivals(route.params)
  const [isAgreed, setIsAgreed] = useState(false)
  const acceptance = useQuestion(acceptPolicy)
  const page = withQuery(`${BASE_WEB}${isThai ? '' : 'en/'}privacy-policy`, {
    userId: user_id,
    token: usertoken,
  })

  // The customer can leave without accepting the policy.
  useHardwareBack((isBrowserBack) => {
    if (!isBrowserBack) navigation.goBack()
    return !isBrowserBack
  }, useIsFocused())

  async function confirm() {
    const { isAccepted, refusal } = await acceptance.send()
    if (isAccepted) navigation.navigate('Market')
    else Alert.alert('', refusal || strings.error)
  }

  return (
    <SafeAreaView edges={allButTop} style={styles.screen}>
      <ScreenHeader centerComponent={{ text: strings.privacyPolicy }} navigation={navigation} />
      <ProgressWebView
        key={`${page} ${arrivals}`}
        source={{ uri: page }}
        scalesPageToFit
        style={WEB_VIEW}
      />
      <View style={styles.panel}>
        <View style={styles.column}>
          <CheckBox
            square
            checked={isAgreed}
            onChange={setIsAgreed}
            checkedColor={palette.primary}
            // The English text ends before the name of the document, so add it.
            label={isThai ? strings.policyAgree : `${strings.policyAgree} ${strings.privacyPolicy}`}
            labelStyle={styles.agreement}
          />
          <Button isMain label={strings.confirm} isDisable={!isAgreed} onPress={confirm} />
        </View>
      </View>
      <LoadingOverlay visible={acceptance.isAsking} text="" />
    </SafeAreaView>
  )
}

const allButTop = ['left', 'right', 'bottom'] as const

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: palette.white },
  panel: { padding: spacing[4], backgroundColor: palette.white, ...shadows[5] },
  column: { ...column, gap: spacing[4] },
  agreement: { marginLeft: spacing[2], fontSize: 14, color: palette.gray[800] },
})
