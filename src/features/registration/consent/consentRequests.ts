import { ConsentType } from '../../../core/customer'
import { API_ENDPOINTS } from '../../../core/endpoints'
import { useQuestion } from '../../../core/pressedCalls'
import { isFailure } from '../../../core/requests'
import { publicApi } from '../../../core/services'
import { startPatience } from '../../../core/timers'
import { ask } from '../../../state/operation'
import { userAuthAction } from '../../../state/users'

export const updateOpInMarketingService = () =>
  publicApi.post(API_ENDPOINTS.OMS_CONSENT_OPT_IN, {}, { name: 'updateOpInMarketingService' })

export const updateOptOutMarketingService = () =>
  publicApi.post(API_ENDPOINTS.OMS_CONSENT_OPT_OUT, {}, { name: 'updateOptOutMarketingService' })

export const useOptInMarketing = () => useQuestion(updateOpInMarketingService)
export const useOptOutMarketing = () => useQuestion(updateOptOutMarketingService)

/** Sends the customer's answer about marketing consent and loads their record again. */
export function useConsentAnswer() {
  const optIn = useOptInMarketing()
  const optOut = useOptOutMarketing()

  /** Resolves to true when the server has saved the answer, even if its reply was lost. */
  async function send(answer: ConsentType) {
    const inTime = startPatience()
    const reply = await (answer === ConsentType.ACCEPT ? optIn : optOut).send()
    const refreshed = ask(userAuthAction())
    return !isFailure(reply) || (await inTime(refreshed))?.data?.consent_policy_status === answer
  }
  return { isAsking: optIn.isAsking || optOut.isAsking, send }
}
