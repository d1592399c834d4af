import { HTTPException } from 'hono/http-exception'

import type {
  CartValidationRequest,
  CreateOrderRequest,
  DeliveryTimeSlot,
  PromoCodeNotice,
} from '../../src/features/checkout/checkoutRecords'
import { languageOf, serviceFault, signedIn, type BackEndApp, type BackEndContext } from '../app'
import { cartOf, priceCart, turnCartInto, type CartLine } from '../cart'
import { productByGuid } from '../catalogue'
import { addOrder, addressText, orderLine } from '../orders'
import { promoCodeErrors, promoCodesFor } from '../promoCodes'
import type { Customer } from '../seed/customers'
import type { Product } from '../seed/products'
import { DAY_MS, HOUR_MS, THAI_TIME_MS } from '../time'
import type { World } from '../world'

/** Calendar days in Thailand: tomorrow is the first on which we deliver. */
const deliveryDays = (now: number) =>
  Array.from({ length: 10 }, (_, index) =>
    new Date(now + THAI_TIME_MS + (index + 1) * DAY_MS).toISOString().slice(0, 10),
  )

const isAvailable = (status: boolean) => (status ? 'AVAILABLE' : 'UNAVAILABLE')

/** One day of the ten is booked out. */
const deliveryDates = (now: number) =>
  deliveryDays(now).map((date, index) => ({ date, status: isAvailable(index !== 2) }))

const slotsOn = (date: string, hours: number[], isFree: (index: number) => boolean) =>
  hours.map((hour, index): DeliveryTimeSlot => {
    const start = Date.parse(`${date}T00:00:00Z`) - THAI_TIME_MS + hour * HOUR_MS
    return {
      start: new Date(start).toISOString(),
      end: new Date(start + 3 * HOUR_MS).toISOString(),
      status: isAvailable(isFree(index)),
    }
  })

/** Kitchens want their goods before they open, households when somebody is at home. */
const normalSlots = (date: string, { record }: Customer) =>
  slotsOn(date, record.is_end_user ? [9, 12, 15, 18] : [5, 8, 11, 14], (index) => index !== 2)

/** The cooled van rests on Sundays. */
const coldChainSlots = (date: string) =>
  slotsOn(date, [8, 13, 17], () => new Date(date).getUTCDay() !== 0)

/**
 * Only premium cold products need a cooled van of their own; other cold products come with the
 * rest.
 */
const needsCooledVan = ({ isColdChain, labels }: Product) =>
  isColdChain && labels.includes('PREMIUM')

const productOf = (world: World, { guid }: CartLine) => productByGuid(world, guid)

/** Which deliveries the products in a cart need. */
function kindsOf(world: World, lines: readonly CartLine[]) {
  const products = lines.flatMap((line) => productOf(world, line) ?? [])
  return { normal: !products.every(needsCooledVan), coldChain: products.some(needsCooledVan) }
}

type Choices = Pick<
  CartValidationRequest,
  'promoCode' | 'deliveryTimeslot' | 'coldChainDeliveryTimeslot' | 'boxType'
>

const texts = {
  soldOut: { th: 'สินค้าหมด กรุณานำออกจากตะกร้า', en: 'Sold out. Please remove it.' },
  tooEarly: {
    th: 'ผลิตสดตามคำสั่งซื้อ จัดส่งได้ตั้งแต่วันถัดไป',
    en: 'Made fresh to order. We can deliver it a day later.',
  },
  codeFailed: { th: 'ใช้โค้ดนี้ไม่ได้', en: 'This code cannot be used' },
  notCounted: { th: 'โค้ดไม่ลดให้สินค้าเหล่านี้', en: 'The code takes nothing off these' },
  alreadyReduced: { th: 'เพราะลดราคาอยู่แล้ว', en: 'They are reduced already.' },
}

