import type { Texts } from '../app'

interface Article {
  /** Below the blog's address. */
  path: string
  title: Texts
  /** On the image server; a name ending in "*" has a picture for each language. */
  picture: string
  paragraphs: Texts[]
  links: { text: Texts; href: string }[]
}

const forRestaurants = {
  text: { th: 'เลือกซื้อวัตถุดิบสำหรับร้าน', en: 'Shop for your restaurant' },
  href: '/business/market',
}

export const articles: Article[] = [
  {
    path: 'recipes/tom-yum',
    title: { th: 'ต้มยำกุ้งรสจัด ทำได้ใน 20 นาที', en: 'Tom yum goong in 20 minutes' },
    picture: 'banners/seafood-*',
    paragraphs: [
      {
        th: 'ต้มหัวกุ้งกับน้ำเปล่าก่อนหนึ่งรอบ น้ำซุปจะหวานและมีสีสวยโดยไม่ต้องใช้ผงปรุงรส',
        en: 'Boil the prawn heads first. They give the broth its colour and all the sweetness it needs.',
      },
      {
        th: 'ใส่น้ำมะนาวหลังปิดไฟเสมอ ความร้อนทำให้มะนาวขม',
        en: 'Add the lime juice once the heat is off: boiled lime turns bitter.',
      },
    ],
    links: [
      {
        text: { th: 'เก็บสมุนไพรให้อยู่ได้ทั้งสัปดาห์', en: 'How to keep herbs fresh for a week' },
        href: '/blog/kitchen/fresh-herbs',
      },
      {
        text: { th: 'ซื้อสมุนไพรในแอป', en: 'Buy the herbs in the app' },
        href: 'morvella://market/herbs-chillies',
      },
      forRestaurants,
    ],
  },
  {
    path: 'kitchen/fresh-herbs',
    title: { th: 'เก็บสมุนไพรให้สดทั้งสัปดาห์', en: 'Herbs that stay fresh all week' },
    picture: 'banners/farm-vegetables-*',
    paragraphs: [
      {
        th: 'ห่อกะเพราและผักชีด้วยกระดาษชุบน้ำหมาด ๆ แล้วเก็บในกล่องปิด อย่าล้างก่อนเก็บ',
        en: 'Wrap basil and coriander in damp paper and keep them in a closed box. Wash them only before use.',
      },
      {
        th: 'ตะไคร้ ข่า และใบมะกรูดแช่แข็งได้นานสามเดือน',
        en: 'Lemongrass, galangal and lime leaves keep in the freezer for three months.',
      },
    ],
    links: [
      {
        text: { th: 'สูตรต้มยำกุ้ง', en: 'Our tom yum goong' },
        href: '/blog/recipes/tom-yum',
      },
      {
        text: { th: 'ปฏิทินผักตามฤดูกาล', en: 'The calendar of Thai vegetables' },
        href: 'https://seasons.example/vegetables',
      },
      {
        text: { th: 'ถามทีมครัวของเรา', en: 'Ask our kitchen team' },
        href: 'mailto:kitchen@morvella.example',
      },
    ],
  },
  {
    path: 'morvella-promotion',
    title: { th: 'โปรโมชันของเดือนนี้', en: 'This month’s promotions' },
    picture: 'banners/fruit-week-*',
    paragraphs: [
      {
        th: 'สั่งครั้งแรกผ่านแอป รับโค้ดส่วนลดสำหรับครั้งถัดไป ใช้ได้ถึงสิ้นเดือน',
        en: 'Order in the app for the first time and get a code for your next order, good until the end of the month.',
      },
    ],
    links: [forRestaurants],
  },
]
