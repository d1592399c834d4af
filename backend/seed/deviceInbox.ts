import type { NotificationMessage } from '../../src/core/NotificationMessageService'
import type { Texts } from '../app'
import type { DatabaseValue } from '../databaseTree'
import { HOUR_MS } from '../time'

interface Notice {
  hoursAgo: number
  title: Texts
  body: Texts
}

const alerts: Notice[] = [
  {
    hoursAgo: 2,
    title: { th: 'ส่งของช่วงเช้าได้แล้ว', en: 'Early deliveries are here' },
    body: {
      th: 'เลือกรอบ 06:00 - 09:00 น. ได้ทุกวัน ของถึงก่อนเปิดครัว',
      en: 'Choose 06:00 - 09:00 any day and have it before you open.',
    },
  },
  {
    hoursAgo: 20,
    title: { th: 'ฝนตกหนักในกรุงเทพฯ', en: 'Heavy rain in Bangkok' },
    body: {
      th: 'รถส่งของบางคันอาจถึงช้ากว่ากำหนดไม่เกิน 30 นาที',
      en: 'Some of our vans may be up to 30 minutes late.',
    },
  },
  {
    hoursAgo: 45,
    title: { th: 'ราคามะนาวลดลงแล้ว', en: 'Limes cost less again' },
    body: {
      th: 'ผลผลิตออกมาก ราคามะนาวสัปดาห์นี้ถูกลง',
      en: 'The harvest is good: limes are cheaper this week.',
    },
  },
  {
    hoursAgo: 70,
    title: { th: 'เพิ่มบัตรไว้ใช้ครั้งต่อไป', en: 'Keep your card for next time' },
    body: {
      th: 'บันทึกบัตรไว้ในหน้าชำระเงิน ครั้งต่อไปจ่ายได้ในแตะเดียว',
      en: 'Save it when you pay, and the next order takes one tap.',
    },
  },
  {
    hoursAgo: 96,
    title: { th: 'ผักจากโครงการหลวงมาใหม่', en: 'New vegetables from the hills' },
    body: {
      th: 'ส่งตรงจากเชียงใหม่ทุกวันอังคารและวันศุกร์',
      en: 'Straight from Chiang Mai every Tuesday and Friday.',
    },
  },
  {
    hoursAgo: 130,
    title: { th: 'ตรวจของเมื่อได้รับ', en: 'Check what you receive' },
    body: {
      th: 'หากของไม่ครบหรือไม่สด แจ้งเราในแชทภายในวันเดียวกัน',
      en: 'Is something missing or not fresh? Tell us in the chat the same day.',
    },
  },
  {
    hoursAgo: 170,
    title: { th: 'ขอใบกำกับภาษีได้ในแอป', en: 'Tax invoices in the app' },
    body: {
      th: 'เปิดคำสั่งซื้อที่ส่งแล้วและแตะใบกำกับภาษี',
      en: 'Open a delivered order and tap its tax invoice.',
    },
  },
  {
    hoursAgo: 220,
    title: { th: 'อาหารทะเลสดทุกเช้า', en: 'Seafood, fresh each morning' },
    body: {
      th: 'สั่งก่อน 20:00 น. รับของจากแพปลามหาชัยวันถัดไป',
      en: 'Order before 20:00 and have it from the Mahachai piers next day.',
    },
  },
  {
    hoursAgo: 290,
    title: { th: 'พื้นที่จัดส่งใหม่', en: 'We deliver to more places' },
    body: {
      th: 'เราส่งถึงนนทบุรีและสมุทรปราการแล้ว',
      en: 'Nonthaburi and Samut Prakan are on our way now.',
    },
  },
  {
    hoursAgo: 360,
    title: { th: 'ดูแลบัญชีให้ปลอดภัย', en: 'Keep your account safe' },
    body: {
      th: 'เราไม่เคยขอรหัสผ่านหรือรหัส OTP ทางโทรศัพท์',
      en: 'We never ask for a password or a one-time code on the phone.',
    },
  },
  {
    hoursAgo: 430,
    title: { th: 'สั่งซ้ำได้ง่ายขึ้น', en: 'Order again in a moment' },
    body: {
      th: 'สินค้าที่เคยซื้อรวมอยู่ในหน้าเดียว เลือกจำนวนแล้วใส่ตะกร้าได้เลย',
      en: 'All that you bought before is on one page: set the amounts and go.',
    },
  },
  {
    hoursAgo: 500,
    title: { th: 'ยินดีต้อนรับสู่ Morvella', en: 'Welcome to Morvella' },
    body: {
      th: 'ข่าวสารเรื่องคำสั่งซื้อและการจัดส่งจะอยู่ที่นี่',
      en: 'News about orders and deliveries will be here.',
    },
  },
]

