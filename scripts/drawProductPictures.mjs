import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { chromium } from 'playwright-core'
import { findChromium } from './findChromium.mjs'

/**
 * Draws the local back end's product pictures that the finished set lacks, from the vector pictures
 * of @iconify-json/fluent-emoji: a few pieces on one line with a flat shadow, 512 points wide.
 * Give names to draw only those.
 */

/** Picture: the piece, how many of it, and how far to turn it. */
const pictures = {
  fish: ['fish', 2],
  crab: ['crab', 1],
  lobster: ['lobster', 1],
  squid: ['squid', 2],
  beef: ['cut-of-meat', 2],
  lamb: ['meat-on-bone', 2],
  wine: ['wine-glass', 2],
  beer: ['beer-mug', 2],
  sake: ['sake', 1],
  'sparkling-wine': ['bottle-with-popping-cork', 1],
  juice: ['beverage-box', 2],
  pasta: ['spaghetti', 1],
  noodles: ['steaming-bowl', 1],
  'sweet-potato': ['roasted-sweet-potato', 2],
  'pea-pod': ['pea-pod', 3],
  peach: ['peach', 3],
  pear: ['pear', 3],
  cherry: ['cherries', 2],
  watermelon: ['watermelon', 2],
  kiwi: ['kiwi-fruit', 2],
  blueberry: ['blueberries', 2],
  olive: ['olive', 3],
  jar: ['jar', 2],
  baguette: ['baguette-bread', 2],
  croissant: ['croissant', 2],
  chocolate: ['chocolate-bar', 2],
  dumpling: ['dumpling', 3],
  chestnut: ['chestnut', 3],
}

/** Pink reds are turned to tomato red. */
const pinkReds = [
  'crab',
  'beef',
  'wine',
  'juice',
  'pasta',
  'noodles',
  'peach',
  'cherry',
  'watermelon',
  'chocolate',
]

/** Places of one to three pieces in a square picture of 512: middle, bottom, size, turn; back to front. */
const places = {
  1: [[256, 470, 420, 0]],
  2: [
    [178, 434, 268, -10],
    [322, 456, 284, 5],
  ],
  3: [
    [152, 425, 236, -12],
    [360, 425, 236, 12],
    [256, 456, 250, 0],
  ],
}

const require = createRequire(import.meta.url)
const set = JSON.parse(readFileSync(require.resolve('@iconify-json/fluent-emoji/icons.json')))

function draw(name, [icon, count]) {
  const hue = pinkReds.includes(name) ? 14 : 0
  const pieces = places[count].map(([x, bottom, size, turn], index) => {
    const shade = index < count - 1 ? ` style="filter:brightness(0.95)"` : ''
    const place = `translate(${x - size / 2} ${bottom - size * 0.95}) scale(${size / 32}) rotate(${turn} 16 16)`
    return `<g${shade}><use href="#piece" transform="${place}"/></g>`
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" width="512" height="512">
    <defs><g id="piece">${set.icons[icon].body}</g>
    <radialGradient id="shadow"><stop offset="0.5" stop-color="#26292C" stop-opacity="0.28"/>
    <stop offset="1" stop-color="#26292C" stop-opacity="0"/></radialGradient></defs>
    <ellipse cx="256" cy="456" rx="${count === 1 ? 150 : 205}" ry="13" fill="url(#shadow)"/>
    <g style="filter:hue-rotate(${hue}deg)">${pieces.join('')}</g></svg>`
}

const wanted = process.argv.slice(2)
const browser = await chromium.launch({ executablePath: findChromium() })
const page = await browser.newPage({ viewport: { width: 512, height: 512 } })
for (const [name, picture] of Object.entries(pictures)) {
  if (wanted.length > 0 && !wanted.includes(name)) continue
  await page.setContent(`<body style="margin:0">${draw(name, picture)}</body>`)
  await page.screenshot({ path: `backend/pictures/${name}.png`, omitBackground: true })
}
await browser.close()
