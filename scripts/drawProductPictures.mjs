import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { chromium } from 'playwright-core'
import sharp from 'sharp'
import * as own from './drawings/goods.mjs'
import { findChromium } from './findChromium.mjs'

/**
 * Draws those product pictures of the local back end that are not finished files, from the vector
 * pictures of @iconify-json/fluent-emoji and a few of our own: some pieces on one line with a flat
 * shadow, 512 points wide. Give names to draw only those.
 */

/**
 * By the picture's name: the piece (a name of the emoji package or a drawing), how many pieces, and
 * a CSS filter that changes their colour, or a list of filters, one for each piece.
 */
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

  'kale-morning-glory': [own.shoot('#6CC04A', '#2E8B3D'), 'bunch'],
  'kale-napa': [own.napa(), 2],
  'kale-lettuce': ['leafy-green', 2, 'hue-rotate(-12deg) saturate(1.2) brightness(1.25)'],
  'kale-spinach': [own.leaf('#4FA84A', '#17602F', '#BFE3A2'), 5],
  'kale-cabbage': [own.cabbage('#CDE7A4', '#7FBF5A'), 2],
  'herb-spring-onions': [own.stalk('#3E9B45', '#FBFDF4'), 'bunch'],
  'tomato-sida': ['tomato', 5, ['hue-rotate(24deg)', 'hue-rotate(14deg)']],
  'bell-peppers': [
    'bell-pepper',
    3,
    [
      'grayscale(1) sepia(1) saturate(7) hue-rotate(-50deg) brightness(1.1)',
      '',
      'grayscale(1) sepia(1) saturate(5) hue-rotate(5deg) brightness(1.7)',
    ],
  ],
  'eggplant-green': [
    'eggplant',
    2,
    'grayscale(1) sepia(1) saturate(3.5) hue-rotate(48deg) brightness(1.5)',
  ],
  'onion-shallots': ['onion', 5, 'hue-rotate(-55deg) saturate(1.1) brightness(0.85)'],
  'garlic-peeled': [own.clove('#FFFDF3', '#E6D3A6'), 5],
  'ginger-galangal': ['ginger-root', 2, 'hue-rotate(-18deg) saturate(0.65) brightness(1.2)'],
  'chilli-birds-eye': ['hot-pepper', 5, ['hue-rotate(14deg)', 'hue-rotate(30deg) brightness(1.1)']],
  'chilli-dried': ['hot-pepper', 3, 'hue-rotate(18deg) saturate(0.8) brightness(0.65)'],
  'herb-holy-basil': [own.leaf('#7FB35A', '#5B4A6B', '#E3C6E0'), 'bunch'],
  'herb-coriander': ['shamrock', 3, 'hue-rotate(-25deg) saturate(1.2)'],
  'herb-lemongrass': [own.stalk('#9CC46A', '#F3E6C8'), 'bunch'],
  'herb-lime-leaves': [own.leaf('#3FA052', '#0F5A35', '#A9DB9F'), 3],
  'mushroom-shiitake': ['brown-mushroom', 3, 'hue-rotate(14deg) saturate(0.9) brightness(1.1)'],
  'mushroom-button': ['brown-mushroom', 5, 'saturate(0.1) brightness(2.3)'],
  'mushroom-king-oyster': ['brown-mushroom', 2, 'hue-rotate(20deg) saturate(0.5) brightness(1.55)'],
  'corn-baby': ['ear-of-corn', 5, 'saturate(0.8) brightness(1.15)'],
  'pea-yardlong': [own.stalk('#3F9B3C', '#2C7A35'), 'bunch'],
  'mango-green': ['mango', 2, 'hue-rotate(55deg)'],
  'banana-namwa': ['banana', 3, 'hue-rotate(12deg)'],
  'pineapple-peeled': [own.slice('#FFE27A', '#F6B93B', '#FFF0B8'), 3],
  'melon-guava': ['green-apple', 3, 'saturate(0.75) brightness(1.1)'],
  'orange-navel': ['tangerine', 2, 'hue-rotate(-8deg)'],
  'apple-gala': ['red-apple', 5, ['hue-rotate(22deg) brightness(1.15)', 'hue-rotate(12deg)']],
  'pork-loin': [own.fillet('#FBC1B3', '#E97F72', '#FFF1EA'), 2],
  'pork-belly': [own.belly(), 2],
  'pork-minced': [own.heap('#F7A79B', '#E37F74'), 1],
  'pork-ribs': [own.rack('#F59A88', '#D2594E'), 1],
  'pork-leg': [
    'meat-on-bone',
    1,
    'hue-rotate(12deg) brightness(1.45) sepia(0.55) saturate(1.3) brightness(0.88)',
  ],
  'pork-tenderloin': [own.sausage('#F8AFA1', '#DB6A60'), 2],
  'beef-striploin': [own.fillet('#D9483F', '#9E1F25', '#FFDCCB'), 2],
  'beef-shank': ['cut-of-meat', 3, 'hue-rotate(10deg) brightness(0.85)'],
  'beef-minced': [own.heap('#D4564C', '#A92F2E'), 1],
  'lamb-rack': [own.rack('#C9574C', '#8E2A2C'), 1],
  'chicken-breast': [own.fillet('#FFDCCB', '#F2AD96', '#FFF4EC'), 2],
  'chicken-thighs': [own.fillet('#FFC7A8', '#E58B6B', '#FFF0DF'), 3],
  'chicken-wings': ['poultry-leg', 5, 'saturate(0.8) brightness(1.1)'],
  'chicken-whole': [own.bird('#FFD9B8', '#EBA27C'), 1],
  'chicken-duck': [own.fillet('#A65A3C', '#6B2E22', '#F0C39B'), 2],
  'bacon-thick': ['bacon', 3, 'hue-rotate(14deg) brightness(0.92)'],
  'bacon-ham': [own.slice('#F08C84', '#C8434A', '#FFEDE3'), 3],
  'bacon-sausages': [own.sausage('#E58A63', '#B04A32'), 3],
  'shrimp-river': ['shrimp', 1, 'hue-rotate(14deg)'],
  'shrimp-tiger': ['shrimp', 3, 'hue-rotate(8deg) saturate(0.85)'],
  'oyster-mussels': ['oyster', 3, 'hue-rotate(75deg) saturate(0.8)'],
  'oyster-scallops': [own.ball('#FFFDF6', '#EFD5B4'), 5],
  'fish-salmon': [own.fillet('#FFA46B', '#F26B3A', '#FFE5D2'), 2],
  'fish-barramundi': ['fish', 1, 'saturate(0.22) brightness(1.2)'],
  'fish-tuna': [own.fillet('#D8434B', '#9A1C2F', '#F3A0A0'), 2],
  'fish-tilapia': ['fish', 2, 'hue-rotate(150deg) saturate(0.5) brightness(1.1)'],
  'fish-pangasius': [own.fillet('#FFFDF9', '#F1D9CF', '#F2BFB4'), 3],
  'squid-tubes': [own.ring('#FFFFFF', '#E5D5E3'), 5],
  'crab-meat': [own.heap('#FFF3E6', '#F3B08E'), 1],
  'crab-swimmer': ['crab', 1, 'hue-rotate(-130deg) saturate(0.8)'],
  'fishcake-balls': [own.ball('#FFFFFF', '#DCD3C8'), 5],
  'egg-medium': ['egg', 3, 'brightness(1.12)'],
  'egg-free-range': ['egg', 5, ['brightness(0.85)', 'brightness(1.1)']],
  'egg-salted': ['egg', 3, 'saturate(0.15) brightness(1.5)'],
  'milk-cream': [own.carton('#FFFFFF', '#DDE6EE', '#4C7FC0'), 1],
  'milk-yoghurt': [own.tub('#FFFFFF', '#DCE5EA', '#4FA36A'), 2],
  'milk-coconut': ['coconut', 2],
  'butter-salted': ['butter', 2, 'saturate(0.85) brightness(1.08)'],
  'cheese-grated': [own.heap('#FFF9DF', '#F1DC9E'), 1],
  'cheese-parmesan': ['cheese-wedge', 2, 'hue-rotate(-6deg) saturate(0.7) brightness(1.05)'],
  'cheese-slices': [own.sheet('#FFC04A', '#EE9420'), 3],
  'rice-sticky': [own.sack('#FFFDF6', '#E6DCC6', '#3C8D5A'), 1],
  'rice-japanese': ['rice-ball', 3],
  'rice-berry': [own.sack('#F1E6F3', '#CDB4D6', '#6A3B7A'), 1],
  'noodles-glass': ['steaming-bowl', 1, 'hue-rotate(-120deg) saturate(0.35) brightness(1.15)'],
  'salt-sugar': [own.sack('#FFFFFF', '#DCE4EA', '#D9534A'), 1],
  'jar-fish-sauce': [own.bottle('#C9752F', '#7E3A14', '#D23B32'), 2],
  'jar-soy-sauce': [own.bottle('#6A3B22', '#2C150C', '#E0A420'), 2],
  'jar-oyster-sauce': [own.bottle('#7B3320', '#43160E', '#2F8B4E', '#FFE9A8'), 2],
  'jar-oil': [own.bottle('#FFE27C', '#EDAE2B', '#2F8B4E'), 2],
  'tomato-paste': ['canned-food', 1, 'hue-rotate(14deg) brightness(0.85)'],
  'olive-black': ['olive', 5, 'saturate(0.25) brightness(0.5)'],
  'olive-oil': [own.bottle('#8FA83A', '#4E6419', '#26292C'), 2],
  'coconut-carton': [own.carton('#FFFFFF', '#E2EBDD', '#3C8D5A'), 2],
  'coconut-water': [own.bottle('#F2F8F4', '#C9DED3', '#3C8D5A'), 2],
  'beans-mung': ['beans', 1, 'grayscale(1) brightness(2.1) sepia(1) saturate(2.8)'],
  'peanuts-cashews': [
    'beans',
    1,
    'grayscale(1) brightness(2.2) sepia(0.8) saturate(1.7) hue-rotate(-8deg)',
  ],
  'orange-juice': [own.bottle('#FFB84A', '#F28A1A', '#3C8D5A'), 2],
  'beer-ale': [own.bottle('#A8632A', '#5E2E10', '#E0A420'), 2],
  'wine-white': [
    'wine-glass',
    2,
    'grayscale(1) sepia(0.8) saturate(2) hue-rotate(12deg) brightness(1.35)',
  ],
}

