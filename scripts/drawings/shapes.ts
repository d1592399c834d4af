import { readFileSync } from 'node:fs'

import { leafShapes } from '../../src/components/Shared/pictures/brandShapes'
import { outlines } from '../../src/components/Shared/pictures/iconShapes'
import { palette } from '../../src/components/Shared/tokens'

/** A picture as SVG, with its size in points. */
export interface Drawing {
  width: number
  height: number
  svg: string
}

/** Drawings by the name of their file, without its ending. */
export type Drawings = Record<string, Drawing>

export function draw(width: number, height: number, body: string, box = `0 0 ${width} ${height}`) {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${box}">${body}</svg>`
  return { width, height, svg }
}

/**
 * Background colours: that of the whole picture, and that of the large circle on it, a shade
 * darker.
 */
export const trays = {
  mint: [palette.aquaSqueeze, '#CDE8DC'],
  green: [palette.feta, '#D6EBD0'],
  yellow: [palette.offYellow, '#FCE6B8'],
  red: [palette.fantasy, '#F9D8CE'],
  blue: [palette.iceCold, '#CDE6EE'],
  sand: [palette.alabaster, '#EBE0CA'],
} as const

export type Tray = keyof typeof trays

type IconName = keyof typeof outlines

interface Line {
  colour?: string
  weight?: number
}

/** An outline icon as a piece of a larger drawing. */
export function icon(name: IconName, x: number, y: number, size: number, line: Line = {}) {
  const { colour = palette.gray[800], weight = 2 } = line
  return `<path transform="translate(${x} ${y}) scale(${size / 24})" d="${outlines[name]}" fill="none" stroke="${colour}" stroke-width="${weight}" stroke-linecap="round" stroke-linejoin="round"/>`
}

/** An outline icon that stands alone. */
export const sign = (name: IconName, colour?: string, size = 24, weight?: number) =>
  draw(size, size, icon(name, 0, 0, 24, { colour, weight }), '0 0 24 24')

/** An icon on a filled circle. */
export const disc = (name: IconName, ground: string, colour: string, size = 24, weight = 2.5) =>
  draw(
    size,
    size,
    `<circle cx="12" cy="12" r="11" fill="${ground}"/>${icon(name, 5.5, 5.5, 13, { colour, weight })}`,
    '0 0 24 24',
  )

interface EmojiSet {
  icons: Record<string, { body: string }>
  aliases: Record<string, { parent: string }>
}
const emojis: EmojiSet = JSON.parse(
  readFileSync('node_modules/@iconify-json/fluent-emoji/icons.json', 'utf8'),
)
let copies = 0

interface Pose {
  /** Degrees to the right. */
  turn?: number
  flip?: boolean
  /** Pieces at the back are a little darker. */
  back?: boolean
  /** Turns the pink reds of the emoji package to tomato red. */
  ripe?: boolean
  grey?: boolean
}

