/** Draws the pictures of the market pages and the marks on products and the choices of the registration: `npx tsx scripts/drawMarketPictures.ts`. */
import { mkdirSync } from 'node:fs'
import path from 'node:path'
import { chromium } from 'playwright-core'
import sharp from 'sharp'
import { fontFace } from '../backend/drawings/fonts'
import { marketPictures } from './drawings/market'
import { productMarks } from './drawings/productMarks'
import { registrationPictures } from './drawings/registration'
import { findChromium } from './findChromium.mjs'

const pictures = { ...marketPictures, ...productMarks, ...registrationPictures }

async function drawAll() {
  const browser = await chromium.launch({ executablePath: findChromium(), args: ['--no-sandbox'] })
  const page = await browser.newPage({
    deviceScaleFactor: 2,
    viewport: { width: 600, height: 400 },
  })
  await page.setContent(
    `${fontFace(400)}${fontFace(700)}<style>body { margin: 0 } svg { display: block }</style><div></div>`,
  )
  for (const [name, { width, height, svg }] of Object.entries(pictures)) {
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
  console.log(`${Object.keys(pictures).length} pictures drawn`)
}

void drawAll()
