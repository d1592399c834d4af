import type { CDPSession, Page } from 'playwright-core'

import { openApp, openBrowser, type AppOptions } from '../../e2e/browser'

/** A frame that takes longer is felt. */
export const FELT_FRAME_MS = 50

/** The app on a phone whose processor is four times slower than this machine's. */
export async function openSlowly(options: AppOptions) {
  const executable = process.env.CHROMIUM
  if (!executable) throw new Error('CHROMIUM names no browser')
  const browser = await openBrowser(executable)
  const page = await openApp(browser, options)
  const session = await page.context().newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  return { browser, page, session }
}

/** Counts the felt frames from now on; call the result for their lengths in ms. */
export async function recordLongFrames(page: Page) {
  await page.evaluate(() => {
    const lengths: number[] = []
    const start = performance.now()
    new PerformanceObserver((list) => {
      for (const entry of list.getEntries()) {
        if (entry.startTime >= start) lengths.push(Math.round(entry.duration))
      }
    }).observe({ type: 'long-animation-frame' })
    Object.assign(window, { longFrames: lengths })
  })
  return () => page.evaluate(() => (window as unknown as { longFrames: number[] }).longFrames)
}

/** What the page keeps in memory once the garbage is gone, in MB. */
export async function memoryOf(session: CDPSession) {
  await session.send('HeapProfiler.collectGarbage')
  const { usedSize } = await session.send('Runtime.getHeapUsage')
  return Math.round(usedSize / 1e5) / 10
}