/** The problem that keeps a cart line out of its delivery; undefined if there is none. */
function problemOf(world: World, line: CartLine, slot: DeliveryTimeSlot | null | undefined) {
  const product = productOf(world, line)
  if (product?.stock === 0) return { type: 'OUT_OF_STOCK', reason: texts.soldOut }
  const firstDay = deliveryDays(world.now())[0]
  if (product?.message === 'next-day' && slot && slot.start < `${firstDay}T17`) {
    return { type: 'LEAD_TIME', reason: texts.tooEarly }
  }
  return undefined
}

const boxPrices = {
  REUSABLE: { amountExVat: 0, vat: 0 },
  CARD_BOARD: { amountExVat: 27.1, vat: 1.9 },
}

/** Outside carriers (zone S) bring no boxes back, so there is no reusable one in their areas. */
const boxesFor = ({ record }: Customer) =>
  record.info?.area_code?.toUpperCase() === 'S' ? ['CARD_BOARD'] : ['REUSABLE', 'CARD_BOARD']

type PricedCart = ReturnType<typeof priceCart>

function applyPromoCode(
  c: BackEndContext,
  world: World,
  customer: Customer,
  code: string,
  cart: PricedCart,
) {
  const none = { code, warningInformation: [], errorInformation: [], problems: [] }
  if (!code) return { discount: 0, promoCode: none }

  const language = languageOf(c)
  const typed = code.trim().toUpperCase()
  const promoCode = promoCodesFor(world, customer).find((each) => each.code === typed)
  const judged = { ...none, code: promoCode?.code ?? code }
  const errors = promoCodeErrors(
    world,
    promoCode,
    customer,
    cart.summary.itemTotal - cart.summary.promotionDiscount,
    language,
  )
  if (!promoCode || errors.length > 0) {
    const notice: PromoCodeNotice = {
      title: texts.codeFailed[language],
      data: errors,
      description: '',
    }
    return { discount: 0, promoCode: { ...judged, errorInformation: [notice], problems: errors } }
  }

  const isReduced = (sku: PricedCart['skus'][number]) => sku.sellingPrice?.type === 'DISCOUNT'
  const uncounted = promoCode.isWithoutReduced ? cart.skus.filter(isReduced) : []
  const counted = cart.skus
    .filter((sku) => !uncounted.includes(sku))
    .reduce(
      (sum, { sellingPrice, quantity }) => sum + (sellingPrice?.priceExVAT ?? 0) * quantity,
      0,
    )
  const warning: PromoCodeNotice = {
    title: texts.notCounted[language],
    data: uncounted.map(({ name }) => ({ name })),
    description: texts.alreadyReduced[language],
  }
  const { discountType, volume } = promoCode
  const discount = discountType === 'FIXED' ? volume : Math.round(counted * volume) / 100
  return {
    discount,
    promoCode: { ...judged, warningInformation: uncounted.length > 0 ? [warning] : [] },
  }
}

/**
 * Checks and prices the cart with the delivery times, the box and the promo code that the customer
 * has chosen.
 */
function validate(
  c: BackEndContext,
  world: World,
  customer: Customer,
  lines: readonly CartLine[],
  { promoCode: code = '', deliveryTimeslot, coldChainDeliveryTimeslot, boxType }: Choices,
) {
  const language = languageOf(c)
  const judged = lines.map((line) => {
    const product = productOf(world, line)
    const isCold = product !== undefined && needsCooledVan(product)
    const slot = isCold ? coldChainDeliveryTimeslot : deliveryTimeslot
    return { line, isCold, problem: problemOf(world, line, slot) }
  })
  const deliverable = judged.filter(({ problem }) => !problem).map(({ line }) => line)
  const { discount, promoCode } = applyPromoCode(
    c,
    world,
    customer,
    code,
    priceCart(c, world, deliverable),
  )
  const additionalFee = boxPrices[boxType === 'CARD_BOARD' ? boxType : 'REUSABLE'].amountExVat
  const cart = priceCart(c, world, deliverable, { discount, additionalFee })
  const records = [...cart.skus, ...priceCart(c, world, lines).skus]

  const group = (isOfGroup: boolean) => {
    const skus = judged
      .filter(({ isCold }) => isCold === isOfGroup)
      .flatMap(({ line, problem }) => {
        const record = records.find(({ guid }) => guid === line.guid)
        const problems = problem ? [{ type: problem.type, reason: problem.reason[language] }] : []
        return record ? [{ ...record, problems }] : []
      })
    const freeSkus = cart.promotion.freeSkus.filter(({ guid = '' }) => {
      const gift = productByGuid(world, guid)
      return gift !== undefined && needsCooledVan(gift) === isOfGroup
    })
    return {
      validSkus: skus.filter(({ problems }) => problems.length === 0),
      invalidSkus: skus.filter(({ problems }) => problems.length > 0),
      promotion: { freeSkus },
    }
  }
  return {
    normalSkus: group(false),
    coldChainSkus: group(true),
    promoCode,
    promotion: { promotions: cart.promotion.promotions },
    summary: cart.summary,
    availableBoxType: boxesFor(customer),
    boxPrices,
  }
}

