import { dateTime, type DateInput } from '../../../core/dates'
import { API_ENDPOINTS } from '../../../core/endpoints'
import { isFailure, readAhead, useReading } from '../../../core/requests'
import { isEmptyObject } from '../../../core/serverValues'
import { external } from '../../../core/services'
import { useAppSelector } from '../../../state/store'

/** Households collect stamps for one coupon, businesses go on to bonus stamps. */
export const CustomerType = { B2C: 'B2C', B2B: 'B2B' } as const
export type CustomerType = (typeof CustomerType)[keyof typeof CustomerType]

export const UnitType = { FLAT: 'FLAT', PERCENTAGE: 'PERCENTAGE' } as const
export type UnitType = (typeof UnitType)[keyof typeof UnitType]

/** It may come as a text. */
type Count = number | string | null

/** One period of the programme, and how far the customer has come in it. Amounts are in baht. */
export interface MissionRecord {
  missionProgramId?: number | string | null
  customerType?: CustomerType | null
  /** The least that an order must be worth to earn a stamp. */
  purchaseAmountTarget?: number | null
  /** How many stamps complete the mission. */
  purchaseCountTarget?: Count
  missionStamp?: Count
  bonusStamp?: Count
  /** Up to here the value of an order counts for cashback. */
  maxCapacity?: number | null
  missionReward?: { amount?: number | null; unit?: UnitType | null } | null
  startDate?: string | null
  endDate?: string | null
  /** The mission was completed. */
  isWin?: boolean | null
}

export interface MissionProgramData {
  /** Missing when no period runs for this customer. */
  current?: MissionRecord | null
  previous?: MissionRecord | null
}

interface MissionProgramReply {
  code?: string
  data?: MissionProgramData | null
}

async function getMissionProgram() {
  const reply = await external.get<MissionProgramReply>(
    API_ENDPOINTS.OMS_PRODUCT_MISSION_PROGRAM,
    {},
    { name: 'useGetMissionProgramService' },
  )
  if (isFailure(reply)) return reply
  if (reply.code === 'SUCCESS' && reply.data) return reply.data
  return { error: { message: 'There is no programme' } }
}

const missionKey = (userId: string) => ['missions-program', userId] as const

/** Fetches the programme while the app is still starting. */
export function loadMissionProgramAhead(userId?: number | string) {
  if (userId) readAhead(missionKey(String(userId)), getMissionProgram)
}

interface MissionProgramRequest {
  userId: string
  isEnabled: boolean
  /** An answer that came so recently is not asked for again. */
  freshForMs?: number
}

/**
 * The programme of one customer; it is asked for whenever `isEnabled` becomes true. The cart shows
 * at once what the market home has asked for.
 */
export const useGetMissionProgram = ({
  userId,
  isEnabled,
  freshForMs = 0,
}: MissionProgramRequest) =>
  useReading<MissionProgramData>(missionKey(userId), getMissionProgram, {
    enabled: isEnabled && userId !== '',
    freshForMs,
  })

const filled = (period?: MissionRecord | null) =>
  isEmptyObject(period) ? undefined : (period ?? undefined)

/** The programme of whoever is signed in. After a failure the last good answer stays. */
export function useMissionProgram(options: Omit<MissionProgramRequest, 'userId'>) {
  const userId = useAppSelector(({ auths }) => String(auths.authModel.data.user_id ?? ''))
  const { data, isLoading, error, revalidate } = useGetMissionProgram({ userId, ...options })
  return {
    userId,
    isKnown: data !== undefined,
    current: filled(data?.current),
    previous: filled(data?.previous),
    /** Nothing has ever come, and nothing is on its way. */
    hasFailed: Boolean(error) && !data && !isLoading,
    revalidate,
  }
}

/** A period in as few words as it takes: 1-31 Jan 2027, or 28 Feb - 2 Mar 2027. */
export function calculatePeriodDate(startDate: DateInput, endDate: DateInput, language = 'th') {
  const isThai = language === 'th'
  const [start, end] = [startDate, endDate].map((date) =>
    dateTime(date).locale(isThai ? 'th' : 'en'),
  )
  if (!start.isValid() || !end.isValid()) return ''

  const whole = `D MMM ${isThai ? 'BB' : 'YYYY'}`
  if (!start.isSame(end, 'year')) return `${start.format(whole)} - ${end.format(whole)}`
  if (!start.isSame(end, 'month')) return `${start.format('D MMM')} - ${end.format(whole)}`
  return `${start.format('D')}-${end.format(whole)}`
}

/** A date that cannot be read has passed. */
export const isOver = (date: DateInput) => !dateTime(date).isAfter(dateTime())

/** Whole days until the date; 0 when it cannot be read. */
export function calculateTimeLeft(date: DateInput) {
  const end = dateTime(date)
  return end.isValid() ? end.diff(dateTime(), 'day') : 0
}
