import dayjs, { type ConfigType } from 'dayjs'
import 'dayjs/locale/th'
import buddhistEra from 'dayjs/plugin/buddhistEra'
import customParseFormat from 'dayjs/plugin/customParseFormat'
import isSameOrAfter from 'dayjs/plugin/isSameOrAfter'
import localizedFormat from 'dayjs/plugin/localizedFormat'
import relativeTime from 'dayjs/plugin/relativeTime'
import timezone from 'dayjs/plugin/timezone'
import updateLocale from 'dayjs/plugin/updateLocale'
import utc from 'dayjs/plugin/utc'

dayjs.extend(utc)
dayjs.extend(timezone)
dayjs.extend(customParseFormat)
dayjs.extend(buddhistEra)
dayjs.extend(isSameOrAfter)
dayjs.extend(localizedFormat)
dayjs.extend(updateLocale)
// `l` names the wording and `r` the highest count that still gets it. The count is in the unit `d`
// of the same line or, if there is none, of the nearest line above.
dayjs.extend(relativeTime, {
  thresholds: [
    { l: 's', r: 44, d: 'second' },
    { l: 'm', r: 89 },
    { l: 'mm', r: 44, d: 'minute' },
    { l: 'h', r: 89 },
    { l: 'hh', r: 21, d: 'hour' },
    { l: 'd', r: 35 },
    { l: 'dd', r: 6, d: 'day' },
    { l: 'w', r: 10 },
    { l: 'ww', r: 4, d: 'week' },
    { l: 'M', r: 6 },
    { l: 'MM', r: 10, d: 'month' },
    { l: 'y', r: 17 },
    { l: 'yy', d: 'year' },
  ],
})
dayjs.updateLocale('en', {
  relativeTime: {
    future: 'in %s',
    past: '%s ago',
    s: 'a few seconds',
    m: 'a minute',
    mm: '%d minutes',
    h: 'an hour',
    hh: '%d hours',
    d: 'a day',
    dd: '%d days',
    w: 'a week',
    ww: '%d weeks',
    M: 'a month',
    MM: '%d months',
    y: 'a year',
    yy: '%d years',
  },
})
dayjs.updateLocale('th', {
  relativeTime: {
    future: 'อีก %s',
    past: '%sที่แล้ว',
    s: 'ไม่กี่วินาที',
    m: '1 นาที',
    mm: '%d นาที',
    h: '1 ชั่วโมง',
    hh: '%d ชั่วโมง',
    d: '1 วัน',
    dd: '%d วัน',
    w: '1 สัปดาห์',
    ww: '%d สัปดาห์',
    M: '1 เดือน',
    MM: '%d เดือน',
    y: '1 ปี',
    yy: '%d ปี',
  },
})

// Formats an invalid date as an empty text, not as "Invalid Date".
dayjs.extend((_, { prototype }) => {
  const { format } = prototype
  prototype.format = function (template) {
    return this.isValid() ? format.call(this, template) : ''
  }
})

/** The one date library of the app, with its extensions and both languages. */
export const dateTime = dayjs

/** An instant or a date text. Undefined means now. */
export type DateInput = ConfigType

export const DATE_TIME_FORMAT_TYPES = {
  TIME: { HRS_MINUTES: 'HH:mm' },
  DAY: { NUMBER: 'D', STRING: 'ddd' },
  MONTH: { FULL: 'MMMM' },
  DD_MM_YYYY: 'DD/MM/YYYY',
} as const

const THAI_UTC_OFFSET_HOURS = 7

const localeOf = (language: string) => (language === 'th' ? 'th' : 'en')

/** The date in Thailand's time. A text without a zone is read in the device's time. */
export function getLocaleFormatTimeFromDate({
  date,
  language = 'en',
  format,
}: {
  date?: DateInput
  language?: string
  format?: string
}) {
  return dateTime(date).utcOffset(THAI_UTC_OFFSET_HOURS).locale(localeOf(language)).format(format)
}

/** The date in Thailand's time. A text without a zone is read as UTC. */
export function getFormatDate(date: DateInput = '', language = 'th', format = 'DD MMM YYYY') {
  return dateTime
    .utc(date)
    .utcOffset(THAI_UTC_OFFSET_HOURS)
    .locale(localeOf(language))
    .format(format)
}

export function getFormatDateAndTime(date: DateInput, language = 'th') {
  return getFormatDate(date, language, 'DD MMM YYYY HH:mm')
}

/** Turns "2024-02-09" into day, month name and Buddhist year; `months` goes from "01" to "12". */
export function convertYmdDateFormatToThaiFormat(
  date = '1990-01-01',
  months: Readonly<Record<string, string>> = {},
) {
  const [year, month = '01', day = '01'] = date.split('-')
  return `${day} ${months[month] || 'มกราคม'} ${parseInt(year || '1990', 10) + 543}`
}

/** How long ago the instant was, such as "3 hours ago". Empty for a missing instant. */
export function formatUnixDateTime(instant: DateInput, language: string) {
  const time = dateTime(instant ?? null)
  return time.isValid() ? time.locale(localeOf(language)).fromNow() : ''
}

/** Weekday, date and clock time in words, in the device's time. Empty for a missing instant. */
export function formatFullDateTime(instant: DateInput, language: string) {
  return dateTime(instant ?? null)
    .locale(localeOf(language))
    .format('LLLL')
}

export function formatCouponExpired(date: DateInput) {
  return getLocaleFormatTimeFromDate({ date, format: DATE_TIME_FORMAT_TYPES.DD_MM_YYYY })
}
