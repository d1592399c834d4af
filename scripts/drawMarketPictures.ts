/**
 * Draws the pictures of the market pages, the marks on products, the choices of the registration and
 * the pictures of the mission programme and the coin campaign:
 * `npx tsx scripts/drawMarketPictures.ts`. With the beginning of a name it draws only those.
 */
import { mkdirSync } from 'node:fs'
import path from 'node:path'
import { chromium } from 'playwright-core'
import sharp from 'sharp'

import { fontFace } from '../backend/drawings/fonts'
import { coinPictures } from './drawings/coins'
import { firstOrderPictures } from './drawings/firstOrder'
import { marketPictures } from './drawings/market'
import { missionPictures } from './drawings/missions'
import { productMarks } from './drawings/productMarks'
import { registrationPictures } from './drawings/registration'
import { findChromium } from './findChromium.mjs'

const pictures = {
  ...marketPictures,
  ...productMarks,
  ...registrationPictures,
  ...missionPictures,
  ...coinPictures,
  ...firstOrderPictures,
}

async function drawAll() {
  const browser = await chromium.launch({ executablePath: findChromium(), args: ['--no-sandbox'] })
  const page = await browser.newPage({
    deviceScaleFactor: 2,
    viewport: { width: 800, height: 1000 },
  })
  await page.setContent(
    `${fontFace(400)}${fontFace(700)}<style>body { margin: 0 } svg { display: block }</style><div></div>`,
  )
  const wanted = Object.entries(pictures).filter(([name]) => name.startsWith(process.argv[2] ?? ''))
  for (const [name, { width, height, svg }] of wanted) {
    await page.evaluate((markup) => {
      document.querySelector('div')!.innerHTML = markup
      return document.fonts.ready
    }, svg)
    const picture = await page.screenshot({
      clip: { x: 0, y: 0, width, height },
      omitBackground: true,
    })
    const file = path.resolve('backend/pictures', `${name}.webp`)
    mkdirSync(path.dirname(file), { recursive: true })
    await sharp(picture).webp({ quality: 84, effort: 6 }).toFile(file)
  }
  await browser.close()
  console.log(`${wanted.length} pictures drawn`)
}

void drawAll()
