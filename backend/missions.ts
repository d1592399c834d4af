import type {
  MissionProgramData,
  MissionRecord,
} from '../src/features/promotions/missions/missionRequests'
import { productByGuid } from './catalogue'
import type { Order } from './orders'
import { grantPromoCode } from './promoCodes'
import type { Customer } from './seed/customers'
import type { Mission } from './seed/missions'
import type { World } from './world'

/**
 * The part of an order that counts towards a mission: its products without alcohol, less the
 * discount.
 */
const valueOf = (world: World, { skus, summary }: Order) =>
  skus
    .filter(({ guid }) => !productByGuid(world, guid)?.labels.includes('ALCOHOL'))
    .reduce((sum, { price, quantity }) => sum + price * quantity, -summary.discount)

/** The values of the orders that earned a stamp, in the order of their delivery. */
function stampsOf(world: World, mission: Mission, { record }: Customer) {
  const { startDate, endDate, purchaseAmountTarget } = mission
  return world.orders
    .filter(({ buyerId, status }) => buyerId === record.user_id && status !== 'CANCELLED')
    .flatMap((order) => {
      const { createdAt, deliveredAt } = order
      const isInTime = createdAt >= startDate && deliveredAt && deliveredAt < endDate
      return isInTime ? [{ deliveredAt, value: valueOf(world, order) }] : []
    })
    .filter(({ value }) => value >= purchaseAmountTarget)
    .sort((a, b) => a.deliveredAt.localeCompare(b.deliveredAt))
    .map(({ value }) => value)
}

function viewMission(world: World, mission: Mission, customer: Customer): MissionRecord {
  const { userIds: _userIds, ...record } = mission
  const count = stampsOf(world, mission, customer).length
  const missing = mission.purchaseCountTarget - count
  return {
    ...record,
    missionStamp: Math.min(count, mission.purchaseCountTarget),
    bonusStamp: mission.customerType === 'B2B' ? Math.max(0, -missing) : 0,
    isWin: missing <= 0,
  }
}

/** The customer's current mission and the last one that has ended. */
export function missionProgramOf(world: World, customer: Customer): MissionProgramData {
  const now = new Date(world.now()).toISOString()
  const own = world.missions.filter(({ userIds }) => userIds.includes(customer.record.user_id))
  const current = own.find(({ startDate, endDate }) => startDate <= now && now < endDate)
  const previous = own.findLast(({ endDate }) => endDate <= now)
  return {
    current: current && viewMission(world, current, customer),
    previous: previous && viewMission(world, previous, customer),
  }
}

/**
 * A customer who completes a mission gets a promo code, and a business gets another one for each
 * later stamp. An order that is reported twice earns nothing more.
 */
export function rewardMissions(world: World) {
  for (const mission of world.missions) {
    for (const customer of world.customers) {
      if (mission.userIds.includes(customer.record.user_id)) reward(world, mission, customer)
    }
  }
}

function reward(world: World, mission: Mission, customer: Customer) {
  const { missionProgramId, purchaseAmountTarget, purchaseCountTarget, maxCapacity } = mission
  const { amount, unit } = mission.missionReward
  const stamps = stampsOf(world, mission, customer).slice(purchaseCountTarget - 1)
  const rewarded = mission.customerType === 'B2B' ? stamps : stamps.slice(0, 1)
  for (const [index, value] of rewarded.entries()) {
    const counted = Math.min(value, maxCapacity) - purchaseAmountTarget
    const volume = unit === 'FLAT' ? amount : Math.max(1, Math.round((counted * amount) / 100))
    grantPromoCode(world, customer, `mission-${missionProgramId}-${index + 1}`, 'STAMP', {
      title: { th: `เงินคืนจากภารกิจ ฿${volume}`, en: `Mission cashback, ฿${volume}` },
      description: { th: `เงินคืน ฿${volume} จากภารกิจ`, en: `฿${volume} cashback from your mission` },
      discountType: 'FIXED',
      volume,
    })
  }
}
