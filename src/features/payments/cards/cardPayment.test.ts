import type { LateOrder } from '../lateOrder'
import {
  canConfirm,
  cardPaymentReducer,
  newCardPayment,
  type CardPaymentEffect,
  type CardPaymentEvent,
  type ChargeResult,
} from './cardPayment'

const card = { id: 'card_1', providerData: { brand: 'Visa', last_digits: '4242', bank: 'K' } }
const due = {
  payments: { items: [{ id: 1, inv_running_number: 'INV-1', grand_total: 120 }] },
  grand_total: '100.50',
}

const loaded: CardPaymentEvent[] = [
  { type: 'cardsLoaded', cards: [card] },
  { type: 'dueLoaded', due },
  { type: 'transactionLoaded', transactionId: 'T1' },
]
const confirm: CardPaymentEvent = { type: 'confirm', buyerId: '7', language: 'th' }
/** The events of a second attempt. */
const again: CardPaymentEvent[] = [
  { type: 'cardChosen', card },
  { type: 'dueLoaded', due },
  { type: 'transactionLoaded', transactionId: 'T2' },
  confirm,
]
const reply = (result?: ChargeResult): CardPaymentEvent => ({ type: 'reply', result })
const refused = (status?: number, body?: object) => reply({ error: { message: '', status, body } })

/** The state after these events, and the effects that they caused. */
function play(...events: CardPaymentEvent[]) {
  const done: CardPaymentEffect[] = []
  const payment = events.reduce((before, event) => {
    const [after, effects] = cardPaymentReducer(before, event)
    done.push(...effects)
    return after
  }, newCardPayment)
  const names = done.map(({ type }) => type)
  const charges = done.flatMap((effect) => (effect.type === 'charge' ? [effect.params] : []))
  return { payment, names, charges }
}

it('charges the chosen card once, for everything that is due', () => {
  expect(play(...loaded, confirm, confirm, confirm).charges).toEqual([
    {
      buyerId: '7',
      uniqueTransactionCode: 'T1',
      cardToken: 'card_1',
      meta: [{ invoice_no: 'INV-1', store_code: '7', amount: 120 }],
      lang: 'th',
      amount: 100.5,
      providerName: 'omise',
    },
  ])
})

it.each<[string, CardPaymentEvent[]]>([
  ['a card', loaded.slice(1)],
  ['the amount', [loaded[0], loaded[2]]],
  ['an amount above 0', [...loaded, { type: 'dueLoaded', due: { grand_total: 0 } }]],
  ['an id', loaded.slice(0, 2)],
  ['fresh ones after an attempt', [...loaded, confirm, refused(400), { type: 'close' }, ...loaded]],
])('charges nothing without %s', (_, events) => {
  const { payment, charges } = play(...events)
  expect(canConfirm(payment)).toBe(false)
  expect(play(...events, confirm).charges).toEqual(charges)
})

it.each<[string, CardPaymentEvent, string]>([
  ['succeeded', reply({ status: 'succeeded', guid: 'c' }), 'succeeded'],
  ['pending', reply({ status: 'pending' }), 'pending'],
  ['any other status', reply({ status: 'reversed' }), 'fail'],
  ['no reply in time', reply(), 'pending'],
  ['no answer at all', refused(), 'pending'],
  ['a refusal', refused(400, { code: 'X', errors: 'No money' }), 'fail'],
  ['a broken service', refused(500, { errors: 'Gateway down' }), 'fail'],
  ['a gateway that has given up on the service', refused(504), 'pending'],
  [
    "a gateway's own page",
    reply({ error: { message: '', status: 502, body: '<html>' } }),
    'pending',
  ],
  ['paid before', refused(400, { code: 'PAYMENT_DUPLICATED_CHARGE_FOR_PAID_STATUS' }), 'duplicate'],
  ['under way', refused(400, { code: 'PAYMENT_DUPLICATED_CHARGE_FOR_PENDING_STATUS' }), 'pending'],
  ['an empty body', reply({}), ''],
  ['an ended session', refused(401), ''],
  ['a refusal to a former session', refused(401, {}), 'fail'],
])('handles the reply: %s', (_, answer, status) => {
  expect(play(...loaded, confirm, answer).payment.outcome.status).toBe(status)
})

it('ends after a success: nothing is charged again, and the order history opens', () => {
  const success = [...loaded, confirm, reply({ status: 'succeeded' })]
  const again: CardPaymentEvent[] = [...loaded, { type: 'cardChosen', card }, confirm]
  const wait: CardPaymentEvent = { type: 'waitOver' }
  const { payment, names } = play(...success, ...again, wait, ...again, { type: 'timeUp' })
  expect(payment).toMatchObject({ stage: 'result', outcome: { status: 'succeeded' } })
  expect(names.filter((name) => name === 'charge')).toHaveLength(1)

  const end = play(...success, wait, { type: 'close' }, ...again, wait, ...again)
  expect(end.payment.stage).toBe('left')
  expect(end.charges).toHaveLength(1)
  expect(end.names.slice(-2)).toEqual(['reportUpdate', 'openOrderHistory'])
})

