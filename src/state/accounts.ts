import { sortBy } from '../core/lists'
import { isSameId } from '../core/serverValues'
import { StorageService } from '../core/storage'
import { LocalActionTypes } from './actionTypes'
import type { AuthModel, UserRecord } from './auths'
import { initialState } from './initialState'

/** An account kept on this phone, to switch to without a password. */
export interface SavedAccount extends AuthModel {
  is_active?: boolean
  /** When it was added, in milliseconds. */
  created_date?: number
}

export function addToAccountList(account: SavedAccount) {
  return { type: LocalActionTypes.ADD_ACCOUNT_SUCCESS, payload: account }
}

export function removeAccountList(account: SavedAccount) {
  return { type: LocalActionTypes.REMOVE_ACCOUNT_SUCCESS, payload: account }
}

/** Marks the account that is signed in now and puts it last. */
export function setActiveAccount(account: SavedAccount) {
  return { type: LocalActionTypes.SET_ACTIVE_ACCOUNT_SUCCESS, payload: account }
}

export function setAccountList(list: SavedAccount[]) {
  return { type: LocalActionTypes.SET_ACCOUNT_SUCCESS, datas: list }
}

export function getAccountList() {
  return { type: LocalActionTypes.GET_ACCOUNT_SUCCESS }
}

type AccountAction =
  | ReturnType<typeof addToAccountList>
  | ReturnType<typeof removeAccountList>
  | ReturnType<typeof setActiveAccount>
  | ReturnType<typeof setAccountList>
  | ReturnType<typeof getAccountList>

/** The saved accounts. Every change goes to the device at once. */
export function accountListReducer(
  state: SavedAccount[] = initialState.accountlist,
  action: AccountAction,
): SavedAccount[] {
  const list = changedList(state, action)
  if (list !== state) StorageService.setAccountStorage(list)
  return list
}

function changedList(accounts: SavedAccount[], action: AccountAction): SavedAccount[] {
  switch (action.type) {
    case LocalActionTypes.ADD_ACCOUNT_SUCCESS:
      return [...accounts, { ...action.payload, created_date: Date.now() }]
    case LocalActionTypes.REMOVE_ACCOUNT_SUCCESS:
      return accounts.filter((account) => !isSameUser(account, action.payload))
    case LocalActionTypes.SET_ACTIVE_ACCOUNT_SUCCESS:
      return activated(accounts, action.payload)
    case LocalActionTypes.SET_ACCOUNT_SUCCESS:
      return action.datas
    default:
      return accounts
  }
}

function activated(accounts: SavedAccount[], chosen: SavedAccount): SavedAccount[] {
  const matches = accounts.filter((account) => isSameUser(account, chosen))
  if (matches.length !== 1) return accounts
  const others = accounts.filter((account) => !isSameUser(account, chosen))
  return [
    ...others.map((account) => ({ ...account, is_active: false })),
    { ...matches[0], is_active: true },
  ]
}

const isSameUser = (one: SavedAccount, other: SavedAccount) =>
  isSameId(one.data.user_id, other.data.user_id)

/**
 * The new record of a customer. It keeps the tokens of the former record if the server sends no new
 * ones.
 */
export function withTokensOf(former: UserRecord, user: UserRecord): UserRecord {
  return {
    ...user,
    token: user.token || former.token,
    api_token: user.api_token || former.api_token,
    usertoken: user.usertoken || former.usertoken,
  }
}

/** The saved accounts with the new record of one customer. */
export const renewedAccounts = (accounts: SavedAccount[], user: UserRecord) =>
  accounts.map((account) =>
    isSameId(account.data.user_id, user.user_id)
      ? { ...account, data: { ...account.data, ...withTokensOf(account.data, user) } }
      : account,
  )

/** The ids of the saved accounts, as the push registration wants them. */
export function getAccountIds(accounts?: readonly SavedAccount[] | null) {
  return (accounts ?? []).flatMap(({ data }) => (data?.user_id ? [{ user_id: data.user_id }] : []))
}

/** A copy with the oldest account first. */
export const sortAccountBy = (accounts: readonly SavedAccount[]) => sortBy(accounts, 'created_date')

export function checkHasAccountEmail(email: string, accounts?: readonly SavedAccount[] | null) {
  const wanted = email.toLowerCase()
  return !!accounts?.some(({ data }) => data?.email?.toLowerCase() === wanted)
}
