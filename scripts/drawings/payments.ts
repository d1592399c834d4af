import { palette } from '../../src/components/Shared/tokens'
import { card, draw, icon, leafMark, lines, thing, words, type Drawings } from './shapes'

const kasikornGreen = '#12823B'

const plastic = (inside: string) =>
  draw(
    300,
    188,
    `<defs><linearGradient id="plastic" x1="0" y1="0" x2="1" y2="1"><stop stop-color="${palette.primary}"/><stop offset="1" stop-color="${palette.bush}"/></linearGradient></defs><rect width="300" height="188" rx="16" fill="url(#plastic)"/>${inside}`,
  )

const logoTile = (inside: string, ground = '#fff', width = 50) =>
  draw(
    width,
    50,
    `<rect x=".75" y=".75" width="${width - 1.5}" height="48.5" rx="10" fill="${ground}" stroke="${palette.separatedItem}" stroke-width="1.5"/>${inside}`,
  )

const rings = (x: number, y: number, radius: number) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="#EB001B"/><circle cx="${x + radius * 1.25}" cy="${y}" r="${radius}" fill="#F79E1B" fill-opacity=".92"/>`

/** Steps in the bank's app: its menu, the bill and the button to pay. */
const bankApp = () => {
  const step = (x: number, number: string, inside: string) =>
    `${card(x, 34, 84, 196, 12)}<rect x="${x + 10}" y="46" width="64" height="20" rx="5" fill="${kasikornGreen}"/>${words('K PLUS', x + 42, 60.5, { size: 12, colour: '#fff' })}${inside}<circle cx="${x + 42}" cy="254" r="15" fill="${palette.primary}"/>${words(number, x + 42, 259.5, { size: 16, colour: '#fff' })}`
  const menu = [0, 1, 2, 3, 4, 5]
    .map((tile) => {
      const chosen = tile === 3
      return `<rect x="${24 + (tile % 2) * 32}" y="${78 + Math.floor(tile / 2) * 34}" width="26" height="26" rx="7" fill="${chosen ? palette.secondary : palette.whiteLilac}"/>`
    })
    .join('')
  return draw(
    293,
    300,
    `<rect width="293" height="300" rx="16" fill="${palette.background}"/>
    ${step(12, '1', menu)}
    ${step(104, '2', `${leafMark(124, 78, 44, palette.primary, palette.secondary)}${lines(118, 134, [56, 40, 48], 16)}`)}
    ${step(196, '3', `${words('฿', 238, 124, { size: 34 })}${lines(212, 146, [52, 36], 16)}<rect x="206" y="192" width="64" height="26" rx="7" fill="${kasikornGreen}"/>${icon('check', 230, 197, 16, { colour: '#fff', weight: 3 })}`)}`,
  )
}

/** The three corners of every QR code, and a few of its dots. */
const qrMark = [
  [9, 9],
  [28, 9],
  [9, 28],
]
  .map(
    ([x, y]) =>
      `<path fill="none" stroke="#234064" stroke-width="3" d="M${x + 1.5} ${y + 1.5}h10v10h-10z"/>` +
      `<path fill="#234064" d="M${x + 5} ${y + 5}h3v3h-3z"/>`,
  )
  .concat(
    '<path fill="#234064" d="M28 28h5v5h-5zM36 28h5v5h-5zM32 33h5v4h-5zM28 37h4v4h-4zM37 37h4v4h-4z"/>',
  )
  .join('')

export const payments: Drawings = {
  'payment/card/front': plastic(
    `<rect x="24" y="56" width="42" height="32" rx="6" fill="#F3CF73"/><path d="M24 72h42M45 56v32" stroke="#B98A1C" stroke-width="1.5"/>${leafMark(238, 12, 50, '#fff', palette.secondary)}
    <g fill="#fff" opacity=".85">${[0, 1, 2, 3].map((group) => [0, 1, 2, 3].map((dot) => `<circle cx="${30 + group * 62 + dot * 12}" cy="118" r="3.6"/>`).join('')).join('')}</g>${rings(244, 156, 14)}`,
  ),
  'payment/card/back': plastic(
    `<rect y="24" width="300" height="36" fill="#0A1512"/><rect x="24" y="82" width="180" height="30" rx="4" fill="#fff"/><rect x="212" y="78" width="58" height="38" rx="6" fill="none" stroke="${palette.secondary}" stroke-width="3"/><g fill="#fff"><circle cx="230" cy="97" r="4"/><circle cx="241" cy="97" r="4"/><circle cx="252" cy="97" r="4"/></g>`,
  ),
  'payment/card/locked': draw(40, 40, thing('locked', 2, 1, 36)),
  'payment/logo/kasikorn': logoTile(
    `${icon('leaf', 12, 12, 26, { colour: '#fff', weight: 2.2 })}`,
    kasikornGreen,
  ),
  'payment/logo/kPlus': logoTile(words('K+', 25, 33, { size: 23, colour: '#fff' }), '#00A950'),
  'payment/logo/bankAll': logoTile(thing('bank', 8, 8, 34)),
  'payment/logo/qrCode': logoTile(qrMark),
  'payment/logo/creditCard': draw(
    64,
    40,
    `<rect x=".75" y=".75" width="62.5" height="38.5" rx="8" fill="#fff" stroke="${palette.separatedItem}" stroke-width="1.5"/><text x="19" y="25" font-family="Noto Sans Thai" font-weight="700" font-style="italic" font-size="13" fill="#1A1F71" text-anchor="middle">VISA</text>${rings(42, 20, 8)}`,
  ),
  'payment/logo/mastercard': logoTile(rings(19, 25, 11)),
  'payment/tutorial/kplus': bankApp(),

  'flag/thai': draw(
    36,
    24,
    '<rect width="36" height="24" rx="3" fill="#fff"/><path d="M0 3a3 3 0 0 1 3-3h30a3 3 0 0 1 3 3v1H0zM0 20h36v1a3 3 0 0 1-3 3H3a3 3 0 0 1-3-3z" fill="#A51931"/><path d="M0 8h36v8H0z" fill="#2D2A4A"/>',
  ),
}