/** A picture of the emoji package, in a square with its upper left corner at x and y. */
export function thing(name: string, x: number, y: number, size: number, pose: Pose = {}) {
  const found = emojis.icons[name] ?? emojis.icons[emojis.aliases[name]?.parent]
  if (!found) throw new Error(`The illustration set has no ${name}`)
  const mark = `t${copies++}`
  const body = found.body.replace(/(id="|url\(#|href="#)/g, `$1${mark}`)
  const filters = [
    pose.ripe && 'hue-rotate(14deg)',
    pose.back && 'brightness(0.95)',
    pose.grey && 'grayscale(1) brightness(1.1)',
  ].filter(Boolean)
  const turned = pose.turn ? ` rotate(${pose.turn} 16 16)` : ''
  const flipped = pose.flip ? ' translate(32 0) scale(-1 1)' : ''
  return `<g style="filter:${filters.join(' ') || 'none'}"><g transform="translate(${x} ${y}) scale(${size / 32})${turned}${flipped}">${body}</g></g>`
}

/** The flat, soft shadow right under what stands on a line. */
export function shadow(centre: number, floor: number, width: number) {
  return `<ellipse cx="${centre}" cy="${floor}" rx="${width / 2}" ry="${width / 22}" fill="#123B30" opacity="0.2" style="filter:blur(${width / 45}px)"/>`
}

/** A thing that stands on a line, with its shadow. */
export function stand(name: string, centre: number, floor: number, size: number, pose?: Pose) {
  return (
    shadow(centre, floor, size * 0.86) +
    thing(name, centre - size / 2, floor - size * 0.96, size, pose)
  )
}

export const check = (x: number, y: number, size: number, colour: string = palette.primary) =>
  mark('check', x, y, size, colour)

/** A round sign with a white rim, which shows a state such as "done" or "failed". */
export function mark(name: IconName, x: number, y: number, size: number, colour: string) {
  const centre = size / 2
  return `<g transform="translate(${x} ${y})"><circle cx="${centre}" cy="${centre}" r="${centre}" fill="#fff"/><circle cx="${centre}" cy="${centre}" r="${centre * 0.86}" fill="${colour}"/>${icon(name, size * 0.24, size * 0.24, size * 0.52, { colour: '#fff', weight: 3 })}</g>`
}

/** A picture for an empty or special state: things on a round tray, in a box of 240. */
export const spot = (tray: Tray, things: string, size = 160) =>
  draw(
    size,
    size,
    `<circle cx="120" cy="120" r="112" fill="${trays[tray][0]}"/>${things}`,
    '0 0 240 240',
  )

/** A wide picture for dialogs, in a box of 600 by 338. */
export function panel(tray: Tray, things: string, width = 300, height = 169) {
  const boxHeight = (600 * height) / width
  const [ground, circle] = trays[tray]
  return draw(
    width,
    height,
    `<defs><clipPath id="p"><rect width="600" height="${boxHeight}" rx="16"/></clipPath></defs>
    <g clip-path="url(#p)"><rect width="600" height="${boxHeight}" fill="${ground}"/>
    <circle cx="300" cy="${boxHeight * 0.58}" r="${boxHeight * 0.52}" fill="${circle}"/>
    <g transform="translate(300 ${boxHeight * 0.87}) scale(1.2) translate(-300 ${boxHeight * -0.85})">${things}</g></g>`,
    `0 0 600 ${boxHeight}`,
  )
}

interface Words {
  size?: number
  colour?: string
  anchor?: 'start' | 'middle' | 'end'
  weight?: 400 | 700
}

export function words(text: string, x: number, y: number, options: Words = {}) {
  const { size = 16, colour = palette.gray[800], anchor = 'middle', weight = 700 } = options
  return `<text x="${x}" y="${y}" font-family="Noto Sans Thai" font-weight="${weight}" font-size="${size}" fill="${colour}" text-anchor="${anchor}">${text}</text>`
}

/** Words that begin at a place, instead of standing in the middle of it. */
export const text = (content: string, x: number, y: number, size: number, weight?: 400 | 700) =>
  words(content, x, y, { anchor: 'start', size, weight })

/** A finished picture of a product. */
export function product(name: string, x: number, y: number, size: number) {
  const data = readFileSync(`backend/pictures/${name}.png`, 'base64')
  return `<image href="data:image/png;base64,${data}" x="${x}" y="${y}" width="${size}" height="${size}"/>`
}

/** A card lying on the picture, such as a note or a phone's page. */
export const card = (
  x: number,
  y: number,
  width: number,
  height: number,
  radius = 12,
  fill = '#fff',
) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}" style="filter:drop-shadow(0 3px 6px rgba(18,59,48,.16))"/>`

/** Grey lines that stand for text. */
export const lines = (
  x: number,
  y: number,
  widths: number[],
  gap = 18,
  colour: string = palette.lightGray,
) =>
  widths
    .map(
      (width, index) =>
        `<rect x="${x}" y="${y + index * gap}" width="${width}" height="8" rx="4" fill="${colour}"/>`,
    )
    .join('')

/** The two leaves of the brand, in a square. */
export const leafMark = (x: number, y: number, size: number, left: string, right: string) =>
  `<g transform="translate(${x} ${y}) scale(${size / 100})"><path d="${leafShapes.left}" fill="${left}"/><path d="${leafShapes.right}" fill="${right}"/></g>`

/** A golden coin in a box of 48, with what is stamped on it. */
export const coin = (stamp: string) =>
  `<defs><linearGradient id="gold" x1="0" y1="0" x2="1" y2="1"><stop stop-color="#FFE08A"/><stop offset="1" stop-color="#F5A623"/></linearGradient></defs>
  <circle cx="24" cy="24" r="22" fill="#E08E0B"/><circle cx="24" cy="23" r="21.5" fill="url(#gold)"/>
  <circle cx="24" cy="23" r="16" fill="#FFD466" stroke="#D98200" stroke-width="1.5"/>${stamp}`

export const baht = (x: number, y: number, size: number, colour: string) =>
  words('฿', x, y, { size, colour })

const logoFile = (name: string) => readFileSync(`assets/drawings/${name}.svg`, 'utf8')

/** The word mark in a box; on green its letters are white. */
export function wordmark(x: number, y: number, width: number, height: number, letters?: string) {
  const svg = logoFile('logo').replace(/ height="16"/, '')
  const coloured = letters ? svg.replace('fill="#008065"', `fill="${letters}"`) : svg
  return coloured.replace('<svg ', `<svg x="${x}" y="${y}" width="${width}" height="${height}" `)
}

export const appMark = (size: number) => {
  const svg = logoFile('logo-short').replace(
    / width="64" height="64"/,
    ` width="${size}" height="${size}"`,
  )
  return { width: size, height: size, svg }
}
