import { mkdirSync } from 'node:fs'
import { test } from 'node:test'
import type { Browser, BrowserContext } from 'playwright-core'

import { startBackEnd, type BackEnd } from '../backend/server'
import { findChromium } from '../scripts/findChromium.mjs'
import { openBrowser } from './browser'

export interface Stage {
  /** The back end of this run alone, which also serves the app. */
  backEnd: BackEnd
  browser: Browser
}

const picturesFolder = 'dist/e2e'

/** A test with a back end and a browser of its own. A failed test saves screenshots. */
export function run(name: string, play: (stage: Stage) => Promise<void>) {
  test(name, { timeout: 600_000 }, async () => {
    const backEnd = await startBackEnd()
    const browser = await openBrowser(findChromium())
    try {
      await play({ backEnd, browser })
    } catch (error) {
      // A page that hangs gives no picture.
      await photograph(browser.contexts(), name).catch(() => {})
      throw error
    } finally {
      // A request that a test's own `route` still handles must not fail the test at its end.
      for (const device of browser.contexts()) await device.unrouteAll({ behavior: 'ignoreErrors' })
      await browser.close()
      await backEnd.close()
    }
  })
}

async function photograph(devices: BrowserContext[], name: string) {
  mkdirSync(picturesFolder, { recursive: true })
  const pages = devices.flatMap((device) => device.pages())
  for (const [place, page] of pages.entries()) {
    const path = `${picturesFolder}/${name.replaceAll(' ', '-')}${place ? `-${place + 1}` : ''}.png`
    await page.screenshot({ path })
    console.log(`${name}: last seen in ${path}`)
  }
}
