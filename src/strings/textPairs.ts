/** One text in both languages. */
type TextPair = [english: string, thai: string]

export interface TextPairs {
  [key: string]: TextPair | TextPairs
}

/** The same keys with one language's texts. */
export type Texts<Pairs> = {
  [Key in keyof Pairs]: Pairs[Key] extends TextPair ? string : Texts<Pairs[Key]>
}

/** What several tables hold together. */
type Together<Tables> = Tables extends [infer First, ...infer Rest]
  ? First & Together<Rest>
  : unknown

/** The keys that more than one table has. */
type RepeatedKey<Tables> = Tables extends [infer First, ...infer Rest]
  ? (keyof First & keyof Together<Rest>) | RepeatedKey<Rest>
  : never

/** Compiles only without repeated keys: the later text would be shown wherever the first one is meant. */
type WithoutRepeats<Tables> = [RepeatedKey<Tables>] extends [never]
  ? unknown
  : { keyInTwoTables: RepeatedKey<Tables> }

/**
 * Several tables as one. Every start waits for this and for what follows: objects with so many keys
 * grow much faster by assignment than by a spread.
 */
export const together = <Tables extends TextPairs[]>(...tables: Tables & WithoutRepeats<Tables>) =>
  Object.assign({}, ...tables) as Together<Tables>

function textsOf<Pairs extends TextPairs>(pairs: Pairs, language: 0 | 1): Texts<Pairs> {
  const texts: Record<string, unknown> = {}
  for (const [key, entry] of Object.entries(pairs)) {
    texts[key] = Array.isArray(entry) ? entry[language] : textsOf(entry, language)
  }
  return texts as Texts<Pairs>
}

export const englishOf = <Pairs extends TextPairs>(pairs: Pairs) => textsOf(pairs, 0)
export const thaiOf = <Pairs extends TextPairs>(pairs: Pairs) => textsOf(pairs, 1)
