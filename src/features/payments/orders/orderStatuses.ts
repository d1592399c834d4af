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
