import { serviceFault, signedIn, type BackEndApp } from '../app'
import { ordersOf } from '../orders'
import { grantPromoCode } from '../promoCodes'
import type { CoinCampaign } from '../seed/coinCampaigns'
import type { Customer } from '../seed/customers'
import { DAY_MS } from '../time'
import type { World } from '../world'

const SETTLING_MS = 8 * DAY_MS

/** What the customer has ordered since joining, while the campaign ran, in whole baht. */
function progressOf(world: World, customer: Customer, { joinedAt, endedAt, goal }: CoinCampaign) {
  const orders = ordersOf(world, customer).filter(
    ({ createdAt, status }) =>
      joinedAt && createdAt >= joinedAt && createdAt <= endedAt && status !== 'CANCELLED',
  )
  const sumOf = (isPaid: boolean) =>
    Math.floor(
      orders
        .filter(({ paidAt }) => Boolean(paidAt) === isPaid)
        .reduce((sum, { summary }) => sum + summary.grandTotal, 0),
    )
  return { done: sumOf(true), pending: sumOf(false), goal }
}

function stateOf(world: World, customer: Customer, campaign: CoinCampaign) {
  if (!campaign.joinedAt) return 'WAITING'
  const { done, goal } = progressOf(world, customer, campaign)
  if (done >= goal) return 'COMPLETE'
  return Date.parse(campaign.endedAt) < world.now() ? 'IN_COMPLETE' : 'IN_PROGRESS'
}

/**
 * The coins programme. Replies never have a field `code`, which the app would take for a refusal.
 */
export function coinRoutes(app: BackEndApp, world: World) {
  const path = '/oms/promotion/experiments/coin'

  const campaignOf = (customer: Customer) => {
    const campaign = world.coinCampaigns.get(customer.record.user_id)
    if (!campaign) throw serviceFault(404, 'NOT_FOUND', 'There is no campaign for this customer')
    return campaign
  }

  app.post(`${path}/check`, (c) => {
    const campaign = world.coinCampaigns.get(signedIn(c).record.user_id)
    return c.json({ enabled: Boolean(campaign), showPopOver: campaign?.isExplained === false })
  })

  app.post(`${path}/pop-over`, async (c) => {
    const campaign = campaignOf(signedIn(c))
    const { showPopOver } = await c.req.json<{ showPopOver: boolean }>()
    campaign.isExplained = !showPopOver
    return c.json({ showPopOver })
  })

  app.get(path, (c) => {
    const customer = signedIn(c)
    const campaign = campaignOf(customer)
    const { tier, coins, ratio, startedAt, endedAt, isClaimed } = campaign
    const remainingDay = Math.max(0, Math.ceil((Date.parse(endedAt) - world.now()) / DAY_MS))
    return c.json({
      state: stateOf(world, customer, campaign),
      coin: { coin: coins, ratio, tier, startedAt, endedAt, remainingDay },
      progress: progressOf(world, customer, campaign),
      rewardClaimed: isClaimed,
    })
  })

  app.post(`${path}/opt-in`, (c) => {
    const campaign = campaignOf(signedIn(c))
    const now = world.now()
    if (now < Date.parse(campaign.startedAt) || now > Date.parse(campaign.endedAt)) {
      throw serviceFault(409, 'NOT_RUNNING', 'The campaign is not running')
    }
    campaign.joinedAt ??= new Date(now).toISOString()
    return c.json({ joinedAt: campaign.joinedAt })
  })

  /** Claiming twice gives the coins only once. */
  app.post(`${path}/claim`, (c) => {
    const customer = signedIn(c)
    const campaign = campaignOf(customer)
    if (!campaign.isClaimed && stateOf(world, customer, campaign) !== 'COMPLETE') {
      throw serviceFault(409, 'GOAL_NOT_REACHED', 'The goal is not reached yet')
    }
    const { coins, ratio, startedAt } = campaign
    const volume = coins * ratio
    grantPromoCode(world, customer, `coins-${startedAt}`, 'COIN', {
      title: { th: `ส่วนลดจาก ${coins} เหรียญ`, en: `Discount for ${coins} coins` },
      description: {
        th: `ลด ฿${volume} จาก ${coins} เหรียญที่สะสม`,
        en: `฿${volume} off for the ${coins} coins collected`,
      },
      discountType: 'FIXED',
      volume,
    })
    campaign.isClaimed = true
    return c.json({ rewardClaimed: true })
  })

  app.post(`${path}/check-overdue-date`, (c) => {
    const campaign = world.coinCampaigns.get(signedIn(c).record.user_id)
    const sinceEnd = world.now() - Date.parse(campaign?.endedAt ?? '')
    const isSettling = Boolean(campaign?.joinedAt) && sinceEnd > 0 && sinceEnd < SETTLING_MS
    return c.json({ showOverDuePopUp: isSettling })
  })
}
