import type { ProductCategory } from '../state/masters'
import type { DuePayments, SlipUploadPayload } from '../state/payments'
import { categoryImageList } from './imageAddresses'
import type { NotificationMessage } from './NotificationMessageService'

type Path = string

/** The value at a path such as "data.items[0].name", or the fallback when there is none. */
export function getData<T>(value: unknown, path: Path, fallback: T): T
export function getData<T>(value: unknown, path: Path): T | undefined
export function getData(value: unknown, path: Path, fallback?: unknown) {
  return valueAt(value, path) ?? fallback
}

function valueAt(value: unknown, path: Path) {
  const names = path.split(/[.[\]]+/).filter(Boolean)
  return names.reduce<unknown>((found, name) => {
    if (found === null || found === undefined) return undefined
    return Object.prototype.hasOwnProperty.call(found, name)
      ? (found as Record<string, unknown>)[name]
      : undefined
  }, value)
}

/** True when nothing is at the path; without a path always true. */
export function isEmpty(value: unknown, path?: Path) {
  const found = path ? valueAt(value, path) : undefined
  return found === null || found === undefined
}

export function isEmptyString(text?: string | null): text is '' | null | undefined {
  return !text || text.trim() === ''
}

/** True for no value and for everything without a length; a text counts by its length. */
export function isEmptyArray(list: unknown) {
  return !getData(list, 'length', 0)
}

/** True for no value and for everything without own keys. */
export function isEmptyObject(record: unknown) {
  return record === null || record === undefined || Object.keys(Object(record)).length === 0
}

/** Stored models are asked for again every time. */
export function isNewFetch(_updated?: unknown) {
  return true
}

/** Both lists in one; when one is empty, the other itself. */
export function pushArray<T>(first?: readonly T[] | null, second?: readonly T[] | null) {
  if (!first?.length) return second ?? []
  if (!second?.length) return first
  return [...first, ...second]
}

type Sortable = number | string | null | undefined

function compareValues(a: Sortable, b: Sortable) {
  const missing = Number(a === null || a === undefined) - Number(b === null || b === undefined)
  if (missing || a === null || a === undefined || b === null || b === undefined) return missing
  return a < b ? -1 : Number(a > b)
}

/** A sorted copy: ascending, stable, elements without the key last. */
export function sortBy<K extends string, T extends { readonly [key in K]?: unknown }>(
  list: readonly T[],
  key: K,
) {
  return [...list].sort((a, b) => compareValues(a[key] as Sortable, b[key] as Sortable))
}

/** Ids come as numbers and as texts: 3 and "3" are the same one. */
export function isSameId(a: unknown, b: unknown) {
  return a !== null && a !== undefined && String(a) === String(b)
}

export interface MapRegion {
  latitude: number
  longitude: number
  latitudeDelta: number
  longitudeDelta: number
}

/** A map that has found no place yet reports this latitude. */
const UNSET_LATITUDE = 6.361109013662547e-15

export function isRegionValid(region?: Partial<MapRegion> | null): region is MapRegion {
  if (!region) return false
  const { latitude, longitude, latitudeDelta, longitudeDelta } = region
  return (
    [latitude, longitude, latitudeDelta, longitudeDelta].every(
      (value) => typeof value === 'number',
    ) &&
    latitude !== UNSET_LATITUDE &&
    longitude !== 0
  )
}

type DueInvoices = NonNullable<DuePayments['payments']>

export function getTotalInv(payments?: DueInvoices | null) {
  return payments?.summary?.total || 0
}

/** What the upload of a bank-transfer slip sends: all invoices that are due. */
export function getPaymentBankPayload(paymentsSlice: unknown, slipUrl: string): SlipUploadPayload {
  const payments = getData<DueInvoices>(paymentsSlice, 'getPaymentsModel.data.payments', {})
  return {
    slip_url: slipUrl,
    total: getTotalInv(payments),
    remark: '',
    invoices: (payments.items ?? []).map(({ id, grand_total }) => ({
      inv_id: id,
      amount: grand_total,
    })),
  }
}

type Inbox = Readonly<Record<string, NotificationMessage>> | null

const messagesOf = (inbox?: Inbox) =>
  Object.entries(inbox ?? {}).map(([_id, message]) => ({ ...message, _id }))

const MESSAGES_PER_PAGE = 10

/**
 * The messages of a group (1 alerts, 2 promotions) for this customer and for everybody on the
 * device, newest first. Each further page makes the list ten longer.
 */
export function getTotalAndMessages(
  inbox: Inbox | undefined,
  userId: number | string | undefined,
  group: number,
  page = 1,
) {
  const messages = messagesOf(inbox)
    .filter(
      ({ notification_group_id, user_id }) =>
        isSameId(notification_group_id, group) &&
        (!user_id || isSameId(user_id, 0) || isSameId(user_id, userId)),
    )
    .sort((a, b) => compareNewestFirst(a.created_date, b.created_date))
    .map((message, index) => ({ ...message, index }))
  return { total: messages.length, messages: messages.slice(0, MESSAGES_PER_PAGE * page) }
}

function compareNewestFirst(a: Sortable, b: Sortable) {
  if (a === null || a === undefined || b === null || b === undefined) return 0
  const lower = (value: number | string) =>
    typeof value === 'string' ? value.toLowerCase() : value
  return compareValues(lower(b), lower(a))
}

export function getMessage(inbox: Inbox | undefined, fbId: string) {
  return messagesOf(inbox).findLast(({ fb_id }) => fb_id === fbId) ?? null
}

/** Gives the older product categories their pictures, in the given list itself. */
export function mapCategoryImages(categories?: ProductCategory[] | null) {
  for (const category of categories ?? []) {
    const picture = categoryImageList.find(({ id }) => isSameId(id, category.product_category_id))
    if (picture) category.img = picture.img
  }
  return categories ?? []
}
