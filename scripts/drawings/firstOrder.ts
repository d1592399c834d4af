import { draw, product, text, type Drawings } from './shapes'

interface Mission {
  height: number
  colours: [ground: string, circle: string]
  products: string[]
  /** A title and the lines below it. */
  lines: string[]
}

/** A wide card: what there is to do at the left, the goods at the right. */
function mission({ height, colours: [ground, circle], products, lines }: Mission) {
  const side = Math.min(150, height * 0.9)
  const goods = products.map((name, index) =>
    product(name, 480 - side - index * side * 0.6, (height - side) / 2, side),
  )
  const first = height / 2 - (lines.length - 1) * 12 + 6
  const words = lines.map((line, index) =>
    text(line, 20, first + index * 26, index === 0 ? 22 : 14, index === 0 ? 700 : 400),
  )
  return draw(
    480,
    height,
    `<rect width="480" height="${height}" fill="${ground}"/><circle cx="390" cy="${height / 2}" r="${height * 0.62}" fill="${circle}"/>${goods.join('')}${words.join('')}`,
  )
}

const steps = ['เปิดแอป เลือกของสด', 'ตั้งค่าการแจ้งเตือน', 'สั่งครบ ฿499 ก่อนสิ้นเดือน']

/** The missions of a customer's first order, half as large as the app asks for them. */
export const firstOrderPictures: Drawings = {
  'missions/mission-header': mission({
    height: 122,
    colours: ['#DDF0D8', '#C6E4BE'],
    products: ['tomato', 'broccoli'],
    lines: ['ภารกิจพิชิตความคุ้ม', '3 ภารกิจ รับส่วนลด ฿100'],
  }),
  'missions/mission-1': mission({
    height: 120.5,
    colours: ['#FFE9B8', '#FFDB8F'],
    products: ['mango', 'carrot'],
    lines: ['ภารกิจที่ 1', steps[0]],
  }),
  'missions/mission-2-mobile-new': mission({
    height: 136,
    colours: ['#D6EBF1', '#BADDE7'],
    products: ['shrimp', 'lobster'],
    lines: ['ภารกิจที่ 2', steps[1]],
  }),
  'missions/mission-3-new': mission({
    height: 234.5,
    colours: ['#FADCD3', '#F5C5B7'],
    products: ['chicken', 'pork'],
    lines: ['ภารกิจที่ 3', steps[2], 'แตะเพื่อดูโปรโมชันของเดือนนี้'],
  }),
  'missions/mission-banner-new': draw(
    480,
    602.5,
    `<rect width="480" height="603" fill="#DDF0D8"/><circle cx="240" cy="440" r="200" fill="#C6E4BE"/>
    ${text('ภารกิจพิชิตความคุ้ม', 32, 72, 34)}${text('ทำครบ 3 ภารกิจ รับส่วนลด ฿100', 32, 112, 20, 400)}
    ${steps.map((step, index) => text(`${index + 1}. ${step}`, 32, 164 + index * 34, 18, 400)).join('')}
    ${product('broccoli', 60, 300, 180)}${product('mango', 240, 290, 180)}${product('shrimp', 150, 390, 180)}`,
  ),
}
