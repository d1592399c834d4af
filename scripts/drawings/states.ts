import { palette } from '../../src/components/Shared/tokens'
import { check, draw, icon, mark, shadow, spot, stand, thing, trays, type Drawings } from './shapes'

const basketOfGoods = (x: number, floor: number, size: number) => {
  const at = (name: string, dx: number, dy: number, part: number, turn = 0, ripe = false) =>
    thing(name, x + dx * size, floor - dy * size, part * size, { turn, ripe })
  return (
    at('broccoli', -0.52, 0.96, 0.42, -14) +
    at('baguette-bread', 0.1, 1.04, 0.5, 6) +
    at('leafy-green', -0.28, 1.02, 0.46, -4) +
    at('carrot', 0.06, 0.96, 0.4, 28) +
    at('tomato', -0.12, 0.84, 0.34, 0, true) +
    stand('basket', x, floor, size)
  )
}

const person = (size: number, tray: keyof typeof trays, name: string) =>
  draw(
    size,
    size,
    `<defs><clipPath id="round"><circle cx="40" cy="40" r="40"/></clipPath></defs><circle cx="40" cy="40" r="40" fill="${trays[tray][1]}"/><g clip-path="url(#round)">${thing(name, 10, 13, 60)}</g>`,
    '0 0 80 80',
  )

/** Pictures of empty lists, of things that went wrong, and small general ones. */
export const states: Drawings = {
  'cart/empty': spot(
    'mint',
    stand('basket', 120, 192, 144) + thing('leaf-fluttering-in-wind', 164, 28, 48),
  ),

  'basket/empty': spot('sand', stand('basket', 120, 190, 140)),
  'basket/accept': spot('green', basketOfGoods(116, 194, 128) + check(158, 152, 48)),
  'basket/deny': spot(
    'red',
    stand('package', 116, 190, 124) + mark('x', 158, 148, 48, palette.danger),
  ),
  'basket/join': spot(
    'green',
    stand('basket', 108, 192, 124) + thing('recycling-symbol', 148, 132, 62),
  ),

  'general/business': person(48, 'yellow', 'man-cook-medium'),
  'general/customer': person(48, 'blue', 'woman-medium'),
  'general/userBlack': draw(48, 48, icon('user', 0, 0, 48, { colour: palette.deepBlack })),
  'general/coin': draw(64, 64, thing('coin', 2, 20, 40) + thing('coin', 18, 4, 44)),
  'general/couponLine': draw(
    4,
    80,
    `<path d="M2 4v72" stroke="${palette.gray[200]}" stroke-width="2" stroke-linecap="round" stroke-dasharray="1 6"/>`,
  ),
  'general/defaultRedemptionItem': spot('yellow', stand('wrapped-gift', 120, 188, 132)),
  'general/notificationEmpty': spot('sand', stand('bell-with-slash', 120, 186, 128)),
  'general/noPromotion': spot(
    'yellow',
    shadow(120, 190, 110) + thing('label', 56, 58, 128, { grey: true }),
  ),
  'general/maintenance': spot(
    'yellow',
    stand('construction', 118, 192, 126) + thing('hammer-and-wrench', 142, 34, 62, { turn: 8 }),
  ),
  'general/skuEmpty': spot(
    'sand',
    `<g opacity=".55">${stand('basket', 120, 188, 126, { grey: true })}</g>`,
  ),
  'general/joinPromotion': spot(
    'red',
    stand('wrapped-gift', 108, 192, 116) + thing('party-popper', 136, 42, 74),
  ),
  'general/megaPhone': draw(64, 64, thing('megaphone', 3, 3, 58, { turn: -6 })),

  'information/mvl-not-found': spot(
    'red',
    thing('basket', 32, 62, 118, { turn: -76 }) +
      stand('hot-pepper', 140, 194, 40, { ripe: true }) +
      stand('tomato', 176, 194, 50, { ripe: true }) +
      stand('lemon', 208, 192, 32),
    300,
  ),
  'information/pageNotFound': spot(
    'blue',
    stand('world-map', 116, 184, 128) + thing('magnifying-glass-tilted-left', 124, 108, 82),
  ),
  'information/offlineStatus': spot('blue', stand('electric-plug', 120, 190, 132, { turn: 14 })),
  'information/onlineStatus': spot(
    'mint',
    stand('satellite-antenna', 112, 190, 124) + check(154, 146, 48),
  ),
  'information/personalInfoLeaveConfirmation': spot(
    'yellow',
    stand('memo', 112, 190, 126) + mark('log-out', 156, 148, 50, palette.brandOrange),
  ),
  'information/deleteReorderConfirmation': spot(
    'red',
    stand('wastebasket', 120, 194, 122) + thing('clipboard', 92, 22, 62, { turn: 14 }),
  ),

  'accountVerification/acceptIcon': draw(20, 20, check(0, 0, 20, palette.success)),
  'accountVerification/pendingIcon': draw(20, 20, mark('clock', 0, 0, 20, palette.warning)),
  'accountVerification/rejectIcon': draw(20, 20, mark('x', 0, 0, 20, palette.error)),
  'accountVerification/unVerifyIcon': draw(20, 20, mark('upload', 0, 0, 20, palette.info)),
  'accountVerification/verifyIcon': draw(
    16,
    16,
    `<path d="M3.85 8.62a4 4 0 0 1 4.78-4.77 4 4 0 0 1 6.74 0 4 4 0 0 1 4.78 4.78 4 4 0 0 1 0 6.74 4 4 0 0 1-4.77 4.78 4 4 0 0 1-6.75 0 4 4 0 0 1-4.78-4.77 4 4 0 0 1 0-6.76Z" fill="${palette.ocean}" stroke="${palette.ocean}" stroke-width="2"/>${icon('check', 6, 6, 12, { colour: '#fff', weight: 4 })}`,
    '0 0 24 24',
  ),
}

export { basketOfGoods }
