import type { UserRecord } from '../../src/state/auths'

export interface Customer {
  password: string
  record: UserRecord
}

export const customers = (): Customer[] => []
