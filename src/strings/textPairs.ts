/** One text in both languages. */
type TextPair = [english: string, thai: string]

/**
 * Each table satisfies this where it is written. The functions below take any object: otherwise one
 * missing translation would be an error wherever a text is used.
 */
export interface TextPairs {
  [key: string]: TextPair | TextPairs
}

/** The same keys, with the texts of one language. */
export type Texts<Pairs> = {
  [Key in keyof Pairs]: Pairs[Key] extends string[] ? string : Texts<Pairs[Key]>
}

/** The type of several tables merged into one. */
type Together<Tables> = Tables extends [infer First, ...infer Rest]
  ? First & Together<Rest>
  : unknown

/** The keys that more than one table has. */
type RepeatedKey<Tables> = Tables extends [infer First, ...infer Rest]
  ? (keyof First & keyof Together<Rest>) | RepeatedKey<Rest>
  : never

/**
 * Compiles only if no key is in two tables: the later text would replace the first one everywhere.
 */
type WithoutRepeats<Tables> = [RepeatedKey<Tables>] extends [never]
  ? unknown
  : { keyInTwoTables: RepeatedKey<Tables> }

/**
 * Merges several tables into one. This runs at every start, and for objects with so many keys,
 * assignment is much faster than a spread.
 */
export const together = <Tables extends object[]>(...tables: Tables & WithoutRepeats<Tables>) =>
  Object.assign({}, ...tables) as Together<Tables>

function textsOf<Pairs extends object>(pairs: Pairs, language: 0 | 1): Texts<Pairs> {
  const texts: Record<string, unknown> = {}
  for (const [key, entry] of Object.entries(pairs)) {
    texts[key] = Array.isArray(entry) ? entry[language] : textsOf(entry, language)
  }
  return texts as Texts<Pairs>
}

export const englishOf = <Pairs extends object>(pairs: Pairs) => textsOf(pairs, 0)
export const thaiOf = <Pairs extends object>(pairs: Pairs) => textsOf(pairs, 1)
