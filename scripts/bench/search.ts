import type { CDPSession, Page } from 'playwright-core'

import { startBackEnd } from '../../backend/server'
import { credentialsOf } from '../../e2e/browser'
import { framesOfBareList } from './emptyApp'
import { row } from './row'
import { memoryOf, openSlowly, recordLongFrames, reportFrames } from './slowBrowser'

const PRODUCTS = 2000
/** The speed of each fling, in points per second. */
const SPEED = 2500

const fling = (session: CDPSession, distance: number) =>
  session.send('Input.synthesizeScrollGesture', {
    x: 195,
    y: 500,
    yDistance: distance,
    speed: SPEED,
    gestureSourceType: 'mouse',
  })

/** Scrolls a list to its end and returns the lengths of the long frames, in ms. */
async function scrollToEnd(page: Page, testID: string) {
  const session = await page.context().newCDPSession(page)
  const longFrames = await recordLongFrames(page)
  const isAtEnd = () =>
    page
      .getByTestId(testID)
      .evaluate(
        ({ scrollTop, clientHeight, scrollHeight }) => scrollTop + clientHeight >= scrollHeight - 2,
      )
  do await fling(session, -20_000)
  while (!(await isAtEnd()))
  return longFrames()
}

/** Searches, scrolls through all results, and prints the delays, the long frames and the memory. */
async function main() {
  const backEnd = await startBackEnd({ port: 0 })
  backEnd.world.swollenSearches.set('pork', PRODUCTS)
  const { browser, page, session } = await openSlowly({
    app: backEnd.url,
    language: 'en',
    as: credentialsOf(backEnd.world.customers[0]),
  })

  await page.getByText('Search by product name').click()
  const field = page.getByPlaceholder('Search by product name')
  await page.getByText('Recommended products').waitFor()
  await field.focus()
  // The time from each key press to the frame that shows its letter.
  await page.evaluate(() => {
    const delays: number[] = []
    document.addEventListener(
      'input',
      ({ timeStamp }) => requestAnimationFrame(() => delays.push(performance.now() - timeStamp)),
      true,
    )
    Object.assign(window, { keyDelays: delays })
  })
  await page.keyboard.type('pork', { delay: 250 })
  const keyDelays = await page.evaluate(
    () => (window as unknown as { keyDelays: number[] }).keyDelays,
  )
  row('Letter in the search box', `${Math.round(Math.max(...keyDelays))} ms at most`, '1 frame')

  const enteredAt = Date.now()
  await page.keyboard.press('Enter')
  await page.getByTestId('search-results').getByText('Add to cart').first().waitFor()
  row('Search to its results', `${Date.now() - enteredAt} ms`)
  await page.waitForTimeout(1000)
  const memory = [await memoryOf(session)]
  const frames = await scrollToEnd(page, 'search-results')
  const bareFrames = await framesOfBareList(backEnd.url, (page) => scrollToEnd(page, 'bare-list'))
  reportFrames(`Scrolling through ${PRODUCTS} results`, frames, bareFrames)
  // Measured only now, since collecting garbage also throws away compiled code, which would slow
  // the scrolling.
  memory.push(await memoryOf(session))
  for (let flings = 0; flings < 5; flings++) await fling(session, flings % 2 ? -20_000 : 20_000)
  memory.push(await memoryOf(session))
  row('Memory before, at the end, later', `${memory.join(', ')} MB`, 'steady')

  await browser.close()
  await backEnd.close()
}

void main()
