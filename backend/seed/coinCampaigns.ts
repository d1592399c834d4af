import { DAY_MS } from '../time'

/** A customer's coin campaign: who spends enough while it runs gets coins. */
export interface CoinCampaign {
  tier: 'BRONZE' | 'SILVER' | 'GOLD'
  coins: number
  /** What a coin is worth, in baht. */
  ratio: number
  /** How much the customer has to spend, in baht. */
  goal: number
  /** ISO texts. */
  startedAt: string
  endedAt: string
  /** From when on the customer's orders count; missing until they join. */
  joinedAt?: string
  isClaimed: boolean
  /** Whether the customer has read the explanation of the campaign. */
  isExplained: boolean
}

/** The campaigns by the customer's id. Their dates are counted from the start of the back end. */
export function coinCampaigns(now: number): Map<number, CoinCampaign> {
  const day = (days: number) => new Date(now + days * DAY_MS).toISOString()
  const tiers = {
    BRONZE: { tier: 'BRONZE', coins: 8, ratio: 10, goal: 2500 },
    SILVER: { tier: 'SILVER', coins: 20, ratio: 10, goal: 3000 },
    GOLD: { tier: 'GOLD', coins: 30, ratio: 10, goal: 4000 },
  } as const
  const campaign = (tier: keyof typeof tiers, endsIn: number): CoinCampaign => ({
    ...tiers[tier],
    startedAt: day(-30),
    endedAt: day(endsIn),
    joinedAt: day(-30),
    isClaimed: false,
    isExplained: false,
  })
  return new Map([
    [101, campaign('GOLD', 15)],
    [102, campaign('BRONZE', -2)],
    [103, campaign('SILVER', 15)],
    [104, { ...campaign('SILVER', 15), joinedAt: undefined }],
  ])
}
