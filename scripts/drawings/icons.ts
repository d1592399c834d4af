import { palette } from '../../src/components/Shared/tokens'
import {
  appMark,
  baht,
  check,
  coin,
  disc,
  draw,
  icon,
  leafMark,
  sign,
  spot,
  stand,
  thing,
  trays,
  wordmark,
  words,
  type Drawings,
} from './shapes'

const ink = palette.gray[800]
const green = palette.primary
const orange = palette.brandOrange
const red = palette.danger
const toastError = '#F2695C'

/** A sheet of paper with a small sign: the documents of an order. */
const paper = (colour: string, tint: string, inside: string) =>
  draw(
    32,
    32,
    `<path d="M8 3h11l7 7v17a2 2 0 0 1-2 2H8a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2z" fill="${tint}" stroke="${colour}" stroke-width="1.8" stroke-linejoin="round"/>
    <path d="M19 3v7h7" fill="none" stroke="${colour}" stroke-width="1.8" stroke-linejoin="round"/>${inside}`,
  )

const pin = (colour: string, inside: string) =>
  `<ellipse cx="48" cy="113" rx="16" ry="4" fill="#17191B" opacity=".25"/>
  <path d="M48 6C27 6 11 22 11 42c0 27 37 70 37 70s37-43 37-70C85 22 69 6 48 6z" fill="${colour}" stroke="#fff" stroke-width="4"/>
  <circle cx="48" cy="43" r="20" fill="#fff"/>${inside}`

const radio = (size: number, ring: string, inside = '') =>
  draw(
    size,
    size,
    `<circle cx="12" cy="12" r="10" fill="#fff" stroke="${ring}" stroke-width="2"/>${inside}`,
    '0 0 24 24',
  )

const tile = (tray: keyof typeof trays, things: string) =>
  draw(64, 64, `<rect width="64" height="64" rx="16" fill="${trays[tray][0]}"/>${things}`)

const promotionBadge = (arrow: string) =>
  draw(
    16,
    10,
    `<path d="M3 0h26a3 3 0 0 1 3 3v3.4a3.6 3.6 0 0 0 0 7.2V17a3 3 0 0 1-3 3H3a3 3 0 0 1-3-3v-3.4a3.6 3.6 0 0 0 0-7.2V3a3 3 0 0 1 3-3z" fill="${orange}"/>${arrow}`,
    '0 0 32 20',
  )

