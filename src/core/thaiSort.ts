import { textOf } from './serverValues'

/**
 * Dictionary order for Thai and English. Own code, because the phones' script engine does not
 * promise that `localeCompare` follows the language.
 */
export function compareThai(one: string, other: string) {
  const [a = '', b = ''] = [one, other].map(textOf)
  return compare(letters(a), letters(b)) || compare(a, b)
}

const compare = (a: string, b: string) => (a < b ? -1 : Number(a > b))

/**
 * Vowels written before their consonant sort after it, tone marks and capitals don't count, and
 * Thai comes before English.
 */
const letters = (text: string) =>
  text
    .toLowerCase()
    .replace(/[็-๎]/g, '')
    .replace(/([เ-ไ])([ก-ฮ])/g, '$2$1')
    .replace(/[a-z]/g, '\uffff$&')
