import type { Language } from './app'
import type { Payment, Sum } from './payments'
import type { World } from './world'

/** The data of the older ways to pay. `control.ts` can change the first two fields. */
export const olderPayments = () => ({
  /** Which gateway takes cards: "2c2p" or "omise". */
  providerName: '2c2p',
  /**
   * What K PLUS answers: "00" pays; "01", "02" and "04" leave the payment open; others refuse it.
   * With an empty text, no answer comes.
   */
  payplusCode: '00',
  /** The sum of each customer's last QR code, by the customer's id. */
  qrCodes: new Map<number, Sum>(),
  /** The language in which each customer uses K PLUS, by the customer's id. */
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
    reversed: 'คำสั่งซื้อถูกยกเลิกแล้ว',
  },
  en: {
    pending: 'The bank is checking the payment',
    succeeded: 'The payment was successful',
    failed: 'The bank has refused the payment',
    reversed: 'The order has been cancelled',
  },
}

/** Writes the state of K PLUS payments into the realtime database, where the app listens for it. */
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
