import { useEffect, useEffectEvent } from 'react'

import { images } from '../../../components/Shared/pictures/images'
import { ConsentType } from '../../../core/customer'
import { dateTime } from '../../../core/dates'
import { handleOpenUrl } from '../../../core/openUrl'
import { RouteName } from '../../../core/routes'
import { timerAction } from '../../../core/timers'
import { ModalPriority, ModalTypes, useModalManagerStore } from '../../../dialogs/modalStore'
import { Alert } from '../../../platform/alert'
import { store, useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { userAuthAction } from '../../../state/users'
import type { Strings } from '../../../strings/texts'
import { ConsentModal } from './ConsentModal'
import { useConsentAnswer } from './consentRequests'
import { useUserConsentStore } from './consentStore'
import { showOptInMarketingToast } from './ToastJoinPromotionSuccess'

export const CONSENT_MODAL_ITEM = {
  type: ModalTypes.CONSENT,
  priority: ModalPriority.LOW,
  targetRoute: [RouteName.MARKET],
}

const REST_DAYS = 28
const THANK_AFTER_MS = 200
const REFRESH_AFTER_MS = 2000

const benefitsIn = (strings: Strings) => [
  { label: strings.marketingBenefit1, imgSrc: images.icon.orange },
  { label: strings.marketingBenefit2, imgSrc: images.icon.avocado },
  { label: strings.marketingBenefit3, imgSrc: images.icon.peach },
]

/** True while this customer is signed in and has not given marketing consent. */
function isOpen(email?: string) {
  const { data } = store.getState().auths.authModel
  return data.email === email && data.consent_policy_status !== ConsentType.ACCEPT
}

/**
 * True when this device may ask the customer: at once, or after `REST_DAYS` if they were the last
 * one asked.
 */
function isDue(email: string) {
  const { currentUserEmail, lastShowDate } = useUserConsentStore.getState()
  if (email !== currentUserEmail || !lastShowDate) return true
  const days = dateTime().diff(lastShowDate, 'day')
  return Number.isNaN(days) || days > REST_DAYS
}

/** Asks customers on the market for their consent to marketing. */
export function ConsentManager({ isVisible = false }: { isVisible?: boolean }) {
  const strings = useStrings()
  const { email, consent_policy_status } = useAppSelector((state) => state.auths.authModel.data)
  const { benefitList, setBenefitList, setCurrentUserEmail, setLastShowDate } =
    useUserConsentStore()
  const { addModal, removeModal } = useModalManagerStore.getState()
  const consent = useConsentAnswer()

  // The stored customer record may be out of date. Load it again, but let the market open first.
  const refresh = useEffectEvent(() => {
    if (email) store.dispatch(userAuthAction())
  })
  useEffect(() => timerAction(refresh, REFRESH_AFTER_MS), [])

  useEffect(() => setBenefitList(benefitsIn(strings)), [setBenefitList, strings])

  useEffect(() => {
    if (!email || !isOpen(email) || !isDue(email)) return
    setCurrentUserEmail(email)
    setLastShowDate(new Date())
    addModal(CONSENT_MODAL_ITEM)
  }, [addModal, email, setCurrentUserEmail, setLastShowDate])

  // The customer may have answered on another screen, such as the last step of the registration.
  useEffect(() => {
    if (consent_policy_status === ConsentType.ACCEPT) removeModal(CONSENT_MODAL_ITEM)
  }, [consent_policy_status, removeModal])

  async function answer(choice: ConsentType) {
    removeModal(CONSENT_MODAL_ITEM)
    if (choice === ConsentType.PENDING) return
    const isSaved = await consent.send(choice)
    // Another customer may have signed in while the answer was being saved.
    if (store.getState().auths.authModel.data.email !== email) return
    if (isSaved) {
      if (choice === ConsentType.ACCEPT) timerAction(showOptInMarketingToast, THANK_AFTER_MS)
    } else if (isOpen(email)) {
      const askAgain = () => isOpen(email) && addModal(CONSENT_MODAL_ITEM)
      Alert.alert(strings.error, undefined, [{ text: strings.ok, onPress: askAgain }])
    }
  }

  return (
    <ConsentModal
      isVisible={isVisible}
      benefitList={benefitList}
      onMoreDetailsPress={handleOpenUrl}
      onButtonPress={answer}
      onClosePress={answer}
    />
  )
}