/** Reasons to refuse an order, by the code that tells the app which one it is. */
const refusals = {
  4001: 'The delivery time is not free any more',
  4004: 'The promo code cannot be used',
  4006: 'The promotion has reached its limit',
  4009: 'The purchase limit is reached',
  4010: 'Some products cannot be delivered in this quantity',
  4012: 'The shopping cart has changed',
} as const

const refuse = (code: keyof typeof refusals, data: unknown = null) =>
  new HTTPException(400, {
    res: Response.json({ code, message: refusals[code], data }, { status: 400 }),
  })

const hasLines = (lines: readonly CartLine[], others: readonly CartLine[]) =>
  lines.length > 0 &&
  lines.length === others.length &&
  lines.every(({ guid, quantity }) =>
    others.some((other) => other.guid === guid && other.quantity === quantity),
  )

function makeOrder(
  c: BackEndContext,
  world: World,
  customer: Customer,
  lines: readonly CartLine[],
  request: CreateOrderRequest,
) {
  if (!hasLines(lines, request.skus)) throw refuse(4012)

  const kinds = kindsOf(world, lines)
  const slots = [
    [kinds.normal, request.deliveryTimeslot, (date: string) => normalSlots(date, customer)],
    [kinds.coldChain, request.coldChainDeliveryTimeslot, coldChainSlots],
  ] as const
  const isFree = (slot: DeliveryTimeSlot | null, slotsOf: (date: string) => DeliveryTimeSlot[]) =>
    deliveryDates(world.now())
      .filter(({ status }) => status === 'AVAILABLE')
      .flatMap(({ date }) => slotsOf(date))
      .some(({ start, status }) => start === slot?.start && status === 'AVAILABLE')
  if (slots.some(([isNeeded, slot, slotsOf]) => isNeeded && !isFree(slot, slotsOf))) {
    throw refuse(4001)
  }

  const cart = validate(c, world, customer, lines, request)
  const records = [cart.normalSkus, cart.coldChainSkus].flatMap(({ validSkus, invalidSkus }) => [
    ...validSkus,
    ...invalidSkus,
  ])
  const short = records.filter(
    ({ remainingAmount, quantity, problems }) =>
      problems.length > 0 || quantity > (remainingAmount ?? Infinity),
  )
  if (short.length > 0) {
    const rows = short.map(({ name, sellingSize, sellingUnit, quantity, remainingAmount }) => ({
      name,
      sellingSize,
      sellingUnitName: sellingUnit,
      quantity,
      remainingAmount,
    }))
    throw refuse(4010, rows)
  }
  if (cart.promoCode.errorInformation.length > 0) throw refuse(4004)
  const isFull = (guid?: string) =>
    world.promotions.some((each) => each.guid === guid && each.isFull)
  if (request.promotions.some(({ guid }) => isFull(guid))) throw refuse(4006)
  const isLimited = ['UNVERIFIED', 'REJECTED'].includes(customer.verification.status)
  if (isLimited && cart.summary.total > customer.purchaseLimit) throw refuse(4009)

  for (const line of lines) {
    const product = productOf(world, line)
    if (product?.stock !== undefined) product.stock -= line.quantity
  }
  customer.record.has_ordered = true

  const { code } = cart.promoCode
  const { total, vatTotal, shippingCost, discount, additionalFee } = cart.summary
  const address = customer.addresses.find(({ is_default }) => is_default)
  const order = addOrder(world, {
    buyerId: customer.record.user_id,
    status: 'ACTIVE',
    paidType: customer.record.credit_term ? 'POST_PAID' : 'PRE_PAID',
    createdAt: new Date(world.now()).toISOString(),
    skus: lines.flatMap((line) => {
      const product = productOf(world, line)
      return product ? [orderLine(product, line.quantity, customer)] : []
    }),
    summary: {
      grandTotal: total,
      vatTotal,
      shippingCost,
      discount,
      promoCode: code,
      serviceFee: { totalExVat: additionalFee },
    },
    promoCode: code ? { code } : null,
    buyer: { shippingAddress: addressText(address?.shipping_address) },
    deliveryTimeSlot: request.deliveryTimeslot ?? request.coldChainDeliveryTimeslot,
    coldChainDeliveryTimeSlot: request.coldChainDeliveryTimeslot,
    deliveryStatus: '',
    buyerRemark: request.buyerRemark,
    boxType: request.boxType,
  })
  return { ...order, skus: records }
}

