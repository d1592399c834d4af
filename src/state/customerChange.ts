import { logError } from '../core/log'
import { isSameId } from '../core/serverValues'

type CustomerId = number | string | undefined
type Forget = (customerId: CustomerId, formerId: CustomerId) => void

const everybody: Forget[] = []
let current: CustomerId

/**
 * For modules that keep data of a customer. `forget` runs as soon as another customer is signed in,
 * or nobody, and before any of that data is drawn. It gets the ids of the next and of the former
 * customer.
 */
export function onCustomerChange(forget: Forget) {
  everybody.push(forget)
}

/** Called by the store after each of its changes, with the id of the signed-in customer. */
export function followCustomer(customerId: CustomerId) {
  if (customerId === current || isSameId(customerId, current)) return
  const formerId = current
  current = customerId
  for (const forget of everybody) {
    try {
      forget(customerId, formerId)
    } catch (error) {
      // If one module fails, the others must still forget the customer.
      logError('customerChange', error)
    }
  }
}

/**
 * Sets the customer of the last run at start-up. The data on the device belongs to that customer,
 * so nothing is forgotten.
 */
export function restoreCustomer(customerId: CustomerId) {
  current = customerId
}
