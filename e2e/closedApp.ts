import type { BrowserContext, Page, Request } from 'playwright-core'

import type { Shopper } from './shopper'

export function requestsUnderWay(device: BrowserContext) {
  const requests = new Set<Request>()
  device.on('request', (request) => requests.add(request))
  device.on('requestfinished', (request) => requests.delete(request))
  device.on('requestfailed', (request) => requests.delete(request))
  return requests
}

/** The app goes to the background, where it has a moment to finish what it does. */
export async function leaveApp(page: Page, requests: Set<Request>) {
  await page.evaluate(() => {
    Object.defineProperty(document, 'visibilityState', { value: 'hidden' })
    document.dispatchEvent(new Event('visibilitychange'))
  })
  const closesAt = Date.now() + 5000
  // One request can follow from another, so the app is done once it has been silent for a while.
  for (let silence = 0; silence < 5 && Date.now() < closesAt; silence += 1) {
    await page.waitForTimeout(100)
    if (requests.size > 0) silence = -1
  }
  // Nobody hears any more how the others end.
  requests.clear()
}

export async function reopenApp(shopper: Shopper) {
  const { page } = shopper
  shopper.page = await page.context().newPage()
  await page.close()
  await shopper.page.goto(new URL('/', page.url()).href)
}
