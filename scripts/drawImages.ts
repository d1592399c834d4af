/**
 * Draws the pictures of the app: `npx tsx scripts/drawImages.ts [part of a file name …]`. The sources
 * are in scripts/drawings; the PNG files in three densities go to assets/images.
 */
import { mkdirSync } from 'node:fs'
import { dirname, resolve } from 'node:path'
import { chromium } from 'playwright-core'
import sharp from 'sharp'

import { badges } from './drawings/badges'
import { dialogs } from './drawings/dialogs'
import { openEasel } from './drawings/easel'
import { icons } from './drawings/icons'
import { introduction } from './drawings/introduction'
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

async function save(picture: Buffer, name: string, suffix: string) {
  const file = resolve(folder, name)
  mkdirSync(dirname(file), { recursive: true })
  if (jpegs.includes(name)) {
    await sharp(picture)
      .flatten({ background: '#fff' })
      .jpeg({ quality: 82, mozjpeg: true })
      .toFile(`${file}${suffix}.jpg`)
  } else {
    await sharp(picture)
      .png({ palette: true, quality: 88, effort: 8 })
      .toFile(`${file}${suffix}.png`)
  }
}

async function drawAll(wanted: string[]) {
  const chosen = Object.entries(drawings).filter(
    ([name]) => !wanted.length || wanted.some((part) => name.includes(part)),
  )
  const browser = await chromium.launch({ executablePath: findChromium(), args: ['--no-sandbox'] })
  await Promise.all(
    densities.map(async ([density, suffix]) => {
      const draw = await openEasel(browser, density)
      for (const [name, drawing] of chosen) await save(await draw(drawing), name, suffix)
    }),
  )
  await browser.close()
  console.log(`${chosen.length} pictures drawn`)
}

void drawAll(process.argv.slice(2))
