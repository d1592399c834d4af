import { isRecord } from './serverValues'

/** The names of fields that hold a list in the replies of every service. */
const listFields = new Set(
  [
    'banners images sizes highlightSkus incompleteitem records skus sections columns labels',
    'specialMessages languages children categories suggestions groupSubstituteSkus',
    'substituteSkus conversions cardbox validSkus invalidSkus freeSkus availableBoxType',
    'warningInformation errorInformation problems dates timeSlots coldChainTimeSlots',
    'promoCodes cards files campaign_category promotions results predictions',
  ].flatMap((names) => names.split(' ')),
)

/**
 * Makes a reply safe to draw: takes empty entries out of lists, and removes a field of `listFields`
 * that holds no list. So one bad entry hides only itself.
 */
export function withSoundLists<Body>(body: Body): Body {
  if (Array.isArray(body)) {
    return body.filter((entry) => entry !== null).map(withSoundLists) as Body
  }
  if (!isRecord(body)) return body
  const isSound = ([name, value]: [string, unknown]) => {
    if (!listFields.has(name) || Array.isArray(value)) return true
    if (__DEV__ && value !== null) console.warn(`Removed "${name}" from a reply: it is no list`)
    return false
  }
  return Object.fromEntries(
    Object.entries(body)
      .filter(isSound)
      .map(([name, value]) => [name, withSoundLists(value)]),
  ) as Body
}

/** The list itself, or an empty one in place of anything else. */
export const listOf = <Item>(list: readonly Item[] | null | undefined): readonly Item[] =>
  Array.isArray(list) ? list : none

/** The list itself, or undefined for anything else, so that a screen can ask for it again. */
export const listIfAny = <Item>(list: readonly Item[] | null | undefined) =>
  Array.isArray(list) ? (list as readonly Item[]) : undefined

const none: readonly never[] = []

/** Both lists in one; when one is empty, the other itself. */
export function pushArray<T>(first?: readonly T[] | null, second?: readonly T[] | null) {
  if (!first?.length) return second ?? []
  if (!second?.length) return first
  return [...first, ...second]
}

type Sortable = number | string | null | undefined

/** Ascending; what is missing comes last. */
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
