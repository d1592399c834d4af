import {
  convertYmdDateFormatToThaiFormat,
  dateTime,
  formatFullDateTime,
  formatUnixDateTime,
  getFormatDate,
  getLocaleFormatTimeFromDate,
} from './dates'

const newYearsEve = '2024-12-31T18:00:00Z'

it('shows instants in the time of Thailand, where the next year has begun', () => {
  expect(getFormatDate(newYearsEve)).toBe('01 ม.ค. 2025')
  expect(getFormatDate(newYearsEve, 'en', 'DD-MM-YYYY')).toBe('01-01-2025')
  expect(getLocaleFormatTimeFromDate({ date: newYearsEve, format: 'D MMMM BBBB' })).toBe(
    '1 January 2568',
  )
  expect(getLocaleFormatTimeFromDate({ date: newYearsEve })).toBe('2025-01-01T01:00:00+07:00')
})

it('reads a text without a zone as UTC or as the time of the device', () => {
  const text = '2024-06-10 10:00'
  expect(getFormatDate(text, 'en', 'HH:mm')).toBe('17:00')
  const onDevice = new Date(2024, 5, 10, 10).toISOString()
  expect(getLocaleFormatTimeFromDate({ date: text })).toBe(
    getLocaleFormatTimeFromDate({ date: onDevice }),
  )
})

it('writes nothing for a date that cannot be read', () => {
  expect(getFormatDate('')).toBe('')
  expect(getLocaleFormatTimeFromDate({ date: 'soon', format: 'D MMMM BBBB' })).toBe('')
})

it.each([
  ['2024-02-09', '09 กุมภาพันธ์ 2567'],
  ['2023-11', '01 มกราคม 2566'],
  [undefined, '01 มกราคม 2533'],
])('writes %s with the Buddhist year', (date, text) => {
  expect(convertYmdDateFormatToThaiFormat(date, { '02': 'กุมภาพันธ์' })).toBe(text)
})

it.each([
  [{ seconds: 20 }, 'a few seconds ago', 'ไม่กี่วินาทีที่แล้ว'],
  [{ minutes: 5 }, '5 minutes ago', '5 นาทีที่แล้ว'],
  [{ hours: 3 }, '3 hours ago', '3 ชั่วโมงที่แล้ว'],
  [{ days: 6 }, '6 days ago', '6 วันที่แล้ว'],
  [{ days: 8 }, 'a week ago', '1 สัปดาห์ที่แล้ว'],
  [{ days: 21 }, '3 weeks ago', '3 สัปดาห์ที่แล้ว'],
  [{ days: 35 }, 'a month ago', '1 เดือนที่แล้ว'],
  [{ days: 90 }, '3 months ago', '3 เดือนที่แล้ว'],
  [{ days: 800 }, '2 years ago', '2 ปีที่แล้ว'],
])('says how long ago %j was', (age, english, thai) => {
  const [unit, amount] = Object.entries(age)[0]!
  const instant = dateTime()
    .subtract(amount, unit as 'day')
    .valueOf()
  expect([formatUnixDateTime(instant, 'en'), formatUnixDateTime(instant, 'th')]).toEqual([
    english,
    thai,
  ])
})

it('writes nothing for a missing date, rather than the present time', () => {
  expect([formatUnixDateTime(undefined, 'en'), formatFullDateTime(undefined, 'en')]).toEqual([
    '',
    '',
  ])
})

it('writes a date in the language asked for, also after one in another language', () => {
  const instant = new Date(2024, 1, 9, 14, 5).valueOf()
  const thai = formatFullDateTime(instant, 'th')
  expect(formatFullDateTime(instant, 'en')).toBe('Friday, February 9, 2024 2:05 PM')
  expect(thai).toContain('กุมภาพันธ์')
  expect(formatFullDateTime(instant, 'th')).toBe(thai)
})
