import { API_ENDPOINTS } from '../../../core/endpoints'
import { useQuestion } from '../../../core/pressedCalls'
import { inPath } from '../../../core/requestAddresses'
import { external } from '../../../core/services'
import type { PreRegistrationLead } from '../../../core/signUpForm'

interface InvitationQuestion {
  code: string
  language: string
}

/** The restaurant that our team has recorded for a referral code. */
export const getInvitationDetails = ({ code, language }: InvitationQuestion) =>
  external.get<{ data?: PreRegistrationLead }>(
    `${API_ENDPOINTS.CRM_PRE_REGISTRATION_INVITATION_CODE}/${inPath(code)}`,
    { lang: language },
    { name: 'getInvitationDetails' },
  )

export const useGetInvitationDetails = () => useQuestion(getInvitationDetails)
