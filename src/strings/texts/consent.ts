import type { TextPairs } from '../textPairs'

/** Consent, privacy and the permission to track on iOS. */
export const consentTexts = {
  agreedTo: ["I agree to Morvella's", 'ฉันยอมรับ'],
  clickForDetails: ['Learn more,', 'ดูรายละเอียดเพิ่มเติม'],
  consentOptIn: ['Join the promotion', 'รับโปรโมชัน'],
  continues: ['Continue', 'ถัดไป'],
  forMarketingPurpose1: [
    'Morvella is required to ask permission from users to track some data from this device according to our terms and conditions of use,',
    'มอร์เวลล่าขออนุญาตเข้าถึงข้อมูลบางส่วนจากอุปกรณ์นี้ตามข้อกำหนดและเงื่อนไขการใช้งาน',
  ],
  marketingBenefit1: ['Receive promotional and discount alerts.', 'รู้ก่อนใครเมื่อมีโปรโมชันและส่วนลด'],
  marketingBenefit2: ['Stay updated on the latest news.', 'ไม่พลาดข่าวสารล่าสุด'],
  marketingBenefit3: ['Get exclusive offers just for you.', 'รับข้อเสนอพิเศษเฉพาะคุณ'],
  optInMarketingDescription: ['Enjoy special promotion 😊', 'รับโปรโมชันพิเศษได้เลย 😊'],
  optInMarketingTitle: [
    'We are pleased to offer you a special benefits.',
    'ขอบคุณที่อนุญาตให้มอร์เวลล่าแนะนำโปรฯ ดีๆ',
  ],
  policy: ['Starting with iOS 14.5', 'สำหรับ iOS 14.5 ขึ้นไป'],
  policyAgree: ["I agree to Morvella's", 'ฉันยินยอม ข้อตกลงและเงื่อนไข และ นโยบายความเป็นส่วนตัว ทั้งหมด'],
  policyContent1: [
    'Morvella is required to ask permission from users to track some data from this device according to our terms and conditions of use, Learn more, in order to keep delivering great user experiences:',
    'มอร์เวลล่ามีความจำเป็นต้องได้รับความยินยอมในการเข้าถึงข้อมูลจากผู้ใช้บริการตามข้อกำหนดและเงื่อนไขการใช้งาน ',
  ],
  policyContent2: ['', ' เพื่อมอบประสบการณ์การใช้งานที่ดีแก่ผู้ใช้บริการมอร์เวลล่าทุกท่าน:'],
  policyDescription: [
    'Thank you for your understanding and continued support.',
    'มอร์เวลล่าขอขอบคุณที่ท่านเข้าใจเรา และยินดีใช้บริการกับเราต่อไป',
  ],
  policyMoreDetail: ['', 'คลิกเพื่ออ่านเพิ่มเติม'],
  policyUnit1: [
    'More efficient and on-demand product search.',
    'ค้นหาสินค้าได้ตรงตามความต้องการและสะดวกยิ่งขึ้น',
  ],
  policyUnit2: ['On-time delivery with more accuracy.', 'จัดส่งสินค้าได้อย่างแม่นยำรวดเร็วมากขึ้น'],
  policyUnit3: [
    'Offer you promotions and privilege that are more personalized.',
    'เลือกเฟ้นและนำเสนอโปรโมชั่นพิเศษที่ตรงใจมากขึ้น',
  ],
  policyUnit4: [
    'Develop our system for greater user experiences.',
    'พัฒนาระบบให้ตอบโจทย์การใช้งานที่ดียิ่งขึ้น',
  ],
  button: {
    accept: ['Accept', 'ยอมรับ'],
    decline: ['Decline', 'ไม่ยอมรับ'],
  },
  forMarketingPurpose2: [
    'in order to keep delivering great user experiences.',
    'เพื่อมอบประสบการณ์การใช้งานที่ดียิ่งขึ้น',
  ],
  terms: ['Terms', 'เงื่อนไข'],
} satisfies TextPairs
