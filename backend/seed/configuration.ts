/** Values of the remote configuration, as texts like the real service delivers them. */
export const remoteConfig = (): Record<string, string> => ({
  omsApp: JSON.stringify({ status: 'ACTIVE', disclaimer: { alcohol: { matchIds: [] } } }),
  payment_flag: JSON.stringify({ status: 'enabled' }),
  confetti_feature_flag: 'disabled',
  refund_feature_flag: 'enabled',
})

/** What the base API answers to "Remote/Config" beside its data: the older ways to pay. */
export const baseConfig = () => ({
  payment: {
    method: [
      {
        type: 'credit-card',
        isavailable: true,
        data: [{ type: 'creditCard', isavailable: true }],
      },
      {
        type: 'bank-transfer',
        isavailable: true,
        data: [
          { type: 'KPlus', isavailable: true },
          { type: 'QRCode', isavailable: true },
          { type: 'bankTransfer', isavailable: true },
        ],
      },
    ],
  },
})
