import { roundToSatang } from './catalogue'
import type { Order } from './orders'
import type { Payment } from './payments'
import type { Customer } from './seed/customers'
import type { World } from './world'

const TIME_TO_PAY_MS = 15 * 60_000

/**
 * The least amount that a card can be charged, in baht: the customer's credit never pays the whole
 * sum.
 */
const LEAST_CHARGE = 1

/** An order as the customer pays it. */
export interface Invoice {
  id: number
  inv_running_number: string
  grand_total: number
}

export const invoiceOf = ({ legacyPOID, createdAt, summary }: Order): Invoice => ({
  id: legacyPOID,
  inv_running_number: `INV${createdAt.slice(2, 7).replace('-', '')}-${legacyPOID}`,
  grand_total: summary.grandTotal,
})

export const orderOfInvoice = ({ orders }: World, number: string) =>
  orders.find((order) => invoiceOf(order).inv_running_number === number)

export const isOpen = ({ status, paidAt }: Order) => status === 'ACTIVE' && !paidAt

/** When an unpaid prepaid order is cancelled; never for an order that is paid later. */
export const deadlineOf = ({ paidType, createdAt }: Order) =>
  paidType === 'PRE_PAID' ? Date.parse(createdAt) + TIME_TO_PAY_MS : Infinity

/** A payment under way covers the invoices that it was made for, and no others. */
const covers = ({ status, invoices }: Payment, order: Order) =>
  status === 'pending' && invoices.includes(invoiceOf(order).inv_running_number)

export const isBeingPaid = ({ payments }: World, order: Order) =>
  payments.some((payment) => covers(payment, order))

/** What these orders cost a customer, less what we owe them. */
export function accountFor({ payments }: World, { record }: Customer, orders: Order[]) {
  const total = roundToSatang(orders.reduce((sum, { summary }) => sum + summary.grandTotal, 0))
  // A payment under way for other orders still needs its part of the credit.
  const promised = payments
    .filter(({ buyerId, status }) => buyerId === record.user_id && status === 'pending')
    .filter((payment) => !orders.some((order) => covers(payment, order)))
    .reduce((sum, payment) => sum + payment.credit, 0)
  const balance = roundToSatang((record.cn_balance ?? 0) - promised)
  const credit = Math.max(0, Math.min(balance, total - LEAST_CHARGE))
  const payBy = Math.min(...orders.map(deadlineOf))
  return {
    orders,
    invoices: orders.map(invoiceOf),
    total,
    credit,
    grandTotal: roundToSatang(total - credit),
    /** When the first unpaid order is cancelled; missing when none is. */
    payBy: Number.isFinite(payBy) ? payBy : undefined,
  }
}

export const openOrders = ({ orders }: World, { record }: Customer) =>
  orders.filter((order) => order.buyerId === record.user_id && isOpen(order))

/** What a customer has to pay now: every open invoice that is not being paid. */
export function openAccount(world: World, customer: Customer) {
  const orders = openOrders(world, customer).filter((order) => !isBeingPaid(world, order))
  return accountFor(world, customer, orders)
}

/** The open invoices that wait for a bank, or for the review of a transfer slip. */
export function accountUnderWay(world: World, customer: Customer) {
  const orders = openOrders(world, customer).filter((order) => isBeingPaid(world, order))
  return accountFor(world, customer, orders)
}
