import {
  checkoutReducer,
  deriveCheckout,
  hasFullDelivery,
  initialCheckout,
  type CheckoutAction,
  type CheckoutState,
  type Validation,
} from './checkoutFlow'
import type { CartValidationResult, DeliveryTimeSlot, SkuGroup } from './checkoutRecords'
import { boxPriceLabel } from './parts/SectionDeliveryPackage'
import { taxId } from './parts/SectionTaxInvoice'

const slot = (start: string, status: DeliveryTimeSlot['status'] = 'AVAILABLE') => ({
  start,
  end: start,
  status,
})
const [morning, noon] = [slot('08:00'), slot('12:00')]
const group = (...guids: string[]): SkuGroup => ({
  validSkus: guids.map((guid) => ({ guid, quantity: 2 })),
  invalidSkus: [],
})
const answered = (result: CartValidationResult): Validation => ({
  result,
  isLoading: false,
  isFailed: false,
})
const running: Validation = { isLoading: true, isFailed: false }

const after = (...actions: CheckoutAction[]) => actions.reduce(checkoutReducer, initialCheckout)
const chosen = after(
  { type: 'customerKnown', usesBasket: true },
  { type: 'dateChosen', date: { date: '2024-06-03', status: 'AVAILABLE' } },
  { type: 'slotChosen', kind: 'normal', slot: morning },
  { type: 'slotChosen', kind: 'coldChain', slot: noon },
)

it('corrects slots and boxes that the server does not offer, but only after a successful validation', () => {
  const result = { normalSkus: group('rice'), availableBoxType: ['CARD_BOARD'] }
  const take = (validation: Validation) =>
    checkoutReducer(chosen, { type: 'validationChanged', validation })

  expect(take({ ...answered(result), isLoading: true })).toBe(chosen)
  expect(take({ ...answered(result), isFailed: true })).toBe(chosen)
  expect(take(answered(result))).toMatchObject({
    slots: { normal: morning, coldChain: null },
    box: { type: 'CARD_BOARD' },
  })
  const unboxed = { normalSkus: group('rice'), coldChainSkus: group('ham'), availableBoxType: [] }
  expect(take(answered(unboxed))).toBe(chosen)
})

it('clears the slots for another date, and keeps the box', () => {
  const date = { date: '2024-06-04', status: 'AVAILABLE' } as const
  expect(checkoutReducer(chosen, { type: 'dateChosen', date })).toMatchObject({
    slots: { normal: null, coldChain: null },
    box: { type: 'REUSABLE' },
  })
})

it('reports a new promo code once, after its own validation', () => {
  const notices: string[] = []
  const see = (state: CheckoutState, validation: Validation) => {
    const next = checkoutReducer(state, { type: 'validationChanged', validation })
    notices.push(next.promoNotice.title)
    return next
  }
  const old = answered({ promoCode: { code: '' } })
  const warned = answered({ promoCode: { code: 'NEW', warningInformation: [{ title: 'But' }] } })
  const submitted = after({ type: 'promoCodeSubmitted', promoCode: 'NEW' })
  const reported = see(see(see(submitted, old), running), warned)
  see(checkoutReducer(reported, { type: 'promoNoticeClosed' }), warned)
  expect(notices).toEqual(['', '', 'promoCodeApplyFailed', ''])
})

describe('confirming', () => {
  const result = {
    normalSkus: group('rice'),
    coldChainSkus: group('ham'),
    promoCode: { code: 'TEN' },
    promotion: {
      promotions: [
        { guid: 'a', status: 'COMPLETED' as const },
        { guid: 'b', status: 'INCOMPLETE' as const },
      ],
    },
  }
  const timeSlots = { timeSlots: [morning], coldChainTimeSlots: [noon] }
  const settled = { timeSlots, validation: answered(result), isSettling: false }

  it('orders the products that can be delivered, chilled ones first', () => {
    const { canConfirm, body } = deriveCheckout(chosen, settled)
    expect(canConfirm).toBe(true)
    expect(body).toMatchObject({
      boxType: 'REUSABLE',
      promoCode: 'TEN',
      promotions: [{ guid: 'a' }],
      skus: [
        { guid: 'ham', quantity: 2 },
        { guid: 'rice', quantity: 2 },
      ],
    })
  })

  const invalid = { ...group(), invalidSkus: [{ guid: 'cherries', quantity: 1 }] }
  it.each<[string, Partial<CheckoutState>, Partial<typeof settled>]>([
    ['a delivery has no slot', { slots: { normal: morning, coldChain: null } }, {}],
    ['the cart is being validated', {}, { validation: { ...answered(result), isLoading: true } }],
    ['the last validation failed', {}, { validation: { ...answered(result), isFailed: true } }],
    ['nothing was validated', {}, { validation: { isLoading: false, isFailed: false } }],
    ['a product cannot come', {}, { validation: answered({ ...result, coldChainSkus: invalid }) }],
    [
      'the code has errors',
      {},
      { validation: answered({ promoCode: { errorInformation: [{ title: 'No' }] } }) },
    ],
    ['the cart is changing', {}, { isSettling: true }],
    ['the order is on its way', { order: 'requested' }, {}],
    ['the order is placed', { order: 'placed' }, {}],
  ])('waits while %s', (_, state, surroundings) => {
    const derived = deriveCheckout({ ...chosen, ...state }, { ...settled, ...surroundings })
    expect(derived.canConfirm).toBe(false)
  })
})

it('recognises a day on which a delivery has no free slot', () => {
  const full = slot('08:00', 'UNAVAILABLE')
  expect(hasFullDelivery({ timeSlots: [], coldChainTimeSlots: [] })).toBe(false)
  expect(hasFullDelivery({ timeSlots: [full, noon], coldChainTimeSlots: [] })).toBe(false)
  expect(hasFullDelivery({ timeSlots: [noon], coldChainTimeSlots: [full] })).toBe(true)
})

it.each([
  ['CARD_BOARD', undefined, '+฿29'],
  ['REUSABLE', undefined, 'Free'],
  ['CARD_BOARD', { amountExVat: 28.2, vat: 1.97 }, '+฿30.17'],
  ['CARD_BOARD', { amountExVat: 27.1, vat: 1.9 }, '+฿29'],
  ['REUSABLE', { vat: 5 }, '+฿5'],
  ['CARD_BOARD', { amountExVat: '29.00', vat: '2.03' }, '+฿31.03'],
  ['CARD_BOARD', { amountExVat: 0, vat: 0 }, 'Free'],
])('prices the box %s of %j at %s', (type, price, label) => {
  expect(boxPriceLabel(type, price, 'Free')).toBe(label)
})

it('keeps the first thirteen digits of a tax id', () => {
  expect(taxId('0-1055-61000-01-3 (new) 77')).toBe('0105561000013')
})
