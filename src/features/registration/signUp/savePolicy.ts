import { usePressedCall } from '../../../core/calls'
import type { ResponseEnvelope } from '../../../core/http'
import { base } from '../../../core/services'

interface PolicyAnswer {
  policyName?: string
  isAccept?: boolean
}

const savePolicy = ({ policyName = 'consent', isAccept = false }: PolicyAnswer) =>
  base.post<ResponseEnvelope>('Users/SavePolicy', {
    policy_name: policyName,
    is_accept: isAccept,
  })

export const useSavePolicy = () => usePressedCall(savePolicy)
