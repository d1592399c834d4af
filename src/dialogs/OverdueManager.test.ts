import { lastDayToPay } from './OverdueManager'

it.each([
  ['2024-03-15', 'en', '14 Mar 2024'],
  ['2024-03-01', 'th', '29 ก.พ. 2024'],
  ['', 'en', ''],
  [undefined, 'en', ''],
  ['soon', 'th', ''],
] as const)(
  'with a suspension on %s, the last day to pay in "%s" is "%s"',
  (suspendDate, language, day) => {
    expect(lastDayToPay(suspendDate, language)).toBe(day)
  },
)
