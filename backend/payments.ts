import { randomBytes } from 'node:crypto'

import { roundToSatang } from './catalogue'
import {
  accountFor,
  deadlineOf,
  invoiceOf,
  isBeingPaid,
  isOpen,
  openAccount,
  openOrders,
  orderOfInvoice,
} from './invoices'
import type { Order } from './orders'
import type { Customer } from './seed/customers'
import type { World } from './world'

/** A way to pay: a saved card, the page of the older card gateway, the web platform's page, and so on. */
export type Road = 'card' | 'webCard' | 'page' | 'slip' | 'payplus' | 'qrCode'

export interface Payment {
  guid: string
  buyerId: number
  road: Road
  /** The id of the payment attempt; the same id is never used for a second payment. */
  transactionId: string
  /** The `inv_running_number` of each invoice that is paid. */
  invoices: string[]
  amount: number
  /** The part that is paid from the customer's credit (`cn_balance`), in baht. */
  credit: number
  /** Reversed: the money was returned, because the orders were cancelled before the payment ended. */
  status: 'pending' | 'succeeded' | 'failed' | 'reversed'
  createdAt: string
}

/** The invoices that a customer wants to pay, and the amount. */
export type Sum = Pick<Payment, 'invoices' | 'amount'>

export const newId = (prefix: string) => `${prefix}_${randomBytes(10).toString('hex')}`

export const sumOf = ({ invoices, grandTotal }: ReturnType<typeof accountFor>): Sum => ({
  invoices: invoices.map(({ inv_running_number }) => inv_running_number),
  amount: grandTotal,
})

/** All that a customer has to pay now, as a sum. */
export const dueSum = (world: World, customer: Customer) => sumOf(openAccount(world, customer))

/** The latest payment under way. */
export const pendingPayment = ({ payments }: World, { record }: Customer, road?: Road) =>
  payments.findLast(
    (payment) =>
      payment.status === 'pending' &&
      payment.buyerId === record.user_id &&
      (!road || payment.road === road),
  )

const isCancelled = (order?: Order) => order?.status === 'CANCELLED' || order?.status === 'VOID'

/**
 * Why money that the customer has sent already must be returned; undefined when it can be kept. The
 * amount is not checked: it was right when the customer paid, whatever else is due by now.
 */
export function whyReturned(world: World, customer: Customer, { invoices }: Sum) {
  const orders = invoices.map((number) => orderOfInvoice(world, number))
  const isOwn = (order: (typeof orders)[number]) => order?.buyerId === customer.record.user_id
  if (orders.some((order) => isOwn(order) && order?.paidAt)) {
    return 'PAYMENT_DUPLICATED_CHARGE_FOR_PAID_STATUS'
  }
  if (orders.some((order) => order && isBeingPaid(world, order))) {
    return 'PAYMENT_DUPLICATED_CHARGE_FOR_PENDING_STATUS'
  }
  if (orders.some(isCancelled)) return 'PAYMENT_ORDER_CANCELLED'
  return undefined
}

/** Why the customer can't pay this sum now; undefined when they can. */
export function whyRefused(world: World, customer: Customer, sum: Sum) {
  const reason = whyReturned(world, customer, sum)
  if (reason) return reason

  const { invoices, amount } = sum
  const due = dueSum(world, customer)
  // Without anything else to pay, the customer means what is being paid already.
  if (due.invoices.length === 0 && pendingPayment(world, customer)) {
    return 'PAYMENT_DUPLICATED_CHARGE_FOR_PENDING_STATUS'
  }
  const isWhole =
    invoices.length > 0 &&
    due.invoices.length === invoices.length &&
    due.invoices.every((number) => invoices.includes(number))
  if (!isWhole || amount !== due.amount) return 'PAYMENT_AMOUNT_CHANGED'
  return undefined
}

type Entry = Sum & Pick<Payment, 'road' | 'transactionId' | 'status'>

