import { palette } from '../../src/components/Shared/tokens'
import {
  card,
  coin,
  draw,
  leafMark,
  mark,
  stand,
  thing,
  trays,
  words,
  type Drawing,
  type Drawings,
} from './shapes'

const WIDTH = 380

const goldCoin = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size / 48})">${coin(leafMark(11, 10, 26, '#B26A00', '#E08E0B'))}</g>`

const left = { anchor: 'start' } as const
const side = { ...left, size: 14, weight: 400, colour: palette.gray[500] } as const

interface Sheet {
  title: [string, string]
  /** Each with a second line that explains it. */
  rows: [string, string][]
}

/** How the coins are earned, step by step. */
const steps = ({ title, rows }: Sheet) =>
  draw(
    WIDTH,
    610,
    `<rect width="${WIDTH}" height="610" fill="${trays.yellow[0]}"/>
    <circle cx="290" cy="120" r="190" fill="${trays.yellow[1]}"/>
    ${goldCoin(246, 28, 84)}${goldCoin(304, 92, 52)}${goldCoin(222, 106, 36)}
    ${words(title[0], 24, 80, { ...left, size: 26 })}${words(title[1], 24, 116, { ...left, size: 26 })}
    ${rows
      .map(([name, note], index) => {
        const y = 186 + index * 134
        const sign = ['handshake', 'shopping-cart', 'wrapped-gift'][index]
        return `${card(20, y, 340, 118)}<circle cx="76" cy="${y + 59}" r="38" fill="${trays.mint[0]}"/>
        ${thing(sign, 50, y + 33, 52)}
        ${words(`${index + 1}. ${name}`, 128, y + 54, { ...left, size: 17 })}${words(note, 128, y + 80, side)}`
      })
      .join('')}`,
  )

/** The rules of the campaign, one below the other. */
const rules = ({ title, rows }: Sheet) =>
  draw(
    WIDTH,
    756,
    `<rect width="${WIDTH}" height="756" fill="${trays.mint[0]}"/>
    <circle cx="330" cy="90" r="150" fill="${trays.mint[1]}"/>${stand('shopping-bags', 300, 146, 104)}
    ${words(title[0], 24, 76, { ...left, size: 26 })}${words(title[1], 24, 112, { ...left, size: 26 })}
    ${card(20, 176, 340, 556)}
    ${rows
      .map(([name, note], index) => {
        const y = 204 + index * 104
        return `${mark('check', 38, y + 8, 28, palette.primary)}
        ${words(name, 82, y + 22, { ...left, size: 16 })}${words(note, 82, y + 46, side)}`
      })
      .join('')}`,
  )

interface Tier {
  medal: string
  ground: readonly [string, string]
  /** In baht. */
  goal: string
  coins: number
}

const tiers: Record<string, Tier> = {
  bronze: { medal: '3rd-place-medal', ground: trays.sand, goal: '2,500', coins: 8 },
  silver: { medal: '2nd-place-medal', ground: trays.blue, goal: '3,000', coins: 20 },
  gold: { medal: '1st-place-medal', ground: trays.yellow, goal: '4,000', coins: 30 },
}

/** The goal of one tier and what it earns. */
const tier = ({ medal, ground, coins }: Tier, [name, goal, reward]: string[]) =>
  draw(
    WIDTH,
    254,
    `<rect width="${WIDTH}" height="254" fill="${ground[0]}"/><circle cx="300" cy="130" r="120" fill="${ground[1]}"/>
    ${thing(medal, 236, 62, 128)}${words(name, 24, 66, { ...left, size: 18 })}
    ${words(goal, 24, 112, { ...left, size: 26 })}
    ${goldCoin(24, 144, 44)}${words(String(coins), 80, 176, { ...left, size: 26, colour: palette.brandOrange })}
    ${words(reward, 24, 222, side)}`,
  )

const tierPictures = Object.fromEntries(
  Object.entries(tiers).flatMap(([name, each]) => [
    [
      `coins/${name}-th`,
      tier(each, ['เป้าหมายของคุณ', `ซื้อครบ ฿${each.goal}`, `แลกเป็นส่วนลด ฿${each.coins * 10}`]),
    ],
    [
      `coins/${name}-en`,
      tier(each, ['Your goal', `Spend ฿${each.goal}`, `Worth ฿${each.coins * 10} off an order`]),
    ],
  ]),
)

/** A picture for the dialogs of the coins, on a round ground. */
const scene = (ground: readonly [string, string], things: string, width = 236): Drawing =>
  draw(
    width,
    200,
    `<circle cx="100" cy="100" r="98" fill="${ground[0]}"/><circle cx="100" cy="112" r="70" fill="${ground[1]}"/>${things}`,
    `${(200 - width) / 2} 0 ${width} 200`,
  )

/** The coin campaign, by name on the image server. */
export const coinPictures: Drawings = {
  'coins/steps-th': steps({
    title: ['ซื้อเพิ่ม', 'ได้เหรียญ'],
    rows: [
      ['กดเริ่มเลย', 'เข้าร่วมได้จนจบกิจกรรม'],
      ['สั่งซื้อและชำระเงิน', 'ทุกบาทนับเป็นยอดสะสม'],
      ['ครบเป้าแล้วกดแลก', 'เหรียญกลายเป็นส่วนลด'],
    ],
  }),
  'coins/steps-en': steps({
    title: ['Spend more,', 'earn coins'],
    rows: [
      ['Press Start Now', 'Join until the last day'],
      ['Order and pay', 'Every baht is collected'],
      ['Redeem at the goal', 'Coins become a discount'],
    ],
  }),
  'coins/rules-th': rules({
    title: ['กติกา', 'ง่ายๆ'],
    rows: [
      ['นับทั้งบิล', 'รวมภาษีและค่าจัดส่ง หลังหักส่วนลด'],
      ['นับเมื่อชำระเงินแล้ว', 'และสั่งซื้อในช่วงกิจกรรม'],
      ['ยกเลิกแล้วไม่นับ', 'ยอดจะถูกหักออก'],
      ['แลกได้ครั้งเดียว', 'ต่อหนึ่งกิจกรรม'],
      ['ใช้ส่วนลดได้ 30 วัน', 'กับคำสั่งซื้อ 1 ครั้ง'],
    ],
  }),
  'coins/rules-en': rules({
    title: ['A few', 'simple rules'],
    rows: [
      ['The whole bill counts', 'With VAT and delivery, less discounts'],
      ['It counts once it is paid', 'If you ordered during the campaign'],
      ['Cancelled orders don’t count', 'Their amount is taken off again'],
      ['Redeem once', 'In each campaign'],
      ['30 days to use the discount', 'On one order'],
    ],
  }),
  ...tierPictures,
  'coins/join': scene(
    trays.mint,
    stand('shopping-cart', 92, 166, 116) + goldCoin(128, 26, 52) + goldCoin(44, 34, 34),
    258,
  ),
  'coins/received': scene(
    trays.yellow,
    `${thing('party-popper', 14, 74, 92)}${goldCoin(92, 62, 92)}${goldCoin(70, 18, 40)}`,
  ),
  'coins/ended': scene(trays.sand, stand('hourglass-done', 100, 168, 120)),
}
