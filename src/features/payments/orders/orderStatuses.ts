// The order statuses of the back office.

export const ORDER_STATUES = {
  active: 'ACTIVE',
  receive: 'RECEIVE',
  paid: 'PAID',
  cancelled: 'CANCELLED',
  delivery: 'DELIVERY',
  waitToApproveReceipt: 'WAIT_TO_APPROVE',
  void: 'VOID',
  onhold: 'ONHOLD',
} as const

const cancellations: (string | undefined)[] = [ORDER_STATUES.cancelled, ORDER_STATUES.void]
/** The back office has two words for an order that will not come. */
export const isCancelled = ({ status }: { status?: string }) => cancellations.includes(status)
