import { create } from 'zustand'

import { dateTime, getLocaleFormatTimeFromDate, type DateInput } from '../../../core/dates'
import { API_ENDPOINTS } from '../../../core/endpoints'
import { logError } from '../../../core/log'
import { usePressedCall } from '../../../core/pressedCalls'
import {
  answered,
  hasExpired,
  isFailure,
  useReading,
  type ServiceFailure,
} from '../../../core/requests'
import { isEmptyObject, textOf } from '../../../core/serverValues'
import { publicApi } from '../../../core/services'
import { startPatience } from '../../../core/timers'
import type { Language } from '../../../state/strings'

/**
 * The coin services can refuse a request in a reply with a success status: then the reply has a
 * `code`.
 */
interface CoinReply {
  code?: string | number | null
}

interface CoinCheckResult extends CoinReply {
  /** The coin programme is available to this customer. */
  enabled?: boolean
  showPopOver?: boolean
}

type Figure = number | string | null

/** The campaign, its reward and how far the customer has come. Any field may be missing. */
export interface CoinInfo extends CoinReply {
  /** "WAITING" before the customer joins, "COMPLETE", "IN_COMPLETE" when it ended before the goal. */
  state?: string | null
  coin?: {
    /** The number of coins that the customer earns by reaching the goal. */
    coin?: Figure
    /** The value of a coin, in baht. */
    ratio?: Figure
    tier?: string | null
    startedAt?: string | null
    endedAt?: string | null
    remainingDay?: Figure
  } | null
  /** In baht. */
  progress?: { done?: Figure; pending?: Figure; goal?: Figure } | null
  rewardClaimed?: boolean | null
}

interface CoinOverdueResult extends CoinReply {
  /** The campaign has ended, and its results are not final yet. */
  showOverDuePopUp?: boolean
}

interface CoinRequest {
  language: Language
}

interface CoinFeatureStore {
  /** The coin programme is available. Until then no other coin request is sent. */
  isFeatureEnable: boolean
  setIsFeatureEnable: (isFeatureEnable: boolean) => void
}

export const useCoinFeatureStore = create<CoinFeatureStore>((set) => ({
  isFeatureEnable: false,
  setIsFeatureEnable: (isFeatureEnable) => set({ isFeatureEnable }),
}))

const useIsFeatureEnable = () => useCoinFeatureStore((state) => state.isFeatureEnable)

export async function coinCheckResponseService({ language }: CoinRequest) {
  const reply = await publicApi.post<CoinCheckResult>(
    API_ENDPOINTS.OMS_EXPERIMENTS_COIN_CHECK,
    {},
    { name: 'coinCheckResponseService', query: { language } },
  )
  if (!isFailure(reply) || hasExpired(reply.error)) {
    const isOn = !isFailure(reply) && reply.enabled === true
    useCoinFeatureStore.getState().setIsFeatureEnable(isOn)
  }
  return reply
}

export const coinPopOverResponseService = (
  { language }: CoinRequest,
  body: { showPopOver: boolean },
) =>
  publicApi.post<CoinReply>(API_ENDPOINTS.OMS_EXPERIMENTS_COIN_POPOVER, body, {
    name: 'coinPopOverResponseService',
    query: { language },
  })

export const CoinInfoResponseService = ({ language }: CoinRequest) =>
  publicApi.get<CoinInfo>(
    API_ENDPOINTS.OMS_EXPERIMENTS_COIN_INFO,
    { language },
    { name: 'CoinInfoResponseService' },
  )

export const CoinOptInResponseService = ({ language }: CoinRequest) =>
  publicApi.post<CoinReply>(
    API_ENDPOINTS.OMS_EXPERIMENTS_OPT_IN,
    {},
    { name: 'CoinOptInResponseService', query: { language } },
  )

export const CoinClaimRewardResponseService = ({ language }: CoinRequest) =>
  publicApi.post<CoinReply>(
    API_ENDPOINTS.OMS_EXPERIMENTS_CLAIM_REWARD,
    {},
    { name: 'CoinClaimRewardResponseService', query: { language } },
  )

export const CoinOverDueDateService = () =>
  publicApi.post<CoinOverdueResult>(
    API_ENDPOINTS.OMS_EXPERIMENTS_OVERDUE,
    {},
    { name: 'CoinOverDueDateService' },
  )

