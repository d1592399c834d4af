import { palette } from '../../src/components/Shared/tokens'
import {
  appMark,
  card,
  check,
  draw,
  icon,
  leafMark,
  lines,
  mark,
  panel,
  stand,
  thing,
  trays,
  words,
  type Drawings,
} from './shapes'
import { basketOfGoods } from './states'

const plain = palette.brandOrange

/** Two deliveries: the regular one under the sun, the cool one in the cold. */
const twoDeliveries = (width: number, height: number) => {
  const boxHeight = (600 * height) / width
  const floor = boxHeight * 0.8
  const half = (x: number, ground: string, circle: string, things: string) =>
    `<rect x="${x}" width="300" height="${boxHeight}" fill="${ground}"/><circle cx="${x + 150}" cy="${boxHeight * 0.52}" r="118" fill="${circle}"/>${things}`
  return draw(
    width,
    height,
    `<defs><clipPath id="p"><rect width="600" height="${boxHeight}" rx="16"/></clipPath></defs><g clip-path="url(#p)">
    ${half(0, ...trays.yellow, stand('delivery-truck', 138, floor, 150) + stand('tomato', 232, floor + 4, 54, { ripe: true }) + thing('sun', 214, boxHeight * 0.16, 54))}
    ${half(300, ...trays.blue, stand('minibus', 438, floor, 150) + stand('ice', 532, floor + 4, 50) + thing('snowflake', 512, boxHeight * 0.16, 54))}
    <path d="M300 0v${boxHeight}" stroke="#fff" stroke-width="6"/></g>`,
    `0 0 600 ${boxHeight}`,
  )
}

interface StayUpdateWords {
  title: [string, string]
  note: string
  button: string
}

/** The invitation to allow notifications; a tap anywhere on it opens the settings. */
const stayUpdate = ({ title, note, button }: StayUpdateWords) =>
  draw(
    324,
    324,
    `<defs><clipPath id="p"><rect width="324" height="324" rx="20"/></clipPath></defs><g clip-path="url(#p)">
    <rect width="324" height="324" fill="${palette.primary}"/><circle cx="162" cy="70" r="128" fill="#0C8F74"/>
    ${card(64, 28, 196, 62, 14)}${appMark(38).svg.replace('<svg ', '<svg x="76" y="40" ')}${lines(126, 46, [110, 76], 17)}
    ${thing('bell', 206, 58, 74, { turn: 14 })}${thing('wrapped-gift', 48, 82, 56, { turn: -8 })}
    ${words(title[0], 162, 182, { size: 23, colour: '#fff' })}${words(title[1], 162, 214, { size: 23, colour: '#fff' })}
    ${words(note, 162, 243, { size: 14, colour: '#fff', weight: 400 })}
    <rect x="62" y="262" width="200" height="42" rx="6" fill="#fff"/>${words(button, 162, 288.5, { size: 16, colour: palette.primary })}</g>`,
  )

/** Pictures of dialogs, covers and grounds. */
export const dialogs: Drawings = {
  'information/promotionLimitation': panel(
    'yellow',
    stand('admission-tickets', 286, 270, 190, { turn: -8 }) +
      mark('lock', 372, 176, 76, plain) +
      stand('lemon', 456, 282, 48),
  ),
  'information/limitOutstandingBalance': panel(
    'sand',
    stand('bar-chart', 276, 284, 190) +
      stand('coin', 396, 286, 76) +
      mark('arrow-up', 352, 66, 66, palette.primary),
  ),
  'information/unavailableToDeliver': panel(
    'blue',
    stand('delivery-truck', 280, 286, 210) + mark('x', 392, 78, 70, palette.danger),
  ),
  'information/paymentOverdue': panel(
    'red',
    stand('spiral-calendar', 262, 284, 186) +
      stand('receipt', 388, 286, 116, { turn: 6 }) +
      thing('alarm-clock', 154, 168, 96, { turn: -8 }),
  ),
  'information/outOfArea': panel(
    'green',
    stand('house-with-garden', 176, 208, 108) +
      stand('delivery-truck', 412, 210, 118, { flip: true }) +
      `<path d="M236 196h104" stroke="${palette.breakerBay}" stroke-width="5" stroke-linecap="round" stroke-dasharray="1 13"/>` +
      mark('map-pin', 262, 76, 62, palette.primary),
    244,
    94,
  ),
  'information/coldChainSlot': twoDeliveries(320, 158),
  'information/coldChainSlotTablet': twoDeliveries(518, 256),
  'information/preRegisterBg': draw(
    390,
    280,
    `<path d="M0 96C90 44 190 34 390 84V280H0z" fill="${trays.green[0]}"/><path d="M0 190C120 140 270 150 390 196V280H0z" fill="${trays.green[1]}"/>
    ${stand('convenience-store', 98, 206, 104)}${stand('motor-scooter', 202, 226, 76, { flip: true })}${basketOfGoods(302, 228, 92)}`,
  ),

  'accountVerification/pendingImage': draw(
    255,
    200,
    `<circle cx="127" cy="104" r="94" fill="${trays.yellow[0]}"/>${stand('identification-card', 112, 166, 122)}${thing('magnifying-glass-tilted-left', 134, 70, 84)}`,
  ),

  'cover/alcoholDisclaimer': panel(
    'red',
    stand('wine-glass', 226, 288, 164) +
      stand('beer-mug', 342, 290, 164) +
      thing('no-one-under-eighteen', 420, 60, 84),
  ),
  'cover/incompleted': panel(
    'sand',
    stand('package', 272, 286, 180) +
      `<g opacity=".45">${thing('tomato', 372, 206, 76, { grey: true })}</g>` +
      mark('alert-circle', 336, 78, 66, plain),
  ),

  'background/app': draw(
    390,
    260,
    `<rect width="390" height="260" fill="${palette.primary}"/><circle cx="330" cy="40" r="150" fill="#0A8A6F"/>${leafMark(214, 40, 190, '#108F74', '#1A9A7E')}`,
  ),
  'background/askTracking': draw(
    390,
    220,
    `<rect width="390" height="220" fill="${trays.mint[0]}"/><circle cx="195" cy="130" r="112" fill="${trays.mint[1]}"/>
    ${card(142, 34, 106, 200, 16)}${leafMark(176, 46, 38, palette.primary, palette.secondary)}${lines(158, 96, [74, 56], 16)}
    <rect x="158" y="134" width="74" height="26" rx="6" fill="${palette.primary}"/>${icon('check', 187, 139, 16, { colour: '#fff', weight: 3 })}
    ${stand('leafy-green', 92, 200, 76)}${stand('tomato', 132, 206, 50, { ripe: true })}${stand('shield', 292, 202, 82)}`,
  ),

  'signUp/orderFood': panel(
    'green',
    basketOfGoods(216, 326, 190) +
      card(338, 92, 116, 214, 18) +
      lines(356, 116, [80, 56], 18) +
      thing('steaming-bowl', 360, 154, 72) +
      `<rect x="356" y="250" width="80" height="32" rx="8" fill="${palette.primary}"/>` +
      check(426, 66, 52),
    280,
    180,
  ),

  'popup/stayUpdateEN': stayUpdate({
    title: ['Be the first to know', 'about new deals'],
    note: 'Turn on notifications from Morvella',
    button: 'Open settings',
  }),
  'popup/stayUpdateTH': stayUpdate({
    title: ['ดีลใหม่มาเมื่อไหร่', 'รู้ก่อนใคร'],
    note: 'เปิดรับการแจ้งเตือนจากมอร์เวลล่า',
    button: 'ไปที่ตั้งค่า',
  }),
}