/** Pictures whose pink red is turned into tomato red. */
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

/** Places of the pieces in a square picture of 512: middle, bottom, size, turn; back to front. */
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
  5: [
    [150, 372, 180, -10],
    [362, 372, 180, 10],
    [256, 356, 186, 0],
    [188, 456, 196, -5],
    [326, 456, 196, 6],
  ],
  bunch: [
    [150, 446, 330, -24],
    [362, 446, 330, 24],
    [206, 454, 350, -10],
    [306, 454, 350, 11],
    [256, 460, 350, 0],
  ],
}

const require = createRequire(import.meta.url)
const set = JSON.parse(readFileSync(require.resolve('@iconify-json/fluent-emoji/icons.json')))

function draw(name, [piece, count, colours = pinkReds.includes(name) ? 'hue-rotate(14deg)' : '']) {
  const pieces = places[count].map(([x, bottom, size, turn], index, all) => {
    const colour = Array.isArray(colours) ? colours[index % colours.length] : colours
    const shade = index < all.length - 1 ? 'brightness(0.95)' : ''
    const place = `translate(${x - size / 2} ${bottom - size * 0.95}) scale(${size / 32}) rotate(${turn} 16 16)`
    return `<g style="filter:${`${colour} ${shade}`.trim() || 'none'}"><use href="#piece" transform="${place}"/></g>`
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" width="512" height="512">
    <defs><g id="piece">${set.icons[piece]?.body ?? piece}</g>
    <radialGradient id="shadow"><stop offset="0.5" stop-color="#26292C" stop-opacity="0.28"/>
    <stop offset="1" stop-color="#26292C" stop-opacity="0"/></radialGradient></defs>
    <ellipse cx="256" cy="456" rx="${count === 1 ? 150 : 205}" ry="13" fill="url(#shadow)"/>
    ${pieces.join('')}</svg>`
}

const wanted = process.argv.slice(2)
const browser = await chromium.launch({ executablePath: findChromium() })
const page = await browser.newPage({ viewport: { width: 512, height: 512 } })
for (const [name, picture] of Object.entries(pictures)) {
  if (wanted.length > 0 && !wanted.includes(name)) continue
  await page.setContent(`<body style="margin:0">${draw(name, picture)}</body>`)
  const drawn = await page.screenshot({ omitBackground: true })
  await sharp(drawn).png({ palette: true, quality: 90 }).toFile(`backend/pictures/${name}.png`)
}
await browser.close()
