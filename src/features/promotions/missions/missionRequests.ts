import { dateTime, type DateInput } from '../../../core/dates'
import { API_ENDPOINTS } from '../../../core/endpoints'
import { isFailure, readAhead, useReading } from '../../../core/requests'
import { isEmptyObject } from '../../../core/serverValues'
import { external } from '../../../core/services'
import { useAppSelector } from '../../../state/store'

/** Households (B2C) collect stamps for one coupon. Businesses (B2B) can also earn bonus stamps. */
export const CustomerType = { B2C: 'B2C', B2B: 'B2B' } as const
export type CustomerType = (typeof CustomerType)[keyof typeof CustomerType]

export const UnitType = { FLAT: 'FLAT', PERCENTAGE: 'PERCENTAGE' } as const
export type UnitType = (typeof UnitType)[keyof typeof UnitType]

/** The server may send a number as a text. */
type Count = number | string | null

/** One period of the programme, with the customer's progress. Amounts are in baht. */
export interface MissionRecord {
  missionProgramId?: number | string | null
  customerType?: CustomerType | null
  /** The smallest order amount that earns a stamp. */
  purchaseAmountTarget?: number | null
  /** The number of stamps that completes the mission. */
  purchaseCountTarget?: Count
  missionStamp?: Count
  bonusStamp?: Count
  /** The largest order amount that counts for cashback. */
  maxCapacity?: number | null
  missionReward?: { amount?: number | null; unit?: UnitType | null } | null
  startDate?: string | null
  endDate?: string | null
  /** True when the customer has completed the mission. */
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

/** Loads the programme while the app is still starting. */
export function loadMissionProgramAhead(userId?: number | string) {
  if (userId) readAhead(missionKey(String(userId)), getMissionProgram)
}

interface MissionProgramRequest {
  userId: string
  isEnabled: boolean
  /** A reply younger than this is used without a new request. */
  freshForMs?: number
}

/**
 * The programme of one customer, loaded each time `isEnabled` becomes true. All screens share the
 * reply, so the cart shows at once what the market home has loaded.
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

/** The programme of the signed-in customer. After a failure, the last successful reply stays. */
export function useMissionProgram(options: Omit<MissionProgramRequest, 'userId'>) {
  const userId = useAppSelector(({ auths }) => String(auths.authModel.data.user_id ?? ''))
  const { data, isLoading, error, revalidate } = useGetMissionProgram({ userId, ...options })
  return {
    userId,
    isKnown: data !== undefined,
    current: filled(data?.current),
    previous: filled(data?.previous),
    /** No request has succeeded yet, and none is running. */
    hasFailed: Boolean(error) && !data && !isLoading,
    revalidate,
  }
}

/** The dates of a period without repeated parts: "1-31 Jan 2027", or "28 Feb - 2 Mar 2027". */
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

/** Whether the date has passed. An invalid date counts as passed. */
export const isOver = (date: DateInput) => !dateTime(date).isAfter(dateTime())

/** The whole days until the date; 0 for an invalid date. */
export function calculateTimeLeft(date: DateInput) {
  const end = dateTime(date)
  return end.isValid() ? end.diff(dateTime(), 'day') : 0
}
