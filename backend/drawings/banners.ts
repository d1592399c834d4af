import { fontFace } from './fonts'

/** A banner: two bold lines and a small one at the left, products that cross the right edge. */
export interface Banner {
  lines: [string, string]
  note: string
  ground: string
  /** One large circle, a shade darker than the ground. */
  circle: string
  /** Names of three to five product pictures, back to front. */
  products: string[]
}

const looks = {
  fruit: {
    ground: '#FFE9B8',
    circle: '#FFDB8F',
    products: ['pineapple', 'melon', 'mango', 'strawberry'],
  },
  vegetables: {
    ground: '#DDF0D8',
    circle: '#C6E4BE',
    products: ['broccoli', 'carrot', 'kale', 'tomato'],
  },
  seafood: { ground: '#D6EBF1', circle: '#BADDE7', products: ['lobster', 'oyster', 'shrimp'] },
  meat: { ground: '#FADCD3', circle: '#F5C5B7', products: ['bacon', 'chicken', 'pork'] },
  pantry: {
    ground: '#F1E5CF',
    circle: '#E6D3B1',
    products: ['honey', 'rice', 'egg', 'tomato-tin'],
  },
  bakery: {
    ground: '#FBE3C8',
    circle: '#F6D0A6',
    products: ['milk', 'bread', 'croissant', 'butter'],
  },
}

/** Banners by name; each language has its own. */
export const banners: Record<string, Banner> = {
  'fruit-week-th': {
    ...looks.fruit,
    lines: ['ผลไม้ตามฤดูกาล', 'ลดสูงสุด 25%'],
    note: 'ถึงวันอาทิตย์นี้',
  },
  'fruit-week-en': {
    ...looks.fruit,
    lines: ['Fruit in season', 'up to 25% off'],
    note: 'Until Sunday',
  },
  'farm-vegetables-th': {
    ...looks.vegetables,
    lines: ['ผักสดจากไร่', 'ถึงครัวก่อนเปิดร้าน'],
    note: 'สั่งก่อน 4 ทุ่ม',
  },
  'farm-vegetables-en': {
    ...looks.vegetables,
    lines: ['From the field', 'before you open'],
    note: 'Order until 10 pm',
  },
  'seafood-th': {
    ...looks.seafood,
    lines: ['อาหารทะเลสด', 'เย็นตลอดทางถึงครัว'],
    note: 'ทุกวัน รวมวันหยุด',
  },
  'seafood-en': {
    ...looks.seafood,
    lines: ['Fresh seafood,', 'kept on ice'],
    note: 'Every day of the week',
  },
  'butcher-th': { ...looks.meat, lines: ['เนื้อคัดเกรด', 'ตัดแต่งพร้อมปรุง'], note: 'ราคาส่งทุกชิ้น' },
  'butcher-en': {
    ...looks.meat,
    lines: ['Cut and trimmed,', 'ready for the pan'],
    note: 'Wholesale prices',
  },
  'pantry-th': { ...looks.pantry, lines: ['ของแห้งเต็มตู้', 'ซื้อครบ ลด ฿150'], note: 'เมื่อซื้อครบ ฿1,500' },
  'pantry-en': {
    ...looks.pantry,
    lines: ['Fill the pantry,', 'save ฿150'],
    note: 'From ฿1,500',
  },
  'bakery-th': { ...looks.bakery, lines: ['เบเกอรี่เช้านี้', 'อบสดทุกวัน'], note: 'ส่งก่อน 8 โมงเช้า' },
  'bakery-en': {
    ...looks.bakery,
    lines: ['Baked this', 'very morning'],
    note: 'With you before 8 am',
  },
}

export async function drawBanner(
  { lines, note, ground, circle, products }: Banner,
  embedded: (name: string) => Promise<string | undefined>,
) {
  const width = 1040
  const size = products.length > 3 ? 250 : 290
  const step = (470 - size / 2) / products.length
  const pictures = await Promise.all(
    products.map(async (name, index) => {
      const x = 590 + index * step
      const y = index % 2 === 0 ? 30 : 400 - size - 10
      return `<image href="${await embedded(name)}" x="${x}" y="${y}" width="${size}" height="${size}"/>`
    }),
  )
  const text = (content: string, y: number, font: number, weight: number) =>
    `<text x="56" y="${y}" font-size="${font}" font-weight="${weight}" fill="#26292C"
      font-family="'Noto Sans Thai', sans-serif">${content}</text>`
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="400" viewBox="0 0 ${width} 400">
    ${fontFace(400)}${fontFace(700)}<rect width="${width}" height="400" fill="${ground}"/>
    <circle cx="850" cy="215" r="275" fill="${circle}"/>${pictures.join('')}
    ${text(lines[0], 160, 60, 700)}${text(lines[1], 242, 60, 700)}${text(note, 308, 32, 400)}</svg>`
}
