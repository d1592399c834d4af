import { useEffect, useEffectEvent, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { Button } from '../../../components/Shared/form/Button'
import { column } from '../../../components/Shared/page/column'
import { ContentLoading } from '../../../components/Shared/page/ContentLoading'
import { useIsLowWindow } from '../../../components/Shared/page/useIsLowWindow'
import { AppLogo } from '../../../components/Shared/pictures/AppLogo'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { during } from '../../../core/pressedCalls'
import type { ScreenProps } from '../../../core/routes'
import { pause, withinLimit } from '../../../core/timers'
import { ModalTypes, useModalManagerStore } from '../../../dialogs/modalStore'
import { MoEngageEventTracker } from '../../../engagement/eventTracker'
import { Alert } from '../../../platform/alert'
import { ask } from '../../../state/operation'
import { store } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { userAuthAction } from '../../../state/users'
import { BenefitList, ConsentContent } from '../consent/ConsentParts'
import { useUserConsentStore } from '../consent/consentStore'
import { enterAsNewCustomer } from './newCustomer'
import type { RegisterReply } from './registerRequest'
import { logRegistrationStep } from './registrationSteps'
import { useSavePolicy } from './savePolicy'
import { SignUpPage } from './SignUpPage'

const REFRESH_AFTER_MS = 250
const REFRESH_LIMIT_MS = 5000
const LEAVE_AFTER_MS = 2000

/** The last step of the registration: signs the new customer in and asks for marketing consent. */
export function RegistrationConsentScreen({ navigation, route }: ScreenProps<'SignUpSuccess'>) {
  const strings = useStrings()
  const registered = route.params.registerModel as RegisterReply | undefined
  const session = registered?.data?.autologin
  const benefitList = useUserConsentStore((consent) => consent.benefitList)
  const [isWaiting, setIsWaiting] = useState(false)
  const savePolicy = useSavePolicy()

  const begin = useEffectEvent(() => {
    if (session?.is_success) return enterAsNewCustomer(session)
    const isCustomer = store.getState().auths.authModel.is_success
    navigation.replace(isCustomer ? 'Main' : 'Welcome')
  })
  useEffect(() => begin(), [])

  const reportCompleted = () =>
    MoEngageEventTracker.registrationCompleted(store.getState().auths.authModel.data)

  const openMarket = () => navigation.reset({ index: 0, routes: [{ name: 'Main' }] })

  async function answer(isAccept: boolean) {
    logRegistrationStep('CONSENT', isAccept ? 'CLICK_ACCEPT' : 'CLICK_DENY')
    const { isSaved, refusal } = await savePolicy.send({ isAccept })
    if (!isSaved) {
      // The market asks again.
      const goOn = () => {
        reportCompleted()
        openMarket()
      }
      return Alert.alert(strings.error, refusal, [{ text: strings.ok, onPress: goOn }])
    }
    // The market has waited since the sign-in to ask the same question.
    useModalManagerStore.getState().removeModal({ type: ModalTypes.CONSENT })
    await pause(REFRESH_AFTER_MS)
    // The account is ready, so the customer does not wait long for the latest record.
    await withinLimit(ask(userAuthAction()), REFRESH_LIMIT_MS)
    reportCompleted()
    logRegistrationStep('CONSENT', 'SUBMIT')
    await pause(LEAVE_AFTER_MS)
    openMarket()
  }

  if (!session?.is_success) return null
  return (
    <SignUpPage
      name="SignUpSuccess"
      navigation={navigation}
      disableScrollView={isWaiting}
      footer={
        !isWaiting && (
          <RegistrationConsentFooter
            onPress={(isAccept) => void during(setIsWaiting, () => answer(isAccept))}
          />
        )
      }
    >
      {isWaiting ? (
        <ContentLoading />
      ) : (
        <>
          <AppLogo />
          <RegistrationSuccessBanner />
          <ConsentContent
            onMoreDetailsPress={(uri) =>
              navigation.push('WebView', { title: strings.tutorial_0_header, uri })
            }
          />
          <BenefitList benefitList={benefitList} />
        </>
      )}
    </SignUpPage>
  )
}

function RegistrationSuccessBanner() {
  const strings = useStrings()
  return (
    <View style={styles.banner}>
      <Image source={images.icon.success} accessible={false} style={styles.success} />
      <View style={styles.texts}>
        <Typography variant="h6" style={styles.text}>
          {strings.successRegister}
        </Typography>
        <Typography variant="body2" style={styles.text}>
          {strings.orderAtMarket}
        </Typography>
      </View>
    </View>
  )
}

const RegistrationConsentFooter = ({ onPress }: { onPress: (isAccept: boolean) => void }) => {
  const { accept, decline } = useStrings().button
  // In landscape, a phone has no room for both buttons one above the other.
  const isLow = useIsLowWindow()
  const answer = isLow && styles.besideOther
  return (
    <View style={[styles.footer, isLow && styles.lowFooter]}>
      <Button isMain label={accept} style={answer} onPress={() => onPress(true)} />
      <Button variant="white" label={decline} style={answer} onPress={() => onPress(false)} />
    </View>
  )
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    padding: spacing[4],
    borderRadius: radii.xl,
    backgroundColor: palette.successBackground,
  },
  success: { width: 40, height: 40, resizeMode: 'contain' },
  texts: { flex: 1 },
  text: { color: palette.gray[800] },
  footer: { ...column, gap: spacing[3], padding: spacing[4] },
  lowFooter: { flexDirection: 'row-reverse', paddingVertical: spacing[2] },
  besideOther: { flex: 1 },
})
