import type { CDPSession, Page } from 'playwright-core'

import { openApp, openBrowser, type AppOptions } from '../../e2e/browser'
import { row } from './row'

/** People notice a frame that takes longer. Browsers report it as a `long-animation-frame`. */
const FELT_FRAME_MS = 50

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

/** Records the long frames from now on. Call the result to get their lengths in ms. */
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

/**
 * Scrolls the list in the middle of the page down and returns the lengths of the long frames, in
 * ms.
 */
export async function framesOfScrolling(page: Page, distance = 6000, speed = 1200) {
  const session = await page.context().newCDPSession(page)
  const longFrames = await recordLongFrames(page)
  await session.send('Input.synthesizeScrollGesture', {
    x: 195,
    y: 500,
    yDistance: -distance,
    speed,
    gestureSourceType: 'mouse',
  })
  return longFrames()
}

export async function scrollDown(name: string, page: Page, bareFrames: number[]) {
  reportFrames(name, await framesOfScrolling(page), bareFrames)
}

/** Prints the number of long frames. That of a bare list in the same run sets the limit. */
export function reportFrames(name: string, frames: number[], bareFrames: number[]) {
  const longest = frames.length > 0 ? `, the longest ${Math.max(...frames)} ms` : ''
  const beside = `, a bare list ${bareFrames.length}`
  const limit = `${Math.floor(bareFrames.length * 1.5 + 3)} frames`
  row(name, `${frames.length} frames above ${FELT_FRAME_MS} ms${longest}${beside}`, limit)
}

/** What the page keeps in memory once the garbage is gone, in MB. */
export async function memoryOf(session: CDPSession) {
  await session.send('HeapProfiler.collectGarbage')
  const { usedSize } = await session.send('Runtime.getHeapUsage')
  return Math.round(usedSize / 1e5) / 10
}
