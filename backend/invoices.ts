import { roundToSatang } from './catalogue'
import type { Order } from './orders'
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

/** What these orders cost a customer, less what we owe them. */
export function accountFor({ record }: Customer, orders: Order[]) {
  const total = roundToSatang(orders.reduce((sum, { summary }) => sum + summary.grandTotal, 0))
  const credit = Math.max(0, Math.min(record.cn_balance ?? 0, total - LEAST_CHARGE))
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

/** What a customer owes: every open invoice. */
export function openAccount(world: World, customer: Customer) {
  const { user_id } = customer.record
  const orders = world.orders.filter((order) => order.buyerId === user_id && isOpen(order))
  return accountFor(customer, orders)
}
