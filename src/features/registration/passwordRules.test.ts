import * as fc from 'fast-check'

import { passwordValidator, validateEmail } from './passwordRules'

it.each([
  ['Kitchen1', []],
  ['Kitchen', ['min', 'digits']],
  ['KITCHEN 2024 !', ['lowercase']],
  ['ครัวบ้านริมคลอง', ['uppercase', 'lowercase', 'digits']],
  ['', ['min', 'uppercase', 'lowercase', 'digits']],
])('the password "%s" fails %j', (password, failed) => {
  expect(passwordValidator(password)).toEqual(failed)
})

it.each([
  ['krua.rimklong@gmail.com', true],
  ['KRUA+orders@Shop.co.th.', true],
  ['ครัว@ไทย.ไทย', true],
  ['"krua@home"@gmail.com', true],
  ['"a\\"b"@gmail.com', true],
  ['krua.rimklong@gmail', false],
  ['krua@gmail.com ', false],
  ['krua..rim@gmail.com', false],
  ['.krua@gmail.com', false],
  ['krua@gmail.4u', false],
  ['krua@-gmail.com', false],
  ['"krua home"@gmail.com', false],
  ['krua@@gmail.com', false],
  ['', false],
])('the e-mail "%s" is valid: %s', (email, isValid) => {
  expect(validateEmail(email)).toBe(isValid)
})

/**
 * The whole e-mail rule as one regular expression. It is correct, but far too slow on some texts.
 */
const wholePattern = (() => {
  const extended = '\\u00A0-\\uD7FF\\uF900-\\uFDCF\\uFDF0-\\uFFEF'
  const atom = `[a-z\\d!#$%&'*+\\-/=?^_\`{|}~${extended}]+`
  const quoted = `[\\x01-\\x08\\x0b\\x0c\\x0e-\\x1f\\x7f\\x21\\x23-\\x5b\\x5d-\\x7e${extended}]`
  const pair = `\\\\[\\x01-\\x09\\x0b-\\x7f${extended}]`
  const fold = '(?:\\t*\\r\\n)?\\t+'
  const label = (edge: string) => `(?:[${edge}]|[${edge}][a-z\\d\\-._~${extended}]*[${edge}])`
  return new RegExp(
    `^(?:${atom}(?:\\.${atom})*|"(?:${fold}|${quoted}|${pair})*")@` +
      `(?:${label(`a-z\\d${extended}`)}\\.)+${label(`a-z${extended}`)}\\.?$`,
    'i',
  )
})()

it('gives the same results as the whole e-mail rule in one regular expression', () => {
  const piece = fc.constantFrom(
    'a',
    'Z',
    '7',
    '.',
    '@',
    '-',
    '~',
    '"',
    '\\',
    '\t',
    '\r\n',
    ' ',
    'ก',
  )
  const text = fc.array(piece, { maxLength: 9 }).map((pieces) => pieces.join(''))
  const email = fc.oneof(
    text,
    fc.tuple(text, text).map((parts) => parts.join('@')),
    text.map((name) => `"${name}"@a.b`),
  )
  fc.assert(
    fc.property(email, (candidate) => {
      const expected = !candidate.includes('..') && wholePattern.test(candidate)
      expect(validateEmail(candidate)).toBe(expected)
    }),
    { numRuns: 5000 },
  )
})

it.each([
  ['a dotted domain', `a@${'a.'.repeat(50_000)}7`],
  ['a dotted name', 'a.'.repeat(50_000)],
  ['tabs in quotes', `"${'\t'.repeat(50_000)}`],
])('answers at once for %s of a hundred thousand characters', (_, email) => {
  const start = performance.now()
  expect(validateEmail(email)).toBe(false)
  expect(performance.now() - start).toBeLessThan(500)
})
