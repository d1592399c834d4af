import { API_CONFIG } from '../../core/config'
import { service } from '../../core/requests'

export interface AccountDeletion {
  /** "IN_PROGRESS" while a request to delete the account is being handled. */
  accountStatus: string
}

export const accountDeletionRequest = {
  replaceUrl: true,
  url: `${API_CONFIG.public_service.url}/oms/pdpa/account-deletion/status`,
}

/** Asks each time anew; "UNKNOWN" when there is no usable answer. */
export async function getAccountDeletionStatus(): Promise<AccountDeletion> {
  const reply = await service<AccountDeletion>('getAccountDeletionStatus', accountDeletionRequest)
  const isAnswer = typeof reply === 'object' && 'accountStatus' in reply
  return isAnswer ? reply : { accountStatus: 'UNKNOWN' }
}
