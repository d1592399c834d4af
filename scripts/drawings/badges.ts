import { palette } from '../../src/components/Shared/tokens'
import { card, draw, icon, thing, words, type Drawings } from './shapes'

/** A flat badge with a short text, for the top left corner of a picture. */
const badge = (text: string, width: number, ground: string, colour = '#fff') =>
  draw(
    width,
    24,
    `<path d="M0 0h${width}v18a6 6 0 0 1-6 6H0z" fill="${ground}"/>${words(text, width / 2, 16.8, { size: 13, colour })}`,
  )

const corner = (ground: string, inside: string) =>
  draw(40, 40, `<path d="M0 0h40L0 40z" fill="${ground}"/>${inside}`)

const star =
  'M12 2l3.09 6.26L22 9.27l-5 4.87l1.18 6.88L12 17.77l-6.18 3.25L7 14.14L2 9.27l6.91-1.01z'

export const badges: Drawings = {
  'badge/bestSellerEN': badge('Best seller', 86, palette.bush, palette.sideCar),
  'badge/bestSellerTH': badge('ขายดี', 52, palette.bush, palette.sideCar),
  'badge/bestPriceEN': badge('Best price', 82, palette.maximunRed),
  'badge/bestPriceTH': badge('ราคาดีที่สุด', 78, palette.maximunRed),
  'badge/bestSellerCorner': corner(
    palette.bush,
    `<path transform="translate(4 4) scale(.68)" d="${star}" fill="${palette.sideCar}"/>`,
  ),
  'badge/bestPriceCorner': corner(
    palette.maximunRed,
    words('฿', 12.5, 19, { size: 18, colour: '#fff' }),
  ),
  'badge/byeForDiscountEN': badge('Buy more, save', 112, palette.brandOrange),
  'badge/byeForDiscountTH': badge('ซื้อเพิ่มลดเพิ่ม', 100, palette.brandOrange),
  'badge/byeForFreeEN': badge('Free gift', 72, palette.primary),
  'badge/byeForFreeTH': badge('ซื้อแถม', 62, palette.primary),
  'badge/veganFestivalBadge': draw(
    32,
    32,
    `<path d="M0 0h32v26a6 6 0 0 1-6 6H0z" fill="#FFD44D"/>${words('เจ', 16, 23, { size: 19, colour: palette.tamarillo })}`,
  ),
  'badge/fullStatusFreeItem': draw(
    79,
    60,
    card(6, 6, 67, 48, 10) +
      thing('wrapped-gift', 12, 11, 38, { grey: true }) +
      `<circle cx="57" cy="38" r="12" fill="${palette.gray[600]}"/>` +
      icon('slash', 49, 30, 16, { colour: '#fff', weight: 2.6 }),
  ),
}
