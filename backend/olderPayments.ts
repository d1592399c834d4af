import type { Language } from './app'
import type { Payment, Sum } from './payments'
import type { World } from './world'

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
  /** In which language each customer uses K PLUS, by their id. */
  languages: new Map<number, Language>(),
  /** The last state of each payment that the app was told, by the payment's guid. */
  told: new Map<string, Payment['status']>(),
  /** Pictures of transfer slips by their name. */
  slips: new Map<string, Buffer>(),
})

const bankWords = {
  th: {
    pending: 'ธนาคารกำลังตรวจสอบการชำระเงิน',
    succeeded: 'ชำระเงินสำเร็จ',
    failed: 'ธนาคารปฏิเสธการชำระเงิน',
    reversed: 'หมดเวลาชำระเงิน',
  },
  en: {
    pending: 'The bank is checking the payment',
    succeeded: 'The payment was successful',
    failed: 'The bank has refused the payment',
    reversed: 'The time to pay is over',
  },
}

/** Writes what has become of K PLUS payments where the app listens for it. */
export function tellOlderPayments({ payments, olderPayments, database }: World) {
  const { told, languages, payplusCode } = olderPayments
  for (const { guid, road, buyerId, status } of payments) {
    if (told.get(guid) === status) continue
    told.set(guid, status)
    if (road !== 'payplus' || (status === 'pending' && !payplusCode)) continue
    const codes = { pending: payplusCode, succeeded: '00', failed: '03', reversed: '03' }
    database.set(`/payplus/${buyerId}/payment`, {
      status: 4,
      kbank_status_code: codes[status],
      message: bankWords[languages.get(buyerId) ?? 'th'][status],
    })
  }
}
