import type { Page } from 'playwright-core'

import { swell } from '../../backend/catalogue'
import { startBackEnd } from '../../backend/server'
import { credentialsOf } from '../../e2e/browser'
import { framesOfBareList } from './emptyApp'
import { row } from './row'
import { openSlowly, scrollDown } from './slowBrowser'

const PRESSES = 20

/** Measures the time from each press on "+" to the frame that shows the new quantity. */
async function measurePresses(page: Page) {
  await page.evaluate(() => {
    const delays: { ms: number; frames: number }[] = []
    document.addEventListener(
      'pointerup',
      async ({ target, timeStamp }) => {
        const field = (target as Element).closest('button')?.parentElement?.querySelector('input')
        if (!field) return
        const before = field.value
        let frames = 0
        while (field.value === before) {
          await new Promise(requestAnimationFrame)
          frames += 1
        }
        delays.push({ ms: performance.now() - timeStamp, frames })
      },
      true,
    )
    Object.assign(window, { pressDelays: delays })
  })
  const plus = await page.getByTestId('cart-lines').getByLabel('One more').first().boundingBox()
  if (!plus) throw new Error('The cart shows no line')
  for (let press = 0; press < PRESSES; press++) {
    await page.mouse.click(plus.x + plus.width / 2, plus.y + plus.height / 2)
    await page.waitForTimeout(press % 5 === 4 ? 1500 : 150)
  }
  return page.evaluate(
    () => (window as unknown as { pressDelays: { ms: number; frames: number }[] }).pressDelays,
  )
}

async function main() {
  const backEnd = await startBackEnd()
  const { world } = backEnd
  const [restaurant] = world.customers
  const bareFrames = await framesOfBareList(backEnd.url)
  const products = world.products.filter(({ stock }) => stock === undefined || stock > 100)

  for (const lines of [5, 300]) {
    // A cart can have more lines than there are products here, so `swell` adds copies.
    const held = swell(products, lines).map(({ guid }) => ({ guid, quantity: 2 }))
    world.carts.set(restaurant.record.user_id, held)
    const { browser, page } = await openSlowly({
      app: backEnd.url,
      language: 'en',
      as: credentialsOf(restaurant),
      link: 'morvella://navigation/Cart',
    })
    await page.getByText(`Total ${lines} item(s)`).waitFor()
    await page.waitForTimeout(4000)
    const delays = await measurePresses(page)
    const most = (field: 'ms' | 'frames') =>
      Math.round(Math.max(...delays.map((each) => each[field])))
    const median = delays.map(({ ms }) => ms).sort((a, b) => a - b)[Math.floor(delays.length / 2)]
    row(
      `Press on "+" with ${lines} lines`,
      `${Math.round(median)} ms, at most ${most('ms')} ms and ${most('frames')} frames`,
      '2 frames',
    )
    if (lines > 100) await scrollDown(`Scrolling through ${lines} lines`, page, bareFrames)
    await browser.close()
  }
  await backEnd.close()
}

void main()
