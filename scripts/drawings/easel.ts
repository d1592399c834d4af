import type { Browser } from 'playwright-core'

import { fontFace } from '../../backend/drawings/fonts'
import type { Drawing } from './shapes'

/**
 * Returns a function that turns a drawing into a PNG, in a browser, since nothing else sets Thai so
 * well.
 */
export async function openEasel(browser: Browser, deviceScaleFactor: number) {
  const viewport = { width: 1100, height: 1000 }
  const page = await browser.newPage({ deviceScaleFactor, viewport })
  await page.setContent(
    `${fontFace(400)}${fontFace(700)}<style>body { margin: 0 } svg { display: block }</style><div></div>`,
  )
  return async ({ width, height, svg }: Drawing) => {
    await page.evaluate((markup) => {
      document.querySelector('div')!.innerHTML = markup
      return document.fonts.ready
    }, svg)
    return page.screenshot({ clip: { x: 0, y: 0, width, height }, omitBackground: true })
  }
}
