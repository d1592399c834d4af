import type { BrowserContext, Page, Request } from 'playwright-core'

import type { Shopper } from './shopper'

export function requestsUnderWay(device: BrowserContext) {
  const requests = new Set<Request>()
  device.on('request', (request) => requests.add(request))
  device.on('requestfinished', (request) => requests.delete(request))
  device.on('requestfailed', (request) => requests.delete(request))
  return requests
}

/** Sends the app to the background and waits up to five seconds until its requests have ended. */
export async function leaveApp(page: Page, requests: Set<Request>) {
  await page.evaluate(() => {
    Object.defineProperty(document, 'visibilityState', { value: 'hidden' })
    document.dispatchEvent(new Event('visibilitychange'))
  })
  const closesAt = Date.now() + 5000
  // A request can lead to another one, so the app is done once it has sent none for half a second.
  for (let silence = 0; silence < 5 && Date.now() < closesAt; silence += 1) {
    await page.waitForTimeout(100)
    if (requests.size > 0) silence = -1
  }
  // The page is closed next, so the requests that are left would never be reported as ended.
  requests.clear()
}

export async function reopenApp(shopper: Shopper) {
  const { page } = shopper
  shopper.page = await page.context().newPage()
  await page.close()
  await shopper.page.goto(new URL('/', page.url()).href)
}
