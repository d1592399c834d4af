import { palette } from '../../src/components/Shared/tokens'
import { baht, check, coin, draw, leafMark, thing, trays, type Drawings } from './shapes'

const scallop =
  'M3.85 8.62a4 4 0 0 1 4.78-4.77 4 4 0 0 1 6.74 0 4 4 0 0 1 4.78 4.78 4 4 0 0 1 0 6.74 4 4 0 0 1-4.77 4.78 4 4 0 0 1-6.75 0 4 4 0 0 1-4.78-4.77 4 4 0 0 1 0-6.76Z'

/** A stamp with a wavy rim, in a box of 48. */
const stamp = (colour: string, inside: string) =>
  draw(
    48,
    48,
    `<path transform="scale(2)" d="${scallop}" fill="${colour}" stroke="${colour}" stroke-width="1.6"/><circle cx="24" cy="24" r="14.5" fill="none" stroke="#fff" stroke-opacity=".55" stroke-width="1.5" stroke-dasharray="2 3"/>${inside}`,
  )

/** The badge of a reward; the app writes the number of coins on it. */
const reward = (light: string, dark: string) =>
  draw(
    66,
    66,
    `<path d="M18 40L12 64l11-5 7 7 4-22zM48 40l6 24-11-5-7 7-4-22z" fill="${dark}"/><circle cx="33" cy="28" r="28" fill="${dark}"/><circle cx="33" cy="27" r="24" fill="${light}"/>`,
  )

const round = (tray: keyof typeof trays, name: string, size: number, inset = 7) =>
  draw(
    size,
    size,
    `<circle cx="24" cy="24" r="24" fill="${trays[tray][0]}"/>${thing(name, inset, inset, 48 - 2 * inset)}`,
    '0 0 48 48',
  )

export const rewards: Drawings = {
  'coupon/card': draw(
    80,
    80,
    `<path d="M8 0h64a8 8 0 0 1 8 8v22a10 10 0 0 0 0 20v22a8 8 0 0 1-8 8H8a8 8 0 0 1-8-8V50a10 10 0 0 0 0-20V8a8 8 0 0 1 8-8z" fill="${palette.primary}"/>${leafMark(12, 12, 56, '#0A7A63', '#0A7A63')}`,
  ),

  'coin/coinIcon': draw(50, 50, coin(leafMark(11, 10, 26, '#B26A00', '#E08E0B')), '0 0 48 48'),
  'coin/shoppingCart': round('green', 'shopping-cart', 28),
  'coin/creditCard': round('blue', 'credit-card', 28),
  'coin/flag': round('yellow', 'chequered-flag', 28),
  'coin/congrats': draw(40, 40, thing('party-popper', 1, 1, 38)),
  'coin/reward': reward('#FFDF8E', '#E9A21B'),
  'coin/grayReward': reward('#ECEEF0', '#B4BABF'),

  'icon/mission/missionHeader': round('yellow', 'trophy', 52, 8),
  'icon/mission/missionHistory': round('blue', 'spiral-calendar', 52, 9),
  'icon/mission/missionStampNormal': stamp(
    palette.primary,
    leafMark(9, 9, 30, '#fff', palette.secondary),
  ),
  'icon/mission/missionStampBonus': stamp(palette.brandOrange, baht(24, 32, 23, '#fff')),
  'icon/mission/missionStampComplete': draw(
    48,
    48,
    `<circle cx="24" cy="24" r="22" fill="#fff" fill-opacity=".55" stroke="${palette.primary}" stroke-width="3"/>${check(10, 10, 28)}`,
  ),
  'icon/mission/missionUnStampComplete': draw(48, 48, thing('wrapped-gift', 5, 4, 38)),
}
