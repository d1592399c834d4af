import type { CustomerType, UnitType } from '../../src/features/promotions/missions/missionRequests'
import { DAY_MS, THAI_TIME_MS } from '../time'

/**
 * A monthly programme: `purchaseCountTarget` orders of at least `purchaseAmountTarget` earn a promo
 * code. Amounts are in baht.
 */
export interface Mission {
  missionProgramId: number
  /** Who takes part. */
  userIds: number[]
  customerType: CustomerType
  purchaseAmountTarget: number
  purchaseCountTarget: number
  maxCapacity: number
  missionReward: { amount: number; unit: UnitType }
  /** ISO texts. */
  startDate: string
  endDate: string
}

/** Two periods: one that contains the start of the back end, and one before it. */
export function missions(now: number): Mission[] {
  const midnight = Math.floor((now + THAI_TIME_MS) / DAY_MS) * DAY_MS - THAI_TIME_MS
  const day = (days: number) => new Date(midnight + days * DAY_MS).toISOString()
  const lastMoment = 1 / DAY_MS
  const periods = [
    { startDate: day(-50), endDate: day(-20 - lastMoment) },
    { startDate: day(-20), endDate: day(10 - lastMoment) },
  ]
  const business = {
    customerType: 'B2B',
    purchaseAmountTarget: 500,
    maxCapacity: 20_000,
    missionReward: { amount: 10, unit: 'PERCENTAGE' },
  } as const

  return periods.flatMap((period, index) => [
    {
      ...business,
      ...period,
      missionProgramId: 10 * index + 1,
      userIds: [101],
      purchaseCountTarget: 5,
    },
    {
      ...business,
      ...period,
      missionProgramId: 10 * index + 2,
      userIds: [103],
      purchaseCountTarget: 3,
    },
    {
      ...period,
      missionProgramId: 10 * index + 3,
      userIds: [102],
      customerType: 'B2C',
      purchaseAmountTarget: 300,
      purchaseCountTarget: 4,
      maxCapacity: 0,
      missionReward: { amount: 50, unit: 'FLAT' },
    },
  ])
}