/** The checkout: delivery days and times, the validation of the cart, and the order. */
export function checkoutRoutes(app: BackEndApp, world: World) {
  app.get('/api/order/delivery/delivery-dates', (c) => {
    signedIn(c)
    return c.json({ dates: deliveryDates(world.now()) })
  })

  app.get('/api/order/delivery/delivery-time-slots', (c) => {
    const customer = signedIn(c)
    const date = c.req.query('date') ?? ''
    if (!deliveryDays(world.now()).includes(date)) {
      throw serviceFault(400, 'NO_DELIVERY', 'We do not deliver on this day')
    }
    const lines = cartOf(world, customer)
    const { normal, coldChain } = kindsOf(world, lines)
    return c.json({
      timeSlots: normal ? normalSlots(date, customer) : [],
      coldChainTimeSlots: coldChain ? coldChainSlots(date) : [],
    })
  })

  app.post('/api/order/shopping-cart/validate', async (c) => {
    const customer = signedIn(c)
    const choices = await c.req.json<Choices>()
    return c.json(validate(c, world, customer, cartOf(world, customer), choices))
  })

  /** The cart becomes the order in one step, so a repeated request finds no cart to order. */
  app.post('/api/order/orders', async (c) => {
    const customer = signedIn(c)
    const request = await c.req.json<CreateOrderRequest>()
    const order = turnCartInto(world, customer, (lines) =>
      makeOrder(c, world, customer, lines, request),
    )
    return c.json({ orders: [order] })
  })

  /** Private prices hold from Monday to Sunday. Warns when the delivery is after this Sunday. */
  app.get('/api/order/orders/pvp-validate', (c) => {
    const { record } = signedIn(c)
    const today = new Date(world.now() + THAI_TIME_MS)
    const daysLeft = (7 - today.getUTCDay()) % 7
    const lastDay = new Date(today.getTime() + daysLeft * DAY_MS).toISOString().slice(0, 10)
    const isLater = (c.req.query('deliveryDate') ?? '') > lastDay
    return c.json({ isPVPWarning: record.is_private_only === true && isLater })
  })

  app.get('/baseapi/Users/CustomMessage', (c) =>
    c.json({
      cardbox:
        languageOf(c) === 'th'
          ? ['กล่องกระดาษรีไซเคิล 1 ใบต่อคำสั่งซื้อ', 'ค่ากล่องรวมอยู่ในค่าบริการ']
          : ['One recycled paper box for each order', 'Its price is part of the service fee'],
    }),
  )
}
