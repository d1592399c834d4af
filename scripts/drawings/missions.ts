import { palette } from '../../src/components/Shared/tokens'
import { draw, icon, stand, words, type Drawing, type Drawings } from './shapes'

interface BannerWords {
  lines: [string, string]
  note: string
}

/** The stamp card covers the lower two fifths of a banner. */
function banner(ground: string, circle: string, things: string, { lines, note }: BannerWords) {
  const left = { anchor: 'start', colour: '#fff' } as const
  return draw(
    480,
    270,
    `<rect width="480" height="270" fill="${ground}"/><circle cx="388" cy="96" r="132" fill="${circle}"/>
    ${things}
    ${words(lines[0], 28, 62, { ...left, size: 26 })}${words(lines[1], 28, 100, { ...left, size: 26 })}
    ${words(note, 28, 132, { ...left, size: 15, weight: 400 })}`,
  )
}

const kitchenThings = `${stand('wrapped-gift', 440, 150, 78, { back: true })}${stand('trophy', 372, 152, 118)}${stand('leafy-green', 300, 152, 70)}`
const homeThings = `${stand('wrapped-gift', 432, 150, 92, { back: true })}${stand('pot-of-food', 356, 152, 108)}`

const kitchen = (text: BannerWords) =>
  banner(palette.primary, palette.darkGreenLight, kitchenThings, text)
const home = (text: BannerWords) => banner('#8F3A0A', palette.trinidad, homeThings, text)

interface CashbackWords {
  title: string
  steps: [label: string, amount: string, note: string][]
}

const cashback: Record<'th' | 'en', CashbackWords> = {
  th: {
    title: 'ตัวอย่างการคำนวณเงินคืน',
    steps: [
      ['คำสั่งซื้อของคุณ', '฿2,800', 'รวมค่าจัดส่งและเครื่องดื่ม'],
      ['ยอดที่นำมาคิด', '฿2,500', 'ไม่รวมส่วนลด แอลกอฮอล์ และค่าส่ง'],
      ['ส่วนที่เกิน ฿500', '฿2,000', '฿2,500 − ฿500'],
      ['เงินคืน 10%', '฿200', 'เป็นคูปองสำหรับคำสั่งซื้อถัดไป'],
    ],
  },
  en: {
    title: 'How cashback is calculated',
    steps: [
      ['Your order', '฿2,800', 'with delivery and drinks'],
      ['What counts', '฿2,500', 'no discounts, alcohol or delivery'],
      ['Above ฿500', '฿2,000', '฿2,500 − ฿500'],
      ['10% cashback', '฿200', 'as a coupon for your next order'],
    ],
  },
}

/** Four steps from an order to its coupon, one below the other. */
function calculation({ title, steps }: CashbackWords, width: number, height: number): Drawing {
  const [margin, head, gap] = [16, 64, 32]
  const centre = width / 2
  const cardHeight = (height - head - margin - (steps.length - 1) * gap) / steps.length

  const cards = steps.map(([label, amount, note], index) => {
    const y = head + index * (cardHeight + gap)
    const middle = y + cardHeight / 2
    const isLast = index === steps.length - 1
    const colour = isLast ? '#fff' : palette.gray[800]
    const arrow = icon('chevron-down', centre - 12, y + cardHeight + 4, 24, {
      colour: palette.primary,
    })
    return `<rect x="${margin}" y="${y}" width="${width - 2 * margin}" height="${cardHeight}" rx="12" fill="${isLast ? palette.primary : '#fff'}"/>
      ${words(label, centre, middle - 32, { size: 17, colour })}
      ${words(amount, centre, middle + 14, { size: 36, colour })}
      ${words(note, centre, middle + 46, { size: 14, colour, weight: 400 })}${isLast ? '' : arrow}`
  })
  return draw(
    width,
    height,
    `<rect width="${width}" height="${height}" rx="16" fill="${palette.primaryBackground}"/>
    ${words(title, centre, 42, { size: 20, colour: palette.primary })}${cards.join('')}`,
  )
}

/** The pictures of the mission programme, by their name on the image server. */
export const missionPictures: Drawings = {
  'missions/mission-program-mobile': kitchen({
    lines: ['สั่งครบ รับเงินคืน', 'ทุกเดือน'],
    note: 'สะสมแสตมป์ทุกคำสั่งซื้อ',
  }),
  'missions/mission-program-mobile-en': kitchen({
    lines: ['Order regularly,', 'get money back'],
    note: 'A stamp for every order',
  }),
  'missions/mission-program-mobile-b2c': home({
    lines: ['ทำกินที่บ้าน', 'ก็มีเงินคืน'],
    note: 'สะสมแสตมป์ทุกคำสั่งซื้อ',
  }),
  'missions/mission-program-mobile-b2c-en': home({
    lines: ['Cook at home,', 'get money back'],
    note: 'A stamp for every order',
  }),
  'missions/calculate-cashback-mobile': calculation(cashback.th, 360, 821),
  'missions/calculate-cashback-mobile-en': calculation(cashback.en, 360, 896),
  'missions/calculate-cashback-tablet': calculation(cashback.th, 720, 809),
  'missions/calculate-cashback-tablet-en': calculation(cashback.en, 720, 852),
}
