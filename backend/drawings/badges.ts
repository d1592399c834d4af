import { fontFace } from './fonts'

/** Flat badges of one word; their proportions are those that the app reserves. */
interface Badge {
  text: string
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

export function drawBadge(name: string) {
  const badge = badges[name]
  if (!badge) return undefined
  const { text, width, ground, ink } = badge
  const size = Math.min(56, (width - 24) / (text.length * 0.55))
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="100" viewBox="0 0 ${width} 100">
    ${fontFace(700)}<rect width="${width}" height="100" rx="12" fill="${ground}"/>
    <text x="${width / 2}" y="${50 + size * 0.36}" text-anchor="middle" fill="${ink}"
      font-family="'Noto Sans Thai', sans-serif" font-weight="700" font-size="${size}">${text}</text></svg>`
}
