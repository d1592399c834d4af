import type { Page } from 'playwright-core'

import { startBackEnd } from '../../backend/server'
import { credentialsOf } from '../../e2e/browser'
import { newShopper } from '../../e2e/shopper'
import { fillCarts, take, tours } from '../../e2e/tours'
import { row } from './row'
import { openSlowly } from './slowBrowser'

interface Press {
  name: string
  frames: number
}

/** Records for each press how many frames pass until something on the screen changes. */
async function recordPresses(page: Page) {
  const presses: Press[] = []
  await page.exposeFunction('notePress', (press: Press) => void presses.push(press))
  await page.evaluate(() => {
    document.addEventListener(
      'pointerdown',
      async ({ target }) => {
        let hasChanged = false
        const watch = new MutationObserver(() => (hasChanged = true))
        watch.observe(document, { subtree: true, childList: true, attributes: true })
        let frames = 0
        while (!hasChanged) {
          await new Promise(requestAnimationFrame)
          frames += 1
        }
        watch.disconnect()
        const pressed = (target as Element).closest('[role], button, a') ?? (target as Element)
        const name = pressed.ariaLabel ?? pressed.textContent ?? ''
        Object(window).notePress({ name: name.slice(0, 30), frames })
      },
      true,
    )
  })
  return presses
}

/** Takes every tour through the app and prints the slowest reaction to a press. */
async function main() {
  const backEnd = await startBackEnd()
  const { world, url } = backEnd
  fillCarts(world)
  const [restaurant] = world.customers
  const presses: Press[] = []

  for (const tour of Object.values(tours)) {
    const as = tour === tours.visitAsGuest ? undefined : credentialsOf(restaurant)
    const { browser, page } = await openSlowly({ app: url, language: 'en', as })
    const found = await recordPresses(page)
    await take(tour, newShopper(page, 'en'))
    presses.push(...found)
    await browser.close()
  }
  const slowest = presses.reduce((slow, press) => (press.frames > slow.frames ? press : slow))
  row(
    `${presses.length} presses on all screens`,
    `at most ${slowest.frames} frames: "${slowest.name}"`,
    '2 frames',
  )
  await backEnd.close()
}

void main()
