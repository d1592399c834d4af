import { ConsentType } from '../../../core/customer'
import type { ResponseEnvelope } from '../../../core/http'
import { usePressedCall } from '../../../core/pressedCalls'
import { answered, refusalOf } from '../../../core/requests'
import { base } from '../../../core/services'
import { startPatience } from '../../../core/timers'
import { ask } from '../../../state/operation'
import { userAuthAction } from '../../../state/users'

interface PolicyAnswer {
  policyName?: string
  isAccept?: boolean
}

async function savePolicy({ policyName = 'consent', isAccept = false }: PolicyAnswer) {
  const inTime = startPatience()
  const reply = answered(
    await base.post<ResponseEnvelope>('Users/SavePolicy', {
      policy_name: policyName,
      is_accept: isAccept,
    }),
  )
  if (reply?.is_success) return { isSaved: true }
  // The server may have saved the answer although its reply was lost.
  const status = (await inTime(ask(userAuthAction())))?.data?.consent_policy_status
  const isSaved = status === (isAccept ? ConsentType.ACCEPT : ConsentType.OPT_OUT)
  return { isSaved, refusal: refusalOf(reply) }
}

export const useSavePolicy = () => usePressedCall(savePolicy)
