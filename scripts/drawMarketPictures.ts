/**
 * Draws the pictures of the market pages, the marks on products, the choices of the registration and
 * the pictures of the mission programme and the coin campaign:
 * `npx tsx scripts/drawMarketPictures.ts`. With the beginning of a name it draws only those.
 */
import { mkdirSync } from 'node:fs'
import path from 'node:path'
import { chromium } from 'playwright-core'
import sharp from 'sharp'

import { coinPictures } from './drawings/coins'
import { openEasel } from './drawings/easel'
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
  const draw = await openEasel(browser, 2)
  const wanted = Object.entries(pictures).filter(([name]) => name.startsWith(process.argv[2] ?? ''))
  for (const [name, drawing] of wanted) {
    const file = path.resolve('backend/pictures', `${name}.webp`)
    mkdirSync(path.dirname(file), { recursive: true })
    await sharp(await draw(drawing))
      .webp({ quality: 84, effort: 6 })
      .toFile(file)
  }
  await browser.close()
  console.log(`${wanted.length} pictures drawn`)
}

void drawAll()
