import { isRecord } from './values'

/** What is always a list, whichever service names it so. */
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
 * An answer as screens can draw it: lists have no holes, and whatever stands in the place of a list is
 * missing, as any field may be. So one bad entry hides itself and not the others.
 */
export function withSoundLists<Body>(body: Body): Body {
  if (Array.isArray(body)) {
    return body.filter((entry) => entry !== null).map(withSoundLists) as Body
  }
  if (!isRecord(body)) return body
  const isSound = ([name, value]: [string, unknown]) =>
    !listFields.has(name) || Array.isArray(value)
  return Object.fromEntries(
    Object.entries(body)
      .filter(isSound)
      .map(([name, value]) => [name, withSoundLists(value)]),
  ) as Body
}

/** The list itself, or an empty one in place of anything else. */
export const listOf = <Item>(list: readonly Item[] | null | undefined): readonly Item[] =>
  Array.isArray(list) ? list : none

/** The list itself, or nothing in place of anything else: then it can be asked for again. */
export const listIfAny = <Item>(list: readonly Item[] | null | undefined) =>
  Array.isArray(list) ? (list as readonly Item[]) : undefined

const none: readonly never[] = []
