import type { Texts } from '../app'

/** A page of the web platform with terms that customers agree to. */
export interface PolicyPage {
  title: Texts
  sections: { heading: Texts; text: Texts }[]
}

export const terms: PolicyPage = {
  title: { th: 'ข้อตกลงและเงื่อนไข', en: 'Terms and Conditions' },
  sections: [
    {
      heading: { th: 'การสั่งซื้อ', en: 'Orders' },
      text: {
        th: 'คำสั่งซื้อเริ่มมีผลเมื่อเรายืนยันวันและเวลาจัดส่งแล้ว',
        en: 'An order is binding once we have confirmed its delivery date and time.',
      },
    },
    {
      heading: { th: 'การจัดส่ง', en: 'Delivery' },
      text: {
        th: 'กรุณาตรวจสินค้าเมื่อได้รับ หากไม่สดหรือไม่ครบ แจ้งเราได้ในวันเดียวกัน',
        en: 'Please check the goods when they arrive, and tell us the same day if anything is missing or not fresh.',
      },
    },
    {
      heading: { th: 'การคืนเงิน', en: 'Refunds' },
      text: {
        th: 'เราคืนเงินค่าสินค้าที่ขาดหรือเสียหาย หรือหักจากคำสั่งซื้อครั้งถัดไป',
        en: 'We pay back what was missing or spoilt, or take it off your next order.',
      },
    },
  ],
}

export const privacy: PolicyPage = {
  title: { th: 'นโยบายความเป็นส่วนตัว', en: 'Privacy Policy' },
  sections: [
    {
      heading: { th: 'ข้อมูลที่เราเก็บ', en: 'What we keep' },
      text: {
        th: 'ชื่อ ที่อยู่ เบอร์โทรศัพท์ และรายการสั่งซื้อของคุณ เพื่อจัดส่งและออกบิล',
        en: 'Your name, address, phone number and orders, to deliver and to write your bills.',
      },
    },
    {
      heading: { th: 'ใครเห็นข้อมูล', en: 'Who sees it' },
      text: {
        th: 'ผู้ขายและพนักงานจัดส่งเห็นเฉพาะข้อมูลที่จำเป็นต่อคำสั่งซื้อของคุณ',
        en: 'Sellers and drivers see only what your order needs.',
      },
    },
    {
      heading: { th: 'สิทธิของคุณ', en: 'Your rights' },
      text: {
        th: 'คุณขอดู แก้ไข หรือลบข้อมูล และถอนความยินยอมได้ทุกเมื่อ',
        en: 'You may ask to see, change or delete your data, and withdraw your consent, at any time.',
      },
    },
  ],
}

export const coupons: PolicyPage = {
  title: { th: 'เงื่อนไขการใช้คูปอง', en: 'Coupon Policy' },
  sections: [
    {
      heading: { th: 'การใช้คูปอง', en: 'Using a coupon' },
      text: {
        th: 'ใช้ได้ 1 คูปองต่อ 1 คำสั่งซื้อ และแต่ละคูปองใช้ได้ครั้งเดียว',
        en: 'An order takes one coupon, and each coupon counts once.',
      },
    },
    {
      heading: { th: 'วันหมดอายุ', en: 'How long it lasts' },
      text: {
        th: 'วันหมดอายุอยู่บนคูปอง ต้องสั่งซื้อภายในวันนั้น',
        en: 'The last day stands on the coupon. What counts is when you order.',
      },
    },
    {
      heading: { th: 'หากยกเลิกคำสั่งซื้อ', en: 'If an order is cancelled' },
      text: {
        th: 'คูปองจะกลับเข้ากระเป๋าของคุณ หากยังไม่หมดอายุ',
        en: 'You get the coupon back, if it has not expired.',
      },
    },
  ],
}

export const privileges: PolicyPage = {
  title: { th: 'มอร์เวลล่า รีวอร์ด', en: 'Morvella Reward' },
  sections: [
    {
      heading: { th: 'การสะสมคะแนน', en: 'Collecting points' },
      text: {
        th: 'ทุก 500 บาทที่ชำระแล้ว รับ 1 คะแนน',
        en: 'Every 500 baht that you have paid earn a point.',
      },
    },
    {
      heading: { th: 'ระดับสมาชิก', en: 'Grades' },
      text: {
        th: 'ระดับของคุณขึ้นกับคะแนนที่สะสม ยิ่งระดับสูง ยิ่งใช้คะแนนน้อยลง',
        en: 'Your grade follows from the points you have collected. The higher it is, the fewer points a reward costs.',
      },
    },
    {
      heading: { th: 'การแลกรางวัล', en: 'Redeeming' },
      text: {
        th: 'ส่วนลดที่แลกแล้วจะอยู่ในกระเป๋าโค้ด ใช้ได้ภายใน 30 วัน และคืนเป็นคะแนนไม่ได้',
        en: 'A discount goes into your code wallet for 30 days. It cannot be turned back into points.',
      },
    },
  ],
}
