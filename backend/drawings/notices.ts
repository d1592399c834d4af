import { readFile } from 'node:fs/promises'

import type { Language } from '../app'
import { fontFace } from './fonts'

interface EmojiSet {
  icons: Record<string, { body: string }>
}

/**
 * Returns a function that draws an icon of the emoji package, with its upper left corner at x and
 * y.
 */
async function pieces() {
  const file = require.resolve('@iconify-json/fluent-emoji/icons.json')
  const { icons }: EmojiSet = JSON.parse(await readFile(file, 'utf8'))
  return (name: string, x: number, y: number, size: number, turn = 0) =>
    `<g transform="translate(${x} ${y}) rotate(${turn} ${size / 2} ${size / 2}) scale(${size / 32})">${icons[name].body}</g>`
}

const maintenance = {
  th: ['ปิดปรับปรุงชั่วคราว', 'แล้วกลับมาสั่งของสดกันนะคะ'],
  en: ['We are improving the app', 'Please come back soon.'],
}

async function drawMaintenance(language: Language) {
  const piece = await pieces()
  const [title, note] = maintenance[language]
  return `<svg xmlns="http://www.w3.org/2000/svg" width="800" height="800" viewBox="0 0 400 400">
    ${fontFace(400)}${fontFace(700)}<style>text { font-family: 'Noto Sans Thai'; text-anchor: middle }</style>
    <circle cx="200" cy="158" r="124" fill="#FFF3D9"/><circle cx="200" cy="168" r="88" fill="#FCE6B8"/>
    ${piece('building-construction', 122, 66, 156)}${piece('toolbox', 84, 184, 84, -6)}${piece('carrot', 238, 190, 72, 8)}
    <text x="200" y="330" font-size="27" font-weight="700" fill="#26292C">${title}</text>
    <text x="200" y="362" font-size="18" fill="#5A5E64">${note}</text></svg>`
}

async function drawNewVersion() {
  const piece = await pieces()
  return `<svg xmlns="http://www.w3.org/2000/svg" width="480" height="480" viewBox="0 0 240 240">
    <circle cx="120" cy="120" r="112" fill="#E4F2EC"/><circle cx="120" cy="130" r="80" fill="#CDE8DC"/>
    ${piece('mobile-phone', 44, 62, 128, -8)}${piece('rocket', 112, 36, 92)}${piece('sparkles', 34, 36, 44)}</svg>`
}

/** Pictures of the app-wide dialogs, by their name on the image server. */
export const notices: Record<string, () => Promise<string>> = {
  'shared/under-construction-th': () => drawMaintenance('th'),
  'shared/under-construction-en': () => drawMaintenance('en'),
  'shared/alerts/new_version_available': drawNewVersion,
}
