import { palette } from '../../src/components/Shared/tokens'
import { draw, product, text, type Drawing, type Drawings } from './shapes'

type Lines = [string, string]

/** The same words in both languages, the second line possibly empty. */
interface Words {
  th: { lines: Lines; note: string }
  en: { lines: Lines; note: string }
}

interface Ground {
  ground: string
  /** One large circle, a shade darker than the ground. */
  circle: string
}

const grounds = {
  yellow: { ground: '#FFE9B8', circle: '#FFDB8F' },
  green: { ground: '#DDF0D8', circle: '#C6E4BE' },
  blue: { ground: '#D6EBF1', circle: '#BADDE7' },
  red: { ground: '#FADCD3', circle: '#F5C5B7' },
  sand: { ground: '#F1E5CF', circle: '#E6D3B1' },
  orange: { ground: '#FBE3C8', circle: '#F6D0A6' },
} satisfies Record<string, Ground>

type Place = [x: number, y: number, size: number]

/** Places for five products: three behind and two in front. */
const crowd: Place[] = [
  [282, 34, 100],
  [354, 2, 112],
  [428, 16, 112],
  [322, 88, 108],
  [402, 86, 108],
]

/** Places for up to four products, in turns in an upper and a lower row. */
function inTwoRows(count: number) {
  const size = count > 3 ? 125 : 145
  const step = (235 - size / 2) / count
  return Array.from({ length: count }, (_, index): Place => [
    295 + index * step,
    index % 2 === 0 ? 15 : 195 - size,
    size,
  ])
}

/** Two bold lines and a small one at the left; the products, back to front, cross the right edge. */
function banner({ ground, circle }: Ground, products: string[], { lines, note }: Words['th']) {
  const places = products.length > 4 ? crowd : inTwoRows(products.length)
  const pictures = products.map((name, index) => {
    const [x, y, size] = places[index]
    return product(name, x, y, size)
  })
  return draw(
    520,
    200,
    `<rect width="520" height="200" fill="${ground}"/><circle cx="425" cy="107" r="137" fill="${circle}"/>
    ${pictures.join('')}${text(lines[0], 28, 80, 30)}${text(lines[1], 28, 121, 30)}${text(note, 28, 154, 16, 400)}`,
  )
}

/** A tall card with the offer at the top and its products below. */
function poster({ ground, circle }: Ground, products: string[], { lines, note }: Words['th']) {
  const places =
    products.length > 2
      ? [
          [8, 150, 138],
          [118, 168, 138],
          [62, 206, 138],
        ]
      : [
          [4, 146, 166],
          [92, 188, 166],
        ]
  const pictures = products.map((name, index) => {
    const [x, y, size] = places[index]
    return product(name, x, y, size)
  })
  return draw(
    260,
    358,
    `<rect width="260" height="358" fill="${ground}"/><circle cx="130" cy="262" r="126" fill="${circle}"/>
    ${pictures.join('')}${text(lines[0], 20, 50, 28)}${text(lines[1], 20, 88, 28)}${text(note, 20, 118, 14, 400)}`,
  )
}

/** A dark picture below a title that the app writes itself, in white. */
const cover = (ground: string, circle: string, products: string[]) =>
  draw(
    300,
    340,
    `<rect width="300" height="340" fill="${ground}"/><circle cx="170" cy="200" r="128" fill="${circle}"/>
    ${products.map((name, index) => product(name, [24, 142, 84][index], [76, 84, 144][index], 140)).join('')}`,
  )

/** A brand's round sign: what it makes above its name. */
const brand = (name: string, colour: string, made: string) =>
  draw(
    100,
    100,
    `<clipPath id="disc"><circle cx="50" cy="50" r="48"/></clipPath><g clip-path="url(#disc)">
    <rect width="100" height="100" fill="${palette.alabaster}"/>${product(made, 20, 6, 60)}
    <rect y="64" width="100" height="36" fill="${colour}"/></g>
    <text x="50" y="81" text-anchor="middle" font-size="14" font-weight="700" fill="#fff" font-family="Noto Sans Thai">${name}</text>`,
  )

const inBothLanguages = (name: string, drawIn: (words: Words['th']) => Drawing, words: Words) => ({
  [`${name}-th`]: drawIn(words.th),
  [`${name}-en`]: drawIn(words.en),
})

const bannerPair = (name: string, ground: Ground, products: string[], words: Words) =>
  inBothLanguages(`banners/${name}`, (each) => banner(ground, products, each), words)
const posterPair = (name: string, ground: Ground, products: string[], words: Words) =>
  inBothLanguages(`posters/${name}`, (each) => poster(ground, products, each), words)

