import { palette } from '../../src/components/Shared/tokens'
import {
  baht,
  card,
  check,
  coin,
  draw,
  icon,
  lines,
  panel,
  shadow,
  stand,
  thing,
  trays,
  words,
  type Drawings,
  type Tray,
} from './shapes'
import { basketOfGoods } from './states'

const green = palette.primary

/** One slide, in a box of 320: things on a large round tray, and a note with words. */
const slide = (tray: Tray, things: string) =>
  draw(
    320,
    320,
    `<circle cx="160" cy="160" r="148" fill="${trays[tray][0]}"/><circle cx="160" cy="178" r="104" fill="${trays[tray][1]}"/>${things}`,
  )

const label = (
  text: string,
  x: number,
  y: number,
  width: number,
  ground: string = green,
  colour = '#fff',
) =>
  `<g style="filter:drop-shadow(0 3px 6px rgba(18,59,48,.18))"><rect x="${x}" y="${y}" width="${width}" height="38" rx="10" fill="${ground}"/></g>${words(text, x + width / 2, y + 25, { size: 16, colour })}`

const slides = {
  cut: (text: string) =>
    slide(
      'green',
      stand('cut-of-meat', 116, 246, 116, { ripe: true }) +
        stand('carrot', 196, 250, 84) +
        stand('broccoli', 238, 248, 78) +
        thing('kitchen-knife', 176, 66, 104, { turn: 8 }) +
        label(text, 44, 84, 130),
    ),
  easy: (button: string, product: string) =>
    slide(
      'yellow',
      card(94, 34, 132, 236, 20) +
        `<rect x="106" y="50" width="108" height="92" rx="10" fill="${trays.green[0]}"/>` +
        thing('avocado', 124, 58, 74) +
        words(product, 107, 168, { size: 15, anchor: 'start' }) +
        words('฿79', 107, 192, { size: 19, anchor: 'start' }) +
        `<rect x="106" y="210" width="108" height="38" rx="8" fill="${green}"/>` +
        words(button, 160, 234.5, { size: 15, colour: '#fff' }) +
        thing('backhand-index-pointing-up', 192, 240, 58, { turn: -14 }) +
        stand('tangerine', 62, 262, 56),
    ),
  billing: (title: string, tax: string) =>
    slide(
      'blue',
      card(84, 44, 152, 208, 12) +
        words(title, 160, 76, { size: 16 }) +
        lines(102, 94, [116, 92, 104], 20) +
        `<path d="M102 160h116" stroke="${palette.lightGray}" stroke-width="2"/>` +
        words(tax, 102, 186, { size: 13, anchor: 'start', weight: 400 }) +
        words('฿84.00', 218, 186, { size: 13, anchor: 'end' }) +
        words('฿1,284.00', 218, 216, { size: 18, anchor: 'end', colour: green }) +
        check(208, 226, 52) +
        shadow(78, 268, 64) +
        `<g transform="translate(42 196) scale(1.5)">${coin(baht(24, 31.5, 24, '#8A5200'))}</g>`,
    ),
  service: (question: string, answer: string) =>
    slide(
      'red',
      card(40, 62, 168, 46, 16) +
        words(question, 124, 91, { size: 15 }) +
        `<rect x="116" y="122" width="172" height="46" rx="16" fill="${green}"/>` +
        words(answer, 202, 151, { size: 15, colour: '#fff' }) +
        stand('woman-office-worker-medium', 104, 280, 116) +
        stand('two-oclock', 232, 272, 62),
    ),
  range: (fresh: string, dry: string, daily: string) =>
    slide(
      'sand',
      basketOfGoods(160, 264, 138) +
        stand('egg', 72, 268, 42) +
        stand('honey-pot', 252, 268, 54) +
        label(fresh, 28, 52, 82) +
        label(dry, 119, 30, 82, '#fff', palette.gray[800]) +
        label(daily, 210, 52, 82, palette.brandOrange),
    ),
}

const walkthrough = (tray: Tray, things: string) => panel(tray, things, 240, 135)

/** The slides that greet a guest; their pictures carry words, so each exists in both languages. */
export const introduction: Drawings = {
  'intro/KEY-VALUE-EN-01': slides.cut('Cut to order'),
  'intro/KEY-VALUE-TH-01': slides.cut('หั่นพร้อมใช้'),
  'intro/KEY-VALUE-EN-02': slides.easy('Add to cart', 'Avocado'),
  'intro/KEY-VALUE-TH-02': slides.easy('ใส่ตะกร้า', 'อะโวคาโด'),
  'intro/KEY-VALUE-EN-03': slides.billing('Tax invoice', 'VAT 7%'),
  'intro/KEY-VALUE-TH-03': slides.billing('ใบกำกับภาษี', 'ภาษี 7%'),
  'intro/KEY-VALUE-EN-04': slides.service('Can you help me?', 'Of course, any time'),
  'intro/KEY-VALUE-TH-04': slides.service('ช่วยหน่อยได้ไหมคะ', 'ยินดีดูแลค่ะ'),
  'intro/KEY-VALUE-EN-05': slides.range('Fresh', 'Dry', 'Daily'),
  'intro/KEY-VALUE-TH-05': slides.range('ของสด', 'ของแห้ง', 'ของใช้'),

  'tutorial/walkthrough-1': walkthrough('green', basketOfGoods(300, 300, 190)),
  'tutorial/walkthrough-2': walkthrough(
    'yellow',
    stand('label', 260, 280, 170) + stand('coin', 386, 290, 90),
  ),
  'tutorial/walkthrough-3': walkthrough(
    'sand',
    stand('seedling', 238, 290, 130) + stand('farmer-medium', 360, 292, 170),
  ),
  'tutorial/walkthrough-4': walkthrough(
    'blue',
    stand('delivery-truck', 220, 292, 180) + stand('convenience-store', 404, 290, 180),
  ),
  'tutorial/walkthrough-5': walkthrough(
    'mint',
    stand('receipt', 280, 292, 190) +
      icon('check-circle', 362, 72, 84, { colour: green, weight: 2.4 }),
  ),
  'tutorial/walkthrough-6': walkthrough(
    'red',
    stand('mobile-phone', 250, 292, 170) + stand('speech-balloon', 368, 180, 130),
  ),
}
