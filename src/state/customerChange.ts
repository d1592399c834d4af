import { logError } from '../core/log'
import { isSameId } from '../core/serverValues'

type CustomerId = number | string | undefined
type Forget = (customerId: CustomerId, formerId: CustomerId) => void

const everybody: Forget[] = []
let current: CustomerId

/**
 * For whoever keeps something of a customer: `forget` runs as soon as another one is signed in, or
 * nobody, and before anything of it is drawn. It gets the ids of the next customer and of this one.
 */
export function onCustomerChange(forget: Forget) {
  everybody.push(forget)
}

/** The store tells who is signed in after each of its changes. */
export function followCustomer(customerId: CustomerId) {
  if (customerId === current || isSameId(customerId, current)) return
  const formerId = current
  current = customerId
  for (const forget of everybody) {
    try {
      forget(customerId, formerId)
    } catch (error) {
      // Whoever fails must not keep the others from forgetting.
      logError('customerChange', error)
    }
  }
}

/** The start brings back the customer of the last run, whose things the device still holds. */
export function restoreCustomer(customerId: CustomerId) {
  current = customerId
}
