import type { Page } from 'playwright-core'

import { swell } from '../../backend/catalogue'
import { startBackEnd } from '../../backend/server'
import { credentialsOf } from '../../e2e/browser'
import { boughtBefore } from '../../e2e/shopper'
import { framesOfBareList } from './emptyApp'
import { row } from './row'
import { openSlowly, scrollDown } from './slowBrowser'

const PRODUCTS = 500
const TICKS = 5

/** Counts the frames from each press on a checkbox to the one that shows its tick. */
async function measureTicks(page: Page) {
  await page.evaluate(() => {
    const counts: number[] = []
    document.addEventListener(
      'pointerup',
      async ({ target }) => {
        const product = (target as Element).closest('[role=checkbox]')
        const before = product?.ariaChecked
        let frames = 0
        while (product?.ariaChecked === before) {
          await new Promise(requestAnimationFrame)
          frames += 1
        }
        counts.push(frames)
      },
      true,
    )
    Object.assign(window, { tickFrames: counts })
  })
  const product = boughtBefore(page).first()
  for (let tick = 0; tick < TICKS; tick += 1) {
    await product.click()
    await page.waitForTimeout(1500)
  }
  return page.evaluate(() => (window as unknown as { tickFrames: number[] }).tickFrames)
}

/** Opens a reorder list with `PRODUCTS` products, ticks one several times and scrolls through. */
async function main() {
  const backEnd = await startBackEnd()
  const { world } = backEnd
  const [restaurant] = world.customers
  const products = world.products.filter(({ stock }) => stock === undefined || stock > 100)
  const bought = swell(products, PRODUCTS).map(({ sellerSkuID }) => sellerSkuID)
  world.boughtEarlier.set(restaurant.record.user_id, bought)

  const bareFrames = await framesOfBareList(backEnd.url)
  const { browser, page } = await openSlowly({
    app: backEnd.url,
    language: 'en',
    as: credentialsOf(restaurant),
  })
  const openedAt = Date.now()
  await page.getByRole('tab', { name: 'Reorder' }).click()
  await boughtBefore(page).first().waitFor()
  row('Reorder to its first products', `${Date.now() - openedAt} ms`)
  await page.waitForLoadState('networkidle')

  row('Tick', `at most ${Math.max(...(await measureTicks(page)))} frames`, '2 frames')
  await scrollDown(`Scrolling through ${PRODUCTS} products`, page, bareFrames)

  await browser.close()
  await backEnd.close()
}

void main()