it('allows a new attempt after a failure, with a new id and a newly chosen card', () => {
  const events: CardPaymentEvent[] = [...loaded, confirm, refused(400), { type: 'close' }]
  expect(play(...events).names.at(-1)).toBe('load')
  const next: CardPaymentEvent[] = [
    { type: 'dueLoaded', due },
    { type: 'transactionLoaded', transactionId: 'T2' },
  ]
  expect(canConfirm(play(...events, ...next).payment)).toBe(false)
  const { charges } = play(...events, ...next, { type: 'cardChosen', card }, confirm)
  expect(charges.map(({ uniqueTransactionCode }) => uniqueTransactionCode)).toEqual(['T1', 'T2'])
})

const timeUp: CardPaymentEvent = { type: 'timeUp' }
const seen = (order?: LateOrder): CardPaymentEvent[] => [
  { type: 'waitOver' },
  { type: 'orderSeen', order },
]

it('lets the time run out only while no charge is running', () => {
  const status = (...events: CardPaymentEvent[]) =>
    play(...loaded, ...events).payment.outcome.status
  expect(status(timeUp, confirm, ...seen('cancelled'))).toBe('timeout')
  expect(status(confirm, timeUp)).toBe('')
  expect(status(confirm, timeUp, reply({ status: 'succeeded' }), { type: 'waitOver' })).toBe(
    'succeeded',
  )
  expect(status(confirm, timeUp, refused(400))).toBe('fail')
  expect(status(confirm, timeUp, refused(400), { type: 'close' }, ...seen('cancelled'))).toBe(
    'timeout',
  )
  expect(status(confirm, refused(400), timeUp, { type: 'close' }, ...seen('cancelled'))).toBe(
    'timeout',
  )
})

it.each([
  ['cancelled', 'timeout'],
  ['paid', 'succeeded'],
  [undefined, 'pending'],
] as const)('when the time is up and the order is %s, the outcome is %s', (order, status) => {
  const { payment, names } = play(...loaded, timeUp, ...seen(order), { type: 'close' })
  expect(payment).toMatchObject({ stage: 'leaving', outcome: { status } })
  expect(names).not.toContain('load')
})

it('continues when the order still has time left', () => {
  const { charges } = play(...loaded, timeUp, ...seen('open'), ...again)
  expect(charges).toHaveLength(1)
})

it('asks what has become of an order that is no longer due', () => {
  const nothing: CardPaymentEvent = { type: 'dueLoaded', due: { payments: { items: [] } } }
  expect(play(loaded[0], nothing).payment.stage).toBe('choosing')
  expect(play(...loaded, nothing, ...seen('paid')).payment.outcome.status).toBe('succeeded')
  const lost = [...loaded, confirm, reply(), { type: 'close' } as const, nothing]
  expect(play(...lost, ...seen('paid')).payment.outcome.status).toBe('succeeded')
})

it.each([
  ['whose reply was lost', [reply()]],
  ['that is pending', [reply({ status: 'pending' })]],
  ['with an empty reply', [reply({})]],
  ['before one that was refused', [reply(), { type: 'close' }, ...again, refused(400)]],
] satisfies [string, CardPaymentEvent[]][])(
  'ends when the order is cancelled after a charge %s',
  (_, events) => {
    const outOfTime: CardPaymentEvent[] = [{ type: 'close' }, { type: 'timeUp' }]
    const { payment } = play(...loaded, confirm, ...events, ...outOfTime, ...seen('cancelled'))
    expect(payment.outcome.status).toBe('timeout')
    const [closed] = cardPaymentReducer(payment, { type: 'close' })
    expect(cardPaymentReducer(closed, { type: 'waitOver' })[1].at(-1)).toEqual({
      type: 'openOrderHistory',
    })
  },
)

it('ends when the order is cancelled after the review of a transfer slip', () => {
  const underReview = { payments: { ...due.payments, isslipuploaded: true } }
  const { payment } = play(
    ...loaded,
    { type: 'dueLoaded', due: underReview },
    { type: 'dueLoaded', due: { payments: { items: [] } } },
    ...seen('cancelled'),
  )
  expect(payment.outcome.status).toBe('timeout')
})

it('asks what has become of the order when the time runs out while a payment is pending', () => {
  const events = [...loaded, confirm, reply(), timeUp]
  expect(play(...events).payment).toMatchObject({ stage: 'settling', outcome: { status: '' } })
  const { payment, names } = play(...events, ...seen(), { type: 'close' })
  expect(payment.stage).toBe('leaving')
  expect(names).not.toContain('load')
})

it('offers only once to load again after a failure', () => {
  const { payment, names } = play(loaded[0], { type: 'loadFailed' }, { type: 'loadFailed' })
  expect(names).toEqual(['offerReload'])
  expect(cardPaymentReducer(payment, { type: 'reload' })[1]).toEqual([
    { type: 'load', parts: ['due', 'transaction'] },
  ])
})

it('charges no card that has disappeared from the list', () => {
  const other = { ...card, id: 'card_2' }
  const reload = (...cards: (typeof card)[]): CardPaymentEvent => ({ type: 'cardsLoaded', cards })
  expect(play(...loaded, reload(other, card), confirm).charges).toHaveLength(1)
  expect(play(...loaded, reload(other), confirm).charges).toHaveLength(0)
})

it('opens the card form for a customer without cards, but only once', () => {
  const none: CardPaymentEvent = { type: 'cardsLoaded', cards: [] }
  const { payment, names } = play(none, none, { type: 'cardsLoaded', cards: [card] })
  expect(names).toEqual(['addFirstCard'])
  expect(payment.card).toBeUndefined()
})