export const icons: Drawings = {
  Logo_MV: draw(203, 67, wordmark(0, 0, 203, 67, '#fff')),
  logo: draw(172, 32, wordmark(0, 0, 172, 32)),
  'logo-short': appMark(128),

  'tutorial/arrowLeft': sign('chevron-left', ink, 32),
  'tutorial/arrowRight': sign('chevron-right', ink, 32),
  'tutorial/delivery': tile('yellow', stand('delivery-truck', 32, 52, 44)),
  'tutorial/pricing': tile('red', thing('label', 12, 12, 40)),
  'tutorial/products': tile(
    'green',
    stand('leafy-green', 25, 52, 32) + stand('carrot', 42, 53, 28),
  ),
  'tutorial/quality': tile('sand', thing('1st-place-medal', 12, 11, 40)),
  'tutorial/support': tile('blue', thing('headphone', 12, 13, 40)),
  'tutorial/vat': tile('mint', thing('receipt', 12, 11, 40)),

  branch: sign('smartphone', green),
  search: sign('search', green),
  ticket: sign('ticket-percent', green),
  truck: sign('truck', green),
  out: sign('map-pin-off', '#fff', 30),
  // `success` and `error` are also shown large, such as above the result of a payment.
  success: disc('check', green, '#fff', 120),
  error: draw(
    120,
    120,
    `<path d="M7.9 2h8.2L22 7.9v8.2L16.1 22H7.9L2 16.1V7.9z" fill="${toastError}"/><path d="M12 7v6M12 16.6v.1" stroke="#fff" stroke-width="2.4" stroke-linecap="round"/>`,
    '0 0 24 24',
  ),
  thumbsUp: draw(24, 24, thing('thumbs-up', 1, 1, 22)),
  icon: draw(48, 48, leafMark(-6, -5, 58, palette.primary, palette.secondary)),

  'icon/arrowUp': sign('chevron-up', ink),
  'icon/arrowDown': sign('chevron-down', ink),
  'icon/arrowTailUp': sign('arrow-up', green),
  'icon/arrowTailDown': sign('arrow-down', green),
  'icon/arrowBoldDown': sign('chevron-down', ink, 24, 3.4),
  'icon/cn': paper(
    orange,
    palette.whiteLinen,
    icon('corner-up-left', 9, 13, 13, { colour: orange }),
  ),
  'icon/etc': paper(
    palette.gray[500],
    palette.gray[100],
    `<g fill="${palette.gray[500]}"><circle cx="11.5" cy="20" r="1.6"/><circle cx="16" cy="20" r="1.6"/><circle cx="20.5" cy="20" r="1.6"/></g>`,
  ),
  'icon/inv': paper(palette.ocean, palette.zircon, baht(16, 24.5, 14, palette.ocean)),
  'icon/po': paper(
    green,
    palette.primaryBackground,
    icon('basket', 9, 12.5, 14, { colour: green }),
  ),
  'icon/rec': paper(
    '#7F5A00',
    palette.offYellow,
    icon('check', 9, 13, 14, { colour: '#7F5A00', weight: 3 }),
  ),
  'icon/homeNew': sign('home', ink),
  'icon/restaurant': sign('store', ink),
  'icon/mapMarker': draw(
    96,
    120,
    pin(palette.danger, `<circle cx="48" cy="43" r="9" fill="${red}"/>`),
  ),
  'icon/markerGreen': draw(
    96,
    120,
    pin(green, leafMark(29.5, 24, 37, palette.primary, palette.secondary)),
  ),
  'icon/pin': sign('map-pin', ink),
  'icon/pinOff': sign('map-pin-off', palette.warning),
  'icon/trash': sign('trash-2', palette.gray[500]),
  'icon/cart': sign('basket', palette.gray[500], 26),
  'icon/reorder': sign('reorder', ink),
  'icon/coin': draw(32, 32, coin(leafMark(11, 10, 26, '#B26A00', '#E08E0B')), '0 0 48 48'),
  'icon/credit': draw(24, 24, coin(baht(24, 31.5, 24, '#8A5200')), '0 0 48 48'),
  'icon/information': sign('info', palette.info),
  'icon/selected': radio(20, green, `<circle cx="12" cy="12" r="5.5" fill="${green}"/>`),
  'icon/unselected': radio(20, palette.geyser),
  'icon/radioChecked': radio(
    24,
    green,
    `<circle cx="12" cy="12" r="7" fill="${green}"/><circle cx="12" cy="12" r="3" fill="#fff"/>`,
  ),
  'icon/radioUnchecked': radio(24, palette.gray[200]),
  'icon/close': sign('x', ink),
  'icon/closeCircle': sign('x-circle', palette.gray[500], 20),
  'icon/xRed': sign('x', red, 16, 3),
  'icon/uncheckBox': draw(
    24,
    24,
    `<rect x="3.5" y="3.5" width="17" height="17" rx="3" fill="#fff" stroke="${palette.geyser}" stroke-width="2"/>`,
  ),
  'icon/checkedBox': draw(
    24,
    24,
    `<rect x="2.5" y="2.5" width="19" height="19" rx="4" fill="${green}"/>${icon('check', 5, 5, 14, { colour: '#fff', weight: 3.4 })}`,
  ),
  'icon/tag': sign('tag', ink),
  'icon/checkCircle': sign('check-circle', palette.brandGreen),
  'icon/checkCircle2': disc('check', palette.secondary, palette.deepBlack, 24, 3.4),
  'icon/checkCircle3': disc('check', green, '#fff', 20, 3.4),
  'icon/applyed': draw(
    24,
    24,
    `<path d="M3.85 8.62a4 4 0 0 1 4.78-4.77 4 4 0 0 1 6.74 0 4 4 0 0 1 4.78 4.78 4 4 0 0 1 0 6.74 4 4 0 0 1-4.77 4.78 4 4 0 0 1-6.75 0 4 4 0 0 1-4.78-4.77 4 4 0 0 1 0-6.76Z" fill="${green}" stroke="${green}" stroke-width="1.5"/>${icon('check', 6.5, 6.5, 11, { colour: '#fff', weight: 3.6 })}`,
  ),
  'icon/iconCompleteCircle': draw(48, 48, check(0, 0, 48, palette.success)),
  'icon/alertOctagon': sign('alert-octagon', palette.error),
  'icon/percentDiscount': disc('percent', orange, '#fff', 20, 3),
  'icon/box': sign('package-check', green),
  'icon/package': sign('parcel', palette.tridary),
  'icon/calendar': sign('calendar', ink),
  'icon/promoPercentageBadge': promotionBadge(
    icon('percent', 10, 4, 12, { colour: '#fff', weight: 3.4 }),
  ),
  'icon/promoPercentageBadgeUp': promotionBadge(
    icon('percent', 5, 4, 12, { colour: '#fff', weight: 3.4 }) +
      icon('arrow-up', 16, 4, 12, { colour: '#fff', weight: 3.4 }),
  ),
  'icon/promotionLimitation': disc('lock', palette.tridaryBackground, palette.tridary, 40),
  'icon/orange': draw(48, 48, thing('tangerine', 3, 2, 42)),
  'icon/peach': draw(48, 48, thing('peach', 3, 2, 42, { ripe: true })),
  'icon/avocado': draw(48, 48, thing('avocado', 3, 2, 42)),
  'icon/hotDeal': draw(32, 32, thing('fire', 1, 0, 30)),
  'icon/creditCard': draw(
    36,
    24,
    `<rect x="1" y="1" width="34" height="22" rx="4" fill="${green}"/><rect x="1" y="6" width="34" height="4.5" fill="${palette.deepSea}"/><rect x="5" y="15" width="9" height="3.4" rx="1.7" fill="${palette.secondary}"/><rect x="25" y="15" width="6" height="3.4" rx="1.7" fill="#fff"/>`,
  ),
  'icon/coldChainCar': draw(
    24,
    24,
    icon('truck', 0, 2, 22, { colour: palette.ocean }) +
      icon('snowflake', 4.1, 6.4, 7.4, { colour: palette.ocean, weight: 3 }),
  ),
  'icon/opnPayments': draw(
    343,
    28,
    `<rect x=".5" y=".5" width="342" height="27" rx="6" fill="${palette.background}" stroke="${palette.separatedItem}"/>${icon('lock', 117, 6.5, 14, { colour: green })}${words('Opn Payments', 139, 18.6, { size: 13, anchor: 'start', colour: palette.gray[700] })}`,
  ),
  'icon/sellByWeight': sign('weight', palette.forestGreen),
  'icon/notificationInfo': draw(
    60,
    60,
    `<circle cx="30" cy="30" r="30" fill="${trays.yellow[0]}"/>${thing('bell', 10, 9, 40, { turn: 10 })}<circle cx="45" cy="15" r="7.5" fill="#fff"/><circle cx="45" cy="15" r="6" fill="${palette.maximunRed}"/>`,
  ),
  'icon/emptyNotification': spot(
    'blue',
    stand('bell', 112, 186, 124) + `<g opacity=".9">${thing('zzz', 150, 36, 52)}</g>`,
  ),
  'icon/announce': draw(
    44,
    44,
    `<circle cx="22" cy="22" r="22" fill="${trays.mint[0]}"/>${thing('megaphone', 9, 9, 27)}`,
  ),
  'icon/errorIcon': spot(
    'red',
    stand('open-mailbox-with-lowered-flag', 118, 186, 130) +
      thing('warning', 150, 46, 46, { turn: 8 }),
  ),
  'icon/promotionToast/success': disc('check', green, '#fff', 40, 3),
  'icon/promotionToast/warning': disc('percent', orange, '#fff', 40, 2.6),
  'icon/newThumbsUp': draw(
    32,
    32,
    `<circle cx="16" cy="16" r="16" fill="${trays.yellow[0]}"/>${thing('thumbs-up', 6, 5, 20, { turn: -8 })}`,
  ),

  'sortingPrice/sortingAll': sign('sort', ink),
}
