import { isFailure } from '../../core/requests'
import { publicApi } from '../../core/services'

export interface AccountDeletion {
  /** "IN_PROGRESS" while a request to delete the account is being handled. */
  accountStatus: string
}

export const ACCOUNT_DELETION_STATUS = 'oms/pdpa/account-deletion/status'

/** Sends a request each time. "UNKNOWN" when the reply is missing or invalid. */
export async function getAccountDeletionStatus(): Promise<AccountDeletion> {
  const reply = await publicApi.get<Partial<AccountDeletion>>(
    ACCOUNT_DELETION_STATUS,
    {},
    { name: 'getAccountDeletionStatus' },
  )
  const accountStatus = isFailure(reply) ? undefined : reply.accountStatus
  return accountStatus === undefined ? { accountStatus: 'UNKNOWN' } : { ...reply, accountStatus }
}
