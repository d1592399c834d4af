/** Marks on the pictures of products: flat badges of one word, and flags with soft corners. */

interface Badge {
  text: string
  /** The width at a height of 100. The app reserves space in this proportion. */
  width: number
  ground: string
  ink: string
}

const promotion = { ground: '#C4460A', ink: '#FFFFFF' }
const saving = { ground: '#D12A2A', ink: '#FFFFFF' }

const badges: Record<string, Badge> = {
  'promotion-badge-th': { ...promotion, text: 'โปรฯ', width: 223 },
  'promotion-badge-en': { ...promotion, text: 'Promotion', width: 423 },
  'promotion-freeitem-badge-th': { ...promotion, text: 'มีแถม', width: 267 },
  'promotion-freeitem-badge-en': { ...promotion, text: 'Gift', width: 274 },
  'premium-badge': { text: 'Premium', width: 367, ground: '#0B3B2F', ink: '#F6E4B8' },
  'vegan-festival': { text: 'เจ', width: 114, ground: '#FFD44D', ink: '#9B1C1C' },
  'badge-save-price-th': { ...saving, text: 'คุ้ม', width: 100 },
  'badge-save-price-en': { ...saving, text: 'Save', width: 100 },
}

function drawBadge({ text, width, ground, ink }: Badge) {
  const size = Math.min(56, (width - 24) / (text.length * 0.55))
  return `<rect width="${width}" height="100" rx="12" fill="${ground}"/>
    <text x="${width / 2}" y="${50 + size * 0.36}" text-anchor="middle" fill="${ink}"
      font-family="'Noto Sans Thai', sans-serif" font-weight="700" font-size="${size}">${text}</text>`
}

const stripes = (colours: string[], upright = false) =>
  colours
    .map((colour, index) => {
      const start = (100 / colours.length) * index
      const size = 100 / colours.length
      return upright
        ? `<rect x="${start * 1.14}" width="${size * 1.14 + 0.5}" height="100" fill="${colour}"/>`
        : `<rect y="${start}" width="114" height="${size + 0.5}" fill="${colour}"/>`
    })
    .join('')

const nordicCross = (ground: string, ...bars: [string, number][]) =>
  `<rect width="114" height="100" fill="${ground}"/>${bars
    .map(
      ([colour, width]) =>
        `<path d="M42 0V100M0 50H114" stroke="${colour}" stroke-width="${width}"/>`,
    )
    .join('')}`

const flags: Record<string, string> = {
  th: stripes(['#A51931', '#F4F5F8', '#2D2A4A', '#2D2A4A', '#F4F5F8', '#A51931']),
  jp: '<rect width="114" height="100" fill="#FFF"/><circle cx="57" cy="50" r="30" fill="#BC002D"/>',
  fr: stripes(['#0055A4', '#FFFFFF', '#EF4135'], true),
  it: stripes(['#008C45', '#F4F5F0', '#CD212A'], true),
  es: stripes(['#AA151B', '#F1BF00', '#F1BF00', '#AA151B']),
  nl: stripes(['#AE1C28', '#FFFFFF', '#21468B']),
  dk: nordicCross('#C8102E', ['#FFFFFF', 14]),
  no: nordicCross('#BA0C2F', ['#FFFFFF', 24], ['#00205B', 12]),
  ar: `${stripes(['#6CACE4', '#FFFFFF', '#6CACE4'])}<circle cx="57" cy="50" r="9" fill="#FFB81C"/>`,
  pe: stripes(['#D91023', '#FFFFFF', '#D91023'], true),
}

const drawFlag = (flag: string) =>
  `<clipPath id="corners"><rect width="114" height="100" rx="12"/></clipPath>
    <g clip-path="url(#corners)">${flag}</g>
    <rect x="1" y="1" width="112" height="98" rx="11" fill="none" stroke="#26292C" stroke-opacity="0.15" stroke-width="2"/>`

/** Draws at half the size, since the browser draws two pixels for each point. */
const picture = (width: number, drawing: string) => ({
  width: width / 2,
  height: 50,
  svg: `<svg xmlns="http://www.w3.org/2000/svg" width="${width / 2}" height="50" viewBox="0 0 ${width} 100">${drawing}</svg>`,
})

export const productMarks = Object.fromEntries([
  ...Object.entries(badges).map(
    ([name, badge]) => [`badges/${name}`, picture(badge.width, drawBadge(badge))] as const,
  ),
  ...Object.entries(flags).map(
    ([country, flag]) => [`flags/${country}`, picture(114, drawFlag(flag))] as const,
  ),
])
