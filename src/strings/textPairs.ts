/** One text in both languages. */
type TextPair = [english: string, thai: string]

export interface TextPairs {
  [key: string]: TextPair | TextPairs
}

/** The same keys with one language's texts. */
export type Texts<Pairs> = {
  [Key in keyof Pairs]: Pairs[Key] extends TextPair ? string : Texts<Pairs[Key]>
}

function textsOf<Pairs extends TextPairs>(pairs: Pairs, language: 0 | 1): Texts<Pairs> {
  return Object.fromEntries(
    Object.entries(pairs).map(([key, entry]) => [
      key,
      Array.isArray(entry) ? entry[language] : textsOf(entry, language),
    ]),
  ) as Texts<Pairs>
}

export const englishOf = <Pairs extends TextPairs>(pairs: Pairs) => textsOf(pairs, 0)
export const thaiOf = <Pairs extends TextPairs>(pairs: Pairs) => textsOf(pairs, 1)
