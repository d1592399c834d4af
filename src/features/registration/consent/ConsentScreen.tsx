import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { column } from '../../../components/Shared/page/column'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { ConsentType } from '../../../core/customer'
import type { ScreenProps } from '../../../core/routes'
import { timerAction } from '../../../core/timers'
import { ModalTypes, useModalManagerStore } from '../../../dialogs/modalStore'
import { Alert } from '../../../platform/alert'
import { useStrings } from '../../../state/strings'
import { BenefitList, ConsentContent, Footer, Header, HeaderNormal } from './ConsentParts'
import { useConsentAnswer } from './consentRequests'
import { useUserConsentStore } from './consentStore'
import { showOptInMarketingToast } from './ToastJoinPromotionSuccess'

const LEAVE_AFTER_MS = 300

/** Lets a customer join or leave the marketing programme at any time. */
export function ConsentScreen({ navigation }: ScreenProps<'Consent'>) {
  const strings = useStrings()
  const isFocused = useIsFocused()
  const benefitList = useUserConsentStore((consent) => consent.benefitList)
  const consent = useConsentAnswer()
  const [saved, setSaved] = useState<ConsentType>()

  const leave = useEffectEvent(() => {
    if (saved !== ConsentType.ACCEPT) return navigation.goBack()
    showOptInMarketingToast()
    navigation.navigate('Market')
  })
  useEffect(() => {
    if (saved && isFocused) return timerAction(leave, LEAVE_AFTER_MS)
  }, [saved, isFocused])

  async function answer(choice: ConsentType) {
    if (!(await consent.send(choice))) return Alert.alert(strings.error)
    // The market may be waiting to ask the same question, when a link has led here.
    useModalManagerStore.getState().removeModal({ type: ModalTypes.CONSENT })
    setSaved(choice)
  }

  return (
    <ScreenContainer
      contentContainerStyle={styles.content}
      headerComponent={<Header title={strings.consentOptIn} onBackPress={navigation.goBack} />}
      footerComponent={
        <>
          <Footer onPress={answer} style={styles.footer} />
          <LoadingOverlay visible={consent.isAsking || saved !== undefined} text="" />
        </>
      }
    >
      <View style={styles.panel}>
        <HeaderNormal />
        <ConsentContent
          onMoreDetailsPress={(uri) =>
            navigation.push('WebView', { title: strings.tutorial_0_header, uri })
          }
        />
        <BenefitList benefitList={benefitList} />
      </View>
    </ScreenContainer>
  )
}

const styles = StyleSheet.create({
  content: { ...column, padding: spacing[4] },
  panel: {
    gap: spacing[4],
    padding: spacing[4],
    borderRadius: radii.xl,
    backgroundColor: palette.background,
  },
  footer: { ...column, padding: spacing[4] },
})