/** Turns a success reply with a refusal `code` into a failure. */
async function withoutRefusal<Reply extends CoinReply>(
  asked: Promise<Reply | ServiceFailure>,
): Promise<Reply | ServiceFailure> {
  const reply = await asked
  if (isFailure(reply) || !reply.code) return reply
  logError('coins', reply.code)
  return { error: { message: String(reply.code) } }
}

/** Checks whether the coin programme is available. Only then do the other requests here start. */
export const usePostCoinCheck = (request: CoinRequest) =>
  useReading(['coin-check'], () => withoutRefusal(coinCheckResponseService(request)))

export const useGetCoinInfo = (request: CoinRequest) =>
  useReading(['coin-info'], () => withoutRefusal(CoinInfoResponseService(request)), {
    enabled: useIsFeatureEnable(),
  })

export const usePostCoinOverDueDate = () =>
  useReading(['coin-overdue-date'], () => withoutRefusal(CoinOverDueDateService()), {
    enabled: useIsFeatureEnable(),
  })

/** Saves for the customer whether to show the pop-over again. */
export const usePostCoinPopOver = (request: CoinRequest) =>
  usePressedCall((body: { showPopOver: boolean }) => coinPopOverResponseService(request, body))

/** The state in capitals; empty when it is unknown. */
export const coinState = ({ state }: CoinInfo) => textOf(state)?.trim().toUpperCase() ?? ''

/**
 * The result of joining or claiming, which each work only once. If the reply gets lost, the next
 * attempt is refused. So after a failure the campaign shows whether the step is done. Returns
 * undefined when the session has expired: the customer already sees a message about that.
 */
async function outcomeOf(
  asked: Promise<CoinReply | ServiceFailure>,
  request: CoinRequest,
  isDoneIn: (info: CoinInfo) => boolean,
) {
  const inTime = startPatience()
  const reply = await withoutRefusal(asked)
  if (!isFailure(reply) && !isEmptyObject(reply)) return { isDone: true }
  if (isFailure(reply) && hasExpired(reply.error)) return undefined
  const info = answered(await inTime(withoutRefusal(CoinInfoResponseService(request)))) ?? {}
  return { isDone: isDoneIn(info), state: coinState(info) }
}

/** Joins the campaign each time `send` is called. */
export const usePostCoinOptIn = (request: CoinRequest) =>
  usePressedCall(() =>
    outcomeOf(
      CoinOptInResponseService(request),
      request,
      (info) => !['', 'WAITING'].includes(coinState(info)),
    ),
  )

/** Claims the coins each time `send` is called. */
export const usePostCoinClaimReward = (request: CoinRequest) =>
  usePressedCall(() =>
    outcomeOf(
      CoinClaimRewardResponseService(request),
      request,
      ({ rewardClaimed }) => rewardClaimed === true,
    ),
  )

const numberOf = (figure?: Figure) => Number(figure) || 0

/** The numbers for the coin screens. A missing number counts as 0. */
export const coinFigures = ({ coin, progress }: CoinInfo) => ({
  coins: numberOf(coin?.coin),
  ratio: numberOf(coin?.ratio),
  remainingDays: numberOf(coin?.remainingDay),
  done: numberOf(progress?.done),
  pending: numberOf(progress?.pending),
  goal: numberOf(progress?.goal),
})

/** A whole percentage, at most 100; 0 without a goal. */
export const percentageOf = (part: number, goal: number) =>
  goal > 0 ? Math.min(100, Math.floor((part * 100) / goal)) : 0

/** Whether the campaign is running now. */
export function isCampaignOpen({ coin }: CoinInfo, now = dateTime()) {
  return dateTime(coin?.startedAt ?? null).isBefore(now) && now.isBefore(coin?.endedAt ?? null)
}

const thaiDay = (date?: DateInput) =>
  getLocaleFormatTimeFromDate({ date: date ?? null, format: 'YYYY-MM-DD' })

/**
 * Whether the cart invites the customer to join: on all days of the campaign, also before it starts
 * on the first one and after it has ended on the last.
 */
export function isInvited({ state, coin }: CoinInfo, now = dateTime()) {
  const [first, today, last] = [coin?.startedAt, now, coin?.endedAt].map(thaiDay)
  return state === 'WAITING' && first !== '' && first <= today && today <= last
}
