import { dismissNotifications } from '../platform/localNotifications'
import type { SignInReply } from '../state/auths'
import type { LocalCartLine } from '../state/carts'
import type { ProductItem } from '../state/productItem'
import type { Settings } from '../state/settings'
import { logError } from './log'
import { readList, readRecord, storedKeys, writeRecord } from './storedRecords'

// What the device keeps between runs. Writes return at once and log their own failures; reads fail
// when the store cannot be read.

/** Keeps the session of a successful sign-in; any other reply ends the stored one. */
export function onSignIn(reply?: Partial<SignInReply> | null) {
  void writeRecord(storedKeys.session, reply?.is_success === true ? reply : undefined)
}

/**
 * Forgets the session, the saved accounts, and the older cart with its history. Also removes the
 * app's notifications from the phone's list, where anybody could read them. Always succeeds.
 */
export async function onSignOut() {
  const forgotten = [storedKeys.carts, storedKeys.history, storedKeys.accounts, storedKeys.session]
  await Promise.all([
    ...forgotten.map((key) => writeRecord(key, undefined)),
    dismissNotifications().catch((error) => logError('dismissNotifications', error)),
  ])
  return true
}

/** The stored sign-in reply, or nothing. */
export function isSignedIn() {
  return readRecord<SignInReply>(storedKeys.session)
}

export function setSettingStorage(settings?: Settings | null) {
  void writeRecord(storedKeys.settings, settings)
}

export async function getSettingStorage() {
  const settings = await readRecord<Settings>(storedKeys.settings)
  return typeof settings?.langId === 'string' ? settings : { ...settings, langId: 'th' }
}

export function setHistoryStorage(items?: readonly ProductItem[] | null) {
  void writeRecord(storedKeys.history, items)
}

export function getHistoryStorage() {
  return readList<ProductItem>(storedKeys.history)
}

export function setCartsStorage(lines?: readonly LocalCartLine[] | null) {
  void writeRecord(storedKeys.carts, lines)
}

export function getCartsStorage() {
  return readList<LocalCartLine>(storedKeys.carts)
}

/** A card that the customer need not type again. Only its last four digits are kept. */
export interface RememberedCard {
  is_remember?: boolean
  values?: { name?: string; type?: string; expiry?: string; number?: string }
}

function withoutSecrets({ is_remember, values = {} }: RememberedCard): RememberedCard {
  const { name, type, expiry, number } = values
  const lastDigits = number?.replace(/\D/g, '').slice(-4)
  return {
    is_remember,
    values: { name, type, expiry, number: lastDigits && `**** **** **** ${lastDigits}` },
  }
}

export function setCreditCardsStorage(
  userId: number | string,
  cards?: readonly RememberedCard[] | null,
) {
  void writeRecord(storedKeys.cards(userId), cards?.map(withoutSecrets))
}

export async function getCreditCardsStorage(userId: number | string) {
  const stored = await readList<RememberedCard>(storedKeys.cards(userId))
  const cards = stored.map(withoutSecrets)
  // Earlier versions stored whole card numbers, so store the shortened ones in their place. Can go
  // once nobody updates from such a version.
  if (JSON.stringify(cards) !== JSON.stringify(stored)) setCreditCardsStorage(userId, cards)
  return cards
}
