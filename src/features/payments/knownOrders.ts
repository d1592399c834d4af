import { create } from 'zustand'
import { createJSONStorage, persist } from 'zustand/middleware'

import { persistStorage } from '../../platform/keyValueStore'
import { onCustomerChange } from '../../state/customerChange'
import type { SlipUploadPayload } from '../../state/payments'

interface KnownOrders {
  /** For each order id: whether the order was cancelled when the app last checked. */
  wasCancelled: Partial<Record<string, boolean>>
  /**
   * The ids of the orders that were due when anything was due for the last time; empty when the app
   * could not learn them.
   */
  due: string[]
  /** What was due when the customer left for the bank's app, at this time. */
  transfer?: Pick<SlipUploadPayload, 'total' | 'invoices'> & { leftAt: number }
}

/**
 * What the app last knew of the customer's orders. It is kept on the device, because phones often
 * close an app while its customer pays in that of the bank.
 */
export const useKnownOrders = create<KnownOrders>()(
  persist((): KnownOrders => ({ wasCancelled: {}, due: [] }), {
    name: 'known-orders-storage',
    storage: createJSONStorage(() => persistStorage),
  }),
)

onCustomerChange(() => useKnownOrders.setState(useKnownOrders.getInitialState(), true))

/**
 * Call this for orders that were placed on this device. They may be cancelled before a payment
 * screen has seen them.
 */
export function knowPlacedOrders(orders: { guid: string }[]) {
  const placed = Object.fromEntries(orders.map(({ guid }) => [guid, false]))
  useKnownOrders.setState(({ wasCancelled }) => ({ wasCancelled: { ...wasCancelled, ...placed } }))
}
