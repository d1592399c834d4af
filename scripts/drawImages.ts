/**
 * Draws the pictures of the app: `npx tsx scripts/drawImages.ts [part of a file name …]`. The sources
 * are in scripts/drawings; the PNG files in three densities go to assets/images.
 */
import { mkdirSync, readFileSync } from 'node:fs'
import { dirname, resolve } from 'node:path'
import { chromium, type Page } from 'playwright-core'
import sharp from 'sharp'

import { badges } from './drawings/badges'
import { dialogs } from './drawings/dialogs'
import { icons } from './drawings/icons'
import { introduction } from './drawings/introduction'
import type { Drawing } from './drawings/kit'
import { payments } from './drawings/payments'
import { rewards } from './drawings/rewards'
import { states } from './drawings/states'
import { findChromium } from './findChromium.mjs'

const folder = resolve('assets/images')
const drawings = {
  ...icons,
  ...badges,
  ...states,
  ...dialogs,
  ...introduction,
  ...payments,
  ...rewards,
}
const densities = [
  [1, ''],
  [2, '@2x'],
  [3, '@3x'],
] as const
/** Photo-like pictures without a transparent ground. */
const jpegs = ['information/paymentOverdue']

const fontUrl = (style: string) => {
  const file = `node_modules/@expo-google-fonts/noto-sans-thai/${style}/NotoSansThai_${style}.ttf`
  return `data:font/ttf;base64,${readFileSync(file, 'base64')}`
}
const frame = `<style>
  @font-face { font-family: 'Noto Sans Thai'; font-weight: 400; src: url(${fontUrl('400Regular')}) }
  @font-face { font-family: 'Noto Sans Thai'; font-weight: 700; src: url(${fontUrl('700Bold')}) }
  body { margin: 0 } svg { display: block }
</style><div id="picture"></div>`

async function save(page: Page, name: string, suffix: string, { width, height, svg }: Drawing) {
  await page.evaluate((markup) => {
    document.getElementById('picture')!.innerHTML = markup
    return document.fonts.ready
  }, svg)
  const picture = sharp(
    await page.screenshot({ clip: { x: 0, y: 0, width, height }, omitBackground: true }),
  )
  const file = resolve(folder, name)
  mkdirSync(dirname(file), { recursive: true })
  if (jpegs.includes(name)) {
    await picture
      .flatten({ background: '#fff' })
      .jpeg({ quality: 82, mozjpeg: true })
      .toFile(`${file}${suffix}.jpg`)
  } else {
    await picture.png({ palette: true, quality: 88, effort: 8 }).toFile(`${file}${suffix}.png`)
  }
}

async function drawAll(wanted: string[]) {
  const chosen = Object.entries(drawings).filter(
    ([name]) => !wanted.length || wanted.some((part) => name.includes(part)),
  )
  const browser = await chromium.launch({ executablePath: findChromium(), args: ['--no-sandbox'] })
  await Promise.all(
    densities.map(async ([deviceScaleFactor, suffix]) => {
      const viewport = { width: 1100, height: 800 }
      const page = await browser.newPage({ deviceScaleFactor, viewport })
      await page.setContent(frame)
      for (const [name, drawing] of chosen) await save(page, name, suffix, drawing)
    }),
  )
  await browser.close()
  console.log(`${chosen.length} pictures drawn`)
}

void drawAll(process.argv.slice(2))
