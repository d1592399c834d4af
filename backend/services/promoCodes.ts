import { languageOf, serviceFault, signedIn, type BackEndApp, type Language } from '../app'
import { ordersOf } from '../orders'
import {
  collectPromoCode,
  hasUsed,
  promoCodesFor,
  remainingQuantity,
  statusOf,
} from '../promoCodes'
import type { Customer } from '../seed/customers'
import type { PromoCode } from '../seed/promoCodes'
import type { World } from '../world'

const discountOf = (promoCode: PromoCode, language: Language) => {
  const { code, discountType, volume, startDate, endDate } = promoCode
  const [title, description] = [promoCode.title[language], promoCode.description[language]]
  return { code, title, description, discountType, volume, startDate, endDate }
}

/** Promo codes: the customer's wallet, what they have used, and collecting new ones. */
export function promoCodeRoutes(app: BackEndApp, world: World) {
  const find = (guid: string, customer: Customer | undefined) => {
    const promoCode = promoCodesFor(world, customer).find((each) => each.guid === guid)
    if (!promoCode) throw serviceFault(404, 'NOT_FOUND', 'There is no such promo code')
    return promoCode
  }

  app.get('/oms/promotion/promo-codes/wallets', (c) => {
    const customer = signedIn(c)
    const promoCodes = world.promoCodes
      .filter(({ wallets }) => wallets.includes(customer.record.user_id))
      .filter((promoCode) => !hasUsed(world, customer, promoCode))
      .map((promoCode) => ({
        guid: promoCode.guid,
        ...discountOf(promoCode, languageOf(c)),
        status: statusOf(world, promoCode),
      }))
    return c.json({ promoCodes })
  })

  app.post('/oms/promotion/promo-codes/wallets/add-promo-codes', async (c) => {
    const customer = signedIn(c)
    const { code } = await c.req.json<{ code: string }>()
    if (!collectPromoCode(world, customer, code)) {
      throw serviceFault(400, 'NOT_AVAILABLE', 'This promo code cannot be collected')
    }
    return c.json({ code: 'SUCCESS' })
  })

  /**
   * Whether the customer has collected a code. A used code counts as collected, so that the app
   * doesn't offer it again.
   */
  app.get('/oms/promotion/promo-codes/wallet/:guid', (c) => {
    const customer = signedIn(c)
    const promoCode = find(c.req.param('guid'), customer)
    const { guid, code, wallets } = promoCode
    const isThere = wallets.includes(customer.record.user_id) || hasUsed(world, customer, promoCode)
    // Of the answers that the app knows for "not there", this is the easiest to mistake.
    return c.json({ promoCode: isThere ? { guid, code } : {} })
  })

  app.get('/oms/promotion/promo-codes/:guid', (c) => {
    const promoCode = find(c.req.param('guid'), c.get('customer'))
    const { guid, code, title, status, endDate } = promoCode
    return c.json({
      guid,
      code,
      title,
      status,
      endDate,
      remainingQuantity: remainingQuantity(world, promoCode),
    })
  })

  /** Each order with a code is one use of it, unless it was cancelled. */
  app.get('/oms/promotion/promo-code-transactions', (c) => {
    const uses = ordersOf(world, signedIn(c)).flatMap((order) => {
      const promoCode = world.promoCodes.find(({ code }) => code === order.promoCode?.code)
      if (!promoCode || order.status === 'CANCELLED') return []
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