const offers: Notice[] = [
  {
    hoursAgo: 5,
    title: { th: 'หมูสามชั้นราคาพิเศษ', en: 'Pork belly for less' },
    body: {
      th: 'วันนี้ถึงวันอาทิตย์ ซื้อ 5 กก. ขึ้นไปถูกลงอีก',
      en: 'Until Sunday, and cheaper still from 5 kg.',
    },
  },
  {
    hoursAgo: 28,
    title: { th: 'ไข่ไก่ยกแผง', en: 'Eggs by the tray' },
    body: {
      th: 'ไข่เบอร์ 2 ราคาส่งสำหรับทุกครัว',
      en: 'Size 2 at the wholesale price for every kitchen.',
    },
  },
  {
    hoursAgo: 60,
    title: { th: 'ผักสลัดครบชุด', en: 'All for a salad' },
    body: {
      th: 'กรีนโอ๊ค เรดโอ๊ค และคอส รวมกันถูกกว่า',
      en: 'Green oak, red oak and cos cost less together.',
    },
  },
  {
    hoursAgo: 90,
    title: { th: 'น้ำมันพืชยกลัง', en: 'Cooking oil by the case' },
    body: {
      th: 'เติมครัวก่อนสิ้นเดือนในราคาโรงงาน',
      en: 'Fill your kitchen at the factory price this month.',
    },
  },
  {
    hoursAgo: 125,
    title: { th: 'กุ้งขาวสดใหม่', en: 'Fresh white shrimp' },
    body: {
      th: 'ขนาด 40 - 50 ตัวต่อกิโลกรัม ลดราคาสัปดาห์นี้',
      en: '40 to 50 a kilogram, at a lower price this week.',
    },
  },
  {
    hoursAgo: 165,
    title: { th: 'ส่งฟรีช่วงสุดสัปดาห์', en: 'Free delivery at the weekend' },
    body: {
      th: 'ทุกคำสั่งซื้อที่ส่งวันเสาร์และวันอาทิตย์',
      en: 'On every order that comes on Saturday or Sunday.',
    },
  },
  {
    hoursAgo: 210,
    title: { th: 'ข้าวหอมมะลิใหม่', en: 'New jasmine rice' },
    body: {
      th: 'ข้าวต้นฤดูจากสุรินทร์ ถุง 5 กก.',
      en: 'The first of the season from Surin, in bags of 5 kg.',
    },
  },
  {
    hoursAgo: 270,
    title: { th: 'เบเกอรี่สำหรับคาเฟ่', en: 'Pastry for cafés' },
    body: {
      th: 'ครัวซองต์แช่แข็ง อบเสร็จใน 18 นาที',
      en: 'Frozen croissants that are baked in 18 minutes.',
    },
  },
  {
    hoursAgo: 330,
    title: { th: 'มะม่วงน้ำดอกไม้', en: 'Nam dok mai mangoes' },
    body: {
      th: 'หวานกำลังดี คัดผลสวยสำหรับข้าวเหนียวมะม่วง',
      en: 'Ripe and picked for mango with sticky rice.',
    },
  },
  {
    hoursAgo: 400,
    title: { th: 'อกไก่ราคาครัว', en: 'Chicken breast for kitchens' },
    body: { th: 'แพ็ก 2 กก. พร้อมปรุง', en: 'In packs of 2 kg, ready to cook.' },
  },
  {
    hoursAgo: 470,
    title: { th: 'เครื่องปรุงครบในลังเดียว', en: 'Sauces in one case' },
    body: { th: 'น้ำปลา ซีอิ๊ว และซอสหอยนางรม', en: 'Fish sauce, soy sauce and oyster sauce.' },
  },
]

/** What a device that is new to us finds in its inbox: alerts and offers for whoever uses it. */
export function newDeviceInbox(now: number) {
  const inbox: Record<string, DatabaseValue> = {}
  for (const [group, notices] of [alerts, offers].entries()) {
    for (const [index, { hoursAgo, title, body }] of notices.entries()) {
      const fb_id = `${group === 0 ? 'alert' : 'offer'}-${index + 1}`
      inbox[fb_id] = {
        fb_id,
        notification_group_id: group + 1,
        notification_type_id: 1,
        user_id: 0,
        created_date: now - hoursAgo * HOUR_MS,
        is_read: false,
        title_th: title.th,
        title_en: title.en,
        body_th: body.th,
        body_en: body.en,
      } satisfies NotificationMessage
    }
  }
  return inbox
}
