import type { Page } from 'playwright-core'

import { startBackEnd } from '../../backend/server'
import { credentialsOf } from '../../e2e/browser'
import { framesOfBareList, startEmptyApp } from './emptyApp'
import { row } from './row'
import { openSlowly, scrollDown } from './slowBrowser'

const OPENINGS = 20

/** Opens the page anew; gives the ms until its list can be scrolled. */
async function open(page: Page) {
  await page.reload({ waitUntil: 'commit' })
  const ms = await page.evaluate(async () => {
    for (;;) {
      const list = document.querySelector('[data-testid="market-sections"]')
      await new Promise(requestAnimationFrame)
      if (list && list.scrollHeight > list.clientHeight) return performance.now()
    }
  })
  // Wait until the rest has loaded, which would slow down the next opening.
  await page.waitForTimeout(1500)
  return Math.round(ms)
}

/** Compares the shortest times, since other work on the machine can only make an opening slower. */
async function compareOpenings(emptyApp: Page, market: Page) {
  const times = { empty: [] as number[], market: [] as number[] }
  for (let opening = 0; opening < OPENINGS; opening++) {
    times.empty.push(await open(emptyApp))
    times.market.push(await open(market))
  }
  const empty = Math.min(...times.empty)
  const ours = Math.min(...times.market)
  row(
    'Opening to the market home',
    `${ours} ms, an empty app ${empty} ms: ${(ours / empty).toFixed(1)} times`,
    '1.8 times',
  )
}

async function main() {
  const emptyApp = await startEmptyApp()
  const backEnd = await startBackEnd()

  const empty = await openSlowly({ app: emptyApp.url })
  const people = backEnd.world.customers.map(credentialsOf)
  const restaurant = await openSlowly({ app: backEnd.url, as: people[0] })
  await compareOpenings(empty.page, restaurant.page)
  await empty.browser.close()
  emptyApp.close()

  const bareFrames = await framesOfBareList(backEnd.url)
  await scrollDown("Scrolling a restaurant's home", restaurant.page, bareFrames)
  await restaurant.browser.close()

  const household = await openSlowly({ app: backEnd.url, as: people[1] })
  await open(household.page)
  await scrollDown("Scrolling a household's home", household.page, bareFrames)
  await household.browser.close()

  await backEnd.close()
}

void main()