/** Records a payment. Ask `whyRefused` or `whyReturned` before one that takes money. */
export function enterPayment(world: World, customer: Customer, entry: Entry): Payment {
  const orders = entry.invoices.map((number) => orderOfInvoice(world, number)!)
  const payment: Payment = {
    ...entry,
    guid: newId('paym'),
    buyerId: customer.record.user_id,
    credit: roundToSatang(accountFor(world, customer, orders).total - entry.amount),
    createdAt: new Date(world.now()).toISOString(),
  }
  world.payments.push(payment)
  if (payment.status === 'succeeded') settle(world, payment)
  tellApp(world, payment)
  return payment
}

/**
 * Ends a pending payment, once the bank or the review of a transfer slip has decided. The money is
 * returned if the shop has cancelled all its orders meanwhile.
 */
export function endPayment(world: World, payment: Payment, status: 'succeeded' | 'failed') {
  if (payment.status !== 'pending') return
  const orders = payment.invoices.map((number) => orderOfInvoice(world, number))
  payment.status = status === 'succeeded' && orders.every(isCancelled) ? 'reversed' : status
  if (payment.status === 'succeeded') settle(world, payment)
  tellApp(world, payment)
}

/** How the older gateway words the state of a payment. */
export const webCardStatuses = {
  pending: 'PENDING',
  succeeded: 'SUCCESSFUL',
  failed: 'FAILED',
  reversed: 'FAILED',
}

/** 1: under review, 2 or 3: reviewed. */
const slipStatuses = { pending: 1, succeeded: 2, failed: 3, reversed: 3 }

/** Writes the state of a payment into the realtime database, where the app listens for it. */
function tellApp(world: World, { road, buyerId, transactionId, status }: Payment) {
  const { database, payments } = world
  if (road === 'webCard') {
    const node = `/payment_2c2p/${buyerId}/${transactionId}`
    database.set(node, { status: webCardStatuses[status] })
  }
  if (road !== 'slip') return
  const tellReview = (state: Payment['status']) =>
    database.set(`/slips/${buyerId}`, { status: slipStatuses[state] })
  tellReview(status)
  const next = payments.find(
    (slip) => slip.road === 'slip' && slip.buyerId === buyerId && slip.status === 'pending',
  )
  if (next) tellReview('pending')
}

function settle(world: World, { buyerId, invoices, credit }: Payment) {
  const paidAt = new Date(world.now()).toISOString()
  /** The price of orders that the shop has cancelled meanwhile. It becomes credit. */
  let returned = 0
  for (const number of invoices) {
    const order = orderOfInvoice(world, number)!
    if (isCancelled(order)) returned += order.summary.grandTotal
    else order.paidAt = paidAt
  }
  const customer = world.customers.find(({ record }) => record.user_id === buyerId)!
  const { record } = customer
  record.cn_balance = roundToSatang((record.cn_balance ?? 0) - credit + returned)
  const refundable = Math.max(0, customer.refundBalance - credit)
  customer.refundBalance = roundToSatang(refundable + returned)
  endSuspension(world, customer)
}

/** Lets a customer order again once nothing is owed. */
export function endSuspension(world: World, customer: Customer) {
  if (openOrders(world, customer).length > 0) return
  customer.record.suspend_date = null
  customer.record.is_show_suspenddate_notify = false
}

/**
 * Cancels prepaid orders whose time to pay is over, and reverses their pending payments. An order
 * with a transfer slip waits for the review instead, since the money has left the customer.
 */
export function cancelUnpaidOrders(world: World) {
  const late = world.orders.filter((order) => isOpen(order) && deadlineOf(order) <= world.now())
  for (const order of late) {
    const { inv_running_number } = invoiceOf(order)
    const hanging = world.payments.filter(
      ({ status, invoices }) => status === 'pending' && invoices.includes(inv_running_number),
    )
    if (hanging.some(({ road }) => road === 'slip')) continue
    order.status = 'CANCELLED'
    for (const payment of hanging) {
      payment.status = 'reversed'
      tellApp(world, payment)
    }
  }
}
