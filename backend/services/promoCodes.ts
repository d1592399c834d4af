import { languageOf, serviceFault, signedIn, type BackEndApp, type Language } from '../app'
import { ordersOf } from '../orders'
import type { Customer } from '../seed/customers'
import type { PromoCode } from '../seed/promoCodes'
import type { World } from '../world'

const isOver = (world: World, { endDate }: PromoCode) => Date.parse(endDate) < world.now()

/** Whether a customer who has the code can still use it. */
function statusOf(world: World, promoCode: PromoCode) {
  if (isOver(world, promoCode)) return 'EXPIRED'
  return promoCode.remainingQuantity > 0 ? promoCode.status : 'FULLY_REDEEMED'
}

const discountOf = (promoCode: PromoCode, language: Language) => {
  const { code, discountType, volume, startDate, endDate } = promoCode
  const [title, description] = [promoCode.title[language], promoCode.description[language]]
  return { code, title, description, discountType, volume, startDate, endDate }
}

const isInWallet = ({ wallets }: PromoCode, { record }: Customer) =>
  wallets.includes(record.user_id)

/** Promo codes: the customer's wallet, what they have used, and collecting new ones. */
export function promoCodeRoutes(app: BackEndApp, world: World) {
  const find = (guid: string) => {
    const promoCode = world.promoCodes.find((each) => each.guid === guid)
    if (!promoCode) throw serviceFault(404, 'NOT_FOUND', 'There is no such promo code')
    return promoCode
  }

  app.get('/oms/promotion/promo-codes/wallets', (c) => {
    const customer = signedIn(c)
    const promoCodes = world.promoCodes
      .filter((promoCode) => isInWallet(promoCode, customer))
      .map((promoCode) => ({
        guid: promoCode.guid,
        ...discountOf(promoCode, languageOf(c)),
        status: statusOf(world, promoCode),
      }))
    return c.json({ promoCodes })
  })

  app.post('/oms/promotion/promo-codes/wallets/add-promo-codes', async (c) => {
    const { record } = signedIn(c)
    const { code } = await c.req.json<{ code: string }>()
    const promoCode = world.promoCodes.find((each) => each.code === code)
    if (!promoCode || statusOf(world, promoCode) !== 'ACTIVE') {
      throw serviceFault(400, 'NOT_AVAILABLE', 'This promo code cannot be collected')
    }
    if (!promoCode.wallets.includes(record.user_id)) promoCode.wallets.push(record.user_id)
    return c.json({ code: 'SUCCESS' })
  })

  app.get('/oms/promotion/promo-codes/wallet/:guid', (c) => {
    const customer = signedIn(c)
    const promoCode = find(c.req.param('guid'))
    return c.json({
      promoCode: isInWallet(promoCode, customer)
        ? { guid: promoCode.guid, code: promoCode.code }
        : null,
    })
  })

  app.get('/oms/promotion/promo-codes/:guid', (c) => {
    const { guid, code, title, status, endDate, remainingQuantity } = find(c.req.param('guid'))
    return c.json({ guid, code, title, status, endDate, remainingQuantity })
  })

  /** Each order with a code is one use of it. */
  app.get('/oms/promotion/promo-code-transactions', (c) => {
    const uses = ordersOf(world, signedIn(c)).flatMap((order) => {
      const promoCode = world.promoCodes.find(({ code }) => code === order.promoCode?.code)
      if (!promoCode) return []
      return {
        guid: `use-of-${order.guid}`,
        status: order.paidAt ? 'COMPLETED' : 'USED',
        usedAt: order.createdAt,
        promoCode: discountOf(promoCode, languageOf(c)),
      }
    })
    return c.json(uses)
  })
}
