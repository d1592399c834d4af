import { en, fillText, th } from './texts'

type Table = { [key: string]: string | Table }

const pathsOf = (table: Table, parent = ''): [path: string, text: string][] =>
  Object.entries(table).flatMap(([key, entry]): [string, string][] =>
    typeof entry === 'string' ? [[parent + key, entry]] : pathsOf(entry, `${parent}${key}.`),
  )

const english = new Map(pathsOf(en as Table))
const thai = new Map(pathsOf(th as Table))
const placeholders = (text = '') => text.match(/\$\{?\w+\}?/g)?.sort() ?? []

it('has every text in both languages, except for six that only one language needs', () => {
  const missing = (from: object, keys: object) => Object.keys(keys).filter((key) => !(key in from))

  expect(missing(th, en)).toEqual([
    'market_promotion_Restaurant supplies.',
    'removeAndReturnToReorderPage',
  ])
  expect(missing(en, th)).toEqual([
    'cardNumber',
    'register_branch_required',
    'register_pay_required',
    'months',
  ])
})

it('leaves no text untranslated', () => {
  const repeated = [...english].filter(([path, text]) => thai.get(path) === text)

  expect(repeated.map(([path]) => path)).toEqual([
    'verifyCodeRequired',
    'sellByWeightPriceByUnit',
    'missionProgram.unit.percentage',
  ])
})

it('has the same placeholders in both languages', () => {
  const differing = [...english].filter(
    ([path, text]) =>
      thai.has(path) && placeholders(text).join() !== placeholders(thai.get(path)).join(),
  )

  expect(differing).toEqual([])
})

it.each([
  ['by name, in the order of the language', th.inVatMessage, 'ราคารวมภาษี กก.ละ ฿107.00'],
  ['a bare name', 'You get $priceInVat baht', 'You get 107.00 baht'],
  ['nothing without a value', '${unit} of ${product}', 'กก. of ${product}'],
])('fills in %s', (_, text, filled) => {
  expect(fillText(text, { priceInVat: '107.00', unit: 'กก.' })).toBe(filled)
})

it('inserts a value unchanged, whatever characters it contains', () => {
  const product = "Sauce $& $1 $' ${unit}"

  expect(fillText('${product} per ${unit}', { product, unit: 'box' })).toBe(`${product} per box`)
})
