import type { Sum } from './book'

/** What the older ways to pay keep; the control door changes the first two. */
export const olderPayments = () => ({
  /** Which gateway takes cards: "2c2p" or "omise". */
  providerName: '2c2p',
  /**
   * What K PLUS answers: "00" pays, "01", "02" and "04" leave the payment open, others refuse it. An
   * empty one keeps the customer waiting.
   */
  payplusCode: '00',
  /** For which sum each customer has a QR code, by their id. */
  qrCodes: new Map<number, Sum>(),
  /** Pictures of transfer slips by their name. */
  slips: new Map<string, Buffer>(),
})