/** What an editor of the market pages would upload, by its name on the image server. */
export const marketPictures: Drawings = {
  ...bannerPair(
    'before-seven',
    { ground: '#FFE3A3', circle: '#FFD06E' },
    ['broccoli', 'mango', 'shrimp', 'tomato', 'chilli'],
    {
      th: { lines: ['ของสดถึงครัว', 'ก่อน 7 โมงเช้า'], note: 'สั่งก่อน 4 ทุ่ม ส่งฟรีครบ ฿1,500' },
      en: { lines: ['In your kitchen', 'before 7 am'], note: 'Order by 10 pm' },
    },
  ),
  ...bannerPair('fruit-week', grounds.yellow, ['pineapple', 'melon', 'mango', 'strawberry'], {
    th: { lines: ['ผลไม้ตามฤดูกาล', 'ลดสูงสุด 25%'], note: 'ถึงวันอาทิตย์นี้' },
    en: { lines: ['Fruit in season', 'up to 25% off'], note: 'Until Sunday' },
  }),
  ...bannerPair('farm-vegetables', grounds.green, ['broccoli', 'carrot', 'kale', 'tomato'], {
    th: { lines: ['ผักสดจากไร่', 'ถึงครัวทุกเช้า'], note: 'เก็บเมื่อคืน ส่งเช้านี้' },
    en: { lines: ['From the field', 'this morning'], note: 'Picked last night' },
  }),
  ...bannerPair('seafood', grounds.blue, ['lobster', 'oyster', 'shrimp'], {
    th: { lines: ['ทะเลสด', 'จากเรือทุกเช้า'], note: 'ส่งแช่เย็น 0–4 °C' },
    en: { lines: ['Fresh seafood,', 'kept on ice'], note: 'At 0–4 °C to your door' },
  }),
  ...bannerPair('butcher', grounds.red, ['bacon', 'chicken', 'pork'], {
    th: { lines: ['เนื้อคัดเกรด', 'ตัดแต่งพร้อมปรุง'], note: 'ราคาส่งทุกชิ้น' },
    en: { lines: ['Cut to order,', 'ready to cook'], note: 'Wholesale prices' },
  }),
  ...bannerPair('bakery', grounds.orange, ['milk', 'bread', 'croissant', 'butter'], {
    th: { lines: ['เนย นม เบเกอรี่', 'อบสดทุกวัน'], note: 'ส่งก่อน 8 โมงเช้า' },
    en: { lines: ['Baked this', 'very morning'], note: 'With you before 8 am' },
  }),
  ...posterPair('promotion-pork-weeks', grounds.red, ['pork-large', 'pork'], {
    th: { lines: ['หมูสดครบ 5', 'ลด 10%'], note: 'สันคอและสันนอก คละได้' },
    en: { lines: ['5 packs of pork,', '10% off'], note: 'Collar and loin, any mix' },
  }),
  ...posterPair('promotion-chicken', grounds.orange, ['chicken', 'jar'], {
    th: { lines: ['ไก่ 3 แพ็ค', 'แถมซีอิ๊วขาว'], note: 'อกไก่หรือสะโพกไก่' },
    en: { lines: ['3 × chicken,', 'free soy sauce'], note: 'Breast or thighs' },
  }),
  ...posterPair('promotion-kitchen-basics', grounds.green, ['onion', 'garlic', 'lime'], {
    th: { lines: ['ของติดครัว', 'ครบ 4 ลด ฿20'], note: 'หอม กระเทียม มะนาว' },
    en: { lines: ['Kitchen basics:', '4 bags, ฿20 off'], note: 'Onions, garlic, limes' },
  }),
  ...posterPair('promotion-dumplings', grounds.blue, ['dumpling', 'dumpling'], {
    th: { lines: ['เกี๊ยวกุ้ง', 'ซื้อ 2 แถม 1'], note: 'แพ็ค 12 ชิ้น' },
    en: { lines: ['Dumplings:', 'buy 2, get 1'], note: 'Packs of 12' },
  }),
  ...posterPair('promotion-rice', grounds.sand, ['rice', 'jar'], {
    th: { lines: ['ข้าว + น้ำมัน', 'ลด ฿30'], note: 'ข้าวหอมมะลิ น้ำมันรำข้าว' },
    en: { lines: ['Rice and oil,', '฿30 off'], note: 'Jasmine rice, rice bran oil' },
  }),
  ...posterPair('promotion-tins', grounds.red, ['tomato-tin', 'tomato-tin'], {
    th: { lines: ['มะเขือเทศ', '6 กระป๋อง ลด ฿60'], note: 'นำเข้าจากอิตาลี' },
    en: { lines: ['6 × tomatoes,', '฿60 off'], note: 'Brought from Italy' },
  }),
  'covers/thai-kitchen': cover(palette.bush, '#165141', ['chilli', 'shrimp', 'herb']),
  'covers/weekend-table': cover('#5A2A12', '#7A3B1B', ['cheese', 'wine', 'baguette']),
  'brands/valden': brand('Valden', palette.indigoBlue, 'cheese'),
  'brands/rimsuan': brand('Rimsuan', palette.forestGreen, 'kale'),
  'brands/thaleo': brand('Thaleo', palette.cobalt, 'fish'),
  'brands/khaodee': brand('Khaodee', palette.bourbon, 'rice'),
  'brands/kinuka': brand('Kinuka', palette.tamarillo, 'sake'),
  'brands/ferrando': brand('Ferrando', palette.darkGreen, 'tomato-tin'),
}
