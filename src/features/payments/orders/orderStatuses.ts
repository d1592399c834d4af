// Words that the back office uses for orders.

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
