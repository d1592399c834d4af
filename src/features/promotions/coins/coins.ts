import { create } from 'zustand'

import { dateTime } from '../../../core/dates'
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
import type { Language } from '../../../state/strings'

/** The services name a refusal by its `code`, also in a reply that has come well. */
interface CoinReply {
  code?: string | number | null
}

interface CoinCheckResult extends CoinReply {
  /** The programme is on for this customer. */
  enabled?: boolean
  showPopOver?: boolean
}

type Figure = number | string | null

/** The campaign, its reward and how far the customer has come. Any field may be missing. */
export interface CoinInfo extends CoinReply {
  /** "WAITING" before the customer joins, "COMPLETE", "IN_COMPLETE" when it ended too early. */
  state?: string | null
  coin?: {
    /** How many coins the goal earns. */
    coin?: Figure
    /** What a coin is worth, in baht. */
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
  /** The campaign is over, and its results are still being settled. */
  showOverDuePopUp?: boolean
}

interface CoinRequest {
  language: Language
}

interface CoinFeatureStore {
  /** The programme is switched on; until then nothing is asked about it. */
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

/** Turns a refusal in a good reply into the failure that it is. */
async function withoutRefusal<Reply extends CoinReply>(
  asked: Promise<Reply | ServiceFailure>,
): Promise<Reply | ServiceFailure> {
  const reply = await asked
  if (isFailure(reply) || !reply.code) return reply
  logError('coins', reply.code)
  return { error: { message: String(reply.code) } }
}

/** Finds out whether the programme is on, which lets all others here ask. */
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

/** Remembers for the customer whether the pop-over is still to be shown. */
export const usePostCoinPopOver = (request: CoinRequest) =>
  usePressedCall((body: { showPopOver: boolean }) => coinPopOverResponseService(request, body))

/** In capitals; empty when it is not known. */
export const coinState = ({ state }: CoinInfo) => textOf(state)?.trim().toUpperCase() ?? ''

/**
 * What has become of a step that can be taken only once: an answer can get lost, and then the next try
 * is refused, so the campaign itself is looked at before any failure. Nothing once the session has
 * ended, which the customer sees already.
 */
async function outcomeOf(
  asked: Promise<CoinReply | ServiceFailure>,
  request: CoinRequest,
  isDoneIn: (info: CoinInfo) => boolean,
) {
  const reply = await withoutRefusal(asked)
  if (!isFailure(reply) && !isEmptyObject(reply)) return { isDone: true }
  if (isFailure(reply) && hasExpired(reply.error)) return undefined
  const info = answered(await withoutRefusal(CoinInfoResponseService(request))) ?? {}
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

/** What the screens calculate with; what is missing counts as 0. */
export const coinFigures = ({ coin, progress }: CoinInfo) => ({
  coins: numberOf(coin?.coin),
  ratio: numberOf(coin?.ratio),
  remainingDays: numberOf(coin?.remainingDay),
  done: numberOf(progress?.done),
  pending: numberOf(progress?.pending),
  goal: numberOf(progress?.goal),
})

/** Whole percents, at most 100; without a goal there is nothing to reach. */
export const percentageOf = (part: number, goal: number) =>
  goal > 0 ? Math.min(100, Math.floor((part * 100) / goal)) : 0

/** The campaign runs at this very moment. */
export function isCampaignOpen({ coin }: CoinInfo, now = dateTime()) {
  return dateTime(coin?.startedAt ?? null).isBefore(now) && now.isBefore(coin?.endedAt ?? null)
}

/** The customer can still join. */
export const isInvited = (info: CoinInfo, now = dateTime()) =>
  info.state === 'WAITING' && isCampaignOpen(info, now)
